import type { RouteGroup } from '@/cloud/requests/family'
import { inProject } from '@/cloud/requests/in-project'
import { movieMedia as listMedia } from './movie-media'

/** What the Cuts of a movie are made of. */
export const movieMedia: RouteGroup = {
  routes: [{ method: 'GET', path: inProject('media'), run: ({ store, record }) => listMedia(record, store) }],
}
