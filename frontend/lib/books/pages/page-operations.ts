import type { BookDesign } from '@/frontend/lib/records/book-design'
import type { ChapterPage } from '@/frontend/lib/records/page'
import { applyBookDesignToPage } from './apply-book-design'
import { withNewIds } from './copy-layers'
import { createLayerId } from './create-layer'
import { createPage } from './create-page'
import { buildStyledPanels } from './page-templates'
import { PANEL_STYLE_PRESETS, panelLook } from './panel-styles'
import { isPanelLayer } from './panels'

/** A page that goes on in the format, layout and panel style of the open one, unless the book's design names them. */
export function nextPage(
  pages: readonly ChapterPage[],
  open: ChapterPage | undefined,
  design: BookDesign | null | undefined,
): ChapterPage {
  const page = createPage({
    presetId: design?.pagePresetId || open?.preset || 'book-letter',
    templateId: open?.templateId || 'blank',
    index: pages.length,
  })
  const { templateId, widthPx, heightPx } = page
  const styleId = design || !open ? undefined : panelStyleOf(open)
  return styleId
    ? { ...page, layers: buildStyledPanels(templateId, widthPx, heightPx, styleId) }
    : applyBookDesignToPage(page, design)
}

/** The style in which the panels of a page were laid out. */
function panelStyleOf({ layers, widthPx, heightPx }: ChapterPage): string | undefined {
  const look = layers.find(isPanelLayer)?.settings
  if (!look) return undefined
  return PANEL_STYLE_PRESETS.find(({ id }) => {
    const { fill, stroke, strokeWidth } = panelLook(widthPx, heightPx, id)
    return look.fill === fill && look.stroke === stroke && look.strokeWidth === strokeWidth
  })?.id
}

/** The page changes places with the one before or after it. */
export function movePage(
  pages: readonly ChapterPage[],
  index: number,
  direction: 'up' | 'down',
): ChapterPage[] {
  const neighbour = direction === 'up' ? index - 1 : index + 1
  const [page, other] = [pages[index], pages[neighbour]]
  if (!page || !other) return [...pages]
  return numberPages(pages.with(index, other).with(neighbour, page))
}

/** The same page once more, for the end of its chapter. */
export function copyPage(page: ChapterPage, pages: readonly ChapterPage[]): ChapterPage {
  return {
    ...page,
    id: createLayerId('page'),
    name: defaultName(pages.length),
    order: pages.length,
    layers: withNewIds(page.layers),
  }
}

export function deletePage(pages: readonly ChapterPage[], pageId: string): ChapterPage[] {
  return numberPages(pages.filter(({ id }) => id !== pageId))
}

/** A page that nobody has named is called by its place, wherever it moves. */
function numberPages(pages: readonly ChapterPage[]): ChapterPage[] {
  return pages.map((page, order) => ({
    ...page,
    order,
    name: isNumbered(page) ? defaultName(order) : page.name,
  }))
}

const defaultName = (order: number) => `Page ${order + 1}`

export const isNumbered = ({ name }: Pick<ChapterPage, 'name'>): boolean => /^(Page \d+)?$/.test(name.trim())
