import { apiPath, apiRequest, withQuery } from '@/frontend/lib/api/api-client'
import type { MediaAsset } from './media-asset'

/** An asset found, with the entity that it belongs to. */
export interface FoundMediaAsset extends MediaAsset {
  entity_type?: string
  entity_name?: string
}

export interface MediaSearchAnswer {
  items?: FoundMediaAsset[]
  /** Why each asset matched, as texts like "tag:Rainy". */
  match_by?: { media_id: string; reasons: string[] }[]
}

export const mediaSearchApi = {
  inUniverse: (universeId: string, text: string, limit = 60) =>
    apiRequest<MediaSearchAnswer>(
      withQuery(apiPath`/universes/${universeId}/media/search`, { q: text, limit }),
      { method: 'GET' },
    ),
}
