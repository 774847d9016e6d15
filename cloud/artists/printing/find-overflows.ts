/*
 * Sets each visible text layer as it would be printed and reports those whose lines still come out
 * too tall or too wide.
 */
import { measureLetters } from '@/cloud/artists/lettering/measure-letters'
import { setText, textFont } from '@/frontend/lib/books/pages/wrap-text'
import type { ChapterPage } from '@/frontend/lib/records/page'

interface Overflow {
  pageId: string
  text: string
}

/** The texts that don’t fit into their boxes, however small their letters may get. */
export async function findOverflows({ pages }: { pages: readonly ChapterPage[] }): Promise<Overflow[]> {
  return pages.flatMap(({ id: pageId, layers }) =>
    layers.flatMap((layer) => {
      if (layer.type !== 'text' || !layer.visible) return []
      const { settings, width, height } = layer
      const { text = '' } = settings
      const { lines, fontSize, lineHeight } = setText(settings, layer, measureLetters)
      const measure = measureLetters(textFont(settings, fontSize))
      // Rounding gets some room: in a box 200 wide and 100 high, a line of 206 and lines of 101 in
      // all still fit.
      const fits =
        lines.length * lineHeight <= height + 1 && lines.every((line) => measure(line) <= width * 1.03)
      // Blank text is never reported.
      return fits || !text.trim() ? [] : { pageId, text }
    }),
  )
}
