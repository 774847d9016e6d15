/*
 * Lists the items of the inbox, hands one on to an entity, removes one or uploads a new file. The
 * first three go through `apiRequest`; the upload sends a form through `exchange` and so has to
 * check the answer itself.
 */
import { apiError, apiPath, apiRequest } from '@/frontend/lib/api/api-client'
import { exchange } from '@/frontend/lib/api/exchange'
import { API_BASE_URL } from '@/frontend/lib/api/fetch-with-timeout'
import type { MediaAsset } from './media-asset'

/** Where an inbox item goes. */
export interface InboxPromoteRequest {
  universe_id: string
  /** "project" is a movie. */
  entity_type: 'universe' | 'project' | 'book' | 'scene' | 'character' | 'place' | 'item'
  entity_id: string
  scene_target?: 'gallery' | 'storyboard'
  /** Makes the item the entity's profile picture. */
  as_profile?: boolean
}

export const inboxApi = {
  list: () => apiRequest<{ items: MediaAsset[] }>('/inbox', { method: 'GET' }),
  promote: (id: string, request: InboxPromoteRequest) =>
    apiRequest<{ url?: string }>(apiPath`/inbox/${id}/promote`, { method: 'POST', body: request }),
  remove: (id: string) => apiRequest(apiPath`/inbox/${id}`, { method: 'DELETE' }),
}

export async function uploadToInbox(file: File): Promise<{ media_id: string; url: string }> {
  // No content type is set by hand: the web view adds it with the boundary that separates the
  // form's parts.
  const form = new FormData()
  form.append('file', file)
  const response = await exchange(`${API_BASE_URL}/inbox`, { method: 'POST', body: form, cache: 'no-store' })
  // Without `await` a promise would be thrown instead of the error.
  if (!response.ok) throw await apiError(response, '/inbox', 'Inbox upload failed')
  return response.json()
}
