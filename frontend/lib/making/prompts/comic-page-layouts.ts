/*
 * Lists the page layouts that a comic picture can have and finds the prompt text for a stored
 * layout id. The list is indexed by id once, when the module loads, and lookups go through that
 * index. `comicPageLayoutClause` is the writer of the `pageLayout` field in `IMAGE_PROMPT_FIELDS`,
 * so a chosen layout becomes one sentence of the picture's prompt.
 */
import { text } from '@/frontend/lib/language/text'

export interface ComicPageLayout {
  /**
   * Kept in a prompt's `pageLayout`. Renaming one makes prompts saved with the old id fall back to
   * the single panel. It must be unique, since the later of two equal ids would win in the index.
   */
  id: string
  label: string
  description: string
  /** What the picture's prompt says of the page. */
  promptClause: string
  /** Width to height. */
  suggestedAspectRatio?: string
}

/**
 * Has a name of its own because it is both the first choice and the fallback. Its empty clause
 * adds no sentence to the prompt, and it suggests no aspect ratio.
 */
const single: ComicPageLayout = {
  id: 'single',
  label: text('Single panel'),
  description: text('One focused illustration (default).'),
  promptClause: '',
}

/**
 * Grid ids count columns before rows: `grid-2x3` has two columns and three rows on a 2:3 page,
 * `grid-3x2` three columns and two rows on a 4:3 page.
 */
export const COMIC_PAGE_LAYOUTS: readonly ComicPageLayout[] = [
  single,
  {
    id: 'splash',
    label: text('Splash / full bleed'),
    description: text('One full-page cinematic illustration, edge to edge.'),
    suggestedAspectRatio: '2:3',
    promptClause:
      'Full-page splash illustration, single full-bleed image filling the entire page, no panel borders or gutters, dramatic comic or manga cover-style composition',
  },
  {
    id: 'grid-2x2',
    label: text('2×2 comic grid'),
    description: text('Four equal panels with gutters.'),
    suggestedAspectRatio: '3:4',
    promptClause:
      'Complete comic book page with a clean 2x2 panel grid, four equal rectangular panels, clear black gutters, left-to-right top-to-bottom reading order, consistent inked comic style across all panels, no overlapping panels',
  },
  {
    id: 'manga-3',
    label: text('Manga 3-tier'),
    description: text('Classic three-panel manga page stack.'),
    suggestedAspectRatio: '2:3',
    promptClause:
      'Complete manga page with a three-tier vertical panel layout, clear gutters, Japanese manga pacing and framing, consistent black-and-white or toned manga style across panels, readable top-to-bottom flow',
  },
  {
    id: 'grid-2x3',
    label: text('2×3 grid'),
    description: text('Six panels in two columns.'),
    suggestedAspectRatio: '2:3',
    promptClause:
      'Complete comic or manga page with a 2x3 panel grid (two columns, three rows), six clear panels, even gutters, left-to-right reading order, consistent style across all panels',
  },
  {
    id: 'grid-3x2',
    label: text('3×2 grid'),
    description: text('Six panels in three columns.'),
    suggestedAspectRatio: '4:3',
    promptClause:
      'Complete comic page with a 3x2 panel grid (three columns, two rows), six clear panels, even gutters, left-to-right reading order, consistent style across all panels',
  },
  {
    id: 'grid-3x3',
    label: text('3×3 grid'),
    description: text('Nine denser story panels.'),
    suggestedAspectRatio: '1:1',
    promptClause:
      'Complete comic or manga page with a dense 3x3 panel grid, nine clear panels, thin even gutters, left-to-right top-to-bottom reading order, consistent style and storytelling across all panels',
  },
  {
    id: 'webtoon',
    label: text('Webtoon strip'),
    description: text('Tall vertical scrolling panel stack.'),
    suggestedAspectRatio: '9:16',
    promptClause:
      'Vertical webtoon episode strip, stacked panels in a tall scrolling layout, clear horizontal gutters, top-to-bottom reading order, consistent webtoon coloring and style',
  },
]

const layouts = new Map(COMIC_PAGE_LAYOUTS.map((layout) => [layout.id, layout]))

/**
 * A missing id is looked up as an empty text, which no layout has, so it ends at `single` just as
 * an unknown id does. Callers get a layout in every case.
 */
export const getComicPageLayout = (id?: string) => layouts.get(id ?? '') ?? single

export const comicPageLayoutClause = (id?: string) => getComicPageLayout(id).promptClause
