/*
 * Reads how much storage the user's media take up, split by kind. The query waits for an
 * authenticated session, and its answer counts as fresh for five minutes.
 */
import { useQuery } from '@tanstack/react-query'
import { fetchWithTimeout } from '../api/fetch-with-timeout'
import { defaultQueryOptions } from '../cache/default-query-options'
import { useDesktopSession } from '../session/desktop-session'

export interface MediaUsage {
  /** In bytes. */
  size: number
  /** Of files. */
  count: number
}

export interface DiskUsage {
  /**
   * Unlike the other kinds, threed may be missing, so readers have to allow for undefined.
   */
  byType: Record<'images' | 'videos' | 'audios', MediaUsage> & { threed?: MediaUsage }
}

export function useDiskUsage() {
  return useQuery({
    ...defaultQueryOptions,
    queryKey: ['user', 'disk-usage'],
    queryFn: () => fetchWithTimeout<DiskUsage>('/user/disk-usage', {}, 10_000),
    enabled: useDesktopSession().status === 'authenticated',
    staleTime: 5 * 60_000,
    gcTime: 10 * 60_000,
    retryDelay: 1000,
  })
}
