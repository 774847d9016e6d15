/*
 * Tells whether a model counts as a current image model, or as one that edits, by joining the
 * tests of the separate families.
 */
import { defaultUpscalerModel } from '@/settings/models'
import { isFluxEditModel, isFluxModel } from './flux'
import { isGptImageEditModel, isGptImageModel } from './gpt-image'

export const CRYSTAL_UPSCALER_MODEL = defaultUpscalerModel

export function isCurrentImageModel(model: string): boolean {
  return isFluxModel(model) || model.includes('nano-banana-3') || isGptImageModel(model)
}

export function isCurrentImageEditModel(model: string): boolean {
  return isFluxEditModel(model) || model.includes('nano-banana-3/edit') || isGptImageEditModel(model)
}
