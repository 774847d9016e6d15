/*
 * Tells how a page lies from its sides, and turns it by swapping them.
 */
import type { ChapterPage } from './page'

export type PageOrientation = 'landscape' | 'portrait'

/** A square page counts as landscape. */
export const pageOrientation = ({
  widthPx,
  heightPx,
}: Pick<ChapterPage, 'widthPx' | 'heightPx'>): PageOrientation =>
  widthPx >= heightPx ? 'landscape' : 'portrait'

export function turnPage(page: ChapterPage, orientation: PageOrientation): ChapterPage {
  const { widthPx, heightPx } = page
  // The layers keep their places. A square page remains landscape whatever is asked.
  return pageOrientation(page) === orientation ? page : { ...page, widthPx: heightPx, heightPx: widthPx }
}
