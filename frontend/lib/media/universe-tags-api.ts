/*
 * Reads a universe's tags with a GET request, handing the optional prefix on in the query.
 */
import { apiPath, apiRequest, withQuery } from '@/frontend/lib/api/api-client'
import type { MediaTagUsage } from './media-asset'

export const universeTagsApi = {
  list: (universeId: string, prefix?: string) =>
    apiRequest<{ tags: MediaTagUsage[] }>(withQuery(apiPath`/universes/${universeId}/tags`, { prefix }), {
      method: 'GET',
    }),
}
