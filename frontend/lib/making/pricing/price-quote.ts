/*
 * Turns a snapshot of settings into a price by handing it to the estimator for its medium, and
 * words that price for display. Upscales are sorted out first, because they can also be asked for
 * through image settings and depend on the measured size of their source. For them a separate
 * quote tells whether the price can be relied on, and if not, why and whether waiting helps.
 */
import { text } from '@/frontend/lib/language/text'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import type { SettingsSnapshot } from '@/frontend/lib/making/generations/settings-snapshot'
import { CRYSTAL_UPSCALER_MODEL } from '../models/image-models'
import type { PixelSize } from '../models/image-sizes'
import type { VideoModelCapabilities } from '../models/video-capabilities'
import { estimateAudioPrice } from './audio-price'
import type { PricingCatalogMap } from './catalog-prices'
import { formatPrice } from './format-price'
import { estimateImagePrice, estimateUpscalePrice, isBilledByUse, upscaledSize } from './image-price'
import { estimateTextPrice } from './text-price'
import { estimateVideoPrice } from './video-price'
import { toVideoPriceInputs } from './video-price-inputs'

/** What an upscale depends on besides its price rule. */
export interface Upscale {
  model: string
  sourceUrl: string
  factor: number
}

/** The upscale that the settings ask for, wherever it was chosen. */
export function findUpscale({ type, settings }: SettingsSnapshot): Upscale | undefined {
  // Image settings count as an upscale too once the upscaler is their model.
  if (type !== 'upscale' && (type !== 'image' || settings.model !== CRYSTAL_UPSCALER_MODEL)) return undefined
  // A factor of 0 or none becomes 2.
  return { model: settings.model, sourceUrl: settings.inputImageUrl, factor: settings.upscaleFactor || 2 }
}

/**
 * Without `sourceSize` an upscale has no price, and without `prompt` a text is priced for its
 * output alone.
 */
export interface PriceFacts {
  catalog: PricingCatalogMap
  capabilities?: VideoModelCapabilities
  prompt?: string
  sourceSize?: PixelSize
}

/** In dollars, markup included, or none while it can't be told. */
export function estimateGenerationPrice(snapshot: SettingsSnapshot, facts: PriceFacts): number | undefined {
  const { catalog, capabilities, prompt = '', sourceSize } = facts
  const upscale = findUpscale(snapshot)
  if (snapshot.type === 'upscale' || upscale) {
    // An upscale by another model stops here without a price, so that it can't fall through to the
    // text estimate below.
    const isKnown = upscale?.model === CRYSTAL_UPSCALER_MODEL
    return isKnown ? estimateUpscalePrice(catalog, upscale.factor, sourceSize) : undefined
  }
  if (snapshot.type === 'image') return estimateImagePrice(catalog, snapshot.settings)
  if (snapshot.type === 'audio') return estimateAudioPrice(catalog, snapshot.settings)
  if (snapshot.type === 'video') {
    return estimateVideoPrice(catalog, toVideoPriceInputs(snapshot.settings, capabilities))
  }
  // What is left is text. Four characters count as a token and a started one counts whole, so 10
  // characters make 3; the output is priced at its full limit.
  const { model, maxTokens } = snapshot.settings
  return estimateTextPrice(catalog, {
    model,
    inputTokens: Math.ceil(prompt.length / 4),
    outputTokens: maxTokens,
  })
}

export function formatGenerationPrice(
  { type, settings }: { type: string; settings: { model: string } },
  price: number | undefined,
  copy: StudioCopy,
): string {
  const written = formatPrice(price, copy)
  // A price of 0 or none gets no "Max", which would otherwise stand before N/A.
  return type === 'image' && isBilledByUse(settings.model) && price ? copy('Max {0}', written) : written
}

/**
 * `reason` is filled in even when `ready` is true, so check `ready` before showing it.
 */
export interface QuoteState {
  /** Why the price can't be relied on yet, for the translator. */
  reason: string
  ready: boolean
  /** Of the source and the result, as in `1000 × 750 → 1500 × 1125`. */
  size?: string
  busy: boolean
}

interface UpscaleProgress {
  price?: number
  sourceSize?: PixelSize
  /** The source can't be read. */
  isUnreadable: boolean
  isFetchingPrices: boolean
  lacksPrices: boolean
}

export function describeUpscaleQuote(upscale: Upscale, progress: UpscaleProgress): QuoteState {
  // A missing price becomes 0, and only a price above 0 can make the quote ready.
  const { price = 0, sourceSize, isUnreadable, isFetchingPrices, lacksPrices } = progress
  // Without a source there is nothing to measure, and an unreadable one has ended the wait.
  const isMeasuring = upscale.sourceUrl !== '' && !sourceSize && !isUnreadable
  return {
    ready: sourceSize !== undefined && !lacksPrices && !isFetchingPrices && price > 0,
    size: sourceSize && `${formatSize(sourceSize)} → ${formatSize(upscaledSize(sourceSize, upscale.factor))}`,
    reason: reasonToWait(upscale, progress),
    busy: isFetchingPrices || isMeasuring,
  }
}

const formatSize = ({ width, height }: PixelSize) => `${width} × ${height}`

/**
 * The order matters: a known size means that only the price can be holding things up.
 */
function reasonToWait({ sourceUrl }: Upscale, progress: UpscaleProgress): string {
  if (!sourceUrl) return text('Choose a source image to upscale.')
  if (progress.sourceSize) {
    return progress.isFetchingPrices ? text('Checking price…') : text('Upscale price unavailable.')
  }
  return progress.isUnreadable ? text('Could not read the image size.') : text('Checking image size…')
}
