import { useOneAtATime } from '@/frontend/lib/cache/use-one-at-a-time'
import { withBackTab, withBackTo } from '@/frontend/lib/navigation/back-links'
import { useRouter } from '@/frontend/lib/navigation/navigation'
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

function sceneScriptHref(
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
  /** Says that there is no new scene, also to who has left. */
  onFailure: () => void,
) {
  const router = useRouter()
  const { mutateAsync: createScene, isPending } = useCreateScene()

  const quickCreateScene = useOneAtATime(({ title, destination, ...back }: QuickScene = {}) => {
    const askedAt = window.location.href
    return createScene(
      { universeId, projectId, title: title?.trim() || untitledScene, description: '', content: '' },
      {
        // Nobody is taken away from another page, tab or scene that they have opened meanwhile.
        onSuccess({ id }) {
          if (window.location.href !== askedAt) return
          router.push(
            destination === 'script-editor'
              ? `/studio/universes/${universeSlug}/movies/${projectSlug}/scenes/${id}/write`
              : sceneScriptHref(universeSlug, projectSlug, id, back),
          )
        },
      },
    ).catch(onFailure)
  })
  return { quickCreateScene, isCreatingScene: isPending }
}
