import { text } from '@/frontend/lib/language/text'
import type { ImageOptionInputs, ImagePriceInputs } from './image-family'

/** Some models bill by use, up to what the person allows: in dollars, or none outside the allowed range. */
export function readMaxCharge({ imageMaxCostUSD = 1 }: ImagePriceInputs): number | undefined {
  return imageMaxCostUSD >= 0.01 && imageMaxCostUSD <= 100 ? imageMaxCostUSD : undefined
}

export function findCappedProblem(inputs: ImageOptionInputs): string | undefined {
  if (readMaxCharge(inputs) === undefined) {
    return text('Choose a maximum image charge between $0.01 and $100.')
  }
  const { imageBackground, outputFormat } = inputs
  return imageBackground === 'transparent' && outputFormat !== 'png'
    ? text('Select PNG for a transparent background.')
    : undefined
}

export const buildCappedOptions = (inputs: ImageOptionInputs) => ({
  max_cost_usd: readMaxCharge(inputs),
  background: inputs.imageBackground ?? 'auto',
})
