/*
 * Keeps the texts of a new collection in state outside the form and hands them to it as a
 * controlled value. Submitting creates the collection, empties the texts and closes; cancelling
 * leaves the texts in state, so they last as long as the parent keeps this component mounted.
 */
import { useState } from 'react'
import { DialogFooter } from '@/frontend/components/ui/dialog-footer'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { WorkspaceDialog } from '@/frontend/components/ui/workspace-dialog'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useCreateCollection } from '@/frontend/lib/library/collections/use-collections'
import { CollectionForm } from './collection-form'

const empty = { name: '', description: '' }

/** What was typed is still there when it opens again, until the collection exists. */
export function NewCollectionDialog({ open, onClose }: { open: boolean; onClose: () => void }) {
  const copy = useStudioCopy()
  const [texts, setTexts] = useState(empty)
  const { mutateAsync: create, isPending } = useCreateCollection()
  const close = () => {
    // While the request runs, neither the dialog nor Cancel can close, so its outcome is met with
    // the form still open.
    if (!isPending) onClose()
  }
  return (
    <WorkspaceDialog open={open} onClose={close} title={copy('New collection')}>
      <CollectionForm
        id="new-collection"
        texts={texts}
        onChange={setTexts}
        namePlaceholder={copy('e.g. Opening shots')}
        descriptionRows={3}
        isPending={isPending}
        onSubmit={async (collection) => {
          // A rejected create skips the two lines below, which leaves the typed texts and the open
          // dialog for another try.
          await create(collection)
          setTexts(empty)
          onClose()
        }}
      >
        <DialogFooter onCancel={close} isBusy={isPending}>
          <StudioButton
            variant="primary"

            type="submit"
            disabled={isPending || texts.name.trim() === ''}
          >
            {isPending && <Spinner size="xs" />}
            {copy('Create collection')}
          </StudioButton>
        </DialogFooter>
      </CollectionForm>
    </WorkspaceDialog>
  )
}
