/** `Jan 3, 2027`, as the language writes it; empty without a readable time. */
export function formatDay(time: string | null | undefined, language?: string): string {
  const date = new Date(time ?? '')
  if (Number.isNaN(date.getTime())) return ''
  return date.toLocaleDateString(language, { month: 'short', day: 'numeric', year: 'numeric' })
}
