import { useQueryClient } from '@tanstack/react-query'
import { useLayoutEffect, useSyncExternalStore } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { createAutosave, plainStatus } from '@/frontend/lib/autosave/autosave'
import { useOpenWork } from '@/frontend/lib/autosave/open-work'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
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
    async save(notes = '') {
      showChangedAsset(client, { id: asset.id, metadata: { ...asset.metadata, notes } })
      try {
        await saveMediaNotes(asset.id, notes)
      } catch (failure) {
        showChangedAsset(client, { id: asset.id, metadata: asset.metadata })
        throw failure
      }
    },
  }
  const work = useOpenWork(
    `media/${asset.id}/notes`,
    // Until somebody types, they are whatever is stored.
    () => createAutosave<string | undefined>(undefined, options),
    (failure) => toast.error(copy('The notes weren’t saved. {0}', reasonOf(failure))),
  )
  useLayoutEffect(() => work.use(options))
  const { value, status, failure } = useSyncExternalStore(work.subscribe, work.read)

  const stored = asset.metadata?.notes
  return {
    notes: value ?? (typeof stored === 'string' ? stored : ''),
    status: value === undefined ? ('idle' as const) : plainStatus(status),
    error: failure === undefined ? '' : reasonOf(failure),
    edit: (notes: string) => work.write(notes),
  }
}
