/*
 * Shows the chapters and covers of a book as a searchable grid of cards. Both are merged into one
 * list, findChapters narrows it by the query, and each hit becomes a cover card or a chapter card.
 * ReadList chooses between waiting, failure, the invitation to begin and the list itself. Comics
 * add creating, deleting and reordering, while the empty state of prose leads to writing.
 */
import { BookOpen, Plus } from 'lucide-react'
import { useDeferredValue, useMemo, useState } from 'react'
import { StudioEmptyState, StudioEmptyStateCta } from '@/frontend/components/ui/empty-state'
import { EntityCardGrid } from '@/frontend/components/ui/entity-card-grid'
import { entityListLayouts } from '@/frontend/components/ui/entity-list-layouts'
import { EntityListSkeletonGrid } from '@/frontend/components/ui/entity-list-skeleton'
import { ReadList } from '@/frontend/components/ui/read-list'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { StudioTabListToolbar, StudioTabListToolbarSkeleton } from '@/frontend/components/ui/tab-toolbar'
import { OrderFailure } from '@/frontend/components/worlds/project-pages/order-failure'
import type { ProjectParams } from '@/frontend/components/worlds/project-pages/project-tabs'
import { useMoves } from '@/frontend/components/worlds/project-pages/use-moves'
import type { Chapter } from '@/frontend/lib/books/chapters/chapter'
import {
  bookCoverEditorHref,
  coverSideOf,
  mergeCoverPagesIntoChapters,
} from '@/frontend/lib/books/pages/book-pages'
import type { Reading } from '@/frontend/lib/cache/reading'
import { useLanguage } from '@/frontend/lib/language/language-provider'
import { labelWithinSentence } from '@/frontend/lib/language/languages'
import { text } from '@/frontend/lib/language/text'
import type { BookPages } from '@/frontend/lib/records/page'
import { chapterPagesHref } from './book-links'
import { ChapterCard } from './chapter-card'
import { CoverPageCard } from './cover-page-card'
import { findChapters } from './find-chapters'

interface BookChaptersPanelProps {
  /** In their order. */
  chapters: readonly Chapter[]
  reading: Reading
  covers: BookPages | null | undefined
  isProse: boolean
  params: ProjectParams
  /**
   * Used for prose only, by the empty state. The callbacks for creating and deleting chapters
   * below are used for comics only.
   */
  onOpenWrite: () => void
  onCreateChapter: () => void
  isCreatingChapter: boolean
  onDeleteChapter: (chapter: Chapter) => void
  /**
   * Not called directly here: useMoves wraps it, and its hasFailed brings up the notice above the
   * cards.
   */
  moveChapter: (from: number, to: number) => Promise<void>
}

/**
 * The title serves twice, as the heading and as the plural behind the count, with one as the
 * singular for exactly 1. Prose counts pages and comics count chapters, hence the different nouns.
 */
const words = {
  prose: {
    title: text('Pages'),
    one: text('Page'),
    none: text('No pages yet.'),
    hint: text('Write a chapter to create its formatted pages.'),
    notFound: text('No pages match your search.'),
  },
  comic: {
    title: text('Chapters'),
    one: text('Chapter'),
    none: text('No chapters yet.'),
    hint: text('Create a chapter to start composing printable pages.'),
    notFound: text('No chapters match your search.'),
  },
}

/**
 * The chapters of a book as cards between its covers. Those of a comic are made and brought into order here; prose is
 * written first, and shows here what is laid out.
 */
