/** Clip models of one family refuse longer prompts. */
export const PROMPT_LIMIT = 2500
export const IMAGE_CONTEXT_LIMIT = 1200

/** At most `limit` characters, with an ellipsis where something is missing. An emoji is never halved. */
export function truncatePromptText(text: string, limit: number): string {
  const words = text.trim()
  if (words.length <= limit) return words
  const kept = words.slice(0, Math.max(0, limit - 1)).replace(/[\uD800-\uDBFF]$/, '')
  return `${kept.trimEnd()}…`
}
