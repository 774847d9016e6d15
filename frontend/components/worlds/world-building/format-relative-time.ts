/*
 * Rounds the time since a date down to whole minutes, hours and days, and words it in the first
 * unit whose limit it stays under.
 */
import { englishTranslator, type StudioCopy } from '@/frontend/lib/language/translator'

/** How long ago something was, in a few words. Empty for a date that can't be read. */
export function formatRelativeTime(date: string, copy: StudioCopy = englishTranslator): string {
  const minutes = Math.floor((Date.now() - Date.parse(date)) / 60_000)
  // Has to come first: NaN fails every comparison below and would fall through to the years.
  if (Number.isNaN(minutes)) return ''
  // Catches future dates too, as their minutes are negative.
  if (minutes < 1) return copy('just now')
  if (minutes < 60) return copy(minutes === 1 ? '{0} minute ago' : '{0} minutes ago', minutes)
  const hours = Math.floor(minutes / 60)
  if (hours < 24) return copy(hours === 1 ? '{0} hour ago' : '{0} hours ago', hours)
  const days = Math.floor(hours / 24)
  if (days === 1) return copy('yesterday')
  if (days < 7) return copy('{0} days ago', days)
  // Rounded down, so 13 days are still 1w.
  if (days < 30) return copy('{0}w ago', Math.floor(days / 7))
  const months = Math.floor(days / 30)
  if (days < 365) return copy(months === 1 ? '{0} month ago' : '{0}mo ago', months)
  const years = Math.floor(days / 365)
  return copy(years === 1 ? '{0} year ago' : '{0}y ago', years)
}
