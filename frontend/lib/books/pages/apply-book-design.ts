/*
 * Dresses a page in the design of a book, and tells whether pages wear one. Layers are restyled
 * first, then the result goes either to the decoration of prose or to the layout of panels, which
 * may replace the layers altogether. Both dressing and checking ask `typeOf` for font and color,
 * so they agree on what a heading is. On a page with a picture behind it, the picture stays, and
 * the color of text is neither set nor compared.
 */
import { type BookDesign, sameColor } from '@/frontend/lib/records/book-design'
import type { ChapterPage, PageLayer, TextSettings } from '@/frontend/lib/records/page'
import { decorateProse } from './decorate-prose'
import { buildStyledPanels } from './page-templates'
import { panelLook } from './panel-styles'
import { getLayerImageUrl, isPanelLayer } from './panels'

/** Meant for new pages: panels that are still empty are laid out anew, and lose their scripts. */
export function applyBookDesignToPage(page: ChapterPage, design: BookDesign | null | undefined): ChapterPage {
  if (!design) return page
  const { background, metadata } = page
  const styled: ChapterPage = {
    ...page,
    layers: page.layers.map((layer) => restyle(layer, page, design)),
    background: background.type === 'image' ? background : { type: 'color', color: design.paperColor },
    metadata: { ...metadata, bookDesignPresetId: design.presetId },
  }
  const layers = page.templateId === 'prose' ? decorateProse(styled, design) : layOutPanels(styled, design)
  return { ...styled, layers }
}

function restyle(layer: PageLayer, page: ChapterPage, design: BookDesign): PageLayer {
  if (layer.type === 'placeholder' && design.panelStyleId) {
    // Spread over the old settings, the look replaces what it names and leaves the rest, such as a
    // label, in place.
    const look = panelLook(page.widthPx, page.heightPx, design.panelStyleId)
    return { ...layer, settings: { ...layer.settings, ...look } }
  }
  if (layer.type !== 'text') return layer
  const { fontFamily, color } = typeOf(layer, design)
  const isOnPicture = page.background.type === 'image'
  return { ...layer, settings: { ...layer.settings, fontFamily, ...(!isOnPicture && { color }) } }
}

/** Headings are known by what their layer is called. */
function typeOf(
  { name }: PageLayer,
  design: BookDesign,
): Required<Pick<TextSettings, 'fontFamily' | 'color'>> {
  // The word may stand anywhere in the name and in any case, so a layer called "Subtitle" is a
  // heading too.
  return /title|chapter|heading/i.test(name)
    ? { fontFamily: design.headingFont, color: design.accentColor }
    : { fontFamily: design.bodyFont, color: design.inkColor }
}

function layOutPanels(
  { widthPx, heightPx, templateId, layers }: ChapterPage,
  design: BookDesign,
): PageLayer[] {
  // One text layer or one panel with a picture is enough to keep the page as it is. A page without
  // layers counts as empty and is laid out.
  const isEmpty = layers.every((layer) => isPanelLayer(layer) && !getLayerImageUrl(layer))
  if (!design.panelStyleId || !isEmpty) return layers
  const panels = buildStyledPanels(templateId, widthPx, heightPx, design.panelStyleId)
  // A template that yields no panels must not wipe the layers already there.
  if (panels.length === 0) return layers
  // Rows run from top to bottom, and panels at the same height from right to left: of two at x 0
  // and 500, the one at 500 comes first.
  if (design.presetId.startsWith('manga-')) panels.sort((one, other) => one.y - other.y || other.x - one.x)
  // Names and stacking follow the order just settled, so this has to come after the sorting.
  return panels.map((panel, index) => {
    const name = `Panel ${index + 1}`
    return { ...panel, name, zIndex: index + 1, settings: { ...panel.settings, label: name } }
  })
}

/** Whether pages wear a design just as it is now. */
export function pagesMatchBookDesign(pages: readonly ChapterPage[], design: BookDesign): boolean {
  // `every` is true for an empty list, so a book without pages is ruled out first.
  return pages.length > 0 && pages.every((page) => wears(page, design))
}

function wears({ preset, background, layers, metadata }: ChapterPage, design: BookDesign): boolean {
  const isOnPicture = background.type === 'image'
  return (
    metadata?.bookDesignPresetId === design.presetId &&
    preset === design.pagePresetId &&
    (isOnPicture || sameColor(background.color, design.paperColor)) &&
    layers.every((layer) => {
      // Only text is compared here; the look of panels has no say in the answer.
      if (layer.type !== 'text') return true
      const { fontFamily, color } = typeOf(layer, design)
      return (
        layer.settings.fontFamily === fontFamily && (isOnPicture || sameColor(layer.settings.color, color))
      )
    })
  )
}
