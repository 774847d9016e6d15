/*
 * Loads the scene that a storyboard sequence belongs to, then hands it to the sequence loader.
 * Until there is a scene, a spinner or an error with a retry takes its place.
 */
import { StoryboardSequenceLoader } from '@/frontend/components/films/storyboards/storyboard-sequence-loader'
import { PanelErrorState } from '@/frontend/components/ui/panel-state'
import { LabeledSpinner } from '@/frontend/components/ui/spinner'
import { errorText } from '@/frontend/lib/errors/humanize'
import { useScene } from '@/frontend/lib/films/scenes/use-scene'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { useParams } from '@/frontend/lib/navigation/navigation'
import { getIdFromSlug, routeParam } from '@/frontend/lib/navigation/route-ids'

/** Where a sequence of a scene is directed, Shot by Shot. */
export function StoryboardSequencePage() {
  const copy = useStudioCopy()
  const params = useParams()
  // Keeps the slugs as the address has them, next to the bare ids below. The loader receives both,
  // while the scene is read by id.
  const route = {
    id: routeParam(params.id),
    projectId: routeParam(params.projectId),
    sceneId: routeParam(params.sceneId),
  }
  const address = {
    universeId: getIdFromSlug(route.id),
    projectId: getIdFromSlug(route.projectId),
    sceneId: getIdFromSlug(route.sceneId),
  }
  const { scene, isLoading, error, refetch } = useScene(
    address.universeId,
    address.projectId,
    address.sceneId,
  )
  // Checked before loading and error, so a scene already in hand stays on screen while it is read
  // again or when that read fails.
  if (scene) {
    return (
      <StoryboardSequenceLoader
        scene={scene}
        address={address}
        route={route}
        sequenceId={getIdFromSlug(routeParam(params.sequenceId))}
      />
    )
  }
  if (isLoading.scene) return <LabeledSpinner text={copy('Loading scene...')} className="m-auto" />
  // Reached with no scene and no read under way. The fixed message stands in when the error yields
  // no text.
  return (
    <PanelErrorState
      message={errorText(error.scene) || text('Failed to load scene')}
      entityLabel="scene"
      onRetry={() => void refetch.scene()}
    />
  )
}
