import type { LanguageCode } from '@/frontend/lib/language/languages'
import type { StudioCopy } from '@/frontend/lib/language/translator'

/** When a record was made and last changed, in one line; empty when nobody knows. */
export function loreDatesLine(
  copy: StudioCopy,
  language: LanguageCode,
  createdAt?: string | null,
  updatedAt?: string | null,
) {
  const created = formatLoreDate(createdAt, language)
  const updated = formatLoreDate(updatedAt, language)
  if (created && updated && created !== updated) return copy('Created {0} · Updated {1}', created, updated)
  if (created) return copy('Created {0}', created)
  return updated ? copy('Updated {0}', updated) : ''
}

function formatLoreDate(text: string | null | undefined, language: LanguageCode) {
  const date = new Date(text ?? '')
  if (Number.isNaN(date.getTime())) return undefined
  return date.toLocaleDateString(language, { month: 'short', day: 'numeric', year: 'numeric' })
}
