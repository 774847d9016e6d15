import { ConfirmationModal } from '@/frontend/components/ui/confirmation-dialog'
import { toast } from '@/frontend/components/ui/toast'
import type { StoryboardAddress } from '@/frontend/lib/films/shots/direct-shot-addresses'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { useDeleteShot } from '@/frontend/lib/films/shots/use-shots'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

interface DeleteShotDialogProps {
  storyboard: StoryboardAddress
  shot: Shot
  onDeleted: () => void
  onClose: () => void
}

export function DeleteShotDialog({ storyboard, shot, onDeleted, onClose }: DeleteShotDialogProps) {
  const copy = useStudioCopy()
  const { mutateAsync: deleteShot } = useDeleteShot()
  return (
    <ConfirmationModal
      isOpen
      variant="danger"
      onClose={onClose}
      onConfirm={async () => {
        try {
          await deleteShot({ ...storyboard, shotId: shot.id })
        } catch {
          toast.error(copy('Failed to delete shot'))
          return false
        }
        onDeleted()
        return true
      }}
      title={copy('Delete shot')}
      description={copy(
        'Remove this shot from the storyboard? Its references, performance notes and media will be deleted.',
      )}
      itemName={shot.label}
      confirmText={copy('Delete shot')}
      confirmingText={copy('Deleting...')}
    />
  )
}
