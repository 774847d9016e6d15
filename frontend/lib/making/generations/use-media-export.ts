/*
 * Orders an archive of assets and follows it until it is packed. The answer to the order is stored
 * under the key that the following query reads, so a view that opens with the new id has a status
 * at once.
 */
import { useMutation, useQuery } from '@tanstack/react-query'
import { apiPath } from '@/frontend/lib/api/api-client'
import { fetchWithTimeout } from '@/frontend/lib/api/fetch-with-timeout'
import { useSessionGate } from '@/frontend/lib/session/session-gate'
import type { MediaExport, MediaExportRequest } from './ai-generation'

const exportsPath = '/api/media/exports'
const exportKey = (id: string | undefined) => ['media-export', id]

export function useCreateMediaExport() {
  const { requireSignedIn } = useSessionGate()
  return useMutation({
    async mutationFn(request: MediaExportRequest) {
      requireSignedIn('export assets')
      return fetchWithTimeout<MediaExport>(exportsPath, { method: 'POST', body: request }, 30_000)
    },
    // The stored answer is only a first picture: the following query treats data as stale at once
    // and asks again when it mounts.
    onSuccess: (started, _request, _shown, { client }) => {
      client.setQueryData(exportKey(started.id), started)
    },
  })
}

/** Follows an archive until it is packed. */
export function useMediaExport(id: string | undefined) {
  const { isSignedIn, requireSignedIn } = useSessionGate()
  return useQuery({
    queryKey: exportKey(id),
    async queryFn() {
      requireSignedIn('view exports')
      if (!id) throw new Error('Missing export id')
      return fetchWithTimeout<MediaExport>(exportsPath + apiPath`/${id}`, {}, 15_000)
    },
    enabled: isSignedIn && Boolean(id),
    staleTime: 0,
    // Asks every two seconds while the archive is queued or being packed; any other status ends
    // the polling.
    refetchInterval: ({ state }) => isUnderWay(state.data) && 2000,
  })
}

/**
 * Missing data counts as not under way, so nothing is polled before the first answer.
 */
function isUnderWay(archive: MediaExport | undefined): boolean {
  return archive?.status === 'queued' || archive?.status === 'packing'
}
