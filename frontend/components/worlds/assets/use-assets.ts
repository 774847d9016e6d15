/*
 * Joins three separate readings, of characters, places and items, into one result with a common
 * loading state, error and refetch. The lists are merged and the universes sorted only when their
 * source lists change.
 */
import { useMemo } from 'react'
import { useAllCharacters } from '@/frontend/lib/worlds/entities/use-all-characters'
import { useAllItems } from '@/frontend/lib/worlds/entities/use-all-items'
import { useAllPlaces } from '@/frontend/lib/worlds/entities/use-all-places'
import { collectAssets, compareNames } from './assets'

/** The characters, places and items of all universes, and the universes by name. */
export function useAssets() {
  // The universes are taken from this reading alone. The rest objects keep what the three readings
  // have in common, such as `isLoading` and `refetch`.
  const { characters, universes, ...ofCharacters } = useAllCharacters()
  const { places, ...ofPlaces } = useAllPlaces()
  const { items, ...ofItems } = useAllItems()
  // The order decides which error is shown when several readings fail: that of the characters
  // first, then places, then items.
  const sources = [ofCharacters, ofPlaces, ofItems]
  return {
    assets: useMemo(
      () => collectAssets({ character: characters, place: places, item: items }),
      [characters, places, items],
    ),
    counts: {
      all: characters.length + places.length + items.length,
      character: characters.length,
      place: places.length,
      item: items.length,
    },
    universes: useMemo(() => universes.toSorted(compareNames), [universes]),
    isLoading: sources.some(({ isLoading }) => isLoading),
    isFetching: sources.some(({ isFetching }) => isFetching),
    error: sources.map(({ error }) => error).find(Boolean),
    // Rereads all three, including those that didn't fail, and rejects as soon as one of them
    // does.
    refetch: () => Promise.all(sources.map(({ refetch }) => refetch())),
  }
}
