/**
 * Recognises Flux identifiers by their prefix and maps one, together with a quality, to the
 * identifier to call. The edit or text-to-image kind of the input survives the mapping; its fast
 * or pro part doesn't.
 */
export const FLUX_FAST_TEXT_TO_IMAGE_MODEL = 'blackforestlabs/flux-3.1/fast/text-to-image'
export const FLUX_FAST_EDIT_MODEL = 'blackforestlabs/flux-3.1/fast/edit-image'
export const FLUX_PRO_TEXT_TO_IMAGE_MODEL = 'blackforestlabs/flux-3.1/text-to-image'
export const FLUX_PRO_EDIT_MODEL = 'blackforestlabs/flux-3.1/edit-image'

export type FluxQuality = 'standard' | 'pro'

export function isFluxModel(model: string): boolean {
  return model.startsWith('blackforestlabs/flux-3.1/') && !model.includes('nano-banana')
}

export function isFluxEditModel(model: string): boolean {
  return isFluxModel(model) && model.includes('/edit')
}

/** Settings keep the fast identifier and a quality; only requests and prices name the pro one. */
export function resolveFluxVariant(model: string, quality: FluxQuality = 'standard'): string {
  if (!isFluxModel(model)) return model
  // The quality alone decides here: the pro edit identifier, passed without a quality, comes back
  // as the fast edit one.
  if (isFluxEditModel(model)) return quality === 'pro' ? FLUX_PRO_EDIT_MODEL : FLUX_FAST_EDIT_MODEL
  return quality === 'pro' ? FLUX_PRO_TEXT_TO_IMAGE_MODEL : FLUX_FAST_TEXT_TO_IMAGE_MODEL
}
