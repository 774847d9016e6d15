/*
 * Builds the page with which a chapter opens, from a table of layouts keyed by the preset of the
 * book's design. The chosen layout says where the number, the title, the illustrations and the
 * rules go, in shares of the page, so one layout serves every page size. `createChapterOpening`
 * makes an empty page of the design's size, turns those places into layers and lets
 * `applyBookDesignToPage` style the result.
 */
import type { BookDesign } from '@/frontend/lib/records/book-design'
import type { ChapterPage } from '@/frontend/lib/records/page'
import { applyBookDesignToPage } from './apply-book-design'
import { createLayer } from './create-layer'
import { createPage } from './create-page'
import { artFrame, boxOn, type Place, ruleLine } from './ornaments'

interface ChapterOpeningLayout {
  /**
   * A place reads as left, top, width and height. In `heritage`, a left of 0.16 and a width of
   * 0.68 leave 0.16 on the right, so the heading is centred on the page.
   */
  number: Place
  title: Place
  align: 'left' | 'center'
  /**
   * Holds one place for each illustration; an empty list gives an opening of words and rules
   * alone.
   */
  art: readonly Place[]
  /**
   * A rule is a very thin box: a tiny height makes it horizontal, a tiny width vertical. The four
   * rules of `folktale` form a frame in this way.
   */
  rules: readonly Place[]
}

/**
 * Stands apart from the table because it is also the layout for designs that the table doesn't
 * know.
 */
const heritage: ChapterOpeningLayout = {
  number: [0.16, 0.32, 0.68, 0.055],
  title: [0.16, 0.45, 0.68, 0.22],
  align: 'center',
  art: [],
  rules: [
    [0.19, 0.25, 0.62, 0.001],
    [0.19, 0.75, 0.62, 0.001],
  ],
}

/** How a chapter opens, by the design of its book. */
export const CHAPTER_OPENING_LAYOUTS: Readonly<Record<string, ChapterOpeningLayout>> = {
  storybook: {
    number: [0.13, 0.13, 0.74, 0.055],
    title: [0.13, 0.22, 0.74, 0.22],
    align: 'left',
    art: [[0.13, 0.53, 0.74, 0.34]],
    rules: [[0.13, 0.48, 0.74, 0.002]],
  },
  heritage,
  folktale: {
    number: [0.16, 0.15, 0.68, 0.055],
    title: [0.16, 0.23, 0.68, 0.16],
    align: 'center',
    art: [[0.2, 0.44, 0.6, 0.37]],
    rules: [
      [0.09, 0.1, 0.82, 0.001],
      [0.09, 0.9, 0.82, 0.001],
      [0.09, 0.1, 0.001, 0.8],
      [0.91, 0.1, 0.001, 0.8],
    ],
  },
  literary: {
    number: [0.16, 0.26, 0.68, 0.055],
    title: [0.16, 0.36, 0.68, 0.22],
    align: 'left',
    art: [],
    rules: [[0.16, 0.2, 0.1, 0.002]],
  },
  modern: {
    number: [0.2, 0.24, 0.65, 0.055],
    title: [0.2, 0.35, 0.65, 0.22],
    align: 'left',
    art: [],
    rules: [
      [0.12, 0.17, 0.016, 0.7],
      [0.2, 0.72, 0.64, 0.001],
    ],
  },
  fieldnotes: {
    number: [0.14, 0.16, 0.72, 0.055],
    title: [0.14, 0.26, 0.72, 0.22],
    align: 'left',
    art: [[0.22, 0.54, 0.64, 0.3]],
    rules: [
      [0.14, 0.12, 0.72, 0.0015],
      [0.14, 0.49, 0.72, 0.001],
    ],
  },
  watercolor: {
    number: [0.13, 0.12, 0.74, 0.055],
    title: [0.13, 0.21, 0.74, 0.17],
    align: 'left',
    art: [[0.12, 0.43, 0.76, 0.43]],
    rules: [],
  },
  midnight: {
    number: [0.16, 0.13, 0.68, 0.055],
    title: [0.16, 0.23, 0.68, 0.17],
    align: 'center',
    art: [[0.16, 0.45, 0.68, 0.38]],
    rules: [[0.46, 0.1, 0.08, 0.002]],
  },
  panels: {
    number: [0.13, 0.12, 0.74, 0.055],
    title: [0.13, 0.21, 0.74, 0.17],
    align: 'left',
    art: [
      [0.12, 0.47, 0.36, 0.38],
      [0.52, 0.47, 0.36, 0.38],
    ],
    rules: [],
  },
  travelogue: {
    number: [0.13, 0.12, 0.74, 0.055],
    title: [0.13, 0.21, 0.74, 0.17],
    align: 'left',
    art: [[0.14, 0.46, 0.72, 0.37]],
    rules: [[0.13, 0.41, 0.74, 0.001]],
  },
  poetry: {
    number: [0.23, 0.3, 0.54, 0.055],
    title: [0.23, 0.43, 0.54, 0.22],
    align: 'center',
    art: [],
    rules: [
      [0.47, 0.23, 0.06, 0.002],
      [0.47, 0.77, 0.06, 0.002],
    ],
  },
  archive: {
    number: [0.46, 0.18, 0.4, 0.055],
    title: [0.46, 0.29, 0.4, 0.25],
    align: 'left',
    art: [[0.13, 0.22, 0.27, 0.58]],
    rules: [[0.43, 0.15, 0.004, 0.7]],
  },
}

interface Opening {
  /** As it is printed: "Chapter 3". */
  number: string
  title: string
}

/** The page with which a chapter opens. */
export function createChapterOpening(design: BookDesign, { number, title }: Opening): ChapterPage {
  // Comic presets such as `comic-classic` have no entry in the table, so their chapters open in
  // the layout of `heritage`.
  const layout = CHAPTER_OPENING_LAYOUTS[design.presetId] ?? heritage
  const page = createPage({ presetId: design.pagePresetId })
  // Type grows with the page: a width of 1800 gives 112.5, rounded to 113 for the title, and 48
  // percent of that, rounded to 54, for the number.
  const titleSize = Math.round(page.widthPx / 16)
  const heading = (index: number, name: string, place: Place, text: string, fontSize: number) => {
    const settings = {
      text,
      fontSize,
      fontWeight: '600',
      align: layout.align,
      lineHeight: 1.2,
      autoFit: true,
    }
    // The name is set after the spread, so that it replaces any that `createLayer` has given.
    return { ...createLayer('text', index, boxOn(page, place), settings), name }
  }
  // The headings count from 0 on their own, apart from the rules and illustrations before them.
  const layers = [
    ...layout.rules.map((place, index) => ruleLine(page, design, `Opening rule ${index + 1}`, place)),
    ...layout.art.map((place, index) => artFrame(page, design, `Opening illustration ${index + 1}`, place)),
    heading(0, 'Chapter number', layout.number, number, Math.round(titleSize * 0.48)),
    heading(1, 'Chapter title', layout.title, title, titleSize),
  ]
  // The design has to come last, when the layers are in place for it to style. They replace
  // whatever layers `createPage` made.
  return applyBookDesignToPage({ ...page, layers }, design)
}
