import { appendPromptClause } from './prompt-clause'

export const CONTEXT_PLACEHOLDER = '{context}'

/** Fills the placeholder, and leaves a template without one as it is. */
export function replaceContextPlaceholder(template: string, context: string): string {
  // Pieces instead of a replacement text: in that, "$&" and "$$" would not stand for themselves.
  return template.split(CONTEXT_PLACEHOLDER).join(context.trim())
}

/** Fills the placeholder, else adds the context below, unless the template says it already. */
export function applyPromptContext(template: string, context: string): string {
  return template.includes(CONTEXT_PLACEHOLDER)
    ? replaceContextPlaceholder(template.trim(), context)
    : appendPromptClause(template, context)
}

/** Who a scene is about belongs into the prompt of a clip; other records have no such context. */
export function appendSceneContext(prompt: string, entityType: string, sceneContext: string): string {
  return entityType === 'scene' ? appendPromptClause(prompt, sceneContext) : prompt.trim()
}
