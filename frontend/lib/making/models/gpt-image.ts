/*
 * Describes GPT Image 2.6 as an image family that is billed up to a limit set by the person, and
 * brings pixel sizes into the range sent to the model.
 */
import { buildCappedOptions, findCappedProblem, readMaxCharge } from './capped-charge'
import type { ImageFamily } from './image-family'
import { type ImageSize, imageSizePresets } from './image-sizes'

export const GPT_IMAGE_MODEL = 'openai/gpt-image-2.6/flare/text-to-image'
export const GPT_IMAGE_EDIT_MODEL = 'openai/gpt-image-2.6/flare/edit'

export const gptImage: ImageFamily = {
  label: 'GPT Image 2.6',
  textModel: GPT_IMAGE_MODEL,
  editModel: GPT_IMAGE_EDIT_MODEL,
  maxImages: 10,
  maxReferences: 16,
  includes: (model) => model.includes('gpt-image-2.6'),
  // The estimate is the person's limit itself; neither the catalogue nor the number of pictures
  // changes it.
  estimatePrice: (_entry, inputs) => readMaxCharge(inputs),
  findProblem: findCappedProblem,
  buildOptions: (inputs) => ({
    ...buildCappedOptions(inputs),
    image_size: withinGptLimits(inputs.imageSize),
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

const longestEdge = 3840
const shortestEdge = 512

/** The model takes edges in steps of 16. Any other size keeps its shape; a name that nobody knows is left to the model. */
export function withinGptLimits(size: ImageSize): ImageSize {
  if (typeof size === 'string') return imageSizePresets.has(size) ? size : 'auto'
  // A short edge below 512 asks for growth, but the longest edge has the last word: 5000 × 2000
  // becomes 3840 × 1536, and 100 × 4000 becomes 3840 × 96.
  const growth = Math.max(1, shortestEdge / Math.min(size.width, size.height))
  const scale = Math.min(growth, longestEdge / Math.max(size.width, size.height))
  // Rounds to the nearest step, and never down to zero.
  const fitted = (length: number) => 16 * Math.max(1, Math.round((length * scale) / 16))
  return { width: fitted(size.width), height: fitted(size.height) }
}
