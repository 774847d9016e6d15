import { clonePrompt } from './complete-prompt'
import type { LegacyPromptTags } from './legacy-tags'
import { replaceContextPlaceholder } from './prompt-context'
import { promptFullText } from './prompt-full-text'
import type { PromptTemplate } from './prompt-template'
import type { StructuredImagePrompt, StructuredVideoPrompt } from './structured-prompts'

/** Whatever can be picked: a prompt of the Studio's, or one that a person saved. */
export type AnyTemplate = PromptTemplate & { tags?: LegacyPromptTags & Record<string, string | undefined> }

/** A copy in which the work at hand stands wherever the template asks for it, also when there is none to name. */
function filled(template: AnyTemplate, context: string): AnyTemplate {
  return JSON.parse(JSON.stringify(clonePrompt(template)), (_name, value: unknown) =>
    typeof value === 'string' ? replaceContextPlaceholder(value, context) : value,
  ) as AnyTemplate
}

export const templatePromptText = (template: AnyTemplate, context: string) =>
  promptFullText(filled(template, context))

/** For lists. A template that is nothing but its placeholder shows that. */
export const templatePreviewText = (template: AnyTemplate) =>
  templatePromptText(template, '').trim() || (template.content ?? '')

/** For cards: what happens tells more of a clip than all its directions. */
export function templateSummary(template: AnyTemplate): string {
  const { type, structuredVideoPrompt, structuredPrompt } = filled(template, '')
  const clip = type === 'video' ? (structuredVideoPrompt ?? structuredPrompt) : undefined
  return clip?.scene?.trim() || templatePreviewText(template)
}

/** A template that is plain text, or made for another medium, becomes the scene. */
export function templateStructuredImagePrompt(
  template: AnyTemplate,
  context: string,
): StructuredImagePrompt | undefined {
  const { type, structuredPrompt } = filled(template, context)
  return (type === 'image' && structuredPrompt) || sceneOf(template, context)
}

export function templateStructuredVideoPrompt(
  template: AnyTemplate,
  context: string,
): StructuredVideoPrompt | undefined {
  const { type, structuredVideoPrompt, structuredPrompt } = filled(template, context)
  return (type === 'video' && (structuredVideoPrompt ?? structuredPrompt)) || sceneOf(template, context)
}

function sceneOf(template: AnyTemplate, context: string) {
  const scene = templatePromptText(template, context)
  return scene.trim() ? { scene } : undefined
}
