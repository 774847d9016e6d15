/*
 * Puts the wording for deleting a run into ConfirmationModal and passes both callbacks on, leaving
 * the deletion itself to the caller.
 */
import { ConfirmationModal, Naming } from '@/frontend/components/ui/confirmation-dialog'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

interface DeleteRunProps {
  name: string
  /** The question closes when it is done. */
  onConfirm: () => Promise<unknown>
  /**
   * The modal is open for as long as this component is mounted, so the caller has to stop
   * rendering it here to close the question.
   */
  onClose: () => void
}

/** Asks before a run is deleted. */
export function DeleteRun({ name, ...answers }: DeleteRunProps) {
  const copy = useStudioCopy()
  return (
    <ConfirmationModal
      isOpen
      title={copy('Delete production run?')}
      description={
        <Naming
          text={copy(
            '“{0}” will be removed from this workspace. Its audit history and generated artifacts will be retained.',
          )}
          name={name}
        />
      }
      confirmText={copy('Delete run')}
      confirmingText={copy('Deleting…')}
      {...answers}
    />
  )
}
