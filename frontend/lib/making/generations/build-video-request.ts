/*
 * Builds the request for a video from the form and its settings. The text comes from the
 * structured prompt or from what was typed, is emptied where other fields carry it, and then takes
 * one of two paths: motion preservation, which has its own wording and requirements, or the plain
 * prompt joined with context. Prompts for Kling prompt models are cut to the limit at the very
 * end, whichever path they took.
 */
import { text } from '@/frontend/lib/language/text'
import {
  isFilledElement,
  type VideoGenerationSettings,
} from '@/frontend/lib/making/generation-settings/video-settings'
import { isKlingVideoEditModel } from '@/frontend/lib/making/models/kling'
import { LIP_SYNC_MODEL, SUBTITLES_MODEL } from '@/frontend/lib/making/models/video-tools'
import { videoPromptText } from '@/frontend/lib/making/prompts/video-prompt-text'
import {
  composedOrTyped,
  type GenerationFormState,
  missingPrompt,
  requestScope,
  typedPrompt,
  withContext,
} from './form-state'
import type { VideoGenerationRequest } from './generation-request'
import { buildMotionPreservationPrompt, formatStructuredVisualLines } from './motion-preservation'
import { isMultiShot } from './multi-shot'
import { isKlingPromptModel } from './prompt-blocks'
import { PROMPT_LIMIT, truncatePromptText } from './prompt-limits'
import { worksWithoutPrompt } from './validate-video'

export function buildVideoRequest(
  form: GenerationFormState,
  settings: VideoGenerationSettings,
): VideoGenerationRequest {
  const { model, structuredPrompt } = settings
  const composed = structuredPrompt ? videoPromptText(structuredPrompt) : ''
  const typed = structuredPrompt ? composedOrTyped(composed, form) : typedPrompt(form)
  // Checks `typed`, before the text is emptied for shots or subtitles; testing `intent` would
  // refuse those requests.
  if (!typed && !worksWithoutPrompt(settings)) throw new Error(missingPrompt)

  // The shots, or the subtitles, carry the text.
  const intent = isMultiShot(settings) || model === SUBTITLES_MODEL ? '' : typed
  // True when the text in use is the one composed from the structured prompt. Only then may the
  // motion prompt be built from its visual lines; otherwise the person's own wording would be
  // lost.
  const isOwnText = structuredPrompt !== null && composed.trim() === intent
  const prompt = preservesMotion(settings)
    ? motionPrompt(isOwnText ? formatStructuredVisualLines(structuredPrompt) : intent, form, settings)
    : promptWithContext(intent, form, model)
  return {
    type: 'video',
    ...requestScope(form),
    prompt: isKlingPromptModel(model) ? truncatePromptText(prompt, PROMPT_LIMIT) : prompt,
    settings,
  }
}

function promptWithContext(intent: string, form: GenerationFormState, model: string): string {
  // Lips would speak the context, too.
  if (model === LIP_SYNC_MODEL) return intent
  const context = form.context?.trim() ?? ''
  if (!isKlingPromptModel(model) || !intent) return withContext(intent, context, form.entityType)
  const frame = `Context — ${form.entityType || 'subject'}:\n`.length + 15 + intent.length
  // The context gets what the heading and intent leave free, but at least 200: with 50 left, the
  // room is still 200. The prompt may then run over, and the final cut in `buildVideoRequest`
  // shortens it.
  const room = Math.max(200, PROMPT_LIMIT - frame)
  return withContext(intent, truncatePromptText(context, room), form.entityType)
}

/**
 * The switch can stay on while another model is chosen; it then has no effect.
 */
const preservesMotion = ({ motionPreservation, model }: VideoGenerationSettings) =>
  motionPreservation && isKlingVideoEditModel(model)

function motionPrompt(intent: string, form: GenerationFormState, settings: VideoGenerationSettings): string {
  if (!settings.videoUrl.trim()) throw new Error(text('Choose a source video for Motion Preservation.'))
  if (!intent.trim()) {
    throw new Error(text('Describe the visual changes you want while preserving the source motion.'))
  }
  const { klingV2VElements, klingElements, klingV2VImageUrls } = settings
  // The elements set for video editing win as a whole list, and the general ones step in only when
  // that list is empty. The two are not merged.
  const elements = klingV2VElements.length > 0 ? klingV2VElements : klingElements
  // Blank addresses and unfilled elements are left out of the counts: two pictures and one empty
  // field give an `imageCount` of 2.
  return buildMotionPreservationPrompt({
    intent,
    context: form.context?.trim() ?? '',
    imageCount: klingV2VImageUrls.filter((address) => address.trim()).length,
    elementCount: elements.filter(isFilledElement).length,
  })
}
