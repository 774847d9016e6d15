import { SceneView } from '@/frontend/components/films/scenes/scene-view'
import { useParams } from '@/frontend/lib/navigation/navigation'

/** One scene of a movie. */
export function ScenePage() {
  const { id = '', projectId = '', sceneId = '' } = useParams()
  // Nothing of one scene's page stays on the next one's.
  return <SceneView key={`${id}/${projectId}/${sceneId}`} route={{ id, projectId, sceneId }} />
}
