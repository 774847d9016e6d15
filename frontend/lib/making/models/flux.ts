/*
 * Describes FLUX 3.1 as an image family and sorts its identifiers into text, edit, fast and pro.
 * Price and request read the resolution through the same function, so they can't disagree about
 * it. A shape is sought first in the chosen ratio, then in the name of a size preset, and ends as
 * 16:9.
 */
import { priceOfUnits } from '../pricing/catalog-prices'
import { nearestRatio } from './aspect-ratios'
import type { ImageFamily } from './image-family'
import type { ImageSize } from './image-sizes'

export const FLUX_FAST_TEXT_TO_IMAGE_MODEL = 'blackforestlabs/flux-3.1/fast/text-to-image'
export const FLUX_FAST_EDIT_MODEL = 'blackforestlabs/flux-3.1/fast/edit-image'
export const FLUX_PRO_TEXT_TO_IMAGE_MODEL = 'blackforestlabs/flux-3.1/text-to-image'
export const FLUX_PRO_EDIT_MODEL = 'blackforestlabs/flux-3.1/edit-image'

export const flux: ImageFamily = {
  label: 'FLUX 3.1',
  textModel: FLUX_FAST_TEXT_TO_IMAGE_MODEL,
  editModel: FLUX_FAST_EDIT_MODEL,
  maxImages: 4,
  maxReferences: 10,
  includes: isFluxModel,
  // The catalogue's rates are keyed in lower case, as `resolution_1k`.
  estimatePrice: (entry, inputs, images) =>
    priceOfUnits(entry, entry.meter_rates?.[`resolution_${resolutionOf(inputs)}`], images),
  buildOptions: (inputs) => ({
    resolution: resolutionOf(inputs),
    // It has no name for the shape of a reference, and takes that one where none is named.
    aspect_ratio: inputs.keepsShape ? undefined : getEffectiveFluxAspectRatio(inputs),
    enable_prompt_expansion: inputs.enablePromptExpansion,
  }),
}

const resolutionOf = ({ imageResolution = '1K' }) => imageResolution.toLowerCase()

/**
 * Each name is matched as the beginning of a preset's name, so `square` also covers `square_hd`.
 * The 16:9 landscape presets need no row, because they fall to the default.
 */
const ratioByPreset = [
  ['portrait_16', '9:16'],
  ['portrait_4', '3:4'],
  ['landscape_4', '4:3'],
  ['square', '1:1'],
] as const

export const FLUX_ASPECT_RATIOS = ['21:9', '2:1', '16:9', '3:2', '4:3', '1:1', '3:4', '2:3', '9:16', '1:2']

/** FLUX knows no sizes: a size chosen for another model gives its shape. */
export function getEffectiveFluxAspectRatio(settings: { aspectRatio?: string; imageSize?: ImageSize }) {
  const { aspectRatio = '', imageSize } = settings
  // 5:4 becomes 4:3, which is closer to it than 1:1. `auto` gives nothing here and leads on to the
  // preset.
  const chosen = nearestRatio(FLUX_ASPECT_RATIOS, aspectRatio)
  if (chosen) return chosen
  const preset = typeof imageSize === 'string' ? imageSize : ''
  return ratioByPreset.find(([name]) => preset.startsWith(name))?.[1] ?? '16:9'
}

export function isFluxModel(model: string): boolean {
  return model.startsWith('blackforestlabs/flux-3.1/') && !model.includes('nano-banana')
}

export function isFluxEditModel(model: string): boolean {
  return isFluxModel(model) && model.includes('/edit')
}

/** Settings keep the fast identifier and a quality; only requests and prices name the pro one. */
export function resolveFluxVariant(model: string, quality = 'standard'): string {
  if (!isFluxModel(model)) return model
  // Any quality but `pro` gives the fast model, even where the identifier names the pro one.
  if (isFluxEditModel(model)) return quality === 'pro' ? FLUX_PRO_EDIT_MODEL : FLUX_FAST_EDIT_MODEL
  return quality === 'pro' ? FLUX_PRO_TEXT_TO_IMAGE_MODEL : FLUX_FAST_TEXT_TO_IMAGE_MODEL
}
