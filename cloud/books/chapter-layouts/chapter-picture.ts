import { applyBookDesignToPage } from '@/frontend/lib/books/pages/apply-book-design'
import { createPage } from '@/frontend/lib/books/pages/create-page'
import type { Panel } from '@/frontend/lib/books/pages/panel-layouts'
import { isPanelLayer } from '@/frontend/lib/books/pages/panels'
import type { BookDesign } from '@/frontend/lib/records/book-design'
import type { ChapterPage, PageLayer } from '@/frontend/lib/records/page'

const illustrationName = 'Illustration'

/** The frame for a picture that many openings have. */
export const pictureFrame = ([opening]: readonly ChapterPage[]): Panel | undefined =>
  opening?.layers.find(isPanelLayer)

/** Shows the picture of a chapter in the frame of its opening, or else on a page of its own, which keeps its place. */
export function withPicture(pages: readonly ChapterPage[], url: string, design: BookDesign): ChapterPage[] {
  const [opening, ...others] = pages
  if (!opening) return []
  const frame = pictureFrame(pages)
  if (frame) return [showIn(opening, frame.id, url), ...others]
  const former = others.find(({ name }) => name === illustrationName)
  const own = former ?? {
    ...applyBookDesignToPage(createPage({ presetId: opening.preset, templateId: 'splash' }), design),
    name: illustrationName,
  }
  const [panel] = own.layers
  const shown = panel ? showIn(own, panel.id, url) : own
  const rest = others.filter((page) => page !== former)
  return [opening, shown, ...rest].map((page, order) => ({ ...page, order }))
}

const showIn = (page: ChapterPage, id: string, url: string): ChapterPage => ({
  ...page,
  layers: page.layers.map((layer): PageLayer =>
    layer.id === id && isPanelLayer(layer)
      ? { ...layer, settings: { ...layer.settings, imageUrl: url } }
      : layer,
  ),
})
