/*
 * Describes the GPT Image models as an image family whose price and options both draw on the
 * capped-charge helpers, and tests identifiers against the two exact ones.
 */
import { buildCappedOptions, readMaxCharge } from './capped-charge'
import type { ImageFamily } from './image-family'

export const GPT_IMAGE_MODEL = 'openai/gpt-image-2.6/flare/text-to-image'
export const GPT_IMAGE_EDIT_MODEL = 'openai/gpt-image-2.6/flare/edit'

export const gptImage: ImageFamily = {
  textModel: GPT_IMAGE_MODEL,
  editModel: GPT_IMAGE_EDIT_MODEL,
  maxImages: 10,
  maxReferences: 16,
  // Wider than isGptImageModel: any identifier that contains this text belongs to the family, not
  // just the two above.
  includes: (model) => model.includes('gpt-image-2.6'),
  estimatePrice: (_entry, inputs) => readMaxCharge(inputs),
  buildOptions: (inputs) => ({
    ...buildCappedOptions(inputs),
    image_size: inputs.imageSize,
    quality: inputs.gptImage2Quality,
    reasoning_effort: inputs.gptReasoningEffort ?? 'low',
  }),
}

export function isGptImageModel(model: string): boolean {
  return model === GPT_IMAGE_MODEL || model === GPT_IMAGE_EDIT_MODEL
}

export function isGptImageEditModel(model: string): boolean {
  return model === GPT_IMAGE_EDIT_MODEL
}
