import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { useEffect, useState } from 'react'
import type { MediaTagUsage } from './media-asset'
import { universeTagsApi } from './universe-tags-api'

const typingPause = 200
const none: MediaTagUsage[] = []

/** The tags of a universe that begin with what is being typed, as soon as the typing pauses. */
export function useTagSuggestions(universeId: string | undefined, typed: string): MediaTagUsage[] {
  const [prefix, setPrefix] = useState('')
  useEffect(() => {
    const pause = setTimeout(() => setPrefix(typed.trim()), typingPause)
    return () => clearTimeout(pause)
  }, [typed])
  const { data } = useQuery({
    queryKey: ['universeTags', universeId ?? '', prefix],
    queryFn: async () => (await universeTagsApi.list(universeId ?? '', prefix)).tags ?? none,
    enabled: Boolean(universeId),
    placeholderData: keepPreviousData,
  })
  return (universeId && data) || none
}
