/** Cuts a text for a list, never through the middle of an emoji. */
export function truncateText(text: string, length = 100): string {
  if (text.length <= length) return text
  return `${text.slice(0, length).replace(/[\uD800-\uDBFF]$/, '')}...`
}

/** A text for a prompt, within a length that counts the ellipsis too. */
export function fitText(text: string, length: number): string {
  const trimmed = text.trim()
  if (trimmed.length <= length) return trimmed
  return `${trimmed
    .slice(0, length - 1)
    .replace(/[\uD800-\uDBFF]$/, '')
    .trimEnd()}…`
}
