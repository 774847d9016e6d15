/**
 * Puts a grouped count before its noun, with a plain `s` for all but 1: `0 chapters`.
 */
const grouped = new Intl.NumberFormat('en-US')

/** `1 chapter`, `1,200 chapters`. */
export function formatCount(count: number, noun: string): string {
  return `${grouped.format(count)} ${count === 1 ? noun : `${noun}s`}`
}
