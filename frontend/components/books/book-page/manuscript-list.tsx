/*
 * Renders a book's chapters as an outline to write from, with progress, a link to the next chapter
 * and an add button above it. One hook supplies the chapters, their rows and two separate loading
 * states: that of the chapters decides what the list shows, that of the scripts feeds the notice
 * and the continue button. Adding, moving and deleting are left to callbacks from the parent.
 */
import { Plus, ScrollText } from 'lucide-react'
import { EmptyStateMessage, StudioEmptyStateCta } from '@/frontend/components/ui/empty-state'
import { ReadList } from '@/frontend/components/ui/read-list'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { TabHead } from '@/frontend/components/ui/tab-toolbar'
import { UnreadNotice } from '@/frontend/components/ui/unread-notice'
import { OrderFailure } from '@/frontend/components/worlds/project-pages/order-failure'
import { useMoves } from '@/frontend/components/worlds/project-pages/use-moves'
import { ChapterOutline } from '@/frontend/components/writing/outlines/chapter-outline'
import { SceneRowsSkeleton } from '@/frontend/components/writing/outlines/scene-rows-skeleton'
import type { Chapter } from '@/frontend/lib/books/chapters/chapter'
import { type OutlineRow, outlineProgress } from '@/frontend/lib/books/chapters/chapter-outline'
import { useChapterOutline } from '@/frontend/lib/books/chapters/use-chapter-outline'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { Project } from '@/frontend/lib/records/entity-records'
import { chapterWriteHref } from '@/frontend/lib/worlds/projects/books'
import { ContinueWriting } from './continue-writing'

interface ManuscriptListProps {
  book: Project
  onAddChapter: () => void
  /**
   * Disables both buttons that add a chapter, the one in the head and the one in the empty state,
   * so that a second press can't ask for another meanwhile.
   */
  isAddingChapter: boolean
  onDeleteChapter: (chapter: Chapter) => void
  /**
   * Goes through `useMoves`, whose `move` the outline calls in its place and whose `hasFailed`
   * brings up the failure message.
   */
  moveChapter: (from: number, to: number) => Promise<void>
}

/** The chapters of a book as a manuscript: how far each has come, and where to write on. */
export function ManuscriptList({ book, isAddingChapter, onAddChapter, ...props }: ManuscriptListProps) {
  const copy = useStudioCopy()
  // What remains as `reading` goes to the list. `scriptReading` is kept out of it, so scripts that
  // fail to load add a notice above the chapters and don't put the list's own failure message in
  // their place.
  const { chapters, rows, scriptReading, ...reading } = useChapterOutline(book.universe_id, book.id)
  const { move, hasFailed } = useMoves(props.moveChapter)
  const hrefFor = ({ id }: OutlineRow) => chapterWriteHref(book.universe_id, book.id, id)
  return (
    <section aria-label={copy('Manuscript')}>
      <TabHead className="flex-wrap gap-x-3 gap-y-2">
        <h2 className="text-ui-18">{copy('Write')}</h2>
        {rows.length > 0 && (
          <p className="text-ui-13 text-ink-2 tabular-nums">{outlineProgress(rows, copy)}</p>
        )}
        <div className="ml-auto flex items-center gap-2">
          <ContinueWriting rows={rows} scriptReading={scriptReading} book={book} />
          <StudioButton disabled={isAddingChapter} onClick={onAddChapter}>
            <Plus aria-hidden />
            {copy(isAddingChapter ? 'Adding…' : 'New chapter')}
          </StudioButton>
        </div>
      </TabHead>
      {Boolean(scriptReading.error) && (
        <UnreadNotice query={scriptReading} className="mb-4">
          {copy('Some scripts couldn’t be loaded.')}
        </UnreadNotice>
      )}
      {hasFailed && <OrderFailure kind="chapter" />}
      <ReadList
        query={reading}
        isEmpty={rows.length === 0}
        waiting={<SceneRowsSkeleton count={4} />}
        failed={copy('Couldn’t load chapters')}
        empty={
          <EmptyStateMessage
            className="min-h-56"
            icon={<ScrollText />}
            title={copy('No chapters yet')}
            hint={copy('Start with a chapter. Its pages will be formatted when you save your writing.')}
            action={
              <StudioEmptyStateCta
                tone="book"
                spaced={false}
                disabled={isAddingChapter}
                onClick={onAddChapter}
              >
                {copy('New chapter')}
              </StudioEmptyStateCta>
            }
          />
        }
      >
        <ChapterOutline
          rows={rows}
          hrefFor={hrefFor}
          onReorder={move}
          reorderDisabled={rows.length < 2}
          onDelete={({ id }) => {
            // The outline hands back a row, but the parent wants the whole chapter, so it is
            // looked up by id. If the chapter is no longer there, nothing happens.
            const chapter = chapters.find((one) => one.id === id)
            if (chapter) props.onDeleteChapter(chapter)
          }}
        />
      </ReadList>
    </section>
  )
}
