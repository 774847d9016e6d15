/*
 * Stores the name of a page on every keystroke in its trimmed form, and keeps the text as typed
 * beside it for display until the field is left.
 */
import { useState } from 'react'
import { Input } from '@/frontend/components/ui/input'
import { useOpenPageEditor, usePageEditor } from '@/frontend/lib/books/page-editor/use-page-editor'
import { isNumbered } from '@/frontend/lib/books/pages/page-operations'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { ChapterPage } from '@/frontend/lib/records/page'
import { FieldLabelRow } from '../controls/field-label-row'
import { usePageEditRun } from '../controls/page-edit-run'

export function PageName({ page }: { page: ChapterPage }) {
  const copy = useStudioCopy()
  const { actions } = useOpenPageEditor()
  // Found by identity, so the page must be the very object in the document; any other gives 0.
  const number = usePageEditor(({ document }) => document.pages.indexOf(page) + 1)
  const run = usePageEditRun()
  const numbered = copy('Page {0}', number)
  const name = isNumbered(page) ? numbered : page.name
  const [typed, setTyped] = useState(name)
  // On page 3, an empty field or the translated "Page 3" is stored as the plain "Page 3", and "
  // Intro " is stored as "Intro".
  const storedOf = (text: string) => (text.trim() === numbered ? '' : text.trim()) || `Page ${number}`
  return (
    <div className="border-b border-hairline px-4 py-3">
      <FieldLabelRow label={copy('Name')} />
      <Input
        aria-label={copy('Name')}
        // The space before the next word is only typed. What Undo brought back is shown as it is.
        value={storedOf(typed) === page.name ? typed : name}
        onChange={({ target }) => {
          setTyped(target.value)
          actions.updateActivePage((open) => ({ ...open, name: storedOf(target.value) }), run.step())
        }}
        onBlur={() => setTyped(name)}
        className="h-8 text-ui-12"
        {...run.begins}
      />
    </div>
  )
}
