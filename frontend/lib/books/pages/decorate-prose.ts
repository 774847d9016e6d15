/*
 * Lays out a page of prose after a book design: moves the page's text to the design's place, sets
 * its type, and puts lines and picture frames around it. Ornaments from an earlier run are taken
 * out first, which makes it possible to switch designs or run the same one again. They are
 * recognised by ids built from the page and the ornament's name, so those names tie the table of
 * designs to pages that are already decorated.
 */
import { text } from '@/frontend/lib/language/text'
import type { BookDesign } from '@/frontend/lib/records/book-design'
import type { ChapterPage, PageLayer, TextSettings } from '@/frontend/lib/records/page'
import { artFrame, boxOn, emptyFrame, ornamentId, type Place, ruleLine } from './ornaments'
import { getLayerImageUrl } from './panels'

/** A line in the accent colour, or a frame that waits for a picture. */
interface Decoration {
  name: string
  place: Place
  /** What stands in an empty frame. */
  art?: string
}

/**
 * Places list left, top, width and height as shares of the page, so one design serves pages of
 * different sizes. With a left of 0.12 and a width of 0.76, 0.12 remains on the right.
 */
interface ProseLayout {
  text: Place
  type: TextSettings
  decorations: readonly Decoration[]
}

const rule = (name: string, ...place: Place): Decoration => ({ name, place })
/**
 * A label is what makes a decoration a frame. Without one, as from rule, it is drawn as a line.
 */
const art = (name: string, place: Place, label = emptyFrame): Decoration => ({
  name,
  place,
  art: label,
})

/**
 * Keyed by the presetId of a design. Names have to differ across all designs, since an ornament's
 * id comes from its name: two alike would count as the same ornament, and a renamed one is no
 * longer recognised on pages that have it. Places within a design depend on each other; the
 * folktale's left rule at 0.09 and width of 0.82 put the right rule at 0.91.
 */
const layouts: Record<string, ProseLayout> = {
  storybook: {
    text: [0.12, 0.54, 0.76, 0.36],
    type: { lineHeight: 1.65 },
    decorations: [
      art('Story illustration', [0.12, 0.09, 0.76, 0.39]),
      rule('Illustration rule', 0.12, 0.505, 0.76, 0.0015),
    ],
  },
  heritage: {
    text: [0.16, 0.17, 0.68, 0.7],
    type: { lineHeight: 1.55 },
    decorations: [
      rule('Heritage top rule', 0.16, 0.115, 0.68, 0.001),
      rule('Heritage bottom rule', 0.16, 0.91, 0.68, 0.001),
      rule('Heritage flourish', 0.48, 0.103, 0.04, 0.003),
    ],
  },
  literary: {
    text: [0.16, 0.21, 0.68, 0.65],
    type: { lineHeight: 1.7 },
    decorations: [rule('Literary footer rule', 0.16, 0.91, 0.15, 0.001)],
  },
  modern: {
    text: [0.2, 0.17, 0.67, 0.7],
    type: { lineHeight: 1.5 },
    decorations: [
      rule('Modern margin rule', 0.13, 0.1, 0.012, 0.78),
      rule('Modern top rule', 0.2, 0.12, 0.67, 0.001),
    ],
  },
  folktale: {
    text: [0.14, 0.18, 0.41, 0.67],
    type: { lineHeight: 1.55 },
    decorations: [
      rule('Folktale top rule', 0.09, 0.1, 0.82, 0.001),
      rule('Folktale bottom rule', 0.09, 0.9, 0.82, 0.001),
      rule('Folktale left rule', 0.09, 0.1, 0.001, 0.8),
      rule('Folktale right rule', 0.91, 0.1, 0.001, 0.8),
      art('Tale illustration', [0.6, 0.28, 0.26, 0.4], text('Add tale art')),
    ],
  },
  fieldnotes: {
    text: [0.14, 0.18, 0.72, 0.48],
    type: { lineHeight: 1.55 },
    decorations: [
      rule('Field notes top rule', 0.14, 0.11, 0.72, 0.0015),
      rule('Field notes plate rule', 0.14, 0.68, 0.72, 0.001),
      art('Field illustration', [0.4, 0.71, 0.46, 0.18], text('Add a specimen image')),
    ],
  },
  watercolor: {
    text: [0.13, 0.65, 0.74, 0.25],
    type: { lineHeight: 1.65 },
    decorations: [art('Watercolor illustration', [0.09, 0.07, 0.82, 0.51])],
  },
  midnight: {
    text: [0.16, 0.59, 0.68, 0.27],
    type: { lineHeight: 1.7 },
    decorations: [
      art('Night illustration', [0.16, 0.13, 0.68, 0.39]),
      rule('Night divider', 0.42, 0.55, 0.16, 0.001),
    ],
  },
  panels: {
    text: [0.12, 0.63, 0.76, 0.25],
    type: { lineHeight: 1.45 },
    decorations: [
      art('Left story panel', [0.12, 0.12, 0.36, 0.43]),
      art('Right story panel', [0.52, 0.12, 0.36, 0.43]),
    ],
  },
  travelogue: {
    text: [0.14, 0.5, 0.72, 0.38],
    type: { lineHeight: 1.55 },
    decorations: [
      art('Journey image', [0.14, 0.15, 0.72, 0.27]),
      rule('Journey divider', 0.14, 0.46, 0.72, 0.001),
    ],
  },
  poetry: {
    text: [0.23, 0.27, 0.54, 0.58],
    type: { lineHeight: 1.9, align: 'center' },
    decorations: [
      rule('Poetry ornament', 0.47, 0.19, 0.06, 0.002),
      rule('Poetry footer', 0.47, 0.9, 0.06, 0.002),
    ],
  },
  archive: {
    text: [0.46, 0.18, 0.4, 0.67],
    type: { lineHeight: 1.55 },
    decorations: [
      art('Archive plate', [0.13, 0.23, 0.26, 0.48]),
      rule('Archive margin rule', 0.43, 0.16, 0.004, 0.7),
    ],
  },
}

