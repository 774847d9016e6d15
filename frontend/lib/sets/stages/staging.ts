import type { Vector } from '@/frontend/lib/space/vector'
import { mapItems, sameValue, withFields } from '@/frontend/lib/values/document-values'
import type { GroundPlane } from './ground-plane'
import { nudgeOnGround } from './plane'
import { newPlacement, newStagePlacementId, type StageModel, type StagePlacement } from './stage-placement'
import { levelGroundPlane, reseatOnGroundPlane } from './work-floor'

/** What people arrange on a stage, and undo: the models, and the floor on which they stand. */
export interface Staging {
  placements: readonly StagePlacement[]
  groundPlane: GroundPlane
}

/** How many edits can be undone. */
export const stagingSteps = 30

/** An edit, and what it leaves selected. */
interface Added {
  staging: Staging
  id: string
}

const withAdded = (staging: Staging, placement: StagePlacement): Added => ({
  staging: { ...staging, placements: [...staging.placements, placement] },
  id: placement.id,
})

export const addPlacement = (staging: Staging, model: StageModel, position: Vector): Added =>
  withAdded(staging, newPlacement(model, position))

/** Puts a copy beside a model. None when it isn’t there any more. */
export function duplicatePlacement(staging: Staging, id: string): Added | undefined {
  const original = staging.placements.find((placement) => placement.id === id)
  if (!original) return undefined
  const { position, rotationY, scale } = original
  return withAdded(staging, {
    ...original,
    id: newStagePlacementId(),
    selected: false,
    position: nudgeOnGround(position, staging.groundPlane, rotationY, 0.35 * scale, 0),
  })
}

export function removePlacement(staging: Staging, id: string): Staging {
  const placements = staging.placements.filter((placement) => placement.id !== id)
  return placements.length < staging.placements.length ? { ...staging, placements } : staging
}

export const patchPlacement = (staging: Staging, id: string, patch: Partial<StagePlacement>): Staging =>
  withFields(staging, {
    placements: mapItems(staging.placements, (placement) =>
      placement.id === id ? patchedPlacement(placement, patch) : placement,
    ),
  })

export const patchedPlacement = (placement: StagePlacement, patch: Partial<StagePlacement>): StagePlacement =>
  withFields(placement, {
    ...patch,
    rotationY: patch.rotationY === undefined ? placement.rotationY : wholeTurn(patch.rotationY),
  })

const turn = 2 * Math.PI

/** The same direction, from 0 to less than a full turn. */
export const wholeTurn = (yaw: number): number => ((yaw % turn) + turn) % turn

/** Changes the floor, with all that stands on it. */
export function changeFloor(staging: Staging, floor: GroundPlane): Staging {
  const groundPlane = levelGroundPlane(floor)
  if (sameValue(groundPlane, staging.groundPlane)) return staging
  const reseat = (placement: StagePlacement) =>
    reseatOnGroundPlane(placement, staging.groundPlane, groundPlane)
  return { groundPlane, placements: staging.placements.map(reseat) }
}
