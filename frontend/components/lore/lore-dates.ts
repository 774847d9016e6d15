import type { StudioCopy } from '@/frontend/lib/language/translator'

/** When a record was made and last changed, in one line; empty when nobody knows. */
export function loreDatesLine(copy: StudioCopy, createdAt?: string | null, updatedAt?: string | null) {
  const created = formatLoreDate(createdAt)
  const updated = formatLoreDate(updatedAt)
  if (created && updated && created !== updated) return copy('Created {0} · Updated {1}', created, updated)
  if (created) return copy('Created {0}', created)
  return updated ? copy('Updated {0}', updated) : ''
}

function formatLoreDate(text: string | null | undefined) {
  const date = new Date(text ?? '')
  if (Number.isNaN(date.getTime())) return undefined
  return date.toLocaleDateString(undefined, { month: 'short', day: 'numeric', year: 'numeric' })
}
