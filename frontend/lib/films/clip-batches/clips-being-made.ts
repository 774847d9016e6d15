import type { ShotGenerations } from '../takes/use-tracked-generations'
import type { ClipBatchEntry, ClipBatchItem } from './clip-batch'

const isUnderWay = ({ status }: ClipBatchItem) => ['queued', 'dispatching', 'running'].includes(status)

/** The Clips on which batches are at work, by their Shots. */
export function clipsBeingMade(batches: readonly ClipBatchEntry[] = []): ShotGenerations {
  const items = batches.flatMap(({ batch, items }) =>
    batch.status === 'running' ? items.filter(isUnderWay) : [],
  )
  return Object.fromEntries(
    items.map(({ id, shot_id }) => [
      shot_id,
      { operationId: id, mediaType: 'video' as const, status: 'pending' as const },
    ]),
  )
}

/** Whoever opens a Shot sees that its Clip is on its way, and doesn't pay for a second one. */
export function withClipsBeingMade(followed: ShotGenerations, beingMade: ShotGenerations): ShotGenerations {
  const ownWork = Object.entries(followed).filter(([, generation]) => generation?.status === 'pending')
  return { ...followed, ...beingMade, ...Object.fromEntries(ownWork) }
}
