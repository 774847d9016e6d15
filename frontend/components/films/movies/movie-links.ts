import type { ProjectParams } from '@/frontend/components/worlds/project-pages/project-tabs'
import { withBackTab } from '@/frontend/lib/navigation/back-links'

/** The page of one of the movie's scenes, with the way back to the tab that it is opened from. */
export function sceneHref({ id, projectId }: ProjectParams, sceneId: string, backTab: string): string {
  return withBackTab(`/studio/universes/${id}/movies/${projectId}/scenes/${sceneId}`, backTab)
}

export function cutHref({ id, projectId }: ProjectParams, cutId: string, backTab: string): string {
  return withBackTab(`/studio/universes/${id}/movies/${projectId}/cuts/${cutId}`, backTab)
}
