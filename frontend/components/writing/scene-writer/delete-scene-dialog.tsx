/*
 * Asks for confirmation before a scene is deleted, and then deletes it. The dialog is open for as
 * long as it is mounted, so its host decides when it appears and goes. Confirming sends the
 * request, and the host hears of the deletion once that has succeeded.
 */
import { ConfirmationModal } from '@/frontend/components/ui/confirmation-dialog'
import { toast } from '@/frontend/components/ui/toast'
import { sceneTitle } from '@/frontend/lib/films/scenes/scene-title'
import { useDeleteScene } from '@/frontend/lib/films/scenes/use-scene-mutations'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { Scene } from '@/frontend/lib/records/scene'
import { type MovieRoute } from './scene-routes'

interface DeleteSceneDialogProps {
  route: MovieRoute
  scene: Scene
  onDeleted: () => void
  onClose: () => void
}

export function DeleteSceneDialog({ route, scene, onDeleted, onClose }: DeleteSceneDialogProps) {
  const copy = useStudioCopy()
  const { mutateAsync: deleteScene } = useDeleteScene()
  const { universeId, projectId } = route
  return (
    <ConfirmationModal
      isOpen
      onClose={onClose}
      onConfirm={async () => {
        // The try covers the request alone, so an error thrown by the host's own handler isn't
        // reported as a failed deletion.
        try {
          await deleteScene({ universeId, projectId, sceneId: scene.id })
        } catch {
          // A failure is told here and answered with false, and the host isn't called, so it goes
          // on treating the scene as existing.
          toast.error(copy('Could not delete the scene. Please try again.'))
          return false
        }
        onDeleted()
        return true
      }}
      title={copy('Delete scene')}
      itemName={sceneTitle(scene, copy)}
      confirmText={copy('Delete scene')}
      confirmingText={copy('Deleting…')}
    />
  )
}
