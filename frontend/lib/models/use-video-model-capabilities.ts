/*
 * Offers the capabilities of the video models as a React Query hook.
 */
import { useQuery } from '@tanstack/react-query'
import { fetchWithTimeout } from '../api/fetch-with-timeout'
import { defaultQueryOptions } from '../cache/default-query-options'
import type { VideoModelCapabilities } from './video-capabilities'

export function useVideoModelCapabilities() {
  // The fields after the spread win over the shared defaults, so staleTime is an hour here.
  return useQuery({
    ...defaultQueryOptions,
    queryKey: ['ai', 'video-model-capabilities'],
    queryFn: () => fetchWithTimeout<VideoModelCapabilities>('/api/ai/video-model-capabilities', {}, 10_000),
    staleTime: 60 * 60_000,
  })
}
