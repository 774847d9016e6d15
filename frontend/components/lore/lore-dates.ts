import { formatDay } from '@/frontend/lib/language/dates'
import type { LanguageCode } from '@/frontend/lib/language/languages'
import type { StudioCopy } from '@/frontend/lib/language/translator'

/** When a record was made and last changed, in one line; empty when nobody knows. */
export function loreDatesLine(
  copy: StudioCopy,
  language: LanguageCode,
  createdAt?: string | null,
  updatedAt?: string | null,
) {
  const created = formatDay(createdAt, language)
  const updated = formatDay(updatedAt, language)
  if (created && updated && created !== updated) return copy('Created {0} · Updated {1}', created, updated)
  if (created) return copy('Created {0}', created)
  return updated ? copy('Updated {0}', updated) : ''
}
