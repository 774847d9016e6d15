import { LoadingScene } from '@/frontend/components/scene-writer/loading-scene'
import { SceneWriter } from '@/frontend/components/scene-writer/scene-writer'
import { scriptTabHref } from '@/frontend/components/scene-writer/scene-routes'
import { ErrorStateBlock } from '@/frontend/components/ui/error-state'
import { isNotFound } from '@/frontend/lib/api/request-error'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useParams, useRouter } from '@/frontend/lib/navigation/navigation'
import { getIdFromSlug, routeParam } from '@/frontend/lib/navigation/route-ids'
import { useScene } from '@/frontend/lib/scenes/use-scene'

/** The writer of one scene's script. */
export function SceneWriterPage() {
  const copy = useStudioCopy()
  const router = useRouter()
  const params = useParams()
  const [universeSlug, projectSlug] = [routeParam(params.id), routeParam(params.projectId)]
  const route = {
    universeSlug,
    projectSlug,
    universeId: getIdFromSlug(universeSlug),
    projectId: getIdFromSlug(projectSlug),
  }
  const sceneId = getIdFromSlug(routeParam(params.sceneId))
  const { scene, isLoading, error, refetch } = useScene(route.universeId, route.projectId, sceneId)

  if (scene) return <SceneWriter key={scene.id} route={route} scene={scene} />
  if (isLoading.scene) return <LoadingScene route={route} />
  if (error.scene && !isNotFound(error.scene)) {
    return (
      <ErrorStateBlock
        className="m-auto"
        reason={copy(humanizeError(error.scene))}
        onRetry={() => void refetch.scene()}
      />
    )
  }
  return (
    <ErrorStateBlock
      className="m-auto"
      title={copy('This scene isn’t here')}
      reason={copy('It may have been removed, or the link is out of date.')}
      retryLabel={copy('Back to Script')}
      onRetry={() => router.push(scriptTabHref(route))}
    />
  )
}
