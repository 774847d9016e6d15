/*
 * Fetches what the service says about its video models and keeps the answer in the query cache,
 * fresh for an hour. Components subscribe through the hook, while other code reads the same cache
 * entry directly.
 */
import { useQuery } from '@tanstack/react-query'
import { fetchWithTimeout } from '@/frontend/lib/api/fetch-with-timeout'
import { defaultQueryOptions } from '@/frontend/lib/cache/default-query-options'
import { queryClient } from '@/frontend/lib/cache/query-client'
import type { VideoModelCapabilities } from './video-capabilities'

const queryKey = ['ai', 'video-model-capabilities']

export function useVideoModelCapabilities() {
  return useQuery({
    ...defaultQueryOptions,
    queryKey,
    queryFn: () => fetchWithTimeout<VideoModelCapabilities>('/api/ai/video-model-capabilities', {}, 10_000),
    staleTime: 60 * 60_000,
  })
}

/** What the Studio knows at the moment, for code outside a component. */
export function readVideoModelCapabilities(): VideoModelCapabilities | undefined {
  // Starts no request: it returns undefined until the hook's query has put an answer under the
  // shared key.
  return queryClient.getQueryData(queryKey)
}
