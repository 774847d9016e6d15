/*
 * Keeps the notes of one asset in an autosave and gives a view their text, status and actions.
 * Typed text goes in through write; a save sends it with the version last seen, passes the result
 * on to the shown asset and returns the new version. Asset data that arrives later flows back in
 * through receive, so changes made elsewhere reach the same autosave.
 */
import { useQueryClient } from '@tanstack/react-query'
import { useEffect, useLayoutEffect, useState, useSyncExternalStore } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { recordInRefusal } from '@/frontend/lib/api/seen-state'
import { createAutosave } from '@/frontend/lib/autosave/autosave'
import { joinTexts } from '@/frontend/lib/autosave/join-changes'
import { useOpenWork } from '@/frontend/lib/autosave/open-work'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { mediaAssetApi } from '@/frontend/lib/media/media-asset-api'
import { saveMediaNotes } from '@/frontend/lib/media/media-notes'
import { showChangedAsset } from '@/frontend/lib/media/show-changed-asset'

export const NOTES_AUTOSAVE_DELAY_MS = 600

/** The notes on one asset, which save themselves. */
export function useMediaNotes(asset: MediaAsset) {
  const copy = useStudioCopy()
  const client = useQueryClient()
  const reasonOf = (failure: unknown) => copy(humanizeError(failure, 'Failed to save notes'))
  const options = {
    delay: NOTES_AUTOSAVE_DELAY_MS,
    join: joinTexts,
    heldIn(refusal: unknown) {
      const newest = recordInRefusal(refusal)
      return newest && notesIn(newest)
    },
    readAgain: async () => notesIn(await mediaAssetApi.get(asset.id)),
    async save(notes: string, seen?: string) {
      const { updated_at } = await saveMediaNotes(asset.id, notes, seen)
      // The other metadata is spread in first, so only the notes key is replaced.
      showChangedAsset(client, { id: asset.id, metadata: { ...asset.metadata, notes }, updated_at })
      return updated_at
    },
  }
  const { value: stored, version } = notesIn(asset)
  const work = useOpenWork(
    `media/${asset.id}/notes`,
    () => createAutosave<string, string>(stored, options, version),
    (failure) => toast.error(copy('The notes weren’t saved. {0}', reasonOf(failure))),
  )
  // Has no dependency list on purpose: after each rendering the autosave gets options that close
  // over the current asset and language. Layout effects run before ordinary ones, so receive below
  // already meets the new options.
  useLayoutEffect(() => work.use(options))
  const { value: notes, status, failure } = useSyncExternalStore(work.subscribe, work.read)
  useEffect(() => void work.receive({ value: stored, version }), [work, stored, version])

  // The autosave reports "saved" even when nothing was ever typed, so that status counts as idle
  // until another one has been seen. Setting state while rendering is sound here because the check
  // on isIdle lets it happen only once.
  const [isIdle, setIdle] = useState(true)
  if (isIdle && status !== 'saved') setIdle(false)
  return {
    notes,
    /** Idle before the first change. */
    status: isIdle ? ('idle' as const) : status,
    error: failure === undefined || status === 'conflict' ? '' : reasonOf(failure),
    edit: work.write,
    choose: work.choose,
  }
}

/**
 * Metadata is loosely typed, so anything but a string reads as no notes.
 */
function notesIn({ metadata, updated_at }: Partial<MediaAsset>) {
  const notes = metadata?.notes
  return { value: typeof notes === 'string' ? notes : '', version: updated_at }
}
