/**
 * Names the Seedance models and gives the longest clip by version.
 */
export const SEEDANCE_20_MODEL = 'bytedance/seedance-2.0/image-to-video'
export const SEEDANCE_25_MODEL = 'bytedance/seedance-2.5/image-to-video'

export function isSeedanceModel(model: string): boolean {
  return model.startsWith('bytedance/seedance-2.')
}

export function isSeedance25Model(model: string): boolean {
  return model.startsWith('bytedance/seedance-2.5/')
}

/** In seconds. */
export function getSeedanceMaxDuration(model: string): number {
  // Whatever isn't 2.5 gets 15, even a model from outside the family.
  return isSeedance25Model(model) ? 30 : 15
}
