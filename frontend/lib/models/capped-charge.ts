import { text } from '../language/text'
import type { ImageOptionInputs, ImagePriceInputs } from './image-family'

/** Some models bill by use, up to what the person allows: in dollars, or none outside the allowed range. */
export function readMaxCharge({ imageMaxCostUSD = 1 }: ImagePriceInputs): number | undefined {
  return imageMaxCostUSD >= 0.01 && imageMaxCostUSD <= 100 ? imageMaxCostUSD : undefined
}

export function buildCappedOptions(inputs: ImageOptionInputs) {
  const maxCharge = readMaxCharge(inputs)
  if (maxCharge === undefined) throw new Error(text('Choose a maximum image charge between $0.01 and $100.'))
  const { imageBackground = 'auto', outputFormat } = inputs
  if (imageBackground === 'transparent' && outputFormat !== 'png') {
    throw new Error(text('Select PNG for a transparent background.'))
  }
  return { max_cost_usd: maxCharge, background: imageBackground }
}
