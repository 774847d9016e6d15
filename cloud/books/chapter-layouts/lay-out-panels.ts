import { applyBookDesignToPage } from '@/frontend/lib/books/pages/apply-book-design'
import { createPage } from '@/frontend/lib/books/pages/create-page'
import { getPanelReadingOrder, type ReadingDirection } from '@/frontend/lib/books/pages/panels'
import type { BookDesign } from '@/frontend/lib/records/book-design'
import type { ChapterPage, PanelSettings } from '@/frontend/lib/records/page'
import { parsePanelScript } from '@/frontend/lib/writing/texts/panel-script'

interface Comic {
  /** The layouts of its pages, which repeat. */
  sequence: readonly string[]
  design: BookDesign
  direction: ReadingDirection
}

/** The panels of a script on the pages of a comic, with the pictures that they have already. */
export function layOutPanels(
  script: string,
  pictures: Readonly<Record<string, string>>,
  { sequence, design, direction }: Comic,
): ChapterPage[] {
  const contents = parsePanelScript(script).map(({ headerTitle, body }, index): PanelSettings => ({
    panelScript: body.trim() || headerTitle,
    sourcePanelIndex: index,
    ...(pictures[index] && { imageUrl: pictures[index] }),
  }))
  const pages: ChapterPage[] = []
  for (let first = 0; first < contents.length;) {
    const index = pages.length
    const page = emptyPage(sequence[index % sequence.length] ?? '', index, design)
    const left = contents.length - first
    const fitting =
      page.layers.length > left ? emptyPage(layoutFor(left, sequence, design), index, design) : page
    pages.push(fillPanels(fitting, contents.slice(first), direction))
    first += fitting.layers.length
  }
  return pages
}

/** How many panels one round of a comic’s layouts has. */
export const panelsInSequence = ({ sequence, design }: Pick<Comic, 'sequence' | 'design'>): number =>
  sequence.reduce((sum, templateId, index) => sum + emptyPage(templateId, index, design).layers.length, 0)

/** A layout that has no panels would never end the script. */
function emptyPage(templateId: string, index: number, design: BookDesign): ChapterPage {
  const lay = (templateId: string) =>
    applyBookDesignToPage(createPage({ presetId: design.pagePresetId, templateId, index }), design)
  const page = lay(templateId)
  return page.layers.some(({ type }) => type !== 'placeholder') || page.layers.length === 0
    ? lay('comic-grid')
    : page
}

/** The last page has just as many panels as are left, if it can be in a layout of this comic. */
function layoutFor(panels: number, sequence: readonly string[], design: BookDesign): string {
  const own = sequence.find((templateId) => emptyPage(templateId, 0, design).layers.length === panels)
  if (own) return own
  const usual: Record<number, string> = { 1: 'splash', 3: 'wide-bottom' }
  return usual[panels] ?? (panels % 2 === 0 && panels > 2 ? `grid-2x${panels / 2}` : `grid-1x${panels}`)
}

function fillPanels(
  page: ChapterPage,
  contents: readonly PanelSettings[],
  direction: ReadingDirection,
): ChapterPage {
  const places = new Map(getPanelReadingOrder(page, direction).map(({ layer, number }) => [layer.id, number]))
  const layers = page.layers.map((layer) => {
    const number = places.get(layer.id)
    if (layer.type !== 'placeholder' || !number) return layer
    const name = `Panel ${number}`
    return { ...layer, name, settings: { ...layer.settings, label: name, ...contents[number - 1] } }
  })
  return { ...page, layers }
}
