/*
 * Turns the route into a target for the cut editor and works out the links that lead away from it.
 */
import { CutEditor } from '@/frontend/components/films/cut-editor/cut-editor'
import { movieTabHref, resolveProjectBackHref } from '@/frontend/lib/navigation/back-links'
import { useParams, useSearchParams } from '@/frontend/lib/navigation/navigation'
import { getIdFromSlug, routeParam } from '@/frontend/lib/navigation/route-ids'

/** Where a Cut of a movie is edited. */
export function CutEditorPage() {
  const params = useParams()
  const query = useSearchParams()
  // The slugs are kept as they are for building links, and reduced to ids only for the editor's
  // target.
  const universe = routeParam(params.id)
  const movie = routeParam(params.projectId)
  // Serves twice: as the editor's composition link and as the way back when the query gives no
  // other.
  const compositionHref = movieTabHref(universe, movie, 'edition')
  return (
    <CutEditor
      target={{
        universeId: getIdFromSlug(universe),
        projectId: getIdFromSlug(movie),
        cutId: getIdFromSlug(routeParam(params.cutId)),
      }}
      backHref={resolveProjectBackHref(query, {
        projectBasePath: `/studio/universes/${universe}/movies/${movie}`,
        fallbackPath: compositionHref,
      })}
      compositionHref={compositionHref}
      finalCutsHref={movieTabHref(universe, movie, 'finalCuts')}
    />
  )
}
