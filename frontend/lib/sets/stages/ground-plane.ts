import { up } from '@/frontend/lib/space/rotation'
import { vectorIn } from '@/frontend/lib/space/stored-vector'
import type { Vector } from '@/frontend/lib/space/vector'
import { isRecord } from '@/frontend/lib/values/json-record'
import { readAlike } from '@/frontend/lib/values/read-alike'
import { numberIn, textIn } from '@/frontend/lib/values/stored-values'
import type { StagePlacement } from './stage-placement'

/** The work floor: the plane on which models stand. */
export interface GroundPlane {
  id: string
  origin: Vector
  normal: Vector
  width: number
  depth: number
  locked: boolean
  /** "calibrated" follows points of the set. */
  source: 'auto' | 'calibrated'
  /** How far it was raised by hand since then. */
  heightOffset: number
}

export const levelFloorAt = (height: number, id: string = crypto.randomUUID()): GroundPlane => ({
  id: `ground-${id}`,
  origin: [0, height, 0],
  normal: up,
  width: 20,
  depth: 20,
  locked: false,
  source: 'auto',
  heightOffset: 0,
})

/** A level floor under the feet of the first model. */
export const defaultGroundPlane = (placements: readonly StagePlacement[]): GroundPlane =>
  levelFloorAt(feetOf(placements[0]) ?? 0)

const feetOf = (placement: StagePlacement | undefined) =>
  placement && placement.position[1] - placement.footOffset

/** The floor of a stored stage. Without one, it lies under the first model, or where the camera looked. */
export function normalizeGroundPlane(
  stage: Record<string, unknown>,
  placements: readonly StagePlacement[],
): GroundPlane {
  const target = isRecord(stage.camera) ? vectorIn(stage.camera.target, [0, 0, 0]) : undefined
  return readFloor(stage.groundPlane, feetOf(placements[0]) ?? target?.[1] ?? 0)
}

const readFloor = readAlike((stored: unknown, height: number): GroundPlane => {
  const level = levelFloorAt(height, String(Date.now()))
  if (!isRecord(stored)) return level
  return {
    ...stored,
    id: textIn(stored.id) || level.id,
    origin: vectorIn(stored.origin, level.origin),
    normal: vectorIn(stored.normal, level.normal),
    width: plainNumber(stored.width) ?? level.width,
    depth: plainNumber(stored.depth) ?? level.depth,
    locked: Boolean(stored.locked),
    source: stored.source === 'calibrated' ? 'calibrated' : 'auto',
    heightOffset: plainNumber(stored.heightOffset) ?? 0,
  }
})

const plainNumber = (stored: unknown) => (typeof stored === 'number' ? numberIn(stored) : undefined)
