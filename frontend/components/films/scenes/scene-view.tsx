/*
 * Decides what stands at the address of a scene: a skeleton, an error panel, a not-found panel or
 * the loaded page. The route's slugs give the ids for useScene, and its data, error and loading
 * flag choose the branch. The checks depend on their order: deletion and loading first, then
 * failures other than not-found, then the missing scene.
 */
import { useQueryClient } from '@tanstack/react-query'
import { CircleX } from 'lucide-react'
import { useState } from 'react'
import { PanelEmptyState, PanelErrorState } from '@/frontend/components/ui/panel-state'
import { isNotFound } from '@/frontend/lib/api/request-error'
import { errorText } from '@/frontend/lib/errors/humanize'
import { sceneKey } from '@/frontend/lib/films/scenes/scene-cache'
import { useScene } from '@/frontend/lib/films/scenes/use-scene'
import type { SceneRoute } from '@/frontend/lib/films/storyboards/storyboard-routes'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { movieTabHref, resolveProjectBackHref } from '@/frontend/lib/navigation/back-links'
import { useRouter, useSearchParams } from '@/frontend/lib/navigation/navigation'
import { getIdFromSlug } from '@/frontend/lib/navigation/route-ids'
import { LoadedScenePage } from './loaded-scene-page'
import { ScenePageSkeleton } from './scene-page-skeleton'

/** The page of a scene, or what stands there without one. */
export function SceneView({ route }: { route: SceneRoute }) {
  const copy = useStudioCopy()
  const client = useQueryClient()
  const router = useRouter()
  const query = useSearchParams()
  const [universeId, projectId] = [getIdFromSlug(route.id), getIdFromSlug(route.projectId)]
  const [isDeleted, setDeleted] = useState(false)
  // What was deleted isn't asked for again while the next page loads.
  const sceneId = isDeleted ? '' : getIdFromSlug(route.sceneId)
  const { scene, universe, error, isLoading } = useScene(universeId, projectId, sceneId)

  const movieHref = `/studio/universes/${route.id}/movies/${route.projectId}`
  const backHref = (fallbackPath: string) =>
    resolveProjectBackHref(query, { projectBasePath: movieHref, fallbackPath })

  if (isDeleted || isLoading.scene) return <ScenePageSkeleton />
  // Not-found outweighs a scene that is still in hand. Other errors don't: if a refetch fails
  // while a scene is there, neither panel shows and the page stays.
  const isGone = isNotFound(error.scene)
  if (!scene && error.scene && !isGone) {
    return (
      <PanelErrorState
        message={errorText(error.scene)}
        entityLabel="scene"
        onRetry={router.refresh}
        onGoBack={router.back}
      />
    )
  }
  // Reached with a not-found error, or without either scene or error. Past this point `scene` is
  // known to be defined.
  if (!scene || isGone) {
    return (
      <PanelEmptyState
        icon={CircleX}
        title={copy('Scene not found')}
        description={copy('This scene may have been deleted or you may not have access.')}
        primaryAction={{
          label: copy('Back to project'),
          onClick: () => router.push(backHref(movieHref)),
        }}
      />
    )
  }
  return (
    <LoadedScenePage
      route={route}
      address={{ universeId, projectId, sceneId }}
      scene={scene}
      universe={universe}
      backHref={backHref(movieTabHref(route.id, route.projectId, 'scenes'))}
      onDeleted={() => {
        // The flag puts the skeleton up until the router has moved on. This closure keeps the
        // sceneId of its own render, so the key below still names the deleted scene although the
        // flag is already set.
        setDeleted(true)
        client.removeQueries({ queryKey: sceneKey({ universeId, projectId, sceneId }) })
        router.push(backHref(movieHref))
      }}
    />
  )
}
