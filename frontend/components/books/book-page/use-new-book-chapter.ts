/*
 * Creates an untitled chapter in a book and opens it, either to write in or to lay out its pages.
 * Both ways share one creation step, which takes a function from id to address, because the id is
 * known only once the chapter exists.
 */
import { toast } from '@/frontend/components/ui/toast'
import type { ProjectParams } from '@/frontend/components/worlds/project-pages/project-tabs'
import { untitledChapter } from '@/frontend/lib/books/chapters/chapter-outline'
import { firstPages } from '@/frontend/lib/books/chapters/first-pages'
import { useCreateChapter } from '@/frontend/lib/books/chapters/use-chapter-mutations'
import { useOneAtATime } from '@/frontend/lib/cache/use-one-at-a-time'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useRouter } from '@/frontend/lib/navigation/navigation'
import type { Project } from '@/frontend/lib/records/entity-records'
import { chapterScriptHref, chapterWriteHref, isProseBook } from '@/frontend/lib/worlds/projects/books'
import { chapterPagesHref } from './book-links'

/** Makes new chapters for the tabs of a book's page, and opens them. */
export function useNewBookChapter(book: Project, params: ProjectParams) {
  const copy = useStudioCopy()
  const router = useRouter()
  const { mutateAsync: createChapter, isPending } = useCreateChapter('book')
  const { id: projectId, universe_id: universeId } = book

  // A failure ends in a toast and is not passed on, so callers need no error handling of their
  // own.
  const create = useOneAtATime((hrefOf: (chapterId: string) => string) => {
    // Read before the request starts, so that it can be compared with the address at the time of
    // success.
    const askedAt = window.location.href
    return createChapter(
      { universeId, projectId, title: untitledChapter, pages: firstPages(book) },
      {
        // Nobody is taken away from another page or tab that they have opened meanwhile.
        onSuccess({ id }) {
          if (window.location.href === askedAt) router.push(hrefOf(id))
        },
      },
    ).catch(() => toast.error(copy('Couldn’t create chapter. Try again.')))
  })
  return {
    isCreatingChapter: isPending,
    // A book of prose opens in the writing view with `rename=1` in the address, any other book in
    // the script view.
    createAndWrite: () =>
      create((id) =>
        isProseBook(book.format)
          ? `${chapterWriteHref(universeId, projectId, id)}?rename=1`
          : chapterScriptHref(universeId, projectId, id),
      ),
    createAndLayOut: (backTab: string) => create((id) => chapterPagesHref(params, id, backTab)),
  }
}
