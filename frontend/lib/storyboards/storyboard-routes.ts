import { apiPath } from '../api/api-client'
import { withBackTo } from '../navigation/back-links'

/** A scene as it stands in the address of a page: ids, or slugs that end in one. */
export interface SceneRoute {
  /** Of the universe. */
  id: string
  projectId: string
  sceneId: string
}

const scenePagePath = ({ id, projectId, sceneId }: SceneRoute) =>
  `/studio${apiPath`/universes/${id}/movies/${projectId}/scenes/${sceneId}`}`

/** Where the film is edited. */
export const movieEditionPath = ({ id, projectId }: Omit<SceneRoute, 'sceneId'>) =>
  `/studio${apiPath`/universes/${id}/movies/${projectId}`}?tab=edition`

export const sceneStoryboardTabPath = (scene: SceneRoute) => `${scenePagePath(scene)}?tab=storyboard`

export const sceneWritePath = (scene: SceneRoute) => `${scenePagePath(scene)}/write`

export const storyboardsBasePath = (scene: SceneRoute) => `${scenePagePath(scene)}/storyboards`

/** `back` is the page that the sequence leads back to. */
export function storyboardSequencePath(
  scene: SceneRoute,
  sequenceId: string,
  back = sceneStoryboardTabPath(scene),
): string {
  return withBackTo(storyboardsBasePath(scene) + apiPath`/${sequenceId}`, back)
}
