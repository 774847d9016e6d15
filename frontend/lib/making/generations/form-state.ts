import { text } from '@/frontend/lib/language/text'
import type { AudioGenerationSettings } from '@/frontend/lib/making/generation-settings/audio-settings'
import type { ImageGenerationSettings } from '@/frontend/lib/making/generation-settings/image-settings'
import type { TextGenerationSettings } from '@/frontend/lib/making/generation-settings/text-settings'
import type { UpscalingSettings } from '@/frontend/lib/making/generation-settings/upscaling-settings'
import type { VideoGenerationSettings } from '@/frontend/lib/making/generation-settings/video-settings'
import { applyPromptContext } from '@/frontend/lib/making/prompts/prompt-context'
import { type GenerationType, isTextType } from './generation-request'
import { appendPromptBlock } from './prompt-blocks'

/** What the AI dialog holds when somebody presses Generate. */
export interface GenerationFormState {
  type: GenerationType
  settings:
    | ImageGenerationSettings
    | VideoGenerationSettings
    | AudioGenerationSettings
    | TextGenerationSettings
    | UpscalingSettings
  template: string
  quickPromptTemplate?: string
  promptTemplateKey?: string
  /** What the page knows of the thing at hand. */
  context?: string
  entityType?: string
  entityId?: string
  universeId?: string
  projectId?: string
  purpose?: string
  selectedGenre?: string
}

export const missingPrompt = text(
  'Please enter a prompt before generating. The prompt field cannot be empty.',
)

/** The typed words, with those of the quick prompt below. */
export const typedPrompt = ({ template, quickPromptTemplate = '' }: GenerationFormState) =>
  appendPromptBlock(template, quickPromptTemplate).trim()

/** A text is paid for by its length, and so is what the page tells the model along with the prompt. */
export const pricedText = (form: GenerationFormState) =>
  isTextType(form.type) ? applyPromptContext(typedPrompt(form), form.context ?? '') : form.template

/** Words that a person typed over a composed prompt win. */
export function composedOrTyped(composed: string, form: GenerationFormState): string {
  const typed = form.template.trim()
  if (typed && typed !== composed.trim()) return typed
  return composed.trim() || typedPrompt(form)
}

export function withContext(intent: string, context: string, entityType?: string): string {
  if (!context || !intent) return intent
  return `Context — ${entityType || 'subject'}:\n${context}\n\nUser intent:\n${intent}`
}

export function requestScope(form: GenerationFormState) {
  const { promptTemplateKey, entityType, entityId, universeId, projectId, purpose, context } = form
  return {
    promptTemplateKey,
    entityType,
    entityId,
    universeId,
    projectId,
    purpose,
    genre: form.selectedGenre,
    context: context?.trim(),
  }
}
