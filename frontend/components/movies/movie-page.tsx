/*
 * Loads a movie by the ids in its address and chooses between a skeleton, a not-found message, a
 * general error and the movie itself. The checks run in that order and each returns early, so
 * `MovieView` is reached only with a project in hand. Deletion is reported back from the view,
 * which puts the page into its loading state while it navigates to the list of movies.
 */
import { useState } from 'react'
import { EntityHeaderSkeleton } from '@/frontend/components/entity-chrome/entity-header'
import { PanelEmptyState, PanelErrorState } from '@/frontend/components/ui/panel-state'
import { isNotFound } from '@/frontend/lib/api/request-error'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { resolveUniverseBackHref, universeTabHref } from '@/frontend/lib/navigation/back-links'
import { useRouter, useSearchParams } from '@/frontend/lib/navigation/navigation'
import { getIdFromSlug } from '@/frontend/lib/navigation/route-ids'
import { useProject } from '@/frontend/lib/projects/use-project'
import type { MovieParams } from './movie-links'
import { MovieView } from './movie-view'

/** The page of a movie, from its premise to its finished films. */
export function MoviePage({ params }: { params: MovieParams }) {
  const copy = useStudioCopy()
  const router = useRouter()
  const query = useSearchParams()
  const universeId = getIdFromSlug(params.id)
  const [isDeleted, setDeleted] = useState(false)
  // What was deleted isn't asked for again while the next page loads.
  const projectId = isDeleted ? '' : getIdFromSlug(params.projectId)
  const { project, universe, error, isLoading, isFetching } = useProject(universeId, projectId, 'movie')

  // `isDeleted` comes first, or the page could flash an error for the movie just removed. Loading
  // counts only without a project, so a refetch leaves a movie already shown in place.
  if (isDeleted || (!project && isLoading.project)) {
    return (
      <>
        <p role="status" className="sr-only">
          {copy('Loading movie…')}
        </p>
        <EntityHeaderSkeleton />
      </>
    )
  }
  const backHref = resolveUniverseBackHref(query, {
    universeSegment: params.id,
    listFallbackPath: universeTabHref(params.id, 'movies'),
  })
  // Has to precede the general case below, which offers a retry that wouldn't help a missing
  // movie.
  if (!project && isNotFound(error.project)) {
    return (
      <PanelEmptyState
        title={copy('Movie not found')}
        description={copy('This movie may have been deleted or you may not have access.')}
        primaryAction={{ label: copy('Back to movies'), onClick: () => router.push(backHref) }}
      />
    )
  }
  if (!project) {
    return (
      <PanelErrorState
        message={humanizeError(error.project, 'Movie not found')}
        entityLabel="project"
        onRetry={router.refresh}
        onGoBack={router.back}
      />
    )
  }
  return (
    <MovieView
      params={params}
      movie={project}
      universe={universe}
      isRefreshing={isFetching.project || isFetching.universe}
      backHref={backHref}
      onDeleted={() => {
        // Stays set for good: no path here turns it back, and the skeleton remains until this page
        // is left.
        setDeleted(true)
        router.push(universeTabHref(params.id, 'movies'))
      }}
    />
  )
}
