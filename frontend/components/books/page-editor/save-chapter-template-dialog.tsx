/*
 * Asks for a name and saves the chapter's page layout under it as a template. Saving is possible
 * only while the pages are stored and no other request is running. The dialog closes on success;
 * on failure it stays open with the error and the typed name, ready for another try.
 */
import { useId, useState } from 'react'
import { DialogFooter } from '@/frontend/components/ui/dialog-footer'
import { Input } from '@/frontend/components/ui/input'
import { LabeledField } from '@/frontend/components/ui/labeled-field'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { WorkspaceDialog } from '@/frontend/components/ui/workspace-dialog'
import { useSaveChapterTemplate } from '@/frontend/lib/books/chapters/use-chapter-sequence-templates'
import type { ChapterPagesAddress } from '@/frontend/lib/books/page-editor/pages-address'
import { usePagesSaving } from '@/frontend/lib/books/page-editor/use-open-pages'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { usePagesTitle } from './use-pages-title'

interface SaveChapterTemplateDialogProps {
  address: ChapterPagesAddress
  onClose: () => void
}

/** Keeps the layout of the whole chapter, for further chapters of the book. */
export function SaveChapterTemplateDialog({ address, onClose }: SaveChapterTemplateDialogProps) {
  const copy = useStudioCopy()
  const id = useId()
  const title = usePagesTitle(address)
  // The suggestion is made once, so a later change of the title doesn't overwrite what was typed.
  // It is cut here because `maxLength` limits typing, not a value set by code: a title of 120
  // characters gives a name of 100.
  const [name, setName] = useState(() => copy('{0} layout', title).slice(0, 100))
  // Checked again although the menu item did so before, since the status can change while the
  // dialog is open.
  const isStored = usePagesSaving().status === 'saved'
  const { mutate, isPending, error } = useSaveChapterTemplate()
  // A name of nothing but spaces doesn't count, which matches the trimming on submit.
  const canSave = name.trim() !== '' && isStored && !isPending
  return (
    <WorkspaceDialog open size="sm" title={copy('Save chapter as template')} onClose={onClose}>
      <p className="text-ui-13 text-ink-2">
        {copy(
          'Saves the full page sequence and layout. Pictures and story text are removed. Find it in Production → Browse templates.',
        )}
      </p>
      <form
        className="flex flex-col gap-5"
        onSubmit={(event) => {
          // Keeps the browser from submitting the form itself, which would reload the page.
          // `canSave` is tested here too, so the rule doesn't rest on the disabled button alone.
          event.preventDefault()
          if (canSave) mutate({ ...address, name: name.trim() }, { onSuccess: onClose })
        }}
      >
        <LabeledField label={copy('Template name')} htmlFor={id}>
          <Input id={id} maxLength={100} value={name} onChange={({ target }) => setName(target.value)} />
        </LabeledField>
        {error && (
          <p role="alert" className="text-ui-13 text-fault">
            {copy(humanizeError(error, text('Could not save template')))}
          </p>
        )}
        <DialogFooter onCancel={onClose}>
          <StudioButton type="submit" variant="primary" disabled={!canSave}>
            {copy(isPending ? 'Saving…' : 'Save template')}
          </StudioButton>
        </DialogFooter>
      </form>
    </WorkspaceDialog>
  )
}
