import { withBackTab, withBackTo } from '../navigation/back-links'
import { useRouter } from '../navigation/navigation'
import { useCreateScene } from './use-scene-mutations'

/** The `focus` of an address that asks a movie's page for a new scene. */
export const CREATE_SCENE_FOCUS = 'create-scene'

interface BackLinks {
  backTab?: string | null
  backTo?: string | null
}

interface Movie {
  universeId: string
  projectId: string
  /** As they stand in the address of the page. */
  universeSlug: string
  projectSlug: string
}

interface QuickScene extends BackLinks {
  title?: string
  destination?: 'script-editor'
}

export function scenePageHref(
  universeSlug: string,
  projectSlug: string,
  sceneId: string,
  { backTab, backTo }: BackLinks = {},
): string {
  const page = `/studio/universes/${universeSlug}/movies/${projectSlug}/scenes/${sceneId}?tab=script`
  return withBackTo(withBackTab(page, backTab), backTo)
}

/** Makes an empty scene and opens it. */
export function useQuickCreateScene({ universeId, projectId, universeSlug, projectSlug }: Movie) {
  const router = useRouter()
  const creation = useCreateScene()

  async function quickCreateScene({ title, destination, ...back }: QuickScene = {}): Promise<void> {
    const { id } = await creation.mutateAsync({
      universeId,
      projectId,
      title: title?.trim() || 'Untitled Scene',
      description: '',
      content: '',
    })
    if (!id) throw new Error('Scene was created, but no scene id was returned.')
    router.push(
      destination === 'script-editor'
        ? `/studio/universes/${universeSlug}/movies/${projectSlug}/scenes/${id}/write`
        : scenePageHref(universeSlug, projectSlug, id, back),
    )
  }
  return { quickCreateScene, isCreatingScene: creation.isPending }
}
