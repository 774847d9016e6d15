/** The beginning of a text, never cut through the middle of an emoji. */
export const cutText = (text: string, length: number): string =>
  text.slice(0, length).replace(/[\uD800-\uDBFF]$/, '')

/** Cuts a text for a list. */
export function truncateText(text: string, length = 100): string {
  if (text.length <= length) return text
  return `${cutText(text, length)}...`
}

/** A text for a prompt, within a length that counts the ellipsis too. */
export function fitText(text: string, length: number): string {
  const trimmed = text.trim()
  if (trimmed.length <= length) return trimmed
  return `${cutText(trimmed, length - 1).trimEnd()}…`
}
