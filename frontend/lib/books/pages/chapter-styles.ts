/*
 * Holds the ready styles for comics and manga and completes a book's stored design so that it can
 * be laid out in panels. `chapterDesignOf` is the way in for a stored design: it checks by the
 * prefix of `presetId` whether the design belongs to the wanted format, then either fills in its
 * page sequence through `withChapterPageSequence` or falls back on the classic style of that
 * format. The styles, their sequences and the option lists are shared constants, so callers
 * shouldn't change them in place.
 */
import { text } from '@/frontend/lib/language/text'
import type { BookDesign } from '@/frontend/lib/records/book-design'

export type ComicFormat = 'comic' | 'manga'

/** A ready design for comics, known by its `presetId`. */
export interface ChapterStylePreset {
  /**
   * Follows from the prefix of the design's `presetId`, so the two can't disagree for styles made
   * by `style`.
   */
  format: ComicFormat
  name: string
  description: string
  design: ChapterDesign
}

/** The design of a book that is read in panels. */
export type ChapterDesign = BookDesign & { panelLayoutId: string; pageSequence: string[] }

/**
 * Builds one entry of the table. The type of `presetId` demands a format and a hyphen in front,
 * which both the format below and the check in `chapterDesignOf` depend on. A style needs exactly
 * four layouts, in the order of the pages, and its three colours come as paper, ink and accent.
 */
function style(
  presetId: `${ComicFormat}-${string}`,
  name: string,
  description: string,
  pagePresetId: string,
  pageSequence: [string, string, string, string],
  panelStyleId: string,
  [paperColor, inkColor, accentColor]: [string, string, string],
): ChapterStylePreset {
  // `panelLayoutId` repeats the first page of the sequence, so code that knows only a single
  // layout starts with the same page as code that reads the whole sequence.
  const design = {
    presetId,
    pagePresetId,
    paperColor,
    inkColor,
    accentColor,
    bodyFont: 'Arial',
    headingFont: 'Arial',
    panelLayoutId: pageSequence[0],
    pageSequence,
    panelStyleId,
  }
  // `manga-quiet` gives manga. Anything else must be a comic, since the type of the id allows no
  // third prefix.
  return { format: presetId.startsWith('manga') ? 'manga' : 'comic', name, description, design }
}

/**
 * Has a name of its own because it is also the fallback: `defaultChapterDesign` returns it for
 * every format but manga.
 */
const classicComic = style(
  'comic-classic',
  text('Classic story'),
  text('Establish the scene, build the action, then turn to a reveal.'),
  'us-comic',
  ['hero-left', 'comic-grid', 'wide-bottom', 'splash'],
  'clean',
  ['#ffffff', '#1e293b', '#2f5689'],
)

/**
 * The counterpart for manga, used when a manga has no design of its own format.
 */
const classicManga = style(
  'manga-classic',
  text('Classic manga'),
  text('Establish, build tension, and reveal after the page turn.'),
  'manga-b5',
  ['manga-grid', 'grid-2x3', 'wide-bottom', 'splash'],
  'manga-tight',
  ['#ffffff', '#141414', '#353535'],
)

/**
 * Each `presetId` may occur only once, as a stored design finds its style by that id and the first
 * match wins. Changing an id cuts designs stored under it off from their style: without a sequence
 * of their own, they would be completed from the classic one. The order here is also the order in
 * which `chapterStylesForFormat` returns the styles.
 */
