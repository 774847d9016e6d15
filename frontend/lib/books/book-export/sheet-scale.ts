import type { ChapterPage } from '@/frontend/lib/records/page'

/** No canvas holds more. */
const longestSide = 16_384
const mostPixels = 2 ** 26

/** How large a page is painted: as wanted, or as far as a sheet reaches. Its size in print stays the same. */
export const sheetScale = ({ widthPx, heightPx }: Pick<ChapterPage, 'widthPx' | 'heightPx'>, wanted = 1) =>
  Math.min(
    wanted,
    longestSide / widthPx,
    longestSide / heightPx,
    Math.sqrt(mostPixels / (widthPx * heightPx)),
  )
