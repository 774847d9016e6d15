/*
 * Describes MiniMax H3, H3 Max and H3 Max Turbo as video families, with their ready-made looks and
 * the tests for their identifiers. H3 and H3 Max share one estimate and differ only in the rates
 * they hand to it, while Turbo has its own, which depends on the resolution. Every estimate takes
 * its seconds from paidSeconds, prefers the catalogue's prices to the built-in ones and adds the
 * entry's markup last.
 */
import { text } from '@/frontend/lib/language/text'
import { lookWeights } from '@/settings/models'
import {
  applyEntryMarkup,
  baseFirstRate,
  findPricingEntry,
  type PricingCatalogMap,
  unitFirstRate,
} from '../pricing/catalog-prices'
import type { PricingCatalogEntry } from '../pricing/pricing-catalog'
import type { VideoFamily, VideoPriceInputs } from './video-family'

export const MINIMAX_H3_LORA_MODEL = 'minimax/h3/text-to-video/lora'
export const MINIMAX_H3_MAX_MODEL = 'minimax-h3-max'
export const MINIMAX_H3_MAX_TURBO_MODEL = 'minimax-h3-max-turbo'

/**
 * Both the clip models and paidSeconds use these bounds, so the lengths on offer and the seconds
 * in an estimate change together.
 */
const lengths = { minDurationSec: 5, maxDurationSec: 15 }

export const minimaxH3: VideoFamily = {
  includes: isMinimaxH3LoraModel,
  clipModels: { [MINIMAX_H3_LORA_MODEL]: { ...lengths, label: 'MiniMax H3 LoRA', resolutions: ['2K'] } },
  clipModelOf: () => MINIMAX_H3_LORA_MODEL,
  estimatePrice: (catalog, inputs) =>
    estimateClip(catalog, inputs, {
      key: 'minimax/h3',
      rate: 0.26,
      lookRate: 0.1625,
      includedImages: 5,
      imageFee: 0.08,
    }),
}

export const minimaxH3Max: VideoFamily = {
  includes: isMinimaxH3MaxModel,
  clipModels: { [MINIMAX_H3_MAX_MODEL]: { ...lengths, resolutions: ['768P'] } },
  clipModelOf: () => MINIMAX_H3_MAX_MODEL,
  estimatePrice: (catalog, inputs) =>
    estimateClip(catalog, inputs, { key: 'minimax/h3-max', rate: 0.08, includedImages: 4, imageFee: 0.02 }),
}

export const minimaxH3MaxTurbo: VideoFamily = {
  includes: isMinimaxH3MaxTurboModel,
  clipModels: {
    [MINIMAX_H3_MAX_TURBO_MODEL]: {
      ...lengths,
      label: 'MiniMax H3 Max Turbo',
      latest: true,
      resolutions: ['480P', '768P', '1080P'],
    },
  },
  clipModelOf: () => MINIMAX_H3_MAX_TURBO_MODEL,
  estimatePrice(catalog, inputs) {
    const fromWords = findPricingEntry(catalog, 'minimax/h3-max-turbo/text-to-video')
    const fromImage = findPricingEntry(catalog, 'minimax/h3-max-turbo/image-to-video')
    // Without a word on textToVideo, a request counts as text unless it has reference pictures.
    const isText = inputs.textToVideo !== false && !inputs.h3ReferenceImageCount
    const entry = isText ? fromWords : (fromImage ?? fromWords)
    // Any other resolution, or none, has the factor 1. Ten seconds at 1080P without a catalogue
    // price come to 0.04 × 10 × 2 = 0.80 before markup.
    const factor = { '1080P': 2, '480P': 0.625 }[inputs.h3Resolution?.toUpperCase() ?? ''] ?? 1
    return applyEntryMarkup(entry, (baseFirstRate(entry) ?? 0.04) * paidSeconds(inputs) * factor)
  },
}

/** Ready-made looks. Settings keep a look's address, never its id. */
export const MINIMAX_H3_LORA_PRESETS = [
  { id: 'studio-1939', label: text('Studio 1939 (old animation)'), url: lookWeights.studio1939, scale: 1 },
  { id: 'vh5tape', label: text('VH5 Tape (VHS)'), url: lookWeights.vh5tape, scale: 1 },
  { id: 'realism-people', label: text('Realism (people)'), url: lookWeights.realismPeople, scale: 1 },
]

