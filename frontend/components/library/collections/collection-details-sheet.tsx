/*
 * Lets the name and description of a collection be edited in a modal sheet. The texts are held
 * here as a draft, the form shows and changes them, and saving sends them together with the id.
 * The sheet closes once the update has succeeded.
 */
import { useState } from 'react'
import { DialogFooter } from '@/frontend/components/ui/dialog-footer'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { WorkspaceSheet } from '@/frontend/components/ui/workspace-sheet'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { Collection } from '@/frontend/lib/library/collections/collections-api'
import { useUpdateCollection } from '@/frontend/lib/library/collections/use-collections'
import { CollectionForm } from './collection-form'

interface CollectionDetailsSheetProps {
  collection: Collection
  onClose: () => void
}

/** Name and description, to be changed. Mounted while it is open. */
export function CollectionDetailsSheet({ collection, onClose }: CollectionDetailsSheetProps) {
  const copy = useStudioCopy()
  // A missing description becomes an empty text, so that the field has a value from the start.
  const { id, name, description = '' } = collection
  // Taken over at mounting only: a collection that changes while the sheet is open doesn't
  // overwrite what is being typed.
  const [texts, setTexts] = useState({ name, description })
  const { mutateAsync: update, isPending } = useUpdateCollection()
  // The save button stands in the footer, outside the form, and submits it by id. Its form
  // attribute and the id of CollectionForm have to stay alike.
  return (
    <WorkspaceSheet
      open
      modal
      width={480}
      title={copy('Collection details')}
      onClose={onClose}
      footer={
        <DialogFooter onCancel={onClose} isBusy={isPending}>
          <StudioButton
            variant="primary"
            type="submit"
            form="collection"
            disabled={isPending || texts.name.trim() === ''}
          >
            {isPending && <Spinner size="xs" />}
            {copy('Save changes')}
          </StudioButton>
        </DialogFooter>
      }
    >
      <CollectionForm
        id="collection"
        texts={texts}
        onChange={setTexts}
        namePlaceholder={copy('Collection name')}
        descriptionRows={4}
        isPending={isPending}
        onSubmit={async (input) => {
          // If this rejects, the sheet stays open and the form, which awaits this function, shows
          // the error.
          await update({ id, input })
          onClose()
        }}
      />
    </WorkspaceSheet>
  )
}
