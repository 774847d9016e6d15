/*
 * Stacks the settings of one page, chosen by whether it is a cover.
 */
import type { PagesAddress } from '@/frontend/lib/page-editor/pages-address'
import { hasCoverImage } from '@/frontend/lib/pages/book-pages'
import type { ChapterPage } from '@/frontend/lib/pages/page'
import { CoverImageSection } from './cover-image-section'
import { PageLayoutSection } from './page-layout-section'
import { PageName } from './page-name'
import { PageSizeSection } from './page-size-section'

/** What can be set of the open page while nothing on it is selected. */
export function PageProperties({ address, page }: { address: PagesAddress; page: ChapterPage }) {
  // The key remounts the name field for another page, so nothing it holds locally carries over.
  // The image section appears for covers, and for chapter pages that have a cover image.
  return (
    <>
      {!address.side && <PageName key={page.id} page={page} />}
      {(address.side || hasCoverImage(page)) && <CoverImageSection address={address} page={page} />}
      <PageSizeSection address={address} page={page} />
      <PageLayoutSection address={address} page={page} />
    </>
  )
}
