/*
 * Turns the media service's addresses into typed calls. Plain reads go through `read`, which puts
 * their parameters into the query, while changes name their method and, where needed, a body. Both
 * asset lists end in `listAssets`, which translates the query into the service's names and fetches
 * a single page; a caller gets the next by handing `next_cursor` back as `cursor`. Covers and
 * reference images share `markForEntity`. No state is kept here, and a failed request reaches the
 * caller as a rejected promise.
 */
import { apiPath, apiRequest, withQuery } from '@/frontend/lib/api/api-client'
import { changeAddress } from '@/frontend/lib/api/seen-state'
import type { EntityMediaCounts, MediaAsset, MediaAssetType } from './media-asset'
import type { RigJob, RigQuote } from './rig-job'

/** Filters shared by the lists of an entity and of a universe. */
interface AssetFilters {
  type?: MediaAssetType | ''
  favorite?: boolean
  status?: string
  tags?: string[]
  cursor?: string
  limit?: number
}

export interface EntityAssetQuery extends AssetFilters {
  entityType: string
  entityId: string
  role?: string
  /**
   * `galleryAssetQuery` sends 'newest' or nothing; putting favorites first is left to the page.
   */
  sort?: string
}

export interface UniverseAssetQuery extends AssetFilters {
  universeId: string
}

export interface MediaAssetPage {
  assets: MediaAsset[]
  /** Empty or missing on the last page. */
  next_cursor?: string
}

export interface MediaAssetChanges {
  favorite?: boolean
  role?: string
  status?: string
  notes?: string
  /** What was arranged in a set. */
  splat_staging?: object
  /** Its saved views and camera moves. */
  camera_bookmarks?: object
}

