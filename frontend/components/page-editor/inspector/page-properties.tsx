import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { PagesAddress } from '@/frontend/lib/page-editor/pages-address'
import { activePage } from '@/frontend/lib/page-editor/shown-page'
import { usePageEditor } from '@/frontend/lib/page-editor/use-page-editor'
import { hasCoverImage } from '@/frontend/lib/pages/book-pages'
import { CoverImageSection } from './cover-image-section'
import { PageLayoutSection } from './page-layout-section'
import { PageName } from './page-name'
import { PageSizeSection } from './page-size-section'

/** What can be set of the open page while nothing on it is selected. */
export function PageProperties({ address }: { address: PagesAddress }) {
  const copy = useStudioCopy()
  const page = usePageEditor(activePage)
  if (!page) return null
  return (
    <section aria-label={copy('Page properties')}>
      {!address.side && <PageName key={page.id} page={page} />}
      {(address.side || hasCoverImage(page)) && <CoverImageSection address={address} page={page} />}
      <PageSizeSection address={address} page={page} />
      <PageLayoutSection address={address} page={page} />
    </section>
  )
}
