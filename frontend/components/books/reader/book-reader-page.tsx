/*
 * Loads a book and gives it to `BookReader`, either as it is now or as a saved version; an empty
 * `versionId` decides for the first. The hooks for both run on every drawing, as React demands,
 * and the results are checked in order: failure, still loading, saved version, working copy. The
 * project is waited for in both cases.
 */
import { ErrorStateBlock } from '@/frontend/components/ui/error-state'
import { useProjectChapters } from '@/frontend/lib/books/chapters/use-project-chapters'
import { useBookVersion } from '@/frontend/lib/books/reading/use-book-versions'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { tabHref } from '@/frontend/lib/navigation/back-links'
import { useRouter } from '@/frontend/lib/navigation/navigation'
import { getIdFromSlug } from '@/frontend/lib/navigation/route-ids'
import { bookHref } from '@/frontend/lib/worlds/projects/books'
import { useProject } from '@/frontend/lib/worlds/projects/use-project'
import { BookReader } from './book-reader'
import { ReaderSkeleton } from './reader-skeleton'

interface BookReaderPageProps {
  /** As they stand in the address. */
  params: { id: string; projectId: string }
  /** Empty for the book as it is now. */
  versionId: string
}

export function BookReaderPage({ params, versionId }: BookReaderPageProps) {
  const copy = useStudioCopy()
  const router = useRouter()
  const universeId = getIdFromSlug(params.id)
  const projectId = getIdFromSlug(params.projectId)
  const backHref = tabHref(bookHref(params.id, params.projectId), 'reader')

  const { project, error } = useProject(universeId, projectId, 'book')
  // The last argument is true only for the book as it is now; beside a saved version, these
  // chapters are not read.
  const current = useProjectChapters(universeId, projectId, versionId === '')
  const { data: version, error: versionError } = useBookVersion(universeId, projectId, versionId)

  const isRead = versionId ? version : !current.isLoading && !current.error
  // An error of the project or the version counts only while there is nothing to show, so an open
  // book stays when loading it again fails. For the current chapters, an error counts even if some
  // are there.
  const hasFailed = (error.project && !project) || (versionId ? versionError && !version : current.error)
  if (hasFailed) {
    return (
      <ErrorStateBlock
        className="m-auto"
        title={copy('The book could not be opened')}
        reason={copy('Try again from the book page.')}
        retryLabel={copy('Back to book')}
        onRetry={() => router.push(backHref)}
      />
    )
  }
  if (!project || !isRead) return <ReaderSkeleton />
  // The key makes a change of version start a new reader, with zoom and focus back at their
  // beginning. A version brings its own cover pages and name, while the working copy takes them
  // from the project.
  if (version) {
    return (
      <BookReader
        key={version.id}
        chapters={version.chapters}
        bookPages={version.book_pages}
        edition={`${projectId}:${version.id}`}
        projectName={version.project_name || copy('Book')}
        editionLabel={version.name || copy('Saved version')}
        backHref={backHref}
      />
    )
  }
  return (
    <BookReader
      key="working-copy"
      chapters={current.chapters}
      bookPages={project.book_pages}
      edition={projectId}
      projectName={project.name || copy('Book')}
      backHref={backHref}
    />
  )
}
