/*
 * Offers a button that makes the first page of the cover document the cover of the book. It waits
 * until the page is stored, runs one update at a time, and tells the outcome beside the button.
 */
import { LoaderCircle } from 'lucide-react'
import { useState } from 'react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { toast } from '@/frontend/components/ui/toast'
import { useIsShown } from '@/frontend/components/ui/use-is-shown'
import type { CoverPageAddress } from '@/frontend/lib/books/page-editor/pages-address'
import { updateBookCover } from '@/frontend/lib/books/page-editor/update-book-cover'
import { usePagesSaving } from '@/frontend/lib/books/page-editor/use-open-pages'
import { useOpenPageEditor, usePageEditor } from '@/frontend/lib/books/page-editor/use-page-editor'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { ChapterPage } from '@/frontend/lib/records/page'

/** Puts the finished front cover on the book. */
export function UpdateBookCover({ address }: { address: CoverPageAddress }) {
  const copy = useStudioCopy()
  const { getState } = useOpenPageEditor()
  const page = usePageEditor(({ document }) => document.pages[0])
  const isStored = usePagesSaving().status === 'saved'
  // An error stays visible until the next attempt, which sets 'updating' and thereby removes the
  // message.
  const [state, setState] = useState<'idle' | 'updating' | 'error'>('idle')
  /** The page that the book shows now. With the next edit, it is no longer this one. */
  const [shown, setShown] = useState<ChapterPage>()
  const isShown = useIsShown()
  const isUpdating = state === 'updating'

  // The page is read from the editor at the moment of the click and kept in `drawn`, so that the
  // same object is sent and remembered even if the person goes on editing meanwhile.
  async function update() {
    const [drawn] = getState().document.pages
    if (!drawn || isUpdating) return
    setState('updating')
    try {
      await updateBookCover(address, drawn)
      // Remembered only after success. The confirmation compares objects, not contents: if page A
      // was sent and the document holds page B by the time it is done, `page === shown` is false
      // and no confirmation appears.
      setShown(drawn)
      setState('idle')
    } catch (failure) {
      console.error('Failed to update book cover:', failure)
      setState('error')
      // The toast is for a person who has left: the message beside the button can't be seen then.
      // While the button is still shown, that message is enough.
      if (!isShown.current) toast.error(copy('Couldn’t update cover. Try again.'))
    }
  }
  // The confirmation also needs a page to exist, since `page` and `shown` are both undefined at
  // first in an empty document and would count as equal.
  return (
    <>
      {state === 'idle' && page !== undefined && page === shown && (
        <p role="status" className="max-w-52 text-right text-ui-12 text-ink-2">
          {copy('Cover updated in Media')}
        </p>
      )}
      {state === 'error' && (
        <p role="alert" className="max-w-52 text-right text-ui-12 text-fault">
          {copy('Couldn’t update cover. Try again.')}
        </p>
      )}
      <StudioButton
        size="sm"
        disabled={!isStored || !page || isUpdating}
        title={copy(
          isStored ? 'Use this finished page as the book cover in Media' : 'Wait for the page to save first',
        )}
        // It says why it waits.
        className="disabled:pointer-events-auto disabled:cursor-not-allowed"
        onClick={() => void update()}
      >
        {isUpdating && <LoaderCircle aria-hidden className="motion-safe:animate-spin" />}
        {copy(isUpdating ? 'Updating cover…' : 'Update book cover')}
      </StudioButton>
    </>
  )
}
