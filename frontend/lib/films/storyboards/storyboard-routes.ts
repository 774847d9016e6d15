import { apiPath } from '@/frontend/lib/api/api-client'
import { withBackTo } from '@/frontend/lib/navigation/back-links'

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

export const sceneStageTabPath = (scene: SceneRoute) => `${scenePagePath(scene)}?tab=stage`

export const sceneImagesTabPath = (scene: SceneRoute) => `${scenePagePath(scene)}?tab=gallery`

/** A set that was built by a job, on its way to a stage of the scene. */
export const sceneSetPath = (scene: SceneRoute, jobId: string) =>
  `${sceneStageTabPath(scene)}&atlas=build&atlas_job=${encodeURIComponent(jobId)}`

/** What people look for beside a scene's script. */
export type SceneDetail = 'version' | 'references'

/** The script of a scene with its details open; `back` is the page that it leads back to. */
export const sceneDetailsPath = (scene: SceneRoute, detail: SceneDetail, back: string) =>
  withBackTo(`${scenePagePath(scene)}/write?details=${detail}`, back)

export const storyboardsBasePath = (scene: SceneRoute) => `${scenePagePath(scene)}/storyboards`

/** `back` is the page that the sequence leads back to. */
export function storyboardSequencePath(
  scene: SceneRoute,
  sequenceId: string,
  back = sceneStoryboardTabPath(scene),
): string {
  return withBackTo(storyboardsBasePath(scene) + apiPath`/${sequenceId}`, back)
}
