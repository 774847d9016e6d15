import type { Vector } from '@/frontend/lib/space/vector'
import type { Pixel, View } from '@/frontend/lib/space/view-ray'
import { clamp } from '@/frontend/lib/values/clamp'
import { estimateCharacterScale } from './character-scale'
import { resolveFootPosition } from './foot-position'
import type { GroundPlane } from './ground-plane'
import type { StageLayoutSuggestion, SuggestedPlacement } from './layout-suggestion'
import { heightOver, type Plane, projectOntoPlane } from './plane'
import { createStagePicker, type PickSplat, type StagePicker } from './stage-picker'
import { catalogEntryKey, newPlacement, type StageModel, type StagePlacement } from './stage-placement'
import { changeFloor, patchedPlacement, type Staging, wholeTurn } from './staging'
import { detectedFloor } from './work-floor'

/** Models where a suggestion puts them. Nothing stands on the stage before somebody agrees. */
export interface AiPlacementPreview {
  /** A floor that comes with them. */
  groundPlane?: GroundPlane
  placements: readonly StagePlacement[]
  /** The points of the picture at which they are to stand. */
  previewMarkers: readonly Pixel[]
  /** What couldn't be done. */
  warnings: readonly string[]
}

interface Capture {
  /** The camera as it was, with the size of the picture that was sent. */
  view: View
  /** The models that were to be placed. */
  models: readonly StageModel[]
  floor: GroundPlane
  pickSplat: PickSplat
  /** Somebody wants the floor replaced, whatever is known of it. */
  updatesFloor: boolean
}

/** Puts into the set what a suggestion says of its picture, however people have looked around since. */
export function resolveAiPlacements(
  suggestion: StageLayoutSuggestion,
  { view, models, floor, pickSplat, updatesFloor }: Capture,
): AiPlacementPreview {
  const picker = createStagePicker(view, floor, pickSplat)
  const findModel = modelsByName(models)
  const placements: StagePlacement[] = []
  const previewMarkers: Pixel[] = []
  const warnings: string[] = []

  const samples = suggestion.ground?.floorSamplePixels ?? []
  const found = samples.length < 3 ? undefined : floorUnder(samples, picker, floor)
  if (samples.length >= 3 && !found) {
    warnings.push('Fewer than 3 floor ray hits; keeping current ground plane.')
  }
  const groundPlane = updatesFloor || shouldApplyAiGround(floor, suggestion) ? found : undefined
  for (const suggested of suggestion.placements) {
    const { entityId, footPixel } = suggested
    const model = findModel(entityId)
    if (model && footPixel) previewMarkers.push(footPixel)
    const placement = model && footPixel && placeModel(model, footPixel, suggested, picker, floor)
    if (placement) placements.push(standOn(placement, groundPlane ?? floor))
    else if (model) warnings.push(`Could not resolve foot position for ${model.entityName}.`)
    else warnings.push(`Unknown entity in suggestion: ${entityId}`)
  }
  return { groundPlane, placements, previewMarkers, warnings }
}

/** The floor of a set is never quite even. */
const even = 0.03

/** Puts whatever stands about as high as the work floor right on it, so that it follows when that is moved. */
const standOn = (placement: StagePlacement, floor: Plane): StagePlacement =>
  Math.abs(heightOver(placement.position, floor)) < even
    ? { ...placement, position: projectOntoPlane(placement.position, floor) }
    : placement

/** A fit tries every three points, and an answer may name hundreds. */
const mostSamples = 56

function floorUnder(samples: readonly Pixel[], picker: StagePicker, floor: GroundPlane) {
  const step = Math.max(1, samples.length / mostSamples)
  const spread = samples.filter((_pixel, index) => index % step < 1)
  const points = spread.flatMap((pixel) => {
    const hit = picker.splat(pixel)
    return hit ? [hit] : []
  })
  return detectedFloor(floor, points, { preferLowest: true })
}

/** A floor that somebody has calibrated is only replaced when they ask for it. */
export const shouldApplyAiGround = ({ source }: GroundPlane, { ground }: StageLayoutSuggestion): boolean =>
  source === 'auto' && (ground?.floorSamplePixels.length ?? 0) >= 3 && (ground?.confidence ?? 1) >= 0.7

/** Answers name models by id or by name, and not always as they are written. */
function modelsByName(models: readonly StageModel[]) {
  const known = new Map(
    models.flatMap((model) =>
      [model.entityId, catalogEntryKey(model), model.entityName.trim().toLowerCase()].map(
        (name) => [name, model] as const,
      ),
    ),
  )
  return (written: string) => {
    const name = written.trim()
    const plain = name.toLowerCase()
    return name ? (known.get(name) ?? known.get(plain) ?? known.get(plain.replace(/\s+/g, '-'))) : undefined
  }
}

function placeModel(
  model: StageModel,
  footPixel: Pixel,
  { headPixel, scale: suggested = 0, ...facing }: SuggestedPlacement,
  picker: StagePicker,
  floor: GroundPlane,
): StagePlacement | undefined {
  const position = resolveFootPosition(footPixel, picker, floor)
  if (!position) return undefined
  const foot = picker.splat(footPixel) ?? position
  const scale =
    model.entityType === 'item'
      ? clamp(suggested > 0 ? suggested : 0.4, 0.08, 3.5)
      : estimateCharacterScale({ foot, footPixel, headPixel, suggested }, picker)
  return {
    ...newPlacement(model, position, scale),
    ...resolveAiFacing(facing, position, picker.view.position),
  }
}

function resolveAiFacing(
  { facing, rotationDegrees }: Pick<SuggestedPlacement, 'facing' | 'rotationDegrees'>,
  [x, , z]: Vector,
  camera: Vector,
): Pick<StagePlacement, 'facingMode' | 'rotationY'> {
  const side = facing?.toLowerCase()
  if (side === 'left') return { facingMode: side, rotationY: wholeTurn(-Math.PI / 2) }
  if (side === 'right') return { facingMode: side, rotationY: Math.PI / 2 }
  const [aside, ahead] = [camera[0] - x, camera[2] - z]
  const toCamera = Math.hypot(aside, ahead) < 0.0001 ? 0 : Math.atan2(aside, ahead)
  const yaw = rotationDegrees === undefined ? toCamera : (rotationDegrees * Math.PI) / 180
  return { facingMode: 'fixed', rotationY: wholeTurn(yaw) }
}

/** Changes a model that isn't on the stage yet. */
export const patchPreview = (
  preview: AiPlacementPreview,
  id: string,
  patch: Partial<StagePlacement>,
): AiPlacementPreview => ({
  ...preview,
  placements: preview.placements.map((placement) => {
    if (placement.id !== id) return placement
    const scale = patch.scale ?? placement.scale
    return patchedPlacement(placement, { ...patch, scale, baseScale: patch.baseScale ?? scale })
  }),
})

/** The stage with all that was suggested, as one edit. */
export function applyAiPreview(staging: Staging, { groundPlane, placements }: AiPlacementPreview): Staging {
  if (placements.length === 0) return staging
  const seated = groundPlane ? changeFloor(staging, groundPlane) : staging
  return { ...seated, placements: [...seated.placements, ...placements] }
}
