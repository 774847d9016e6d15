import { mergeShotIntoStoryboards, refreshContinuity } from './cached-shots'
import { type ShotAddress, type ShotInStoryboard, shotPath } from './direct-shot-addresses'
import { directShotKeys } from './direct-shot-keys'
import { directShotFetch } from './direct-shot-request'
import type { PerformanceIntent, Shot, ShotReference } from './shot'
import type { ShotCoverageRow } from './shot-details'
import { useQueuedShotChange } from './use-shot-change'

export function useUpdateShot() {
  return useQueuedShotChange(
    'update a shot',
    ({ patch, ...shot }: ShotInStoryboard & { patch: Partial<Shot> }) =>
      directShotFetch<Shot>(shotPath(shot), { method: 'PATCH', body: patch }),
    (client, stored, { patch, ...shot }) => {
      mergeShotIntoStoryboards(client, shot, stored)
      if ('continuity_mode' in patch) refreshContinuity(client, shot.projectId, shot.shotId)
    },
  )
}

type ChosenReference = Pick<ShotReference, 'entity_type' | 'entity_id'>

export function useSetShotReferences() {
  return useQueuedShotChange(
    'set shot references',
    ({ references, ...shot }: ShotInStoryboard & { references: ChosenReference[] }) =>
      directShotFetch<Pick<Shot, 'references' | 'semantic_version'>>(`${shotPath(shot)}/references`, {
        method: 'PUT',
        body: { references },
      }),
    (client, { references, semantic_version }, shot) =>
      mergeShotIntoStoryboards(client, shot, { references, semantic_version }),
  )
}

export function useSetShotPerformance() {
  return useQueuedShotChange(
    'set performance intents',
    ({ intents, ...shot }: ShotInStoryboard & { intents: PerformanceIntent[] }) =>
      directShotFetch<Pick<Shot, 'performance_intents' | 'semantic_version'>>(
        `${shotPath(shot)}/performance`,
        { method: 'PUT', body: { intents } },
      ),
    (client, { performance_intents, semantic_version }, shot) =>
      mergeShotIntoStoryboards(client, shot, { performance_intents, semantic_version }),
  )
}

export function useSetShotCoverage() {
  return useQueuedShotChange(
    'update shot coverage',
    ({ coverage, ...shot }: ShotAddress & { coverage: ShotCoverageRow[] }) =>
      directShotFetch<Pick<Shot, 'semantic_version'>>(`${shotPath(shot)}/coverage`, {
        method: 'PUT',
        body: { coverage },
      }),
    (client, { semantic_version }, { universeId, projectId, shotId }) => {
      mergeShotIntoStoryboards(client, { universeId, projectId, shotId }, { semantic_version })
      void client.invalidateQueries({ queryKey: directShotKeys.coverage(projectId, shotId) })
    },
  )
}
