import { movieReadiness } from './films/movie-readiness'
import type { RouteGroup } from '../requests/family'
import { sentText } from '../records/sent-values'
import { notFound } from '../records/refusal'

/** How far a production is with the edit and the film of its movie. */
export const artifactReadiness: RouteGroup = {
  routes: [
    {
      method: 'GET',
      path: '/universes/:universe/movies/:movie/artifact-readiness',
      run({ record: movie, query, store }) {
        const run = store.find('productionRun', sentText(query.run_id))
        if (run?.parentId !== movie.id) throw notFound('productionRun')
        return movieReadiness(run, movie, store)
      },
    },
  ],
}
