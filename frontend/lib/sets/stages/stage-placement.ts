import { toProxy3DMediaUrl } from '@/frontend/lib/media/media-urls'
import { vectorIn } from '@/frontend/lib/space/stored-vector'
import type { Vector } from '@/frontend/lib/space/vector'
import { isRecord, readEach } from '@/frontend/lib/values/json-record'
import { readAlike } from '@/frontend/lib/values/read-alike'
import { numberIn, textIn } from '@/frontend/lib/values/stored-values'

/** A character or an item that stands on a stage. */
export interface StagePlacement extends StageModel {
  id: string
  position: Vector
  /** Radians, from 0 to a full turn. */
  rotationY: number
  scale: number
  /** How high the feet are above the model's origin. */
  footOffset: number
  facingMode: FacingMode
  autoPerspectiveScale: boolean
  baseScale: number
  selected: boolean
}

/** How large every model is at scale 1, along its longest side. */
export const modelHeight = 1.65

/** Whose model it is, and which one. */
export interface StageModel {
  entityType: 'character' | 'item'
  entityId: string
  entityName: string
  /** The model's entry in the gallery. */
  entryId: string
  glbUrl: string
}

/** Tells a model from all others that can be placed. */
export const catalogEntryKey = ({ entityType, entityId, entryId }: StageModel): string =>
  [entityType, entityId, entryId].join(':')

/** "camera" turns to whoever looks, "left" and "right" by a quarter; the others stand as `rotationY` says. */
export type FacingMode = (typeof facingModes)[number]

const facingModes = ['fixed', 'camera', 'left', 'right', 'custom'] as const

/** Stored placements. One without a model can’t be shown, and is left out. */
export const normalizeStagePlacements = readAlike((stored): StagePlacement[] =>
  readEach(stored, readPlacement),
)

function readPlacement(stored: unknown): StagePlacement | undefined {
  if (!isRecord(stored)) return undefined
  const { glbUrl } = stored
  if (typeof glbUrl !== 'string' || !glbUrl.trim()) return undefined
  const scale = numberIn(stored.scale) || 1
  return {
    ...stored,
    id: textIn(stored.id) || newStagePlacementId(),
    entityType: stored.entityType === 'item' ? 'item' : 'character',
    entityId: textIn(stored.entityId) ?? '',
    entityName: textIn(stored.entityName) || 'Untitled',
    entryId: textIn(stored.entryId) || glbUrl,
    glbUrl: toProxy3DMediaUrl(glbUrl.trim()),
    position: vectorIn(stored.position, [0, 0, 0]),
    rotationY: numberIn(stored.rotationY) ?? 0,
    scale,
    footOffset: numberIn(stored.footOffset) ?? 0,
    facingMode: facingModes.find((mode) => mode === stored.facingMode) ?? 'fixed',
    autoPerspectiveScale: Boolean(stored.autoPerspectiveScale),
    baseScale: numberIn(stored.baseScale) || scale,
    selected: Boolean(stored.selected),
  }
}

export const newStagePlacementId = (): string => `pg-${crypto.randomUUID()}`

/** A model that is put on the stage. */
export function newPlacement(model: StageModel, position: Vector, scale = 1): StagePlacement {
  const { entityType, entityId, entityName, entryId, glbUrl } = model
  return {
    id: newStagePlacementId(),
    entityType,
    entityId,
    entityName,
    entryId,
    glbUrl,
    position,
    rotationY: 0,
    scale,
    footOffset: 0,
    facingMode: 'fixed',
    autoPerspectiveScale: false,
    baseScale: scale,
    selected: false,
  }
}
