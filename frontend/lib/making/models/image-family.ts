import type { PricingCatalogEntry } from '../pricing/pricing-catalog'
import type { ImageSize } from './image-sizes'

/** What a picture's price depends on. */
export interface ImagePriceInputs {
  imageResolution?: string
  imageMaxCostUSD?: number
  imageSize?: ImageSize
}

/** What a request tells a model of pictures. */
export interface ImageOptionInputs extends ImagePriceInputs {
  imageSize: ImageSize
  aspectRatio: string
  /** The result has the shape of the first reference. */
  keepsShape?: boolean
  outputFormat: string
  numImages: number
  enablePromptExpansion: boolean
  imageBackground?: string
  nanoThinkingLevel: string
  nanoEnableWebSearch: boolean
  gptImage2Quality: string
  gptReasoningEffort?: string
}

/** A family makes pictures from words with one model and from reference pictures with another. */
export interface ImageFamily {
  label: string
  textModel: string
  editModel: string
  maxImages: number
  maxReferences: number
  includes(model: string): boolean
  estimatePrice(
    entry: PricingCatalogEntry,
    inputs: ImagePriceInputs,
    images: number,
    model: string,
  ): number | undefined
  /** Why the settings can't be sent, as a sentence for the person. */
  findProblem?(inputs: ImageOptionInputs): string | undefined
  buildOptions(inputs: ImageOptionInputs): Record<string, unknown>
}
