export const GPT_IMAGE_MODEL = 'openai/gpt-image-2.6/flare/text-to-image'
export const GPT_IMAGE_EDIT_MODEL = 'openai/gpt-image-2.6/flare/edit'

export function isGptImageModel(model: string): boolean {
  return model === GPT_IMAGE_MODEL || model === GPT_IMAGE_EDIT_MODEL
}

export function isGptImageEditModel(model: string): boolean {
  return model === GPT_IMAGE_EDIT_MODEL
}