export function BookChaptersPanel({ chapters, reading, covers, isProse, ...props }: BookChaptersPanelProps) {
  const { copy, language } = useLanguage()
  const [typed, setTyped] = useState('')
  // Letters appear at once; the cards follow when there is time.
  const query = useDeferredValue(typed)
  const { move, hasFailed } = useMoves(props.moveChapter)
  // Memoised on both inputs, so typing in the search field doesn't merge the covers again.
  const merged = useMemo(() => mergeCoverPagesIntoChapters(chapters, covers), [chapters, covers])
  // An undefined index marks a cover. The count and the choice of card below both depend on that.
  const found = findChapters(merged, query, copy, isProse)
  // This alone doesn't mean that the book has nothing to show, as a search may have found nothing.
  // ReadList therefore gets it together with a blank query; otherwise the toolbar would vanish
  // along with the search field, and the query couldn't be changed. A cover among the hits keeps
  // this false even without chapters.
  const isEmpty = found.length === 0
  // Follows the search in both cases. Prose adds up pages, so chapters of 3 and 5 pages give 8; a
  // comic with two covers and four chapters gives 4, as covers have no index.
  const count = isProse
    ? found.reduce((sum, { chapter }) => sum + chapter.pages.length, 0)
    : found.filter(({ index }) => index !== undefined).length
  // Among the chapters that a search has found, nobody could tell what a new place means.
  const canReorder = !isProse && query.trim() === '' && chapters.length > 1
  const { title, one, none, hint, notFound } = words[isProse ? 'prose' : 'comic']
  const { params, isCreatingChapter, onCreateChapter, onOpenWrite } = props
  // The empty slot brings its own toolbar, without count or search, because ReadList shows it in
  // place of the children. Further down, the callbacks double as switches: a chapter card gets
  // onDelete only in a comic, and moveChapter only while canReorder holds, so no card can be moved
  // during a search. The field shows what is typed, whereas the cards and these conditions go by
  // the deferred query.
  return (
    <section aria-label={copy(title)}>
      <ReadList
        query={reading}
        isEmpty={isEmpty && query.trim() === ''}
        waiting={<LoadingChapters isProse={isProse} />}
        failed={copy('Couldn’t load chapters')}
        empty={
          <>
            <StudioTabListToolbar title={copy(title)} />
            <StudioEmptyState
              icon={<BookOpen />}
              label={copy(none)}
              hint={copy(hint)}
              cta={
                isProse ? (
                  <StudioEmptyStateCta tone="book" spaced={false} showIcon={false} onClick={onOpenWrite}>
                    {copy('Open Write')}
                  </StudioEmptyStateCta>
                ) : (
                  <StudioEmptyStateCta
                    tone="book"
                    spaced={false}
                    disabled={isCreatingChapter}
                    onClick={onCreateChapter}
                  >
                    {copy(isCreatingChapter ? 'Creating…' : 'New chapter')}
                  </StudioEmptyStateCta>
                )
              }
            />
          </>
        }
      >
        <StudioTabListToolbar
          title={copy(title)}
          count={count}
          countLabel={labelWithinSentence(copy(count === 1 ? one : title), language)}
          searchQuery={typed}
          onSearchQueryChange={setTyped}
          actions={
            !isProse && (
              <StudioButton variant="primary" disabled={isCreatingChapter} onClick={onCreateChapter}>
                <Plus aria-hidden />
                {copy(isCreatingChapter ? 'Creating…' : 'New chapter')}
              </StudioButton>
            )
          }
        />
        {hasFailed && <OrderFailure kind="chapter" />}
        {canReorder && <p className="-mt-3 mb-4 text-ui-12 text-ink-2">{copy('Drag chapters to reorder')}</p>}
        {isEmpty ? (
          <StudioEmptyState icon={<BookOpen />} label={copy(notFound)} />
        ) : (
          <EntityCardGrid className={entityListLayouts.railTall.grid}>
            {found.map(({ chapter, index }) =>
              index === undefined ? (
                <CoverPageCard
                  key={chapter.id}
                  cover={chapter}
                  href={bookCoverEditorHref(params.id, params.projectId, coverSideOf(chapter))}
                />
              ) : (
                <ChapterCard
                  key={chapter.id}
                  chapter={chapter}
                  index={index}
                  href={chapterPagesHref(params, chapter.id, 'chapters')}
                  onDelete={isProse ? undefined : props.onDeleteChapter}
                  moveChapter={canReorder ? move : undefined}
                />
              ),
            )}
          </EntityCardGrid>
        )}
      </ReadList>
    </section>
  )
}

/**
 * Keeps a place for the toolbar's action only in a comic, since prose has no button there once
 * loaded.
 */
function LoadingChapters({ isProse }: Pick<BookChaptersPanelProps, 'isProse'>) {
  return (
    <div aria-busy>
      <StudioTabListToolbarSkeleton action={isProse ? undefined : 'label'} />
      <EntityListSkeletonGrid layout="railTall" count={4} />
    </div>
  )
}
