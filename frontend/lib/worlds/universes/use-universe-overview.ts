/*
 * Gathers a universe, the list of all universes and the universe's characters, places, items,
 * movies and books into one result. They come from separate queries, and `error`, `isLoading` and
 * `refetch` have an entry for each part, so a page can report or retry one without the rest.
 * Movies and books are merged under `projects`, movies first.
 */
import { useQuery } from '@tanstack/react-query'
import { useMemo } from 'react'
import { isLostAnswer } from '@/frontend/lib/api/request-error'
import { universeQuery, universesQuery } from '@/frontend/lib/records/entity-queries'
import { useSessionGate } from '@/frontend/lib/session/session-gate'
import { useStudioEntityList } from '../entities/use-studio-entity'

/**
 * One array for all renders: a new `[]` each time would set off effects and memos that depend on a
 * list without data.
 */
const none: never[] = []

/** A universe that isn't there, or isn't shown to this person, won't be at the next attempt either. */
const patient = {
  // The count starts at 0, so a lost answer gets up to three more attempts, after 1, 2 and 4
  // seconds. Other failures show at once.
  retry: (failures: number, failure: Error) => failures < 3 && isLostAnswer(failure),
  retryDelay: (failures: number) => Math.min(1000 * 2 ** failures, 30_000),
}

/** A universe with all that it holds. Each part loads and fails for itself, so one failure hides nothing else. */
export function useUniverseOverview(universeId = '') {
  const { isSignedIn } = useSessionGate()
  const universes = useQuery({
    ...universesQuery(),
    ...patient,
    staleTime: 30 * 60_000,
    refetchOnReconnect: false,
    enabled: isSignedIn,
  })
  const universe = useQuery({
    ...universeQuery(universeId),
    ...patient,
    enabled: isSignedIn && universeId !== '',
  })
  const characters = useStudioEntityList('character', universeId)
  const places = useStudioEntityList('place', universeId)
  const items = useStudioEntityList('item', universeId)
  const movies = useStudioEntityList('movie', universeId)
  const books = useStudioEntityList('book', universeId)

  // The list of all universes is left out, so reading that again doesn't count as fetching here.
  const parts = [universe, characters, places, items, movies, books]
  return {
    universe: universe.data,
    universes: universes.data ?? none,
    characters: characters.data ?? none,
    places: places.data ?? none,
    items: items.data ?? none,
    projects: useMemo(() => [...(movies.data ?? none), ...(books.data ?? none)], [movies.data, books.data]),
    error: {
      universe: universe.error,
      universes: universes.error,
      characters: characters.error,
      places: places.error,
      items: items.error,
      projects: movies.error ?? books.error,
    },
    isLoading: {
      universe: universe.isLoading,
      universes: universes.isLoading,
      characters: characters.isLoading,
      places: places.isLoading,
      items: items.isLoading,
      projects: movies.isLoading || books.isLoading,
    },
    /** Also while what is shown is read again. */
    isFetching: parts.some(({ isFetching }) => isFetching),
    refetch: {
      universe: universe.refetch,
      universes: universes.refetch,
      characters: characters.refetch,
      places: places.refetch,
      items: items.refetch,
      // Reads both halves again, even if only one of them failed.
      projects: () => Promise.all([movies.refetch(), books.refetch()]),
    },
  }
}
