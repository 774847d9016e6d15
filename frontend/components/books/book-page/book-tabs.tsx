/*
 * Joins the data of one book to its tabs. Chapters are read and ordered once here, and the sorted
 * list, the reading state and the callbacks for adding, moving and deleting are handed down to the
 * panels that need them. Whether the book is prose or a comic picks the overview, the script tab,
 * the production panel and the names and counts of the tabs. Panels reach each other only through
 * the tab switcher. Deletion is asked for in a panel but confirmed in one dialog beside the tabs.
 */
import { useState } from 'react'
import { MediaGallerySkeleton } from '@/frontend/components/library/gallery/media-gallery-skeleton'
import type { GalleryMediaType } from '@/frontend/components/media/tiles/gallery-files'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { EntityTabs } from '@/frontend/components/worlds/entity-chrome/entity-tabs'
import { useOpenTabUrl } from '@/frontend/components/worlds/entity-pages/use-entity-tab'
import type { ProjectTabsProps } from '@/frontend/components/worlds/project-pages/project-tabs'
import type { Chapter } from '@/frontend/lib/books/chapters/chapter'
import { useChapterOrdering } from '@/frontend/lib/books/chapters/use-chapter-ordering'
import { useProjectChapters } from '@/frontend/lib/books/chapters/use-project-chapters'
import { useBookVersions } from '@/frontend/lib/books/reading/use-book-versions'
import { CREATE_SCENE_FOCUS } from '@/frontend/lib/films/scenes/use-quick-create-scene'
import { text } from '@/frontend/lib/language/text'
import { withBackTo } from '@/frontend/lib/navigation/back-links'
import { isProseBook } from '@/frontend/lib/worlds/projects/books'
import { useAskedTab } from '@/frontend/lib/worlds/projects/use-asked-tab'
import { useProjectTabs } from '@/frontend/lib/worlds/projects/use-project-tabs'
import { BookHome } from './book-home'
import { editBookHref, readHref } from './book-links'
import { ChapterDeletion } from './chapter-deletion'
import { ComicHome } from './comic-home'
import { useNewBookChapter } from './use-new-book-chapter'

/**
 * These panels are loaded by dynamic import, so their code stays out of this module's own bundle,
 * while the two overviews are imported directly. The string after each import names the export to
 * take and has to match it.
 */
const BookChaptersPanel = lazyScreen(() => import('./book-chapters-panel'), 'BookChaptersPanel', '')
const ComicScriptOutline = lazyScreen(() => import('./comic-script-outline'), 'ComicScriptOutline', '')
const LorePage = lazyScreen(() => import('@/frontend/components/lore/lore-page'), 'LorePage', '')
const ProjectGallery = lazyScreen(
  () => import('@/frontend/components/worlds/project-pages/project-gallery'),
  'ProjectGallery',
  MediaGallerySkeleton,
)
const ManuscriptList = lazyScreen(() => import('./manuscript-list'), 'ManuscriptList', '')
const BookProductionPanel = lazyScreen(
  () => import('@/frontend/components/books/book-production/book-production-panel'),
  'BookProductionPanel',
  '',
)
const ComicProductionPanel = lazyScreen(
  () => import('@/frontend/components/books/book-production/comic-production-panel'),
  'ComicProductionPanel',
  '',
)
const BookVersionsPanel = lazyScreen(() => import('./book-versions-panel'), 'BookVersionsPanel', '')

/** Prose is written first and laid out afterwards. */
const proseNames = { script: text('Write'), chapters: text('Pages') }

