import { notFound } from '../records/refusal'
import { sentText } from '../records/sent-values'
import type { RouteGroup } from '../requests/family'
import { movieReadiness } from './films/movie-readiness'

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
