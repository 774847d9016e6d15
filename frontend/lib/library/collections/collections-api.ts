/*
 * Talks to the service about collections and the media in them. Reads pass each collection through
 * `readCollection` before anyone sees it, while the answers to writes are returned as they come.
 * Nothing is cached here; the hooks in `use-collections` do that.
 */
import { apiPath, apiRequest, withQuery } from '@/frontend/lib/api/api-client'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { withTexts } from '@/frontend/lib/values/stored-values'

/** A user's board of media. */
export interface Collection {
  id: string
  name: string
  description?: string
  /** None for a general board. */
  universe_id?: string | null
  /**
   * Comes from the service; `changeMembers` adjusts the cached one until the next answer arrives.
   */
  member_count: number
  /**
   * Just the fields from which a card picks its cover and finds the still.
   */
  preview_media?: Pick<MediaAsset, 'type' | 'thumbnail_url' | 'canonical_url'>[]
}

export interface CollectionDetail {
  collection: Collection
  members: MediaAsset[]
}

/**
 * What a person may set; the id, the count and the preview aren't part of it.
 */
export type CollectionInput = Pick<Collection, 'name' | 'description' | 'universe_id'>

const readCollection = (collection: Collection) => withTexts(collection, ['name', 'description'])

export const collectionsApi = {
  list: async (universeId?: string) => {
    const path = withQuery('/collections', { universe_id: universeId })
    const { collections } = await apiRequest<{ collections: Collection[] }>(path, { method: 'GET' })
    return { collections: collections.map(readCollection) }
  },
  get: async (id: string): Promise<CollectionDetail> => {
    const detail = await apiRequest<CollectionDetail>(apiPath`/collections/${id}`, { method: 'GET' })
    // Only the collection's own texts are treated; the members are handed on as they arrived.
    return { ...detail, collection: readCollection(detail.collection) }
  },
  create: (collection: CollectionInput) =>
    apiRequest<Collection>('/collections', { method: 'POST', body: collection }),
  // Takes any subset of the fields and sends just those given, as a PATCH.
  update: (id: string, changes: Partial<CollectionInput>) =>
    apiRequest<Collection>(apiPath`/collections/${id}`, { method: 'PATCH', body: changes }),
  remove: (id: string) => apiRequest(apiPath`/collections/${id}`, { method: 'DELETE' }),
  addMedia: (id: string, mediaId: string) =>
    apiRequest(apiPath`/collections/${id}/media`, { method: 'POST', body: { media_id: mediaId } }),
  removeMedia: (id: string, mediaId: string) =>
    apiRequest(apiPath`/collections/${id}/media/${mediaId}`, { method: 'DELETE' }),
}
