import { apiRequest } from '@/frontend/lib/api/api-client'
import { text } from '@/frontend/lib/language/text'
import type { Pixel } from '@/frontend/lib/space/view-ray'
import { isRecord, readEach } from '@/frontend/lib/values/json-record'
import { numberIn, textIn } from '@/frontend/lib/values/stored-values'
import type { StageCamera } from './stage-camera'
import type { StageModel, StagePlacement } from './stage-placement'

/** Asks where models are to stand in a picture of the stage. */
export interface StageLayoutRequest {
  universeId: string
  sceneId?: string
  /** What somebody wants, in their words. */
  prompt: string
  imageDataUrl: string
  /** The size of the picture. */
  viewport: { width: number; height: number }
  camera: Pick<StageCamera, 'position' | 'target' | 'fov'>
  assetsToPlace: Pick<StageModel, 'entityType' | 'entityId' | 'entityName'>[]
  existingPlacements: Pick<StagePlacement, 'entityId' | 'entityName' | 'entityType' | 'scale'>[]
  /** What happens in the scene. */
  sceneContext?: string
}

/** The answer. All points are pixels of the picture that was sent. */
export interface StageLayoutSuggestion {
  ground?: {
    floorSamplePixels: Pixel[]
    /** From 0 to 1. */
    confidence?: number
  }
  placements: SuggestedPlacement[]
}

export interface SuggestedPlacement {
  entityId: string
  /** Where its feet are to stand. */
  footPixel?: Pixel
  headPixel?: Pixel
  /** "left", "right" or anything else. */
  facing?: string
  rotationDegrees?: number
  scale?: number
}

export async function inferStageLayout(request: StageLayoutRequest): Promise<StageLayoutSuggestion> {
  const answer = await apiRequest('/ai/stage/infer-layout', { body: request })
  const suggestion = isRecord(answer) ? answer.suggestion : undefined
  if (!isRecord(suggestion)) throw new Error(text('Could not complete this request.'))
  return readSuggestion(suggestion)
}

export function readSuggestion({ ground, placements }: Record<string, unknown>): StageLayoutSuggestion {
  return {
    ground: isRecord(ground)
      ? {
          floorSamplePixels: readEach(ground.floorSamplePixels, readPixel),
          confidence: numberIn(ground.confidence),
        }
      : undefined,
    placements: readEach(placements, (placement) =>
      isRecord(placement)
        ? {
            entityId: textIn(placement.entityId) ?? '',
            footPixel: readPixel(placement.footPixel),
            headPixel: readPixel(placement.headPixel),
            facing: textIn(placement.facing),
            rotationDegrees: numberIn(placement.rotationDegrees),
            scale: numberIn(placement.scale),
          }
        : undefined,
    ),
  }
}

function readPixel(stored: unknown): Pixel | undefined {
  const [x, y] = isRecord(stored) ? [numberIn(stored.x), numberIn(stored.y)] : []
  return x === undefined || y === undefined ? undefined : { x, y }
}
