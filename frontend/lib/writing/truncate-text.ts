/** Cuts a text for a list, never through the middle of an emoji. */
export function truncateText(text: string, length = 100): string {
  if (text.length <= length) return text
  return `${text.slice(0, length).replace(/[\uD800-\uDBFF]$/, '')}...`
}
