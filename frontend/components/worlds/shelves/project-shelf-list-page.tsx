/*
 * Shows either the movies or the books out of one list of all projects. The shelf's projects are
 * picked first, then `useShelf` narrows them by text and universe, and what is left becomes cards.
 */
import { useMemo } from 'react'
import { StudioEntityListPage } from '@/frontend/components/ui/entity-list-page'
import { withBackTo } from '@/frontend/lib/navigation/back-links'
import type { Project } from '@/frontend/lib/records/entity-records'
import { filterProjectsByShelf, projectHref, type Shelf } from '@/frontend/lib/records/shelves'
import { useAllProjects } from '@/frontend/lib/worlds/projects/use-all-projects'
import { BookShelfCards } from './book-shelf-cards'
import { MovieShelfCard } from './movie-shelf-card'
import { projectMatches } from './shelf-search'
import { useShelf } from './use-shelf'
import { useUniverseNames } from './use-universe-names'

/** The movies or the books of all universes. */
export function ProjectShelfListPage({ shelf }: { shelf: Shelf }) {
  const { projects, ...source } = useAllProjects()
  // Without the memo each render would hand `useShelf` a new array and make it search the whole
  // list again.
  const records = useMemo(() => filterProjectsByShelf(projects, shelf), [projects, shelf])
  const { found, page } = useShelf({ kind: shelf, records, matches: projectMatches, ...source })
  const universeName = useUniverseNames(source.universes)
  const cards = useMemo(
    () => (shelf === 'book' ? bookCards(found, universeName) : movieCards(found, universeName)),
    [shelf, found, universeName],
  )
  return <StudioEntityListPage {...page}>{cards}</StudioEntityListPage>
}

type UniverseName = ReturnType<typeof useUniverseNames>

function bookCards(books: readonly Project[], universeName: UniverseName) {
  // Counted among the books found, not all books: universes a, a and b make two, so names show.
  // Narrowed to a, one is left and they go, since they would all be alike.
  const universes = new Set(books.map(({ universe_id: universe }) => universe))
  return BookShelfCards({ books, universeName, showWorld: universes.size > 1 })
}

function movieCards(movies: readonly Project[], universeName: UniverseName) {
  // Unlike books, movies name their universe even when they all share one.
  return movies.map((movie, index) => (
    <MovieShelfCard
      key={movie.id}
      movie={movie}
      href={withBackTo(projectHref(movie.universe_id, movie.id, 'movie'), '/studio/movies')}
      context={universeName(movie.universe_id)}
      priority={index < 6}
    />
  ))
}
