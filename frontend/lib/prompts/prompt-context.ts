export const CONTEXT_PLACEHOLDER = '{context}'

/** Fills the placeholder, and leaves a template without one as it is. */
export function replaceContextPlaceholder(template: string, context: string): string {
  // Pieces instead of a replacement text: in that, "$&" and "$$" would not stand for themselves.
  return template.split(CONTEXT_PLACEHOLDER).join(context.trim())
}

/** Fills the placeholder, else adds the context below, unless the template says it already. */
export function applyPromptContext(template: string, context: string): string {
  const words = template.trim()
  const added = context.trim()
  if (words.includes(CONTEXT_PLACEHOLDER)) return replaceContextPlaceholder(words, added)
  if (words.includes(added)) return words
  return words ? `${words}\n\n${added}` : added
}
