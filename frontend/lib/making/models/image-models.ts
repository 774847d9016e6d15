import { text } from '@/frontend/lib/language/text'
import { defaultUpscalerModel } from '@/settings/models'
import { flux, isFluxEditModel, isFluxModel } from './flux'
import { gptImage, isGptImageEditModel, isGptImageModel } from './gpt-image'
import type { ImageFamily, ImageOptionInputs } from './image-family'
import { nanoBanana } from './nano-banana'

export const CRYSTAL_UPSCALER_MODEL = defaultUpscalerModel

const families: readonly ImageFamily[] = [flux, nanoBanana, gptImage]

/** One choice for each family: with or without references, it is the same to a person. */
export const IMAGE_MODEL_OPTIONS = families.map(({ textModel, label }) => ({ value: textModel, label }))

export function findImageFamily(model: string): ImageFamily | undefined {
  return families.find((family) => family.includes(model))
}

export function isCurrentImageModel(model: string): boolean {
  return isFluxModel(model) || model.includes('nano-banana-3') || isGptImageModel(model)
}

export function isCurrentImageEditModel(model: string): boolean {
  return isFluxEditModel(model) || model.includes('nano-banana-3/edit') || isGptImageEditModel(model)
}

export function getMaxReferenceImages(model: string): number {
  return findImageFamily(model)?.maxReferences ?? 4
}

export function getMaxImages(model: string): number {
  return findImageFamily(model)?.maxImages ?? 4
}

/** A number chosen for one model may be more than the next one makes. */
export function getImageCount(model: string, wanted = 1): number {
  return Math.min(Math.max(1, Math.floor(wanted) || 1), getMaxImages(model))
}

/** JPEG has two names. A format chosen for another model may be one that this one doesn't make, as WebP for FLUX. */
export function getOutputFormat(model: string, wanted = 'png'): string {
  const format = wanted === 'jpg' ? 'jpeg' : wanted
  const formats = isFluxModel(model) ? ['png', 'jpeg'] : ['png', 'jpeg', 'webp']
  return formats.includes(format) ? format : 'png'
}

/** The settings of an image request for the model that it names. */
export function buildCurrentImageOptions(
  model: string,
  settings: ImageOptionInputs,
  references: readonly unknown[] = [],
): Record<string, unknown> {
  const family = findImageFamily(model)
  const problem = family?.findProblem?.(settings)
  if (problem) throw new Error(problem)
  return {
    num_images: getImageCount(model, settings.numImages),
    output_format: getOutputFormat(model, settings.outputFormat),
    ...(/\/edit(-image)?$/.test(model) && { image_urls: filledAddresses(references) }),
    ...family?.buildOptions(settings),
  }
}

function filledAddresses(references: readonly unknown[]): string[] {
  const addresses = references.filter((url) => typeof url === 'string' && url.trim() !== '') as string[]
  if (addresses.length === 0) throw new Error(text('Select reference images before generating this edit.'))
  return addresses
}
