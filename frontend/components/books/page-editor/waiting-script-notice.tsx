/*
 * Shows a notice with a link to the book's production tab when the script has panels but the
 * chapter's pages are still blank. The outer component judges the book and the pages, and the
 * inner one looks at the script and has the last word.
 */
import { studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { WorkspaceNotice } from '@/frontend/components/ui/workspace-notice'
import type { ChapterPagesAddress } from '@/frontend/lib/books/page-editor/pages-address'
import { usePageEditor } from '@/frontend/lib/books/page-editor/use-page-editor'
import { useScriptPanels } from '@/frontend/lib/books/page-editor/use-script-panels'
import { chapterHasOnlyBlankPages } from '@/frontend/lib/books/pages/blank-pages'
import { isPanelLayer } from '@/frontend/lib/books/pages/panels'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { tabHref } from '@/frontend/lib/navigation/back-links'
import { Link } from '@/frontend/lib/navigation/navigation'
import { bookHref, isProseBook } from '@/frontend/lib/worlds/projects/books'
import { useProject } from '@/frontend/lib/worlds/projects/use-project'

/** Whoever has written a comic's panels and looks for them here is shown the way to their pages. */
export function WaitingScriptNotice({ address }: { address: ChapterPagesAddress }) {
  const { project: book } = useProject(address.universeId, address.projectId, 'book')
  // Blank pages alone don't suffice: a single layer that isn't a panel, or a panel with a number
  // as its sourcePanelIndex, means that work on the pages has begun.
  const isWaiting = usePageEditor(
    ({ document }) =>
      chapterHasOnlyBlankPages(document) &&
      !document.pages.some(({ layers }) =>
        layers.some((layer) => !isPanelLayer(layer) || typeof layer.settings.sourcePanelIndex === 'number'),
      ),
  )
  // Nothing is shown until the book is loaded, as its format decides whether the notice fits.
  return book && !isProseBook(book.format) && isWaiting && <WrittenPanels address={address} />
}

/**
 * A component of its own, so that useScriptPanels runs only once the pages are known to be
 * waiting.
 */
function WrittenPanels({ address }: { address: ChapterPagesAddress }) {
  const copy = useStudioCopy()
  const { scriptPanels } = useScriptPanels(address)
  // Without panels in the script there is nothing to build pages from.
  if (scriptPanels.length === 0) return null
  return (
    <div className="pt-2">
      <WorkspaceNotice
        choices={
          <Link
            href={tabHref(bookHref(address.universeId, address.projectId), 'production')}
            className={studioButtonVariants({ size: 'sm' })}
          >
            {copy('Build pages from Script')}
          </Link>
        }
      >
        {copy('The panels of your script aren’t on pages yet.')}
      </WorkspaceNotice>
    </div>
  )
}
