/*
 * Keeps a half-written title apart from the document, under a key made of the chapter's address,
 * and writes it into the document only on saving. The draft is what was kept, or else the stored
 * title, with the placeholder for untitled chapters read as an empty one. Saving and cancelling
 * both end in close(), which drops the kept words.
 */
import { useState } from 'react'
import { useKeptWords } from '@/frontend/lib/autosave/use-kept-words'
import { untitledChapter } from '@/frontend/lib/books/chapters/chapter-outline'
import type { ChapterPagesAddress } from '@/frontend/lib/books/page-editor/pages-address'
import { usePageEditor, usePageEditorActions } from '@/frontend/lib/books/page-editor/use-page-editor'
import { usePagesTitle } from './use-pages-title'

/** The title of the open chapter, and its renaming in place. A half-written title waits for whoever left it. */
export function useChapterRename(address: ChapterPagesAddress) {
  const { universeId, projectId, chapterId } = address
  const shown = usePagesTitle(address)
  const stored = usePageEditor(({ document }) => document.title.trim())
  const title = stored === untitledChapter ? '' : stored
  const { applyDocumentEdit } = usePageEditorActions()
  const [written, keep] = useKeptWords<{ title: string }>(
    `${universeId}/${projectId}/${chapterId}/page title`,
  )
  const [editing, setEditing] = useState(written !== undefined)
  const draft = written?.title ?? title
  const typed = draft.trim()

  const close = () => {
    keep(undefined)
    setEditing(false)
  }
  return {
    title: shown,
    draft,
    editing,
    isUnsaved: editing && typed !== title,
    // Typing the stored title again drops the kept words, so nothing half-written is left behind.
    onDraftChange: (next: string) => keep(next === title ? undefined : { title: next }),
    onStart: () => setEditing(true),
    onSave: () => {
      // An emptied field can't replace a title that exists, and it stays open. Without a stored
      // title it simply closes, as '' equals ''.
      if (!typed && title) return
      if (typed !== title) applyDocumentEdit((document) => ({ ...document, title: typed }))
      close()
    },
    onCancel: close,
  }
}
