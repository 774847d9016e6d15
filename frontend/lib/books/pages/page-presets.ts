/*
 * Holds the page formats as pixel sizes at 300 dpi and picks one by its id or by the kind of book.
 * The two lookups fall back differently: an unknown preset id gives the 6 × 9 format, an unknown
 * book format starts with letter pages. The setups refer to formats by id, so those ids have to
 * stay in the list.
 */
import { text } from '@/frontend/lib/language/text'
import { normalizeFormat } from '@/frontend/lib/records/shelves'

/** A format in which pages are laid out and printed. */
export interface PagePreset {
  id: string
  label: string
  widthPx: number
  heightPx: number
  dpi: number
}

const preset = (id: string, label: string, widthPx: number, heightPx: number): PagePreset => ({
  id,
  label,
  widthPx,
  heightPx,
  dpi: 300,
})

/**
 * 6 × 300 = 1800 and 9 × 300 = 2700; buildTemplateLayers recognises a novel by exactly these two
 * numbers.
 */
const novel = preset('book-6x9', text('Book / 6 × 9 in'), 1800, 2700)

export const PAGE_PRESETS: readonly PagePreset[] = [
  novel,
  preset('book-letter', text('Book / Letter'), 2550, 3300),
  preset('a4', 'A4', 2480, 3508),
  preset('us-comic', text('US Comic'), 1988, 3056),
  preset('manga-b5', text('Manga B5'), 2079, 2953),
  preset('square', text('Square'), 2400, 2400),
  preset('webtoon', 'Webtoon', 1600, 4800),
  preset('custom', text('Custom'), 2550, 3300),
]

export function getPagePreset(id: string | undefined): PagePreset {
  return PAGE_PRESETS.find((known) => known.id === id) ?? novel
}

const setups: Record<string, { presetId: string; templateId: string }> = {
  comic: { presetId: 'us-comic', templateId: 'blank' },
  manga: { presetId: 'manga-b5', templateId: 'blank' },
  book: { presetId: 'book-6x9', templateId: 'prose' },
}

/** The format and layout with which the pages of a book begin, by the book's format. */
export function getDefaultPageSetup(format: string | null | undefined) {
  return setups[normalizeFormat(format)] ?? { presetId: 'book-letter', templateId: 'blank' }
}
