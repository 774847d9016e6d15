import { usePathname, useParams, useSearchParams } from '@/frontend/lib/navigation/navigation'
import { type SceneDetail, sceneDetailsPath, type SceneRoute } from './storyboard-routes'

/** From a page of a scene to the details of its script, and back here. */
export function useSceneDetailsPath(detail: SceneDetail): string {
  const { id = '', projectId = '', sceneId = '' } = useParams<keyof SceneRoute>()
  return sceneDetailsPath({ id, projectId, sceneId }, detail, `${usePathname()}?${useSearchParams()}`)
}
