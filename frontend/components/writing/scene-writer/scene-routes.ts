import { movieTabHref } from '@/frontend/lib/navigation/back-links'

/** A movie by its ids, and as it stands in the address of the page. */
export interface MovieRoute {
  universeId: string
  projectId: string
  universeSlug: string
  projectSlug: string
}

const sceneHref = ({ universeSlug, projectSlug }: MovieRoute, sceneId: string) =>
  `/studio/universes/${universeSlug}/movies/${projectSlug}/scenes/${sceneId}`

export const writerHref = (route: MovieRoute, sceneId: string) => `${sceneHref(route, sceneId)}/write`

export const scenePageHref = (route: MovieRoute, sceneId: string) =>
  `${sceneHref(route, sceneId)}?backTab=script`

export const scriptTabHref = ({ universeSlug, projectSlug }: MovieRoute) =>
  movieTabHref(universeSlug, projectSlug, 'script')
