/*
 * Writes the plain fields, references, performance and coverage of a shot, each through the shot's
 * write queue. The answer is merged into the cached storyboards while the write still holds its
 * turn, so the next one starts from it. An answer may hold little more than the new version;
 * fields it leaves out stay as they were cached.
 */
import { changeAddress } from '@/frontend/lib/api/seen-state'
import { mergeShotIntoStoryboards, refreshContinuity } from './cached-shots'
import { type ShotAddress, type ShotInStoryboard, shotPath } from './direct-shot-addresses'
import { directShotKeys } from './direct-shot-keys'
import { directShotFetch } from './direct-shot-request'
import type { PerformanceIntent, Shot, ShotReference } from './shot'
import type { ShotCoverageRow } from './shot-details'
import { useQueuedShotChange } from './use-shot-change'

interface Seen {
  /** The time of the Shot on which the change builds. */
  seen?: string
}

export function useUpdateShot() {
  return useQueuedShotChange(
    'update a shot',
    ({ patch, seen, ...shot }: ShotInStoryboard & Seen & { patch: Partial<Shot> }) =>
      directShotFetch<Shot>(changeAddress(shotPath(shot), seen), { method: 'PATCH', body: patch }),
    (client, stored, { patch, ...shot }) => {
      mergeShotIntoStoryboards(client, shot, stored)
      // Asks whether the field was sent, not what it holds, so clearing the mode refreshes the
      // continuity too.
      if ('continuity_mode' in patch) refreshContinuity(client, shot.projectId, shot.shotId)
    },
  )
}

/** The whole Shot comes with its time, or the next change would build on what others have changed unseen. */
type ShotState = Pick<Shot, 'semantic_version'> & Partial<Shot>

/**
 * The `entity` that the service adds is not sent back; type and id are enough to choose one.
 */
type ChosenReference = Pick<ShotReference, 'entity_type' | 'entity_id'>

export function useSetShotReferences() {
  return useQueuedShotChange(
    'set shot references',
    ({ references, seen, ...shot }: ShotInStoryboard & Seen & { references: ChosenReference[] }) =>
      directShotFetch<ShotState>(changeAddress(`${shotPath(shot)}/references`, seen), {
        method: 'PUT',
        body: { references },
      }),
    (client, stored, shot) => mergeShotIntoStoryboards(client, shot, stored),
  )
}

export function useSetShotPerformance() {
  return useQueuedShotChange(
    'set performance intents',
    ({ intents, seen, ...shot }: ShotInStoryboard & Seen & { intents: PerformanceIntent[] }) =>
      directShotFetch<ShotState>(changeAddress(`${shotPath(shot)}/performance`, seen), {
        method: 'PUT',
        body: { intents },
      }),
    (client, stored, shot) => mergeShotIntoStoryboards(client, shot, stored),
  )
}

export function useSetShotCoverage() {
  return useQueuedShotChange(
    'update shot coverage',
    ({ coverage, ...shot }: ShotAddress & { coverage: ShotCoverageRow[] }) =>
      directShotFetch<ShotState>(`${shotPath(shot)}/coverage`, {
        method: 'PUT',
        body: { coverage },
      }),
    (client, stored, { universeId, projectId, shotId }) => {
      // Goes without a storyboard, so the answer reaches each cached storyboard of the movie that
      // has the shot.
      mergeShotIntoStoryboards(client, { universeId, projectId, shotId }, stored)
      // The resolved coverage is a separate query that the merge doesn't touch. Nobody waits for
      // it to be read again, so the next write isn't held up.
      void client.invalidateQueries({ queryKey: directShotKeys.coverage(projectId, shotId) })
    },
  )
}
