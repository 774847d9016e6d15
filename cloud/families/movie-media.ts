import { movieMedia as listMedia } from '../cut-media/movie-media'
import type { RouteGroup } from '../records/family'
import { inProject } from './in-project'

/** What the Cuts of a movie are made of. */
export const movieMedia: RouteGroup = {
  routes: [{ method: 'GET', path: inProject('media'), run: ({ store, record }) => listMedia(record, store) }],
}
