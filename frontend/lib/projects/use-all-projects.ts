/*
 * Joins the projects of every universe into one result with a common loading state and the first
 * error found. Movies and books are both looked up from the list of universes.
 */
import { useMemo } from 'react'
import { useRowsOfUniverses, useUniverses } from '../entities/use-all-studio-entities'

/** The movies, then the books, of all universes. */
export function useAllProjects() {
  const universes = useUniverses()
  const movies = useRowsOfUniverses('movie', universes.data)
  const books = useRowsOfUniverses('book', universes.data)
  return {
    projects: useMemo(() => [...(movies.data ?? []), ...(books.data ?? [])], [movies.data, books.data]),
    universes: universes.data ?? noUniverses,
    isLoading: universes.isLoading || movies.isLoading || books.isLoading,
    isFetching: universes.isFetching || movies.isFetching || books.isFetching,
    error: universes.error ?? movies.error ?? books.error,
    // Universes come first and alone, because the rows are read per universe.
    refetch: async () => {
      await universes.refetch()
      await Promise.all([movies.refetch(), books.refetch()])
    },
  }
}

/**
 * One shared array, so `universes` keeps its identity across renders while there is no data.
 */
const noUniverses: never[] = []
