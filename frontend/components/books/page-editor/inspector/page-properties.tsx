/*
 * Chooses the sections for the open page: sides of the book cover get no name field, the cover
 * image appears only when the caller asks for it, and size and layout are always there.
 */
import type { PagesAddress } from '@/frontend/lib/books/page-editor/pages-address'
import { isBookCoverSide } from '@/frontend/lib/books/pages/book-pages'
import type { ChapterPage } from '@/frontend/lib/records/page'
import { CoverImageSection } from './cover-image-section'
import { PageLayoutSection } from './page-layout-section'
import { PageName } from './page-name'
import { PageSizeSection } from './page-size-section'

interface PagePropertiesProps {
  address: PagesAddress
  page: ChapterPage
  isCover: boolean
}

/** What can be set of the open page while nothing on it is selected. */
export function PageProperties({ address, page, isCover }: PagePropertiesProps) {
  // The name field is keyed by the page id, so text typed for one page is not carried over to the
  // next.
  const isBookCover = address.side !== undefined || isBookCoverSide(page.metadata?.role)
  return (
    <>
      {!isBookCover && <PageName key={page.id} page={page} />}
      {isCover && <CoverImageSection address={address} page={page} />}
      <PageSizeSection address={address} page={page} />
      <PageLayoutSection address={address} page={page} />
    </>
  )
}
