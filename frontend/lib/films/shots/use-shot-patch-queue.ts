import { notifyManager, useQueryClient } from '@tanstack/react-query'
import { useCallback, useLayoutEffect, useMemo, useSyncExternalStore } from 'react'
import { recordInRefusal } from '@/frontend/lib/api/seen-state'
import { useOpenWork } from '@/frontend/lib/autosave/open-work'
import { cachedShot, mergeShotIntoStoryboards } from './cached-shots'
import type { StoryboardAddress } from './direct-shot-addresses'
import type { Shot } from './shot'
import { createShotPatches, type ShotPatches } from './shot-patches'
import { waitForShotWrites } from './shot-write-queue'
import { useUpdateShot } from './use-shot-direction'

/** Saves what is changed in the Shots of a sequence; it goes on when the page is left, until all is stored. */
export function useShotPatchQueue(
  storyboard: StoryboardAddress,
  onFailure: (failure: unknown, shotId?: string) => void,
) {
  const client = useQueryClient()
  const { mutateAsync: updateShot } = useUpdateShot()
  const options = {
    onFailure,
    storedOf: (shotId: string) => cachedShot(client, storyboard, shotId),
    async send(shotId: string, patch: Partial<Shot>, seen?: string) {
      try {
        const { updated_at } = await updateShot({ ...storyboard, shotId, patch, seen })
        // The page hears of the stored Shot a moment later. Until then its edits stay over the old one: a field that
        // showed that for an instant would lose its caret.
        await new Promise<void>((resolve) => notifyManager.schedule(resolve))
        return updated_at
      } catch (failure) {
        const newest = recordInRefusal(failure)
        if (newest) mergeShotIntoStoryboards(client, { ...storyboard, shotId }, newest)
        throw failure
      }
    },
  }
  const patches = useOpenWork(
    `storyboard/${storyboard.storyboardId}/shots`,
    () => createShotPatches(options),
    onFailure,
  )
  useLayoutEffect(() => patches.use(options))

  const flush = useCallback(
    async (shotId: string) => {
      await patches.flushShot(shotId)
      await waitForShotWrites(client, shotId)
    },
    [client, patches],
  )
  return { patches, schedule: patches.schedule, flush }
}

/** A Shot with all that was just written for it. */
export function useEditedShot(patches: ShotPatches, shot: Shot): Shot {
  const edits = useSyncExternalStore(patches.subscribe, () => patches.editsOf(shot.id))
  return useMemo(() => (edits ? { ...shot, ...edits } : shot), [shot, edits])
}

/** Shots with what was just changed of all that their lists show. Typing a direction doesn't draw those anew. */
export function useEditedShots(patches: ShotPatches, shots: Shot[]): Shot[] {
  const edits = useSyncExternalStore(patches.subscribe, () =>
    JSON.stringify(
      shots.flatMap(({ id }) => {
        const { label, duration, favorite } = patches.editsOf(id) ?? {}
        const shown = { label, duration, favorite }
        return Object.values(shown).some((value) => value !== undefined) ? [[id, shown]] : []
      }),
    ),
  )
  // Whoever writes in a Shot that somebody else deletes keeps the words before their eyes.
  const deleted = useSyncExternalStore(patches.subscribe, () =>
    JSON.stringify(shots.length > 0 ? patches.deletedBeside(shots) : []),
  )
  return useMemo(() => {
    const shown = new Map(JSON.parse(edits) as [string, Partial<Shot>][])
    const edited = shown.size === 0 ? shots : shots.map((shot) => ({ ...shot, ...shown.get(shot.id) }))
    return (JSON.parse(deleted) as Shot[]).reduce(
      (all, shot) => all.toSpliced(shot.position ?? all.length, 0, shot),
      edited,
    )
  }, [shots, edits, deleted])
}