/**
 * Nothing is found for an address that isn't among the presets; blanks around it don't matter.
 */
export function findLoraPresetByUrl(url: string) {
  return MINIMAX_H3_LORA_PRESETS.find((preset) => preset.url === url.trim())
}

/**
 * The closing slash keeps `minimax/h3-max/` identifiers out of this family.
 */
export function isMinimaxH3LoraModel(model: string): boolean {
  return model === 'minimax-h3' || model.startsWith('minimax/h3/')
}

export function isMinimaxH3MaxModel(model: string): boolean {
  return model === MINIMAX_H3_MAX_MODEL || model.startsWith('minimax/h3-max/')
}

export function isMinimaxH3OrMaxModel(model: string): boolean {
  return isMinimaxH3LoraModel(model) || isMinimaxH3MaxModel(model)
}

export function isMinimaxH3MaxTurboModel(model: string): boolean {
  return model === MINIMAX_H3_MAX_TURBO_MODEL || model.startsWith('minimax/h3-max-turbo/')
}

export function isMinimaxH3FamilyModel(model: string): boolean {
  return isMinimaxH3OrMaxModel(model) || isMinimaxH3MaxTurboModel(model)
}

/** Rates hold while the catalogue has none. */
interface ClipRates {
  /**
   * The beginning of the catalogue identifiers, to which the mode and, with a look, `/lora` are
   * added.
   */
  key: string
  rate: number
  /** With a look, where the model takes one. */
  lookRate?: number
  /**
   * So many reference pictures cost nothing extra; each one beyond them costs a fee.
   */
  includedImages: number
  imageFee: number
}

function estimateClip(catalog: PricingCatalogMap, inputs: VideoPriceInputs, rates: ClipRates) {
  const { h3ReferenceImageCount: images = 0, h3ReferenceVideoCount: videos = 0 } = inputs
  const isText = inputs.textToVideo !== false && images === 0 && videos === 0
  // One picture alone starts a clip; a second picture, or any video, makes them references.
  const isReference = videos > 0 || images > 1
  // A look counts only for a model that has a rate for it, and never together with references.
  const hasLook = rates.lookRate !== undefined && !isReference && Boolean(inputs.h3LoraUrl?.trim())
  const mode = isText ? 'text-to-video' : isReference ? 'reference-to-video' : 'image-to-video'
  const look = hasLook ? '/lora' : ''
  // Where the mode has no entry of its own, the text entry with the same look stands in.
  const entry =
    findPricingEntry(catalog, `${rates.key}/${mode}${look}`) ??
    findPricingEntry(catalog, `${rates.key}/text-to-video${look}`)

  const rate = hasLook
    ? (baseFirstRate(entry) ?? rates.lookRate ?? rates.rate)
    : secondRate(entry, isReference, rates.rate)
  const furtherImages = isReference ? Math.max(0, images - rates.includedImages) : 0
  // Seven pictures on H3 are two beyond the five included, so they add 2 × 0.08 = 0.16 where the
  // catalogue has no fee.
  const fees = furtherImages * (positive(entry?.unit_price_usd) ?? rates.imageFee)
  // Each reference video is paid like one more second.
  return applyEntryMarkup(entry, rate * (paidSeconds(inputs) + videos) + fees)
}

/** With references, the unit price is the fee of a further picture and never that of a second. */
function secondRate(entry: PricingCatalogEntry | undefined, isReference: boolean, fallback: number) {
  return positive(entry?.base_amount_usd) ?? (isReference ? fallback : (unitFirstRate(entry) ?? fallback))
}

/**
 * Turns null, 0 and negative amounts into undefined, so that `??` goes on to the next price.
 */
const positive = (amount: number | null | undefined) => (amount && amount > 0 ? amount : undefined)

/**
 * Raises 3 seconds to 5 and cuts 20 to 15; no duration, or 0, counts as 5.
 */
function paidSeconds({ duration }: VideoPriceInputs): number {
  return Math.min(Math.max(lengths.minDurationSec, duration || 5), lengths.maxDurationSec)
}