/** All that a book holds, tab by tab. */
export function BookTabs({ params, project: book, universe, media, renderHeader }: ProjectTabsProps) {
  const { galleries, pictures } = media
  const isProse = isProseBook(book.format)
  const { tabProps, handleSwitchTab } = useProjectTabs('overview', 'paper')
  useAskedTab(CREATE_SCENE_FOCUS, 'chapters')
  // What is left after the chapters and the saver are taken out is the reading state, passed on
  // whole so that each panel can tell waiting from failure.
  const { chapters, saveChapterOrder, ...reading } = useProjectChapters(
    book.universe_id,
    book.id,
    true,
    'book',
  )
  // The panels get the sorted list, and the move callback comes from the same hook, so the places
  // it is called with must be those of the sorted list. The counts below use the unsorted one, as
  // order doesn't matter to a sum.
  const { sortedChapters, moveChapter } = useChapterOrdering(chapters, saveChapterOrder)
  const newChapter = useNewBookChapter(book, params)
  const versions = useBookVersions(book.universe_id, book.id)
  // The chapter that the person is asked about. Setting it opens the dialog, and clearing it
  // closes the dialog again.
  const [deleted, setDeleted] = useState<Chapter>()
  // Carries the address of the open tab, so that the way back from the edit page leads there. The
  // description tab adds its fragment at the very end, where a fragment has to stand in an
  // address.
  const editHref = withBackTo(editBookHref(params), useOpenTabUrl())

  // A failed reading counts as unknown only when it left no chapters. With 5 chapters at hand and
  // an error from a later reading, the tabs still count 5.
  const isUnknown = reading.isLoading || (Boolean(reading.error) && chapters.length === 0)
  // Chapters with 3, 0 and 4 pages give 7; no chapters give 0.
  const pageCount = chapters.reduce((sum, { pages }) => sum + pages.length, 0)
  const openWrite = () => handleSwitchTab('script')
  // Only the component is chosen here. Both panels therefore have to accept the same props, which
  // are written once below.
  const ProductionPanel = isProse ? BookProductionPanel : ComicProductionPanel
  // What both overviews share. Adding a chapter is left out because the two differ: prose goes on
  // to writing, while a comic goes on to laying out pages, with the overview named as the tab it
  // came from.
  const overview = {
    book,
    chapters: sortedChapters,
    reading,
    isAddingChapter: newChapter.isCreatingChapter,
    onPreviewCover: pictures.showProfile,
    onOpenLore: () => handleSwitchTab('description'),
    onOpenProduction: () => handleSwitchTab('production'),
  }
  // Shared by the two kinds of script tab. The comic one is also given the sorted chapters and
  // their reading state, which the prose one isn't.
  const written = {
    book,
    onAddChapter: newChapter.createAndWrite,
    isAddingChapter: newChapter.isCreatingChapter,
    onDeleteChapter: setDeleted,
    moveChapter,
  }
  // Builds the gallery for one kind of media. The three media tabs differ in that kind alone, and
  // the universe's name may be missing.
  const galleryOf = (mediaType: GalleryMediaType) => (
    <ProjectGallery
      shelf="book"
      mediaType={mediaType}
      galleries={galleries}
      entity={book}
      universeId={book.universe_id}
      universeName={universe?.name}
    />
  )
  // An undefined count marks a number that isn't known yet, which is not the same as 0. The
  // chapters tab counts pages for prose but chapters for a comic. The reader tab adds one for the
  // working copy once there are pages: 2 saved versions and 7 pages give 3, and without pages 2.
  // The production panel is keyed by the book, so state kept for one book isn't carried over to
  // another. The deletion dialog stands outside the tabs because both the script and the chapters
  // tab open it.
  return (
    <>
      <EntityTabs
        entityType="book"
        names={isProse ? proseNames : undefined}
        {...tabProps}
        counts={{
          ...galleries.mediaCounts,
          script: isUnknown ? undefined : chapters.length,
          chapters: isUnknown ? undefined : isProse ? pageCount : chapters.length,
          reader: isUnknown || !versions.data ? undefined : versions.data.length + (pageCount > 0 ? 1 : 0),
        }}
        renderHeader={renderHeader}
      >
        {{
          overview: isProse ? (
            <BookHome {...overview} onAddChapter={newChapter.createAndWrite} onOpenWrite={openWrite} />
          ) : (
            <ComicHome
              {...overview}
              readHref={readHref(params)}
              onAddChapter={() => newChapter.createAndLayOut('overview')}
            />
          ),
          description: (
            <LorePage
              name={book.name}
              markdown={book.description}
              createdAt={book.created_at}
              updatedAt={book.updated_at}
              editHref={`${editHref}#description`}
            />
          ),
          script: isProse ? (
            <ManuscriptList {...written} />
          ) : (
            <ComicScriptOutline {...written} chapters={sortedChapters} reading={reading} />
          ),
          production: (
            <ProductionPanel
              key={book.id}
              book={book}
              chapters={sortedChapters}
              reading={reading}
              onOpenWrite={openWrite}
              onOpenPages={() => handleSwitchTab('chapters')}
            />
          ),
          chapters: (
            <BookChaptersPanel
              chapters={sortedChapters}
              reading={reading}
              covers={book.book_pages}
              isProse={isProse}
              onOpenWrite={openWrite}
              params={params}
              onCreateChapter={() => newChapter.createAndLayOut('chapters')}
              isCreatingChapter={newChapter.isCreatingChapter}
              onDeleteChapter={setDeleted}
              moveChapter={moveChapter}
            />
          ),
          reader: (
            <BookVersionsPanel
              book={book}
              chapters={sortedChapters}
              reading={reading}
              readHref={readHref(params)}
              onAddPages={isProse ? openWrite : () => handleSwitchTab('chapters')}
            />
          ),
          images: galleryOf('image'),
          videos: galleryOf('video'),
          audios: galleryOf('audio'),
        }}
      </EntityTabs>
      <ChapterDeletion
        book={book}
        chapter={deleted}
        onClose={() => setDeleted(undefined)}
        orSay={galleries.orSay}
      />
    </>
  )
}
