/*
 * Gathers what Ravo should know about a scene, opens the generator with it, and puts the result
 * into the shared writer. The context joins the universe's name, the scene's title and context,
 * the script as it stands and the relationships. The way back leads through `takeOver`, which
 * changes the script only by way of `writing.replace`.
 */
import { AiGenerateButton } from '@/frontend/components/ai-generate/ai-generate-button'
import { toast } from '@/frontend/components/ui/toast'
import { normalizeGenre } from '@/frontend/lib/genres/genres'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useRelationshipContext } from '@/frontend/lib/relationships/use-relationship-context'
import type { Scene } from '@/frontend/lib/scenes/scene'
import type { SceneAddress } from '@/frontend/lib/scenes/scene-requests'
import { sceneWritingContext } from '@/frontend/lib/scenes/scene-writing-context'
import { useUniverse } from '@/frontend/lib/universes/use-universe'
import { normalizePanelScript } from '@/frontend/lib/writing/normalize-panel-script'
import type { SceneWriter } from './use-scene-writer'

interface SceneWritingDialogProps {
  address: SceneAddress
  scene: Scene
  writer: SceneWriter
  onClosed: () => void
}

/** Lets Ravo write the script. Its text takes the place of the present one, which stays as a version. */
export function SceneWritingDialog({ address, scene, writer, onClosed }: SceneWritingDialogProps) {
  const copy = useStudioCopy()
  const { universeId, projectId } = address
  const { data: universe } = useUniverse(universeId)
  const { formatRelationshipContext, appendRelationshipContext } = useRelationshipContext(universeId)
  const { writing } = writer
  // The title being typed goes before the one in `scene`, which steps in when the field holds
  // nothing but spaces.
  const title = writer.title.title.trim() || scene.title
  const { context } = scene
  // Takes the text from the writer, so edits that aren't saved yet are told as well. The
  // universe's name is undefined until its request has answered.
  const told = sceneWritingContext({ universeName: universe?.name, title, context, script: writing.text })
  const relationships = formatRelationshipContext({ sceneContext: context, heading: 'SCENE RELATIONSHIPS' })

  const takeOver = async (text: string) => {
    // Blank text ends here before `replace` is called, so it can't wipe the script. Otherwise a
    // truthy answer means the text was taken over, and only a falsy one leads to the message
    // below.
    if (!text.trim() || (await writing.replace(normalizePanelScript(text)))) return
    toast.error(copy('Your own text couldn’t be saved, so Ravo’s didn’t replace it.'))
  }
  return (
    <AiGenerateButton
      type="description"
      entityType="scene"
      entityId={scene.id}
      entityName={title}
      universeId={universeId}
      projectId={projectId}
      selectedGenre={normalizeGenre(universe?.genre) || undefined}
      modalScope={`project-script-scene-${scene.id}`}
      context={appendRelationshipContext(told, relationships)}
      autoOpen
      hideTrigger
      skipPersistedRestore
      onGenerated={takeOver}
      onModalClosed={onClosed}
    />
  )
}
