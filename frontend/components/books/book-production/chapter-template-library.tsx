/*
 * Lists the saved chapter templates of a book, makes new chapters from them and deletes them after
 * a confirmation. Reading, creating and deleting are three separate requests, each with its own
 * error shown in its own place: in the list, below it, or in the dialog. Creating ends by telling
 * the parent and then moving to the new chapter. Deleting goes through `deleted`, which holds the
 * template in question from the press on the bin until the dialog closes.
 */
import { Trash2 } from 'lucide-react'
import { useState } from 'react'
import { PageStrip } from '@/frontend/components/books/pages/page-strip'
import { cardClass } from '@/frontend/components/ui/card'
import { ConfirmationModal } from '@/frontend/components/ui/confirmation-dialog'
import { ReadList } from '@/frontend/components/ui/read-list'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import {
  type ChapterTemplate,
  useChapterSequenceTemplates,
  useCreateChapterFromTemplate,
  useDeleteChapterTemplate,
} from '@/frontend/lib/books/chapters/use-chapter-sequence-templates'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { formatPageCount } from '@/frontend/lib/language/counts'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { withBackTab } from '@/frontend/lib/navigation/back-links'
import { useRouter } from '@/frontend/lib/navigation/navigation'
import { cn } from '@/frontend/lib/styling/cn'
import { bookHref } from '@/frontend/lib/worlds/projects/books'

interface ChapterTemplateLibraryProps {
  /**
   * Together with `projectId` this names the book. Both are gathered into `book` and sent along
   * with each creation and deletion.
   */
  universeId: string
  projectId: string
  /** A chapter was made, and is about to open. */
  onUsed: () => void
}

/** The layouts of chapters that the person has kept, each of which can begin another chapter. */
export function ChapterTemplateLibrary({ onUsed, ...book }: ChapterTemplateLibraryProps) {
  const copy = useStudioCopy()
  const router = useRouter()
  // Passed whole to `ReadList`, which gets the words for waiting, failure and an empty list, so
  // the list below only has to deal with data that may not be there yet.
  const query = useChapterSequenceTemplates(book.universeId, book.projectId)
  // One creation is shared by all cards: while it is pending, every “Create chapter” button is
  // disabled and reads “Creating…”, so two chapters can't be started side by side from this list.
  const creation = useCreateChapterFromTemplate()
  // Shared by all templates as well, so its error outlasts the dialog in which it arose unless it
  // is reset.
  const deletion = useDeleteChapterTemplate()
  // The template that waits for confirmation. It opens the dialog by being defined, and gives it
  // the name to show and the id to delete; undefined means closed.
  const [deleted, setDeleted] = useState<ChapterTemplate>()

  // Uses `mutate` and not `mutateAsync`, so there is no promise to handle here. A failure shows
  // through `creation.error` below the list, and the person stays where they are.
  const create = ({ id }: ChapterTemplate) =>
    creation.mutate(
      { ...book, templateId: id },
      {
        // The address can't be known any earlier, since the id of the chapter comes with the
        // answer.
        onSuccess(chapter) {
          // Comes before the navigation, so that the parent can react, for instance by closing
          // what holds this list, while the present page is still there.
          onUsed()
          const pages = `${bookHref(book.universeId, book.projectId)}/chapters/${chapter.id}`
          // Adds 'chapters' as the tab to go back to from the new chapter.
          router.push(withBackTab(pages, 'chapters'))
        },
      },
    )
  return (
    <section aria-label={copy('Your chapter templates')}>
      <h3 className="text-ui-15 font-medium">{copy('Your chapter templates')}</h3>
      <p className="mt-0.5 mb-3 text-ui-13 text-ink-2">
        {copy(
          'Saved from your chapters. Use one to create a new chapter with empty picture and text spaces.',
        )}
      </p>
      <ReadList
        query={query}
        waiting={copy('Loading templates…')}
        failed={copy('Could not load your templates.')}
        empty={copy('Open a chapter and choose “Save as template” to add one here.')}
      >
        <ul className="grid gap-3 sm:grid-cols-2">
          {query.data?.map((template) => (
            <li key={template.id} className={cn(cardClass, 'p-3')}>
              <PageStrip pages={template.pages} most={4} />
              <p className="mt-3 text-ui-13 font-medium wrap-anywhere">{template.name}</p>
              <p className="text-ui-12 text-ink-2">{formatPageCount(template.pages.length, copy)}</p>
              <div className="mt-3 flex items-center justify-between gap-2">
                <StudioButton size="sm" disabled={creation.isPending} onClick={() => create(template)}>
                  {copy(creation.isPending ? 'Creating…' : 'Create chapter')}
                </StudioButton>
                <StudioButton
                  size="sm"
                  variant="ghost"
                  iconOnly
                  aria-label={copy('Delete {0}', template.name)}
                  title={copy('Delete template')}
                  onClick={() => {
                    // Clears the error of an earlier attempt. Without it, a failed deletion of one
                    // template would greet the person in the dialog for the next one.
                    deletion.reset()
                    // Only opens the dialog. The deletion itself waits for `onConfirm`, which uses
                    // the id kept here.
                    setDeleted(template)
                  }}
                >
                  <Trash2 aria-hidden />
                </StudioButton>
              </div>
            </li>
          ))}
        </ul>
      </ReadList>
      {creation.error && (
        <p role="alert" className="mt-3 text-ui-13 text-fault">
          {copy(humanizeError(creation.error, text('Could not create chapter')))}
        </p>
      )}
      <ConfirmationModal
        isOpen={deleted !== undefined}
        onClose={() => setDeleted(undefined)}
        onConfirm={() => deleted && deletion.mutateAsync({ ...book, templateId: deleted.id })}
        title={copy('Delete chapter template?')}
        description={copy(
          '“{0}” will be removed from your template library. Chapters already made from it stay as they are.',
          deleted?.name,
        )}
        errorMessage={
          deletion.error && copy(humanizeError(deletion.error, text('Could not delete template')))
        }
        confirmText={copy('Delete template')}
        confirmingText={copy('Deleting…')}
      />
    </section>
  )
}
