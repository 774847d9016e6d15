import { withBackTab } from '@/frontend/lib/navigation/back-links'

/** The parts of the address that name a movie; a readable name may stand before each id. */
export interface MovieParams {
  id: string
  projectId: string
}

/** The page of one of the movie's scenes, with the way back to the tab that it is opened from. */
export function sceneHref({ id, projectId }: MovieParams, sceneId: string, backTab: string): string {
  return withBackTab(`/studio/universes/${id}/movies/${projectId}/scenes/${sceneId}`, backTab)
}

export function cutHref({ id, projectId }: MovieParams, cutId: string, backTab: string): string {
  return withBackTab(`/studio/universes/${id}/movies/${projectId}/cuts/${cutId}`, backTab)
}
