/*
 * Joins the movie and book queries into one result: it is loading or fetching while either is, and
 * reports the movies' error before the books'.
 */
import { useMemo } from 'react'
import { useAllStudioEntities } from '../entities/use-all-studio-entities'

/** The movies, then the books, of all universes. */
export function useAllProjects() {
  const movies = useAllStudioEntities('movie')
  const books = useAllStudioEntities('book')
  return {
    projects: useMemo(() => [...movies.entities, ...books.entities], [movies.entities, books.entities]),
    universes: movies.universes,
    isLoading: movies.isLoading || books.isLoading,
    isFetching: movies.isFetching || books.isFetching,
    error: movies.error ?? books.error,
    // Both requests start together, and the promise settles without a value.
    refetch: async () => {
      await Promise.all([movies.refetch(), books.refetch()])
    },
  }
}
