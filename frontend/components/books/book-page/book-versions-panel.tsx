/*
 * Shows the readable editions of a book as cards, the working copy first and the saved versions
 * after it. The working copy comes from the chapters handed in, the versions from their own query,
 * and the list waits for both before it calls the book empty. Saving opens a form above the list,
 * whose state lives in a hook shared with the button that opens it. Deleting goes through a
 * confirmation that holds the chosen version until it is closed.
 */
import { BookOpen, Plus, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { ConfirmationModal } from '@/frontend/components/ui/confirmation-dialog'
import { StudioEmptyState, StudioEmptyStateCta } from '@/frontend/components/ui/empty-state'
import { ReadList } from '@/frontend/components/ui/read-list'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { TabHead } from '@/frontend/components/ui/tab-toolbar'
import type { Chapter } from '@/frontend/lib/books/chapters/chapter'
import { bookLength } from '@/frontend/lib/books/reading/book-length'
import {
  type BookVersion,
  useBookVersions,
  useDeleteBookVersion,
} from '@/frontend/lib/books/reading/use-book-versions'
import { joinReadings, type Reading } from '@/frontend/lib/cache/reading'
import { formatChapterCount, formatPageCount } from '@/frontend/lib/language/counts'
import { useLanguage } from '@/frontend/lib/language/language-provider'
import type { FocalPoint, Project } from '@/frontend/lib/records/entity-records'
import { isProseBook } from '@/frontend/lib/worlds/projects/books'
import { bookVersionDetail } from './book-version-detail'
import { ReaderBookCard, ReaderBookCardSkeleton } from './reader-book-card'
import { SaveVersionForm } from './save-version-form'
import { useVersionSaving } from './use-version-saving'

interface BookVersionsPanelProps {
  book: Project
  chapters: readonly Chapter[]
  /** What became of reading the chapters. */
  reading: Reading
  /** Where the book is read as it is now. */
  readHref: string
  /** Leads to where a book gets its first pages. */
  onAddPages: () => void
}

const cardGrid = 'grid gap-4 lg:grid-cols-2'

/** All editions of a book that can be read: the working copy, and what was kept of it. */
export function BookVersionsPanel({ book, chapters, reading, readHref, onAddPages }: BookVersionsPanelProps) {
  const { copy, language } = useLanguage()
  const versions = useBookVersions(book.universe_id, book.id)
  // Stands in as an empty list until the versions arrive, so counting and mapping work at once.
  // Whether they have arrived must be asked of the query's own data, as is done below.
  const { data: saved = [] } = versions
  // The button's ref and the opening call are taken out, and the rest is spread into the form as
  // its props. Anything the hook returns besides these two therefore reaches the form.
  const { opener, open, ...saving } = useVersionSaving(book.universe_id, book.id)
  const {
    mutateAsync: deleteVersion,
    error: deletionError,
    reset,
  } = useDeleteBookVersion(book.universe_id, book.id)
  // The version that the dialog asks about; undefined keeps the dialog closed.
  const [deleting, setDeleting] = useState<BookVersion>()

  // The length takes in the book's own pages as well as those of its chapters, so both have to be
  // passed.
  const { chapterCount, pageCount } = bookLength(chapters, book.book_pages)
  // Chapters at hand are enough, even if a later reading fails. Without any, the reading must have
  // ended without an error before an empty list can be believed.
  const isKnown = chapters.length > 0 || !(reading.isLoading || reading.error)
  // Guards both the save button and the card of the working copy, so nothing can be saved or read
  // from here before there is a page.
  const hasPages = isKnown && pageCount > 0
  // The working copy counts as one book beside the saved ones: 2 versions and a book with pages
  // give 3, and a book without pages gives 2.
  const bookCount = saved.length + (hasPages ? 1 : 0)
  // Joins the two readings so that the list can show waiting or failure for either of them.
  const both = joinReadings(reading, versions)
  // The list gets data only when the versions have arrived and the chapters are known. They are
  // wrapped in an array of one, so an empty list of versions doesn't pass for missing data;
  // emptiness is told separately, by the count of books. The special failure text is for the
  // versions, and is left out once they are there. With 2 versions saved, the form suggests
  // “Version 3”. A focal point goes with the profile image alone, so it is withheld when a gallery
  // picture takes its place as the cover.
  return (
    <section aria-label={copy('Book versions')}>
      <TabHead className="mb-0">
        <h2 className="mr-auto text-ui-18">{copy('Books')}</h2>
        {isKnown && bookCount > 0 && (
          <span className="text-ui-13 text-ink-2">
            {copy(bookCount === 1 ? '{0} book' : '{0} books', bookCount)}
          </span>
        )}
        {hasPages && (
          <StudioButton ref={opener} variant="primary" onClick={open}>
            <Plus aria-hidden />
            {copy('Save version')}
          </StudioButton>
        )}
      </TabHead>
      <p className="mt-1 mb-6 text-ui-13 text-ink-2">
        {copy('Read the working copy or keep a version of its current pages.')}
      </p>
      {saving.isOpen && <SaveVersionForm {...saving} suggestion={copy('Version {0}', saved.length + 1)} />}
      <ReadList
        query={{ ...both, data: versions.data && isKnown ? [versions.data] : undefined }}
        isEmpty={bookCount === 0 || !versions.data || !isKnown}
        waiting={
          <div aria-busy className={cardGrid}>
            <ReaderBookCardSkeleton />
            <ReaderBookCardSkeleton />
          </div>
        }
        failed={versions.data ? undefined : copy('Could not load saved versions.')}
        empty={
          <StudioEmptyState
            icon={<BookOpen aria-hidden />}
            label={copy('No book to read yet')}
            hint={copy('Add pages to a chapter to make the first book.')}
            cta={
              <StudioEmptyStateCta tone="book" spaced={false} showIcon={false} onClick={onAddPages}>
                {copy(isProseBook(book.format) ? 'Open Write' : 'Open Chapters')}
              </StudioEmptyStateCta>
            }
          />
        }
      >
        <div className={cardGrid}>
          {hasPages && (
            <ReaderBookCard
              href={readHref}
              title={book.name}
              eyebrow={copy('Working copy · updates with your pages')}
              detail={`${formatChapterCount(chapterCount, copy)} · ${formatPageCount(pageCount, copy)}`}
              coverUrl={book.profile_image || book.gallery_images?.find(Boolean)}
              focalPoint={book.profile_image ? book.focal_point : undefined}
              label={copy('Read working copy')}
            />
          )}
          {saved.map((version) => (
            <div key={version.id} className="relative">
              <ReaderBookCard
                href={`${readHref}?version=${encodeURIComponent(version.id)}`}
                title={version.project_name}
                eyebrow={copy('{0} · Saved version', version.name)}
                detail={bookVersionDetail(version, copy, language)}
                coverUrl={version.cover_url}
                focalPoint={focalPointOf(version)}
                label={copy('Read {0}', version.name)}
                reserveActionSpace
              />
              <StudioButton
                size="sm"
                iconOnly
                aria-label={copy('Delete {0}', version.name)}
                title={copy('Delete')}
                className="absolute top-3 right-3"
                onClick={() => {
                  // Clears the error of an earlier deletion. Without this, the dialog for another
                  // version would open with the old message still in it.
                  reset()
                  setDeleting(version)
                }}
              >
                <Trash2 aria-hidden />
              </StudioButton>
            </div>
          ))}
        </div>
      </ReadList>
      <ConfirmationModal
        isOpen={deleting !== undefined}
        onClose={() => setDeleting(undefined)}
        onConfirm={() => deleting && deleteVersion(deleting.id)}
        title={copy('Delete saved version?')}
        description={copy(
          '“{0}” will be removed permanently. The working copy and other versions will remain.',
          deleting?.name,
        )}
        errorMessage={deletionError && copy(deletionError.message || 'Could not delete this version.')}
        confirmText={copy('Delete version')}
        confirmingText={copy('Deleting…')}
      />
    </section>
  )
}

/**
 * Turns the two stored coordinates into one point, or into nothing when either is missing. Half a
 * point is never passed on.
 */
function focalPointOf({ focal_point_x: x, focal_point_y: y }: BookVersion): FocalPoint | undefined {
  // The type is checked rather than the truth of the value, because 0 is a number to keep: x 0 and
  // y 0.5 give a point, while x null and y 0.5 give undefined.
  return typeof x === 'number' && typeof y === 'number' ? { x, y } : undefined
}
