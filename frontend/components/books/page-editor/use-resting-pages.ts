/*
 * Hands out the editor's pages with a delay while they are being edited, and at once when pages
 * are added, removed or reordered.
 */
import { useEffect, useState } from 'react'
import { useOpenPageEditor } from '@/frontend/lib/books/page-editor/use-page-editor'
import type { ChapterPage } from '@/frontend/lib/records/page'

const rest = 200

/** The pages as they were when nothing moved on them any more: else a drag would draw each step of it twice. */
export function useRestingPages(): readonly ChapterPage[] {
  const editor = useOpenPageEditor()
  const [pages, setPages] = useState(() => editor.getState().document.pages)
  useEffect(() => {
    let waiting: ReturnType<typeof setTimeout> | undefined
    const showNow = () => setPages(editor.getState().document.pages)
    const stopListening = editor.subscribe(({ document }, before) => {
      if (document.pages === before.document.pages) return
      clearTimeout(waiting)
      // Each further edit starts the 200 milliseconds anew, so a drag is shown once, after its
      // last step.
      if (haveSamePlaces(document.pages, before.document.pages)) waiting = setTimeout(showNow, rest)
      else showNow()
    })
    // Catches up with what changed between rendering and subscribing, and with another editor's
    // pages.
    showNow()
    return () => {
      clearTimeout(waiting)
      stopListening()
    }
  }, [editor])
  return pages
}

const haveSamePlaces = (one: readonly ChapterPage[], other: readonly ChapterPage[]) =>
  one.length === other.length && one.every(({ id }, index) => id === other[index]?.id)