export const CHAPTER_STYLE_PRESETS: readonly ChapterStylePreset[] = [
  classicComic,
  style(
    'comic-cinematic',
    text('Cinematic'),
    text('Wide, quiet moments lead to a full-page payoff.'),
    'us-comic',
    ['dynamic-staggered-thirds', 'focus-inset', 'grid-2x1', 'full-bleed'],
    'manga-airy',
    ['#f8f6f2', '#242934', '#516b78'],
  ),
  style(
    'comic-action',
    text('Action sequence'),
    text('Quick beats accelerate into a large impact panel.'),
    'us-comic',
    ['dynamic-big-angled-base', 'grid-2x3', 'dynamic-side-diagonal', 'full-bleed'],
    'manga-tight',
    ['#fffdf7', '#1e2330', '#c94f34'],
  ),
  style(
    'comic-poster',
    text('Big opening'),
    text('Open with a splash, then move through smaller scenes.'),
    'us-comic',
    ['full-bleed', 'grid-1x2', 'focus-inset', 'wide-bottom'],
    'clean',
    ['#f5f1e9', '#202a2e', '#bc793e'],
  ),
  style(
    'comic-portrait',
    text('Character study'),
    text('Alternating portraits and conversations with breathing room.'),
    'us-comic',
    ['focus-inset', 'dynamic-side-diagonal', 'grid-1x2', 'wide-bottom'],
    'manga-airy',
    ['#f4f4ee', '#252b31', '#66817b'],
  ),
  style(
    'comic-strip',
    text('Story strip'),
    text('A steady four-beat rhythm opens into a final scene.'),
    'us-comic',
    ['grid-1x4', 'comic-grid', 'wide-bottom', 'splash'],
    'clean',
    ['#fffaf2', '#29212a', '#ad6955'],
  ),
  style(
    'comic-noir',
    text('Noir'),
    text('Dark panels, pale ink and inset details build a shadowy reveal.'),
    'us-comic',
    ['focus-inset', 'dynamic-diagonal-halves', 'grid-1x2', 'full-bleed'],
    'noir-dark',
    ['#0c1018', '#f1eadc', '#c2a775'],
  ),
  style(
    'comic-split-perspective',
    text('Split perspective'),
    text('Slanted portraits interrupt a steady scene and land on a wide reveal.'),
    'us-comic',
    ['dynamic-side-diagonal', 'grid-1x2', 'dynamic-big-angled-base', 'wide-bottom'],
    'clean',
    ['#fffdfa', '#202934', '#c76448'],
  ),
  style(
    'comic-ink-sketch',
    text('Ink sketch'),
    text('Loose borders and staggered strips make the page feel drawn by hand.'),
    'us-comic',
    ['dynamic-staggered-thirds', 'focus-inset', 'dynamic-side-diagonal', 'splash'],
    'hand-drawn',
    ['#fffdf7', '#242126', '#ad6b57'],
  ),
  classicManga,
  style(
    'manga-quiet',
    text('Quiet sequence'),
    text('Open frames hold atmosphere before a sparse reveal.'),
    'manga-b5',
    ['grid-2x1', 'manga-grid', 'grid-1x2', 'full-bleed'],
    'manga-airy',
    ['#fbfaf7', '#202020', '#686868'],
  ),
  style(
    'manga-yonkoma',
    text('Four panel'),
    text('Short four-beat scenes with a larger final reaction.'),
    'manga-b5',
    ['grid-1x4', 'manga-grid', 'grid-1x4', 'splash'],
    'manga-tight',
    ['#ffffff', '#111111', '#454545'],
  ),
  style(
    'manga-webtoon',
    'Webtoon',
    text('Vertical episodes alternate calm space with quick beats.'),
    'webtoon',
    ['grid-1x2', 'grid-1x4', 'focus-inset', 'full-bleed'],
    'webtoon-vertical',
    ['#ffffff', '#202020', '#545454'],
  ),
  style(
    'manga-reveal',
    text('Dramatic reveal'),
    text('A close sequence holds its answer for a splash page.'),
    'manga-b5',
    ['manga-grid', 'dynamic-staggered-thirds', 'grid-1x2', 'full-bleed'],
    'manga-tight',
    ['#f7f7f4', '#121212', '#4b4b4b'],
  ),
  style(
    'manga-sequence',
    text('Fast sequence'),
    text('Dense action alternates with a tall focal panel.'),
    'manga-b5',
    ['grid-2x3', 'dynamic-side-diagonal', 'dynamic-big-angled-base', 'focus-inset'],
    'manga-tight',
    ['#ffffff', '#161616', '#696969'],
  ),
  style(
    'manga-noir',
    text('Night mystery'),
    text('Deep charcoal pages, isolated close-ups and a borderless reveal.'),
    'manga-b5',
    ['grid-1x2', 'focus-inset', 'dynamic-diagonal-halves', 'full-bleed'],
    'noir-dark',
    ['#12151c', '#f1eee9', '#abb6c8'],
  ),
  style(
    'manga-three-block',
    text('Three-block tension'),
    text('Three staggered reading blocks tighten into close reactions and a reveal.'),
    'manga-b5',
    ['dynamic-staggered-thirds', 'grid-2x3', 'dynamic-big-angled-base', 'splash'],
    'manga-airy',
    ['#ffffff', '#171717', '#575757'],
  ),
  style(
    'manga-portrait',
    text('Portrait drama'),
    text('Tall character panels and slanted reactions slow a conversation before impact.'),
    'manga-b5',
    ['dynamic-side-diagonal', 'manga-grid', 'focus-inset', 'full-bleed'],
    'hand-drawn',
    ['#fcfbf7', '#202027', '#69615e'],
  ),
]

