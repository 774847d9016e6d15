/*
 * Turns an image request into the body for the image endpoint and sends it through the shared
 * service base. `imageRequestBody` settles the model first, then gathers references and mask if
 * the model edits pictures, and then words the prompt. The options come last, in a form that
 * depends on the model. The order of the references matters, because prompts speak of pictures by
 * number.
 */
import { text } from '@/frontend/lib/language/text'
import type { ImageGenerationSettings } from '@/frontend/lib/making/generation-settings/image-settings'
import { appendMaskInstruction } from '@/frontend/lib/making/masks/mask-instruction'
import { resolveFluxVariant } from '@/frontend/lib/making/models/flux'
import { isGptImageModel } from '@/frontend/lib/making/models/gpt-image'
import {
  buildCurrentImageOptions,
  isCurrentImageEditModel,
  isCurrentImageModel,
} from '@/frontend/lib/making/models/image-models'
import { composeImagePrompt } from '@/frontend/lib/making/prompts/compose-image-prompt'
import { imageMentionsToText } from '@/frontend/lib/making/prompts/image-fields'
import type { GenerationResult, ImageGenerationRequest } from './generation-request'
import { GenerationServiceBase } from './generation-service'
import { ensureNoTextClause, looksLikeVideoUrl } from './prompt-blocks'
import { sentPlaces, sentPurpose } from './sent-purpose'

export class ImageGenerationService extends GenerationServiceBase {
  async generateImage(request: ImageGenerationRequest): Promise<GenerationResult> {
    // The first answer may take 120 seconds, twice the default limit.
    return this.makeRequest('/api/ai/generate-image', imageRequestBody(request), 120_000)
  }
}

export function imageRequestBody(request: ImageGenerationRequest) {
  const { settings, promptTemplateKey, entityType, universeId = '', projectId, entityId } = request
  const model = resolveFluxVariant(settings.model, settings.flux2Quality)
  const isEdit = isCurrentImageEditModel(settings.model)
  // A model that does not edit is sent neither references nor mask, even when the settings hold
  // some.
  const references = isEdit ? editReferences(settings) : []
  const mask = isEdit ? settings.editMaskUrl : ''
  // One family asks for the mask apart; for the others it is the last of the pictures.
  const isMaskApart = isGptImageModel(model)
  // The mask must come last, because the instruction added to the prompt calls it the last
  // reference image. It counts towards the limit below: 13 references and a mask pass, 14 and a
  // mask are refused.
  if (mask && !isMaskApart) references.push(mask)
  const prompt = mask ? appendMaskInstruction(sentPrompt(request)) : sentPrompt(request)
  if (model.includes('nano-banana-3') && references.length > 14) {
    throw new Error(
      text(
        'Nano Banana accepts up to 14 reference images in total. Remove extra references before generating.',
      ),
    )
  }
  return {
    prompt,
    promptTemplateKey,
    entityType,
    universeId,
    projectId,
    entityId,
    purpose: sentPurpose(request.purpose),
    result_places: sentPlaces(request),
    model,
    settings: isCurrentImageModel(model)
      ? {
          ...buildCurrentImageOptions(model, settings, references),
          ...(mask && isMaskApart && { mask_url: mask }),
        }
      : otherModelOptions(settings, prompt),
    contextPackageId: request.contextPackageId,
    memory: request.memory,
  }
}

function sentPrompt({ prompt, settings, entityType = '' }: ImageGenerationRequest): string {
  const composed = settings.structuredPrompt ? composeImagePrompt(settings.structuredPrompt).trim() : ''
  const words = imageMentionsToText(prompt.trim() || composed)
  // Pages and boards get their lettering from the Studio.
  const complete = words && ['scene', 'book'].includes(entityType) ? ensureNoTextClause(words) : words
  // The no-text clause is added to existing words only; otherwise the clause alone would pass this
  // check as a prompt.
  if (!complete.trim())
    throw new Error(text('Prompt cannot be empty. Please enter a prompt before generating.'))
  return complete
}

/** In the order in which a prompt counts them: "image 1" is the background, when there is one. */
export function editReferences(settings: ImageGenerationSettings): string[] {
  // Blank and video addresses drop out and the numbers close up: with no background, the first
  // character picture is "image 1".
  const { flux2EditBackgroundImageUrl, flux2EditCharacterImageUrls, flux2EditItemImageUrls } = settings
  return [flux2EditBackgroundImageUrl, ...flux2EditCharacterImageUrls, ...flux2EditItemImageUrls].filter(
    (address) => address.trim() !== '' && !looksLikeVideoUrl(address),
  )
}

/**
 * For models outside the current set. The finished prompt is repeated here beside the one at the
 * top of the body.
 */
const otherModelOptions = (settings: ImageGenerationSettings, prompt: string) => ({
  prompt,
  aspect_ratio: settings.aspectRatio,
  seed: settings.seed,
  output_format: settings.outputFormat,
  safety_tolerance: settings.safetyTolerance,
  image_prompt: settings.imagePromptUrl,
  image_prompt_strength: settings.imagePromptStrength,
  input_image: settings.inputImageUrl,
  image_reference_url: settings.imageReferenceUrl,
  image_reference_weight: settings.imageReferenceWeight,
  style_reference_url: settings.styleReferenceUrl,
  style_reference_weight: settings.styleReferenceWeight,
  character_reference_url: settings.characterReferenceUrl,
})
