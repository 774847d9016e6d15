/*
 * Puts together the tabs of a book: home, lore, chapters, media and reader. It reads the chapters
 * and versions once and shares them between the tab counts and the panels. Whether the format is
 * prose decides the names of two tabs, what one of them counts, and which home is shown. Switching
 * tabs goes through useProjectTabs, except for the media tabs.
 */
import { EntityTabs } from '@/frontend/components/entity-chrome/entity-tabs'
import { useOpenTabUrl } from '@/frontend/components/entity-pages/use-entity-tab'
import type { ProjectTabsProps } from '@/frontend/components/project-pages/project-tabs'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { useProjectChapters } from '@/frontend/lib/chapters/use-project-chapters'
import { text } from '@/frontend/lib/language/text'
import { withBackTo } from '@/frontend/lib/navigation/back-links'
import { isProseBook } from '@/frontend/lib/projects/books'
import { useAskedTab } from '@/frontend/lib/projects/use-asked-tab'
import { useProjectTabs } from '@/frontend/lib/projects/use-project-tabs'
import { useBookVersions } from '@/frontend/lib/reading/use-book-versions'
import { CREATE_SCENE_FOCUS } from '@/frontend/lib/scenes/use-quick-create-scene'
import { BookHome } from './book-home'
import { editBookHref, readHref } from './book-links'
import { ComicHome } from './comic-home'
import { useNewBookChapter } from './use-new-book-chapter'

/**
 * Loaded on demand, so the code of these two panels isn't part of the first load of a book.
 */
const LorePage = lazyScreen(() => import('@/frontend/components/lore/lore-page'), 'LorePage', '')
const BookVersionsPanel = lazyScreen(() => import('./book-versions-panel'), 'BookVersionsPanel', '')

/** The media tab holds these. Which of them is open doesn't stand in the address. */
const mediaTabs = ['images', 'videos', 'audios']

/** Prose is written first and laid out afterwards. */
const proseNames = { script: text('Write'), chapters: text('Pages') }

/** All that a book holds, tab by tab. */
export function BookTabs({ params, project: book, media, renderHeader }: ProjectTabsProps) {
  const { galleries, pictures } = media
  const isProse = isProseBook(book.format)
  const { activeTab, mediaSubTab, handleSwitchTab } = useProjectTabs('overview', 'paper')
  useAskedTab(CREATE_SCENE_FOCUS, 'chapters')
  // What is left after taking out the chapters is the state of the query, which the homes and the
  // reader get as reading.
  const { chapters, ...reading } = useProjectChapters(book.universe_id, book.id, true, 'book')
  const newChapter = useNewBookChapter(book, params)
  const versions = useBookVersions(book.universe_id, book.id)
  // The lore tab appends #description to this, so it has to end without a fragment.
  const editHref = withBackTo(editBookHref(params), useOpenTabUrl())

  // The counts are withheld while loading, and after an error that left no chapters, so that a
  // failure doesn't pass for an empty book. If chapters are at hand in spite of an error, they are
  // still counted.
  const isUnknown = reading.isLoading || (Boolean(reading.error) && chapters.length === 0)
  // Three chapters with 10, 0 and 12 pages give 22. For prose the script tab then counts 3 and the
  // chapters tab 22; for a comic both count 3.
  const pageCount = chapters.reduce((sum, { pages }) => sum + pages.length, 0)
  // What both homes need; each one adds its own way of making a new chapter.
  const overview = {
    book,
    chapters,
    reading,
    isAddingChapter: newChapter.isCreatingChapter,
    onPreviewCover: pictures.showProfile,
    // The lore tab goes by the key description.
    onOpenLore: () => handleSwitchTab('description'),
  }
  // The sub-tab audio is called audios among the tabs, so it is translated for the value. The
  // reader counts the versions and one more if the book has any pages: 2 versions and 22 pages
  // make 3, and without pages it stays at 2.
  return (
    <EntityTabs
      entityType="book"
      names={isProse ? proseNames : undefined}
      value={activeTab === 'media' ? (mediaSubTab === 'audio' ? 'audios' : mediaSubTab) : activeTab}
      onValueChange={(tab) => {
        // The media tabs are skipped here, because handleSwitchTab knows them only as sub-tabs of
        // media.
        if (!mediaTabs.includes(tab)) handleSwitchTab(tab)
      }}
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
          <BookHome
            {...overview}
            onAddChapter={newChapter.createAndWrite}
            onOpenWrite={() => handleSwitchTab('script')}
          />
        ) : (
          <ComicHome {...overview} onAddChapter={() => newChapter.createAndLayOut('overview')} />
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
        reader: (
          <BookVersionsPanel book={book} chapters={chapters} reading={reading} readHref={readHref(params)} />
        ),
      }}
    </EntityTabs>
  )
}
