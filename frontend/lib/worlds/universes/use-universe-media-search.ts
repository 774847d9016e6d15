import { keepPreviousData, type QueryKey, useIsFetching, useQuery } from '@tanstack/react-query'
import { mediaSearchApi } from '@/frontend/lib/media/media-search-api'

export const shortestMediaSearch = 2

/** Among the universe's other lists of assets, so that a change of an asset shows here, too. */
const searchKey = (universeId: string, words: string): QueryKey => [
  'universeMediaAssets',
  universeId,
  'search',
  words,
]

/** The media of a universe that words lead to. Until others are found, the last ones stay. */
export function useUniverseMediaSearch(universeId: string, words: string) {
  return useQuery({
    queryKey: searchKey(universeId, words),
    queryFn: () => mediaSearchApi.inUniverse(universeId, words),
    enabled: universeId !== '' && words.length >= shortestMediaSearch,
    placeholderData: keepPreviousData,
    retry: false,
  })
}

/** Whether these words are being searched for, to be told outside of the results. */
export function useIsSearchingMedia(universeId: string, words: string): boolean {
  return useIsFetching({ queryKey: searchKey(universeId, words) }) > 0
}