/** The layouts that a page of a sequence can take. */
export const CHAPTER_PAGE_LAYOUT_OPTIONS = [
  { value: 'comic-grid', label: text('Four panels') },
  { value: 'manga-grid', label: text('Wide top, two below') },
  { value: 'splash', label: text('Full page') },
  { value: 'grid-1x2', label: text('Two wide panels') },
  { value: 'grid-2x1', label: text('Two tall panels') },
  { value: 'grid-2x3', label: text('Six panels') },
  { value: 'grid-1x4', label: text('Four vertical beats') },
  { value: 'hero-left', label: text('Tall left, two right') },
  { value: 'hero-right', label: text('Tall right, two left') },
  { value: 'wide-bottom', label: text('Two above, wide below') },
  { value: 'full-bleed', label: text('Full bleed art') },
  { value: 'focus-inset', label: text('Scene with inset detail') },
  { value: 'dynamic-diagonal-halves', label: text('Diagonal split') },
  { value: 'dynamic-big-angled-base', label: text('Angled establishing shot') },
  { value: 'dynamic-staggered-thirds', label: text('Staggered cinematic strips') },
  { value: 'dynamic-side-diagonal', label: text('Slanted portrait and reactions') },
]

/**
 * The values are those that the styles above use as `panelStyleId`, so a new panel style in the
 * table needs an entry here to be on offer as well.
 */
export const GUTTER_STYLE_OPTIONS = [
  { value: 'clean', label: text('Soft gutters') },
  { value: 'manga-tight', label: text('Tight ink') },
  { value: 'manga-airy', label: text('Wide margins') },
  { value: 'webtoon-vertical', label: text('Scroll spacing') },
  { value: 'noir-dark', label: text('Dark noir') },
  { value: 'hand-drawn', label: text('Hand drawn ink') },
]

/**
 * A format other than comic or manga gives an empty list, whereas `defaultChapterDesign` answers
 * it with the classic comic.
 */
export const chapterStylesForFormat = (format: string): ChapterStylePreset[] =>
  CHAPTER_STYLE_PRESETS.filter((preset) => preset.format === format)

/**
 * The spread copies only the outer object. The caller may set fields on it, but `pageSequence` is
 * still the array of the style itself.
 */
export const defaultChapterDesign = (format: string): ChapterDesign => ({
  ...(format === 'manga' ? classicManga : classicComic).design,
})

/** Designs from before there were sequences get that of their style, behind the first page that they name. */
export function withChapterPageSequence(design: BookDesign, format: string): ChapterDesign {
  // Either may be missing in a stored `BookDesign`, while a `ChapterDesign` must have both.
  const { pageSequence, panelLayoutId } = design
  // A sequence with a first page is kept whole, however short. `panelLayoutId` stands before the
  // spread, so that the first page only fills in for a design without that field and a stored
  // value wins.
  if (pageSequence?.[0]) return { panelLayoutId: pageSequence[0], ...design, pageSequence }
  // Looks only among the styles of this format, so a comic never takes its pages from a manga
  // style. An unknown id finds nothing, and the default fills in below.
  const style = chapterStylesForFormat(format).find((preset) => preset.design.presetId === design.presetId)
  // For `comic-noir` with `grid-2x1` as its layout, `focus-inset` is dropped and the result is
  // `grid-2x1`, `dynamic-diagonal-halves`, `grid-1x2`, `full-bleed`.
  const [first = '', ...others] = (style?.design ?? defaultChapterDesign(format)).pageSequence
  // An empty `panelLayoutId` counts as none, which `??` would let through.
  const opening = panelLayoutId || first
  // Only the pages come from the style; the design's own colours, fonts and panel style stay.
  return { ...design, panelLayoutId: opening, pageSequence: [opening, ...others] }
}

/** The design in which a comic is laid out: its own, or the first of its format while it has none of that format. */
export function chapterDesignOf(stored: BookDesign | null | undefined, format: string): ChapterDesign {
  // The hyphen belongs to the test. `comic-noir` passes for comic but not for manga, and a prose
  // design such as `heritage` passes for neither. No design at all gives undefined, which leads to
  // the default too.
  const isOwn = stored?.presetId?.startsWith(`${format}-`)
  // A design of another format is set aside whole, colours and fonts included, and not just its
  // pages.
  return isOwn && stored ? withChapterPageSequence(stored, format) : defaultChapterDesign(format)
}
