/*
 * Lists the chapter's pages as a column of thumbnails, with a button below that adds one.
 * Selecting goes straight to the editor's store, while adding, moving, duplicating and deleting go
 * through usePageOperations. Deleting takes two steps: the thumbnail only notes its page in local
 * state, which opens a dialog, and the dialog's answer calls deletePage.
 */
import { Plus } from 'lucide-react'
import { useState } from 'react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useSteadyFunctions } from '@/frontend/components/ui/use-steady-functions'
import type { PagesAddress } from '@/frontend/lib/books/page-editor/pages-address'
import { usePageEditor, usePageEditorActions } from '@/frontend/lib/books/page-editor/use-page-editor'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { ChapterPage } from '@/frontend/lib/records/page'
import { onboardingTargets } from '@/frontend/lib/studio-frame/guides/onboarding-targets'
import { DeletePageDialog } from './delete-page-dialog'
import { FilmstripPage } from './filmstrip-page'
import { usePageOperations } from './use-page-operations'
import { useRestingPages } from './use-resting-pages'

/** All pages of the chapter, to go to one, and to change what pages there are. */
export function PageFilmstrip({ address }: { address: PagesAddress }) {
  const copy = useStudioCopy()
  const pages = useRestingPages()
  const activePageId = usePageEditor((editor) => editor.activePageId)
  const { selectPage, show } = usePageEditorActions()
  const { canAddPage, addPage, deletePage, ...operations } = usePageOperations(address)
  // Holds the page that is asked about, and undefined while the dialog is closed. Page and number
  // are kept together as they were at the press, so the question keeps its number even if the list
  // changes meanwhile.
  const [deleted, setDeleted] = useState<{ page: ChapterPage; number: number }>()
  // An edit draws the thumbnail of its page alone.
  const actions = useSteadyFunctions({
    // Functions written inline are new on each draw. They take the page or its id as an argument,
    // so one set serves all thumbnails.
    onSelect: (pageId: string) => {
      selectPage(pageId)
      // The summary is written in the page's place, so it has to close for the selected page to be
      // seen.
      show({ isSummaryOpen: false })
    },
    onMove: operations.movePage,
    onDuplicate: operations.duplicateChapterPage,
    // Indexes count from 0 and people from 1: the thumbnail at index 2 is asked about as page 3.
    onDelete: (page: ChapterPage, index: number) => setDeleted({ page, number: index + 1 }),
  })
  // Thumbnails are keyed by page id, not by index, so each keeps its own element when pages are
  // moved.
  return (
    <nav
      aria-label={copy('Pages')}
      data-onboarding-target={onboardingTargets.chapterPagesPanel}
      className="flex w-30 shrink-0 flex-col overflow-y-auto border-r border-hairline py-3 pr-1.5 pl-1 [scrollbar-gutter:stable]"
    >
      <ol className="flex flex-col gap-3">
        {pages.map((page, index) => (
          <FilmstripPage
            key={page.id}
            page={page}
            index={index}
            isLast={index === pages.length - 1}
            isActive={page.id === activePageId}
            {...actions}
          />
        ))}
      </ol>
      {/* In reach however many pages there are. */}
      <div className="sticky -bottom-3 z-1 -mx-1 -mb-3 flex flex-col bg-page px-1 py-3">
        <StudioButton size="sm" disabled={!canAddPage} onClick={addPage}>
          <Plus aria-hidden /> {copy('Page')}
        </StudioButton>
      </div>
      {deleted && (
        <DeletePageDialog
          number={deleted.number}
          onDelete={() => deletePage(deleted.page)}
          onClose={() => setDeleted(undefined)}
        />
      )}
    </nav>
  )
}
