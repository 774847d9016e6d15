import { SFX_VIDEO_TO_AUDIO_MODEL, SPEECH_MODEL } from '../models/audio-models'
import {
  baseFirstRate,
  findPricingEntry,
  priceOfUnits,
  type PricingCatalogMap,
  unitFirstRate,
} from './catalog-prices'

export interface AudioPriceInputs {
  model: string
  /** The words to speak. */
  text?: string
  /** In seconds. */
  soundDuration?: number
}

/** In dollars, markup included, or none while it can't be told. */
export function estimateAudioPrice(
  catalog: PricingCatalogMap,
  { model, text = '', soundDuration }: AudioPriceInputs,
): number | undefined {
  const entry = findPricingEntry(catalog, model)
  if (model === SFX_VIDEO_TO_AUDIO_MODEL) {
    return priceOfUnits(entry, unitFirstRate(entry), soundDuration || 10)
  }
  // An emoji is one character, though it takes two code units.
  const thousandCharacters = Array.from(text).length / 1000
  return priceOfUnits(entry, baseFirstRate(entry), model === SPEECH_MODEL ? thousandCharacters : 1)
}
