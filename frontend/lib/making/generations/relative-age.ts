const units = [
  ['week', 7 * 24 * 60 * 60],
  ['day', 24 * 60 * 60],
  ['hour', 60 * 60],
  ['minute', 60],
] as const

/** How long ago something was made, in its largest unit. Empty for a date that can't be read. */
export function formatRelativeAge(date: string, language: string, justNow: string): string {
  const seconds = Math.max(0, Date.now() - Date.parse(date)) / 1000
  if (Number.isNaN(seconds)) return ''
  const [unit, length] = units.find(([, length]) => seconds >= length) ?? []
  if (!unit || !length) return justNow
  return new Intl.RelativeTimeFormat(language).format(-Math.floor(seconds / length), unit)
}
