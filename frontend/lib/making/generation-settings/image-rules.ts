/*
 * Works out which model, checks and output format the picture settings get after a change.
 * Settling compares the new settings with the previous ones, chooses between the text and edit
 * model of a family by the references present, and then sets the checks for a newly reached FLUX
 * model. Putting in a model by name is a separate step that doesn't look at references. The
 * functions return new records and leave their input as it was.
 */
import { isFluxModel } from '@/frontend/lib/making/models/flux'
import { findImageFamily, isCurrentImageModel } from '@/frontend/lib/making/models/image-models'
import { HUNYUAN_DEFAULT_FACE_COUNT, HUNYUAN3D_PRO_MODEL } from '@/frontend/lib/making/models/models-3d'
import type { ImageGenerationSettings } from './image-settings'

export const RETIRED_HUNYUAN_MODEL = 'fal-ai/hunyuan3d/v2'

/** What follows from a change of model or references. */
export function settleImageSettings(
  next: ImageGenerationSettings,
  previous?: ImageGenerationSettings,
): ImageGenerationSettings {
  const model = modelForReferences(next, previous)
  // Compared is the model after references were considered, not next.model, so a switch between
  // text and edit model can count as new, too.
  const isNewFluxModel = isFluxModel(model) && model !== previous?.model
  // A FLUX model starts with its own checks, which a person may then switch off.
  const checks = isNewFluxModel && { enablePromptExpansion: true, enableSafetyChecker: true, syncMode: false }
  return { ...next, model, ...checks }
}

function modelForReferences(next: ImageGenerationSettings, previous?: ImageGenerationSettings): string {
  const { textModel = '', editModel = '' } = findImageFamily(next.model) ?? {}
  // A model without a family leaves both names empty, so it comes back unchanged.
  if (![textModel, editModel].includes(next.model)) return next.model
  // Without a picture it could not be sent.
  if (!hasReferences(next)) return textModel
  const hadReferences = previous !== undefined && hasReferences(previous)
  const wasInFamily = [textModel, editModel].includes(previous?.model ?? '')
  // Whoever goes back to the text model by hand keeps it.
  const isOwnChoice = next.model === textModel && hadReferences && wasInFamily
  return isOwnChoice ? next.model : editModel
}

export function hasReferences(settings: ImageGenerationSettings): boolean {
  const { flux2EditBackgroundImageUrl, flux2EditCharacterImageUrls, flux2EditItemImageUrls } = settings
  return [flux2EditBackgroundImageUrl, ...flux2EditCharacterImageUrls, ...flux2EditItemImageUrls].some(
    (address) => address.trim() !== '',
  )
}

export function withImageModel(settings: ImageGenerationSettings, model: string): ImageGenerationSettings {
  // Both names end as HUNYUAN3D_PRO_MODEL, and choosing either sets the three options back, even
  // if that model was chosen already.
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

function formatFor(model: string, format: string): string {
  // A current model keeps one of these four formats and turns anything else into 'png'. For other
  // models only 'webp' changes, to 'jpg'.
  if (isCurrentImageModel(model)) return ['jpeg', 'jpg', 'png', 'webp'].includes(format) ? format : 'png'
  return format === 'webp' ? 'jpg' : format
}
