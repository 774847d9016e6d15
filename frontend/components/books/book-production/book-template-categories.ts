/*
 * Sorts the book design presets into categories and searches them, matching the typed words
 * against the translated name and description.
 */
import { text } from '@/frontend/lib/language/text'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import { BOOK_DESIGN_PRESETS } from '@/frontend/lib/records/book-design'

export const BOOK_TEMPLATE_CATEGORIES = [
  { id: 'all', label: text('All') },
  { id: 'illustrated', label: text("Children's books") },
  { id: 'classic', label: text('Classic') },
  { id: 'editorial', label: text('Editorial') },
]

const presetsOf: Readonly<Record<string, readonly string[]>> = {
  illustrated: ['storybook', 'folktale', 'watercolor', 'midnight', 'panels'],
  classic: ['heritage', 'literary', 'poetry'],
}

function bookTemplateCategory(presetId: string): string {
  // A preset that neither list names falls to 'editorial', so a new one still appears under a
  // category without an entry here: 'poetry' gives 'classic', an unlisted id gives 'editorial'.
  return Object.keys(presetsOf).find((category) => presetsOf[category]?.includes(presetId)) ?? 'editorial'
}

/** The designs whose name or description holds what was typed, in the words that the person reads. */
export function findBookTemplates(query: string, category: string, copy: StudioCopy) {
  // Blank input becomes an empty string, which every text includes, so then the category alone
  // decides.
  const wanted = query.trim().toLowerCase()
  return BOOK_DESIGN_PRESETS.filter(
    ({ id, name, description }) =>
      (category === 'all' || bookTemplateCategory(id) === category) &&
      `${copy(name)} ${copy(description)}`.toLowerCase().includes(wanted),
  )
}
