/*
 * Resolves the route into slugs and ids for the script writer.
 */
import { WrittenMovie } from '@/frontend/components/writing/scene-writer/written-movie'
import { useParams } from '@/frontend/lib/navigation/navigation'
import { getIdFromSlug, routeParam } from '@/frontend/lib/navigation/route-ids'

/** The writer of one scene's script. */
export function SceneWriterPage() {
  const params = useParams()
  const [universeSlug, projectSlug] = [routeParam(params.id), routeParam(params.projectId)]
  // Slugs and ids travel together in one object, and the ids are derived from the very slugs
  // beside them, so the two can't disagree.
  const route = {
    universeSlug,
    projectSlug,
    universeId: getIdFromSlug(universeSlug),
    projectId: getIdFromSlug(projectSlug),
  }
  return <WrittenMovie route={route} sceneId={getIdFromSlug(routeParam(params.sceneId))} />
}
