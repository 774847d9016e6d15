/*
 * Finds the panels of a page that can be seen, puts them in reading order, and words what is known
 * about them. getPanelReadingOrder is the base: numberPanels takes its numbers, and the art counts
 * take its hasArt flags. Counts add up from a page to pages to chapters, and panelArtSummaryLabel
 * makes a sentence of the total. The type checks near the end decide what counts as a panel or a
 * bubble, both here and for a selection.
 */
import { englishTranslator, type StudioCopy } from '@/frontend/lib/language/translator'
import type { ChapterPage, PageLayer } from '@/frontend/lib/records/page'
import { normalizeFormat } from '@/frontend/lib/records/shelves'
import { mapItems, withFields } from '@/frontend/lib/values/document-values'
import { shownName } from './create-layer'
import { filterRenderableLayers } from './layer-order'
import type { Panel } from './panel-layouts'

export type ReadingDirection = 'ltr' | 'rtl'

export const readingDirectionForFormat = (format: string | null | undefined): ReadingDirection =>
  normalizeFormat(format) === 'manga' ? 'rtl' : 'ltr'

interface ReadPanel {
  layer: Panel
  /** Its place on the page, from 1. */
  number: number
  /**
   * True when the panel's imageUrl is a string that is not empty.
   */
  hasArt: boolean
}

/** The panels that can be seen, as a reader meets them: row by row. */
export function getPanelReadingOrder(
  page: Pick<ChapterPage, 'heightPx' | 'layers'>,
  direction: ReadingDirection = 'ltr',
): ReadPanel[] {
  // Panels need not line up exactly to share a row: on a page 3000 high their tops may differ by
  // 120 pixels, and by 8 on a very small page.
  const tolerance = Math.max(8, page.heightPx * 0.04)
  const panels = filterRenderableLayers(page.layers).filter(isPanelLayer)
  const rows: Panel[][] = []
  // Sorting by y first makes the first panel of each row its highest one, which the comparison
  // below relies on.
  for (const panel of panels.toSorted((one, other) => one.y - other.y || one.x - other.x)) {
    // Measured from the first panel of the row, not the latest, so that a staircase does not run
    // together: with a tolerance of 120, tops at 0, 100 and 200 give two rows.
    const row = rows.find(([first]) => first && panel.y - first.y <= tolerance)
    if (row) row.push(panel)
    else rows.push([panel])
  }
  // From right to left the right edges count, negated so that the same ascending sort serves both
  // directions: edges at 1750 and 900 become -1750 and -900, and the first is read first.
  const place = ({ x, width }: Panel) => (direction === 'rtl' ? -(x + width) : x)
  // Numbers are given after the rows are joined, so they run on from row to row.
  return rows
    .flatMap((row) => row.toSorted((one, other) => place(one) - place(other)))
    .map((layer, index) => ({ layer, number: index + 1, hasArt: getLayerImageUrl(layer) !== '' }))
}

/** The page with its panels numbered as they are read. Names that somebody has given stay. */
export function numberPanels(page: ChapterPage, direction: ReadingDirection): ChapterPage {
  const names = new Map(
    getPanelReadingOrder(page, direction).map(({ layer, number }) => [layer.id, `Panel ${number}`]),
  )
  const layers = mapItems(page.layers, (layer) => {
    const name = names.get(layer.id)
    // Hidden panels have no entry in the map and keep their old name. Only names of the exact form
    // 'Panel 3' are replaced.
    if (!name || !isPanelLayer(layer) || !/^Panel \d+$/.test(layer.name)) return layer
    // The label follows only if it was the same as the old name; a label with wording of its own
    // stays.
    const hasLabel = layer.settings.label === layer.name
    return withFields(layer, {
      name,
      settings: hasLabel ? withFields(layer.settings, { label: name }) : layer.settings,
    })
  })
  return withFields(page, { layers: layers as PageLayer[] })
}

export interface PanelArtCount {
  panels: number
  withArt: number
}

export function countPagePanelArt(page: Pick<ChapterPage, 'heightPx' | 'layers'>): PanelArtCount {
  // The direction can be left at its default, since it changes the order but not the count.
  const panels = getPanelReadingOrder(page)
  return { panels: panels.length, withArt: panels.filter(({ hasArt }) => hasArt).length }
}

export function countPagesPanelArt(pages: readonly ChapterPage[]): PanelArtCount {
  const counts = pages.map(countPagePanelArt)
  return {
    panels: counts.reduce((sum, { panels }) => sum + panels, 0),
    withArt: counts.reduce((sum, { withArt }) => sum + withArt, 0),
  }
}

export const countChaptersPanelArt = (chapters: readonly { pages?: ChapterPage[] }[]): PanelArtCount =>
  countPagesPanelArt(chapters.flatMap(({ pages = [] }) => pages))

export function panelArtSummaryLabel(
  { panels, withArt }: PanelArtCount,
  copy: StudioCopy = englishTranslator,
): string {
  if (panels === 0) return copy('No panels yet')
  // Zero panels are dealt with above; otherwise 0 of 0 would read as all of them having art.
  if (withArt === panels)
    return panels === 1 ? copy('The panel has art') : copy('All {0} panels have art', panels)
  if (withArt > 0) return copy('{0} of {1} panels have art', withArt, panels)
  return panels === 1 ? copy('1 panel waiting for art') : copy('{0} panels waiting for art', panels)
}

/** A panel that nobody has named goes by its number. */
export function panelDisplayName(
  { name }: Pick<PageLayer, 'name'>,
  number: number,
  copy: StudioCopy = englishTranslator,
): string {
  // A name of spaces counts as none, and so does 'placeholder' in upper or lower case.
  const given = name.trim()
  return given && given.toLowerCase() !== 'placeholder' ? shownName(given, copy) : copy('Panel {0}', number)
}

export const pagePanelLabel = (
  pageNumber: number,
  label: string,
  copy: StudioCopy = englishTranslator,
): string => `${copy('Page {0}', pageNumber)} · ${label}`

export function getPanelScript(layer: PageLayer | undefined): string {
  // Settings may hold other kinds of values, so anything but a string gives the same empty result
  // as a missing layer.
  const script = layer?.settings.panelScript
  return typeof script === 'string' ? script.trim() : ''
}

export function getLayerImageUrl({ settings }: PageLayer): string {
  return typeof settings.imageUrl === 'string' ? settings.imageUrl : ''
}

export const isPanelLayer = (layer: PageLayer | undefined): layer is Panel => layer?.type === 'placeholder'

/** Some shapes are speech bubbles, too. */
export const isBubbleLayer = (layer: PageLayer | undefined): boolean =>
  layer?.type === 'bubble' || layer?.settings.shape === 'speechBubble'

/** What somebody has selected, in the terms of a comic. */
export function describeLayerSelection(layers: readonly PageLayer[]) {
  const [layer] = layers
  if (!layer) return 'none'
  if (layers.length > 1) return 'several'
  if (isPanelLayer(layer)) return 'panel'
  // Has to come before the fallback, or a shape that is a speech bubble would be called an image.
  if (isBubbleLayer(layer)) return 'dialogue'
  return layer.type === 'text' || layer.type === 'group' ? layer.type : 'image'
}