export const mediaAssetApi = {
  get: (id: string) => apiRequest<MediaAsset>(apiPath`/media/${id}`, { method: 'GET' }),
  /** `seen` is the time of the asset on which the changes build. */
  patch: (id: string, changes: MediaAssetChanges, seen?: string) =>
    apiRequest<MediaAsset>(changeAddress(apiPath`/media/${id}`, seen), { method: 'PATCH', body: changes }),
  // Reads, though by POST, so that the addresses travel in the body. The answer is keyed by
  // address, and `findMediaAssetId` allows for one that is missing.
  resolve: (urls: string[]) =>
    apiRequest<{ resolved: Record<string, Partial<MediaAsset>> }>('/media/resolve', {
      method: 'POST',
      body: { urls },
    }),

  list: (query: EntityAssetQuery) => listAssets(query),
  listForUniverse: (query: UniverseAssetQuery) => listAssets(query),
  listEntityTags: ({
    entityType,
    entityId,
    type,
  }: Pick<EntityAssetQuery, 'entityType' | 'entityId' | 'type'>) =>
    read<{ tags: string[] }>('/media/tags', { entity_type: entityType, entity_id: entityId, type }),
  listUniverseTags: ({ universeId, type }: Pick<UniverseAssetQuery, 'universeId' | 'type'>) =>
    read<{ tags: string[] }>('/media/tags', { universe_id: universeId, type }),
  counts: ({ entityType, entityId }: Pick<EntityAssetQuery, 'entityType' | 'entityId'>) =>
    read<EntityMediaCounts>('/media/counts', { entity_type: entityType, entity_id: entityId }),

  favorite: (id: string) => apiRequest<MediaAsset>(apiPath`/media/${id}/favorite`, { method: 'POST' }),
  unfavorite: (id: string) => apiRequest<MediaAsset>(apiPath`/media/${id}/favorite`, { method: 'DELETE' }),
  approve: (id: string) => apiRequest<MediaAsset>(apiPath`/media/${id}/approve`, { method: 'POST' }),
  archive: (id: string) => apiRequest<MediaAsset>(apiPath`/media/${id}/archive`, { method: 'POST' }),
  unarchive: (id: string) => apiRequest<MediaAsset>(apiPath`/media/${id}/unarchive`, { method: 'POST' }),

  // An asset can be the cover of several entities, so both setting and clearing name the one that
  // is meant.
  setCover: (id: string, entityType: string, entityId: string) =>
    markForEntity('POST', apiPath`/media/${id}/cover`, entityType, entityId),
  clearCover: (id: string, entityType: string, entityId: string) =>
    markForEntity('DELETE', apiPath`/media/${id}/cover`, entityType, entityId),
  setReferenceImage: (id: string, entityType: string, entityId: string) =>
    markForEntity('POST', apiPath`/media/${id}/reference-image`, entityType, entityId),
  clearReferenceImage: (id: string, entityType: string, entityId: string) =>
    markForEntity('DELETE', apiPath`/media/${id}/reference-image`, entityType, entityId),

  listTags: (id: string) => read<{ tags: string[] }>(apiPath`/media/${id}/tags`),
  // Being async turns a refused tag into a rejected promise, so callers can catch it like a failed
  // request.
  addTags: async (id: string, tags: string[]) => {
    // Checked before anything is sent, so one bad tag holds back the whole batch. Once stored,
    // such a tag couldn't be taken off here, since `removeTag` refuses it too.
    tags.forEach(refuseDotTag)
    return apiRequest<{ tags: string[] }>(apiPath`/media/${id}/tags`, { method: 'POST', body: { tags } })
  },
  removeTag: async (id: string, tag: string) => {
    refuseDotTag(tag)
    return apiRequest<{ tags: string[] }>(apiPath`/media/${id}/tags/${tag}`, { method: 'DELETE' })
  },

  related: (id: string, limit = 12) =>
    read<{ items: MediaAsset[] }>(apiPath`/media/${id}/related`, { limit }),

  rigQuote: (id: string) => read<RigQuote>(apiPath`/media/${id}/rigging/quote`),
  rigJobs: (id: string) => read<RigJob[]>(apiPath`/media/${id}/rigging`),
  rigJob: (id: string, jobId: string) => read<RigJob>(apiPath`/media/${id}/rigging/${jobId}`),
  // The price that was quoted goes along with the order. A retry has to bring the same key, by
  // which a service can tell a repeat from a second order.
  startRig: (id: string, quotedUsd: number, idempotencyKey: string) =>
    apiRequest<RigJob>(apiPath`/media/${id}/rigging`, {
      method: 'POST',
      body: { quoted_usd: quotedUsd, idempotency_key: idempotencyKey },
    }),
}

function read<T>(path: string, parameters: Parameters<typeof withQuery>[1] = {}) {
  return apiRequest<T>(withQuery(path, parameters), { method: 'GET' })
}

/**
 * Takes the fields of both queries as optional: a universe's list has no entity, role or order,
 * and an entity's names no universe. The tags 'coat' and 'dusk' are sent as "coat,dusk".
 */
function listAssets(query: Partial<EntityAssetQuery & UniverseAssetQuery>) {
  return read<MediaAssetPage>('/media', {
    universe_id: query.universeId,
    entity_type: query.entityType,
    entity_id: query.entityId,
    type: query.type,
    favorite: query.favorite,
    status: query.status,
    role: query.role,
    tags: query.tags?.join(','),
    sort: query.sort,
    cursor: query.cursor,
    limit: query.limit,
  })
}

function markForEntity(method: 'POST' | 'DELETE', path: string, entityType: string, entityId: string) {
  return apiRequest(path, { method, body: { entity_type: entityType, entity_id: entityId } })
}

/** In an address such a piece climbs to the asset itself, so that removing the tag would delete the asset. */
function refuseDotTag(tag: string) {
  // Looks at each piece: "a/../b" splits into "a", ".." and "b" and is refused, while "v1.2" is
  // one piece and passes. Backslashes split too, because web addresses treat them like slashes.
  if (tag.split(/[/\\]/).some((piece) => piece === '.' || piece === '..')) {
    throw new Error('A tag can’t consist of dots alone.')
  }
}
