import { useEffect, useState } from 'react'
import { forgetUnsavedForm, keepUnsavedForm, unsavedForm } from '@/frontend/lib/autosave/unsaved-forms'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { text } from '@/frontend/lib/language/text'
import { type BookDesign, bookDesignsEqual } from '@/frontend/lib/records/book-design'
import type { Project } from '@/frontend/lib/records/entity-records'
import { isProseBook } from '@/frontend/lib/worlds/projects/books'
import { useUpdateProject } from '@/frontend/lib/worlds/projects/use-project-mutations'

const notStored = text('The page style could not be saved.')

/**
 * The style of a book while somebody tries others. What isn't saved yet is still there when they come back from another
 * page; `stored` is shown until something is changed.
 */
export function useBookStyle(book: Project, stored: BookDesign) {
  const form = `book-style ${book.universe_id} ${book.id}`
  const [edited, setEdited] = useState(() => {
    const unsaved = unsavedForm(form) as BookDesign | undefined
    // A book that has become a comic meanwhile can't wear a style for prose.
    return isProseBook(book.format) || unsaved?.panelLayoutId ? unsaved : undefined
  })
  useEffect(() => {
    if (!edited) forgetUnsavedForm(form)
  }, [edited, form])
  const { mutateAsync: update, isPending: isSaving } = useUpdateProject('book')
  const [error, setError] = useState('')
  const design = edited ?? stored
  const isChanged = !bookDesignsEqual(book.book_design, design)

  function change(next: BookDesign) {
    if (bookDesignsEqual(book.book_design, next)) forgetUnsavedForm(form)
    else keepUnsavedForm(form, next)
    setEdited(next)
    setError('')
  }

  /** Fails where the service didn't take the style as it is. */
  async function save() {
    if (!isChanged) return
    setError('')
    try {
      // Of the rest of the book, something newer may be stored than what is known here.
      const answer = await update({ id: book.id, universeId: book.universe_id, book_design: design })
      if (!bookDesignsEqual(answer.book_design, design)) throw new Error(notStored)
    } catch (failure) {
      setError(humanizeError(failure, notStored))
      throw failure
    }
    forgetUnsavedForm(form, design)
    setEdited((now) => (now === design ? undefined : now))
  }

  return { design, change, isChanged, isSaving, error, save }
}

export type BookStyle = ReturnType<typeof useBookStyle>