/** The layers of a page of prose, with its text where the design has it and the design's ornaments around it. */
export function decorateProse(page: ChapterPage, design: BookDesign): PageLayer[] {
  // The own-property test keeps a presetId such as "constructor" from finding something that every
  // object inherits.
  const layout = Object.hasOwn(layouts, design.presetId) ? layouts[design.presetId] : undefined
  // Only the first text layer is placed; further ones stay as they are. A page without any, or a
  // design without a layout, gets its own layers array back unchanged.
  const body = page.layers.find(({ type }) => type === 'text')
  if (!layout || body?.type !== 'text') return page.layers
  const placed = { ...body, ...boxOn(page, layout.text), settings: { ...body.settings, ...layout.type } }
  // The comparison is by identity, which works because withoutDecorations filters the layers and
  // does not copy them.
  const kept = withoutDecorations(page).map((layer) => (layer === body ? placed : layer))
  // A frame that was kept for its picture already has the id of the one the design would add.
  // Leaving out the new one avoids two layers with one id, and keeps the frame where it is now.
  const added = layout.decorations
    .map(({ name, place, art }) =>
      art ? artFrame(page, design, name, place, art) : ruleLine(page, design, name, place),
    )
    .filter(({ id }) => !kept.some((layer) => layer.id === id))
  return [...kept, ...added]
}

/** What a design has added before, this one or another, makes room. Frames stay that somebody gave a picture. */
function withoutDecorations(page: ChapterPage): PageLayer[] {
  // Looks for the ornaments of all designs, not just the current one, because nothing here tells
  // which design decorated the page before.
  const added = new Set(allDecorations.map(({ name }) => ornamentId(page, name)))
  return page.layers.filter((layer) => !added.has(layer.id) || getLayerImageUrl(layer))
}

/**
 * Filled when the module loads, after the function above is defined but before anything can call
 * it.
 */
const allDecorations = Object.values(layouts).flatMap(({ decorations }) => decorations)
