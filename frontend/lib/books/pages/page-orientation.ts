/*
 * Works out from width and height which way a page lies, and swaps the two where a page or a bare
 * format has to lie the other way.
 */
import type { ChapterPage } from '@/frontend/lib/records/page'

export type PageOrientation = 'landscape' | 'portrait'

/** A square page counts as landscape. */
export const pageOrientation = ({
  widthPx,
  heightPx,
}: Pick<ChapterPage, 'widthPx' | 'heightPx'>): PageOrientation =>
  widthPx >= heightPx ? 'landscape' : 'portrait'

export function turnPage(page: ChapterPage, orientation: PageOrientation): ChapterPage {
  const { widthPx, heightPx } = page
  // A page that already lies as asked comes back as the same object. Otherwise 1800 × 2700 becomes
  // 2700 × 1800 in a copy.
  return pageOrientation(page) === orientation ? page : { ...page, widthPx: heightPx, heightPx: widthPx }
}

/** A format with its longer side across or down. */
export function presetSizeForOrientation(
  { widthPx, heightPx }: Pick<ChapterPage, 'widthPx' | 'heightPx'>,
  orientation: PageOrientation,
): Pick<ChapterPage, 'widthPx' | 'heightPx'> {
  const [shorter, longer] = [Math.min(widthPx, heightPx), Math.max(widthPx, heightPx)]
  return orientation === 'portrait'
    ? { widthPx: shorter, heightPx: longer }
    : { widthPx: longer, heightPx: shorter }
}
