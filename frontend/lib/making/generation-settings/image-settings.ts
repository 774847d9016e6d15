import { FLUX_FAST_EDIT_MODEL, FLUX_FAST_TEXT_TO_IMAGE_MODEL } from '@/frontend/lib/making/models/flux'
import { GPT_IMAGE_EDIT_MODEL, GPT_IMAGE_MODEL } from '@/frontend/lib/making/models/gpt-image'
import { migrateModelId } from '@/frontend/lib/making/models/migration'
import {
  HUNYUAN_DEFAULT_FACE_COUNT,
  HUNYUAN3D_PRO_MODEL,
  PIXAL3D_MODEL,
  TRIPO_MODEL,
} from '@/frontend/lib/making/models/models-3d'
import { NANO_BANANA_EDIT_MODEL, NANO_BANANA_MODEL } from '@/frontend/lib/making/models/nano-banana'
import type { StructuredImagePrompt } from '@/frontend/lib/making/prompts/structured-prompts'

export type ImageStoreMode = 'image' | '3d'

/** What a person chooses once and finds again. */
const lasting = {
  model: '',
  imageResolution: '1K',
  /** The highest charge in US dollars, for models that are paid by what they used. */
  imageMaxCostUSD: 1,
  imageBackground: 'auto',
  gptReasoningEffort: 'low',
  /** The store holds the fast model; "pro" chooses the full one when the request is built. */
  flux2Quality: 'standard',
  gptImage2Quality: 'high',
  /** Left to the model when missing. */
  seed: undefined as number | undefined,
  aspectRatio: 'auto',
  imageSize: 'landscape_16_9' as string | { width: number; height: number },
  width: undefined as number | undefined,
  height: undefined as number | undefined,
  outputFormat: 'png',
  outputQuality: 80,
  promptUpsampling: false,
  raw: false,
  safetyTolerance: 4,
  guidanceScale: 2.5,
  numInferenceSteps: 28,
  acceleration: 'regular',
  enablePromptExpansion: true,
  enableSafetyChecker: true,
  syncMode: false,
  numImages: 1,
  nanoThinkingLevel: 'minimal',
  nanoEnableWebSearch: false,
  nanoLimitGenerations: true,
  /** The picture that a 3D model is made from. */
  imageUrl: '',
  hunyuanGenerateType: 'Normal',
  hunyuanEnablePbr: false,
  hunyuanFaceCount: HUNYUAN_DEFAULT_FACE_COUNT,
  hunyuanBackImageUrl: '',
  hunyuanLeftImageUrl: '',
  hunyuanRightImageUrl: '',
  hunyuanTopImageUrl: '',
  hunyuanBottomImageUrl: '',
  hunyuanLeftFrontImageUrl: '',
  hunyuanRightFrontImageUrl: '',
  imagePromptStrength: 0.5,
  styleReferenceWeight: 0.85,
  imageReferenceWeight: 0.85,
  upscaleFactor: 2,
  promptFormat: 'text',
}

/** What belongs to one request. */
const passing = {
  inputImageUrl: '',
  imagePromptUrl: '',
  /** What a place's world is made from: "text", "image", "multi-image" or "video". */
  worldPromptMode: 'text',
  worldImageUrls: [] as string[],
  worldVideoUrl: '',
  styleReferenceUrl: '',
  characterReferenceUrl: '',
  imageReferenceUrl: '',
  resetBrowserSelection: false,
  flux2EditImageUrls: [] as string[],
  flux2EditBackgroundImageUrl: '',
  flux2EditCharacterImageUrls: [] as string[],
  flux2EditItemImageUrls: [] as string[],
  /** White where the first reference may change, as a data address; empty for all of it. */
  editMaskUrl: '',
  /** The result has the shape of the first reference, whatever others are offered. */
  keepsShape: false,
  /** Whether each subject is told in words or shown: "text" or "image". */
  backgroundInputMode: 'text',
  characterInputModes: [] as string[],
  itemInputModes: [] as string[],
  structuredPrompt: null as StructuredImagePrompt | null,
  /** The saved model has a successor; the person should look at settings and price once. */
  modelUpdateReviewRequired: undefined as boolean | undefined,
}

export type ImageGenerationSettings = typeof lasting & typeof passing

export const lastingImageFields = Object.keys(lasting)

export const CURRENT_IMAGE_MODELS: readonly string[] = [
  NANO_BANANA_MODEL,
  NANO_BANANA_EDIT_MODEL,
  FLUX_FAST_TEXT_TO_IMAGE_MODEL,
  FLUX_FAST_EDIT_MODEL,
  GPT_IMAGE_MODEL,
  GPT_IMAGE_EDIT_MODEL,
]
export const PLACE_3D_MODELS: readonly string[] = ['atlas']
export const OBJECT_3D_MODELS: readonly string[] = [PIXAL3D_MODEL, HUNYUAN3D_PRO_MODEL, TRIPO_MODEL]

export function getDefaultImageGenerationSettings(
  entityType?: string,
  mode: ImageStoreMode = 'image',
): ImageGenerationSettings {
  return {
    ...structuredClone({ ...lasting, ...passing }),
    model: resolveImageStoreModel('', entityType, mode),
  }
}

/** The model to go on with: the given one where it still fits, else the usual one for this kind of record. */
export function resolveImageStoreModel(
  model: string,
  entityType?: string,
  mode: ImageStoreMode = 'image',
): string {
  if (mode === '3d') {
    const current = model === 'tripo/v3.1/image-to-model' ? TRIPO_MODEL : model
    const [standard = '', ...others] = entityType === 'place' ? PLACE_3D_MODELS : OBJECT_3D_MODELS
    return others.includes(current) ? current : standard
  }
  const current = migrateModelId(model)
  if (CURRENT_IMAGE_MODELS.includes(current)) return current
  return entityType === 'scene' ? NANO_BANANA_EDIT_MODEL : NANO_BANANA_MODEL
}
