/*
 * Translates the picture settings into the options a given model accepts, and tells how many
 * pictures and references it allows. The model's family is recognised by a part of its name.
 * `buildCurrentImageOptions` starts with what all families share, returns early for Flux, and
 * otherwise checks the charge and the background before adding the fields of one family. Sizes are
 * stored in one form for all models, so the helpers below turn them into a ratio, a tier or a
 * limited size.
 */
import type { ImageGenerationSettings } from '@/frontend/lib/generation-settings/image-settings'
import { isFluxModel } from './flux'

const isNanoBanana = (model: string) => model.includes('nano-banana-3')

const isGptImage = (model: string) => model.includes('gpt-image-2.6')

/** How many pictures one request may bring. */
export const getMaxImages = (model: string) => (isGptImage(model) ? 10 : 4)

/** How many pictures are made: a number chosen for another model may be too high for this one. */
export function getImageCount(model: string, numImages: number): number {
  // Without `|| 1` a NaN would pass through both bounds. With a limit of 4, NaN and 0 give 1, 2.7
  // gives 2 and 12 gives 4.
  return Math.min(getMaxImages(model), Math.max(1, Math.trunc(numImages) || 1))
}

/**
 * `buildCurrentImageOptions` doesn't apply this limit: it sends every filled reference it is
 * given.
 */
export function getMaxReferenceImages(model: string): number {
  if (isNanoBanana(model)) return 14
  if (isGptImage(model)) return 16
  return isFluxModel(model) ? 10 : 4
}

/** What a picture model is told besides its prompt. Throws a sentence for the person where something is missing. */
export function buildCurrentImageOptions(
  model: string,
  settings: ImageGenerationSettings,
  references: readonly string[] = [],
) {
  // References are sent only if the model's name ends in `/edit` or `/edit-image`. Such a model
  // throws here when none are filled; for others the references are ignored.
  const options = {
    num_images: getImageCount(model, settings.numImages),
    output_format: settings.outputFormat === 'jpg' ? 'jpeg' : settings.outputFormat,
    ...(/\/edit(-image)?$/.test(model) && { image_urls: filledReferences(references) }),
  }
  // This returns before the checks below, so a Flux request needs no valid maximum charge.
  if (isFluxModel(model)) {
    return {
      ...options,
      resolution: (settings.imageResolution || '1K').toLowerCase(),
      aspect_ratio: getEffectiveFluxAspectRatio(settings),
      enable_prompt_expansion: settings.enablePromptExpansion,
    }
  }
  const capped = {
    ...options,
    max_cost_usd: maximumCharge(settings),
    background: settings.imageBackground || 'auto',
  }
  if (capped.background === 'transparent' && capped.output_format !== 'png') {
    throw new Error('Select PNG for a transparent background.')
  }
  if (isNanoBanana(model)) {
    return {
      ...capped,
      aspect_ratio: settings.aspectRatio,
      resolution: getNanoBananaResolutionTier(settings.imageSize),
      thinking_level: settings.nanoThinkingLevel,
      enable_web_search: settings.nanoEnableWebSearch,
    }
  }
  // Every model that is neither Flux nor Nano Banana ends up here, whether or not `isGptImage`
  // knows its name.
  return {
    ...capped,
    image_size: withinGptLimits(settings.imageSize),
    quality: settings.gptImage2Quality,
    reasoning_effort: settings.gptReasoningEffort || 'low',
  }
}

function filledReferences(references: readonly string[]): string[] {
  const filled = references.filter((address) => address.trim())
  if (filled.length === 0) throw new Error('Select reference images before generating this edit.')
  return filled
}

function maximumCharge({ imageMaxCostUSD }: ImageGenerationSettings): number {
  // The range is negated as a whole so that NaN and undefined are refused too; comparisons with
  // them are false.
  if (!(imageMaxCostUSD >= 0.01 && imageMaxCostUSD <= 100)) {
    throw new Error('Choose a maximum image charge between $0.01 and $100.')
  }
  return imageMaxCostUSD
}

type ImageSize = ImageGenerationSettings['imageSize']

const ratios = [
  ['portrait_16', '9:16'],
  ['portrait_4', '3:4'],
  ['landscape_4', '4:3'],
  ['square', '1:1'],
] as const

export function getEffectiveFluxAspectRatio({ aspectRatio, imageSize }: ImageGenerationSettings): string {
  // A ratio that was chosen outright wins; only `auto` or an empty one is derived from the size.
  if (aspectRatio && aspectRatio !== 'auto') return aspectRatio
  const preset = typeof imageSize === 'string' ? imageSize : ''
  // Only the start of the name counts, so `square_hd` gives 1:1. A size in pixels has no name and
  // gets 16:9, like any preset not in the table.
  return ratios.find(([start]) => preset.startsWith(start))?.[1] ?? '16:9'
}

export type NanoBananaTier = '1K' | '2K' | '4K' | '8K'

export function getNanoBananaResolutionTier(size: ImageSize): NanoBananaTier {
  // Named sizes count as 1024, 1920 or 3840 and so reach 1K, 2K or 4K. 8K takes a size in pixels
  // with an edge of at least 7000.
  const edge = longestEdge(size)
  if (edge >= 7000) return '8K'
  if (edge >= 3000) return '4K'
  return edge >= 1800 ? '2K' : '1K'
}

function longestEdge(size: ImageSize): number {
  if (typeof size !== 'string') return Math.max(size.width, size.height)
  if (size.includes('4k')) return 3840
  // `square_hd` is left out because it counts as 1024 despite its name.
  return size.includes('_hd') && size !== 'square_hd' ? 1920 : 1024
}

const longestGptEdge = 3840

/** A size chosen for another model keeps its shape. */
export function withinGptLimits(size: ImageSize): ImageSize {
  if (typeof size === 'string') return size
  const scale = Math.min(1, longestGptEdge / Math.max(size.width, size.height))
  // Only a size that had to shrink is cut to multiples of 16: 7680 × 4300 is halved to 3840 × 2150
  // and becomes 3840 × 2144. A size that fits passes unchanged.
  const edge = (length: number) => (scale < 1 ? Math.floor((length * scale) / 16) * 16 : length)
  return { width: edge(size.width), height: edge(size.height) }
}
