/*
 * Works out which image model and dependent settings hold after a change. withImageModel applies a
 * chosen model together with the format and the Hunyuan values that go with it, without looking at
 * references. settleImageSettings compares the next settings with the previous ones and swaps
 * between the two models of a family as references come and go. Both return new objects and leave
 * their input as it was.
 */
import { FLUX_FAST_EDIT_MODEL, FLUX_FAST_TEXT_TO_IMAGE_MODEL, isFluxModel } from '@/frontend/lib/models/flux'
import { GPT_IMAGE_EDIT_MODEL, GPT_IMAGE_MODEL } from '@/frontend/lib/models/gpt-image'
import { isCurrentImageModel } from '@/frontend/lib/models/image-models'
import { HUNYUAN_DEFAULT_FACE_COUNT, HUNYUAN3D_PRO_MODEL } from '@/frontend/lib/models/models-3d'
import { NANO_BANANA_EDIT_MODEL, NANO_BANANA_MODEL } from '@/frontend/lib/models/nano-banana'
import type { ImageGenerationSettings } from './image-settings'

export const RETIRED_HUNYUAN_MODEL = 'fal-ai/hunyuan3d/v2'

/** Each family has one model that needs references and one that takes none. */
const families = [
  { fromText: NANO_BANANA_MODEL, fromPictures: NANO_BANANA_EDIT_MODEL },
  { fromText: GPT_IMAGE_MODEL, fromPictures: GPT_IMAGE_EDIT_MODEL },
  { fromText: FLUX_FAST_TEXT_TO_IMAGE_MODEL, fromPictures: FLUX_FAST_EDIT_MODEL },
]

/** What follows from a change of model or references. */
export function settleImageSettings(
  next: ImageGenerationSettings,
  previous?: ImageGenerationSettings,
): ImageGenerationSettings {
  const model = modelForReferences(next, previous)
  // Compares the settled model, not the requested one. A swap from the FLUX text model to its edit
  // model therefore counts as new too, and sets the checks again.
  const isNewFluxModel = isFluxModel(model) && model !== previous?.model
  // A FLUX model starts with its own checks, which a person may then switch off.
  const checks = isNewFluxModel && { enablePromptExpansion: true, enableSafetyChecker: true, syncMode: false }
  // When the model isn't a new FLUX one, checks is false, and spreading false adds nothing.
  return { ...next, model, ...checks }
}

function modelForReferences(next: ImageGenerationSettings, previous?: ImageGenerationSettings): string {
  const family = families.find(({ fromText, fromPictures }) => [fromText, fromPictures].includes(next.model))
  // Models outside the families are kept, with or without references.
  if (!family) return next.model
  // Without a picture it could not be sent.
  if (!hasReferences(next)) return family.fromText
  const hadReferences = previous !== undefined && hasReferences(previous)
  // Without previous settings the empty string matches no model, so the first settling is never
  // taken for a choice by hand.
  const wasInFamily = [family.fromText, family.fromPictures].includes(previous?.model ?? '')
  // Whoever goes back to the text model by hand keeps it.
  const isOwnChoice = next.model === family.fromText && hadReferences && wasInFamily
  // With a reference already there, going from the edit to the text model keeps the text model.
  // Adding the first reference, or coming from another family with one, gives the edit model.
  return isOwnChoice ? next.model : family.fromPictures
}

export function hasReferences(settings: ImageGenerationSettings): boolean {
  const { flux2EditBackgroundImageUrl, flux2EditCharacterImageUrls, flux2EditItemImageUrls } = settings
  // Addresses of nothing but spaces don't count as references.
  return [flux2EditBackgroundImageUrl, ...flux2EditCharacterImageUrls, ...flux2EditItemImageUrls].some(
    (address) => address.trim() !== '',
  )
}

export function withImageModel(settings: ImageGenerationSettings, model: string): ImageGenerationSettings {
  // The retired id is still accepted and becomes the Pro model. Both ids set the Hunyuan values
  // back, even if that model was chosen before.
  const isHunyuan = [HUNYUAN3D_PRO_MODEL, RETIRED_HUNYUAN_MODEL].includes(model)
  return {
    ...settings,
    model: isHunyuan ? HUNYUAN3D_PRO_MODEL : model,
    outputFormat: formatFor(model, settings.outputFormat),
    ...(isHunyuan && {
      hunyuanGenerateType: 'Normal',
      hunyuanEnablePbr: false,
      hunyuanFaceCount: HUNYUAN_DEFAULT_FACE_COUNT,
    }),
  }
}

/**
 * A current model keeps a format from the list and gets png for any other; the rest only trade
 * webp for jpg.
 */
function formatFor(model: string, format: string): string {
  if (isCurrentImageModel(model)) return ['jpeg', 'jpg', 'png', 'webp'].includes(format) ? format : 'png'
  return format === 'webp' ? 'jpg' : format
}
