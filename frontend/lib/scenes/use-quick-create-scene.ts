import { withBackTab, withBackTo } from '../navigation/back-links'
import { useRouter } from '../navigation/navigation'
import { untitledScene } from './scene-title'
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

/** Makes an empty scene and opens it, for whoever still looks at the page that asked for it. */
export function useQuickCreateScene(
  { universeId, projectId, universeSlug, projectSlug }: Movie,
  /** Says that there is no new scene. */
  onFailure: () => void,
) {
  const router = useRouter()
  const { mutate: createScene, isPending } = useCreateScene()

  function quickCreateScene({ title, destination, ...back }: QuickScene = {}): void {
    createScene(
      { universeId, projectId, title: title?.trim() || untitledScene, description: '', content: '' },
      {
        // These callbacks go with the page, so nobody is taken away from another one.
        onSuccess: ({ id }) =>
          router.push(
            destination === 'script-editor'
              ? `/studio/universes/${universeSlug}/movies/${projectSlug}/scenes/${id}/write`
              : scenePageHref(universeSlug, projectSlug, id, back),
          ),
        onError: onFailure,
      },
    )
  }
  return { quickCreateScene, isCreatingScene: isPending }
}
