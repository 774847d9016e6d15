/*
 * Holds the book designs on offer, the design that stands in when none was chosen, and the
 * comparison of two designs. Each entry is built by one helper, which writes the entry's id into
 * the design as well, so a stored design can name the preset it came from. The default is the
 * design object of an entry in the list, not a copy, so a change to one would show in the other.
 * Comparison goes by the values of the fields and treats a missing optional field like a null one.
 */
import { text } from '../language/text'

/** The look of a whole book, as its record holds it. */
export interface BookDesign {
  presetId: string
  pagePresetId: string
  paperColor: string
  inkColor: string
  /** For headings, rules and the frames of pictures. */
  accentColor: string
  bodyFont: string
  headingFont: string
  /** Comics only: the layouts of a chapter's pages, of which this is the first. */
  panelLayoutId?: string
  pageSequence?: string[]
  panelStyleId?: string
}

interface BookDesignPreset {
  id: string
  name: string
  description: string
  design: BookDesign
}

/**
 * Colors come as paper, ink, accent and fonts as body, heading. All are plain strings, so the type
 * check would not notice two that were swapped.
 */
function preset(
  id: string,
  name: string,
  description: string,
  pagePresetId: string,
  [paperColor, inkColor, accentColor]: [string, string, string],
  [bodyFont, headingFont]: [string, string],
): BookDesignPreset {
  // The optional panel fields and the page sequence stay out, so a stored design that sets a panel
  // layout no longer equals its preset.
  const design = { presetId: id, pagePresetId, paperColor, inkColor, accentColor, bodyFont, headingFont }
  return { id, name, description, design }
}

/**
 * Stands outside the list because the default design below needs it by name, whatever its place in
 * the list.
 */
const heritage = preset(
  'heritage',
  text('Heritage'),
  text('Framed openings, ornamental rules, and classic book typography.'),
  'book-6x9',
  ['#f3ead6', '#322b25', '#8b5941'],
  ['Times New Roman', 'Georgia'],
)

/**
 * The calls of `text` run once, when the module loads.
 */
export const BOOK_DESIGN_PRESETS: readonly BookDesignPreset[] = [
  preset(
    'storybook',
    text('Illustrated storybook'),
    text('A large illustration above short, spacious text on every page.'),
    'square',
    ['#fff6e8', '#34304a', '#dc795b'],
    ['Georgia', 'Georgia'],
  ),
  preset(
    'folktale',
    text('Illuminated folktale'),
    text('A story and framed illustration side by side on parchment.'),
    'book-6x9',
    ['#f3e8cf', '#352b25', '#95643b'],
    ['Georgia', 'Georgia'],
  ),
  heritage,
  preset(
    'literary',
    text('Literary'),
    text('Open margins and understated typography for long reading.'),
    'book-6x9',
    ['#faf9f5', '#252a30', '#6c7986'],
    ['Georgia', 'Georgia'],
  ),
  preset(
    'modern',
    text('Modern'),
    text('A strong margin rail and bold, left aligned headings.'),
    'a4',
    ['#ffffff', '#1c2631', '#246c7c'],
    ['Arial', 'Arial'],
  ),
  preset(
    'fieldnotes',
    text('Field notes'),
    text('Readable notes with an illustrated specimen plate below.'),
    'book-letter',
    ['#f6f3e8', '#263b37', '#477367'],
    ['Georgia', 'Arial'],
  ),
  preset(
    'watercolor',
    text('Watercolor album'),
    text('Airy full-width art and a short passage beneath it.'),
    'square',
    ['#f9f3ef', '#3f4857', '#8c95b9'],
    ['Georgia', 'Georgia'],
  ),
  preset(
    'midnight',
    text('Midnight tales'),
    text('Deep blue pages, warm type, and a night-sky illustration.'),
    'book-6x9',
    ['#152239', '#f3ead6', '#dcc58d'],
    ['Georgia', 'Georgia'],
  ),
  preset(
    'panels',
    text('Graphic panels'),
    text('Two picture panels followed by a compact story block.'),
    'square',
    ['#f8f6f1', '#22232a', '#d16f60'],
    ['Arial', 'Arial'],
  ),
  preset(
    'travelogue',
    text('Travel journal'),
    text('A panoramic image, ruled prose, and a personal notebook feel.'),
    'book-6x9',
    ['#f6f0e3', '#333e43', '#457f86'],
    ['Georgia', 'Arial'],
  ),
  preset(
    'poetry',
    text('Poetry'),
    text('Centered verse with generous quiet space and small ornaments.'),
    'book-6x9',
    ['#fbfaf7', '#383b42', '#a08983'],
    ['Georgia', 'Georgia'],
  ),
  preset(
    'archive',
    text('Archive design'),
    text('An image plate in the margin beside editorial notes.'),
    'a4',
    ['#f0eee8', '#2a3338', '#556b79'],
    ['Times New Roman', 'Arial'],
  ),
]

/** The design of a book for which nobody has chosen one. */
export const DEFAULT_BOOK_DESIGN: BookDesign = heritage.design

/**
 * Case is ignored, so '#F3EAD6' equals '#f3ead6'. The notation still counts: '#fff' and '#ffffff'
 * differ. A missing first color equals nothing.
 */
export const sameColor = (one: string | undefined, other: string) =>
  one?.toLowerCase() === other.toLowerCase()

/**
 * A missing `one` equals no design. A null panel layout counts as a missing one, and an empty page
 * sequence as none, while the order of the pages matters. The fields are listed by hand, so a
 * field added to `BookDesign` has to be added here too, or designs that differ only in it would
 * count as equal.
 */
export function bookDesignsEqual(one: BookDesign | null | undefined, other: BookDesign): boolean {
  return (
    !!one &&
    (['presetId', 'pagePresetId', 'bodyFont', 'headingFont', 'panelLayoutId', 'panelStyleId'] as const).every(
      (field) => (one[field] ?? undefined) === (other[field] ?? undefined),
    ) &&
    (['paperColor', 'inkColor', 'accentColor'] as const).every((field) =>
      sameColor(one[field], other[field]),
    ) &&
    (one.pageSequence ?? []).join() === (other.pageSequence ?? []).join()
  )
}
