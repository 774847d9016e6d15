import { useQuery } from '@tanstack/react-query'
import { readVideoDuration } from './media-length'
import { normalizeMediaUrl } from './media-urls'

/** How long the video at an address is, in seconds. Nothing until it is known, and for an empty address. */
export function useVideoLength(address: string): number | undefined {
  const { data } = useQuery({
    queryKey: ['media', 'video-length', address],
    enabled: address !== '',
    staleTime: Infinity,
    queryFn: () => readVideoDuration(normalizeMediaUrl(address)),
  })
  return data
}
