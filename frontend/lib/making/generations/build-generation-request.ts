/*
 * Turns the state of a generation form into a request, with one builder for each kind of media.
 * The kind is decided first, and that choice determines how the loosely typed settings are read.
 * Each builder then finds the text to send, throws if something needed is missing, and adds the
 * scope. Images and text also get a memory scope, and video has a builder of its own.
 */
import { text } from '@/frontend/lib/language/text'
import type { AudioGenerationSettings } from '@/frontend/lib/making/generation-settings/audio-settings'
import type { ImageGenerationSettings } from '@/frontend/lib/making/generation-settings/image-settings'
import type { TextGenerationSettings } from '@/frontend/lib/making/generation-settings/text-settings'
import type { UpscalingSettings } from '@/frontend/lib/making/generation-settings/upscaling-settings'
import type { VideoGenerationSettings } from '@/frontend/lib/making/generation-settings/video-settings'
import { CRYSTAL_UPSCALER_MODEL } from '@/frontend/lib/making/models/image-models'
import { composeImagePrompt } from '@/frontend/lib/making/prompts/compose-image-prompt'
import { applyPromptContext } from '@/frontend/lib/making/prompts/prompt-context'
import {
  isSceneScriptGeneration,
  SCENE_SCRIPT_SYSTEM_PROMPT,
} from '@/frontend/lib/making/prompts/scene-script-prompt'
import { getAudioInputText, hasAudioInputText } from './audio-input'
import { buildVideoRequest } from './build-video-request'
import {
  composedOrTyped,
  type GenerationFormState,
  missingPrompt,
  requestScope,
  typedPrompt,
  withContext,
} from './form-state'
import { type GenerationRequest, isTextType, type TextGenerationType } from './generation-request'
import { buildImageMemoryScope, buildTextMemoryScope } from './memory-scope'
import { IMAGE_CONTEXT_LIMIT, truncatePromptText } from './prompt-limits'
import { getPrimary3DInputUrl } from './source-3d'

/** The request for a form, or an error whose message tells the person what is missing. */
export function buildGenerationRequest(form: GenerationFormState): GenerationRequest {
  const { type, settings } = form
  // An image form set to the upscaler model counts as an upscale, so this test must come before
  // the image branch, which would ask for a prompt instead of a picture.
  const isUpscale = type === 'upscale' || (type === 'image' && settings.model === CRYSTAL_UPSCALER_MODEL)
  if (isUpscale) return upscaleRequest(form, settings as UpscalingSettings)
  if (type === 'image') return imageRequest(form, settings as ImageGenerationSettings)
  if (type === 'video') return buildVideoRequest(form, settings as VideoGenerationSettings)
  if (type === 'audio') return audioRequest(form, settings as AudioGenerationSettings)
  if (isTextType(type)) return textRequest(form, type, settings as TextGenerationSettings)
  throw new Error(`Unsupported generation type: ${type as string}`)
}

function upscaleRequest(form: GenerationFormState, settings: UpscalingSettings): GenerationRequest {
  const { entityType, entityId, universeId, projectId, purpose } = form
  const imageUrl = settings.inputImageUrl
  if (!imageUrl)
    throw new Error(text('Please provide an image URL to upscale in the "Image to Upscale" field.'))
  const { model, upscaleFactor } = settings
  // Scope fields are picked by hand here, and of the settings only the model and factor are sent.
  // The prompt stays empty because the picture is the whole input.
  const scope = { entityType, entityId, universeId, projectId, purpose }
  return { type: 'upscale', prompt: '', imageUrl, settings: { model, upscaleFactor }, ...scope }
}

function imageRequest(form: GenerationFormState, settings: ImageGenerationSettings): GenerationRequest {
  const { structuredPrompt } = settings
  // With a structured prompt the text composed from it goes in together with the form, and
  // otherwise the typed prompt is used.
  const intent = structuredPrompt
    ? composedOrTyped(composeImagePrompt(structuredPrompt), form)
    : typedPrompt(form)
  // A 3D request can work from a picture alone, so an empty prompt passes if there is a source
  // picture.
  const hasSource = form.purpose === 'gallery_3d' && getPrimary3DInputUrl(settings) !== ''
  if (!intent && !hasSource) throw new Error(missingPrompt)
  // Shortened before it is joined to the intent, so the limit cuts the context and not the
  // person's own words.
  const context = truncatePromptText(form.context ?? '', IMAGE_CONTEXT_LIMIT)
  return {
    type: 'image',
    ...requestScope(form),
    prompt: withContext(intent, context, form.entityType),
    settings,
    memory: buildImageMemoryScope(form),
  }
}

function audioRequest(form: GenerationFormState, settings: AudioGenerationSettings): GenerationRequest {
  const prompt = getAudioInputText(settings, form.template) || typedPrompt(form)
  // Fails only if there is neither text nor a complete form. Turning a video into sound, for
  // example, passes with an empty prompt once the video is given.
  if (!prompt && !hasAudioInputText(settings, form.template)) throw new Error(missingPrompt)
  return { type: 'audio', ...requestScope(form), prompt, settings }
}

function textRequest(
  form: GenerationFormState,
  textType: TextGenerationType,
  settings: TextGenerationSettings,
): GenerationRequest {
  const prompt = typedPrompt(form)
  if (!prompt) throw new Error(missingPrompt)
  const isScript = isSceneScriptGeneration(form.entityType, textType)
  // The standard script prompt steps in when the person's own is blank, but the result is used
  // only for scene scripts; other texts keep their settings unchanged.
  const systemPrompt = settings.systemPrompt.trim() || SCENE_SCRIPT_SYSTEM_PROMPT
  return {
    type: textType,
    ...requestScope(form),
    prompt,
    context: applyPromptContext(prompt, form.context ?? ''),
    settings: isScript ? { ...settings, systemPrompt } : settings,
    memory: buildTextMemoryScope({ ...form, textType }),
  }
}
