/*
 * Connects the dialog in which Ravo writes with the script that is open. The dialog receives the
 * present title, references and text, and what it returns is normalized and offered to the writer
 * as a replacement.
 */
import { toast } from '@/frontend/components/ui/toast'
import { RavoWritingDialog } from '@/frontend/components/writing/writer-frame/ravo-writing-dialog'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { Scene } from '@/frontend/lib/records/scene'
import { normalizePanelScript } from '@/frontend/lib/writing/texts/normalize-panel-script'
import type { MovieRoute } from './scene-routes'
import type { SceneWriter } from './use-scene-writer'

interface SceneWritingDialogProps {
  route: MovieRoute
  scene: Scene
  writer: SceneWriter
  onClose: () => void
}

/** Lets Ravo write the script. Its text takes the place of the present one, which stays as a version. */
export function SceneWritingDialog({ route, scene, writer, onClose }: SceneWritingDialogProps) {
  const copy = useStudioCopy()
  const { title, writing } = writer
  // Blank text is dropped without a word, so an empty answer can't wipe the script. Otherwise the
  // replacement is awaited, and a falsy result means that the present text stayed, which the toast
  // explains.
  const takeOver = async (text: string) => {
    if (!text.trim() || (await writing.replace(normalizePanelScript(text)))) return
    toast.error(copy('Your own text couldn’t be saved, so Ravo’s didn’t replace it.'))
  }
  return (
    <RavoWritingDialog
      kind="scene"
      id={scene.id}
      entityType="scene"
      entityId={scene.id}
      universeId={route.universeId}
      projectId={route.projectId}
      title={title.title.trim() || scene.title}
      references={scene.context}
      text={writing.text}
      onWritten={takeOver}
      onClose={onClose}
    />
  )
}
