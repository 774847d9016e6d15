export type MediaAssetType = 'image' | 'video' | 'audio' | 'model_3d' | 'splat_3d'
export type MediaRole = 'concept' | 'final' | 'reference' | 'storyboard' | 'render'
export type MediaStatus = 'draft' | 'selected' | 'approved' | 'archived'

export type MediaLinkKind =
  | 'owned'
  | 'profile'
  | 'storyboard'
  | 'reference'
  | 'reference_image'
  | 'ai_inferred'

/**
 * A stored image, video, sound, GLB model or splat. Lists hold a summary of it; the members after
 * `reference_for_entity_ids` come only with the whole record.
 */
export interface MediaAsset {
  id: string
  type: MediaAssetType
  /** The stored address, never shown as it is: media addresses are first mapped to this origin. */
  canonical_url: string
  thumbnail_url?: string
  universe_id?: string
  favorite: boolean
  status: MediaStatus
  role: MediaRole
  /** "generated" marks the work of a model. */
  source: string
  tags: string[]
  /** Pixels, of pictures and videos. */
  width?: number
  height?: number
  /** Seconds, of videos and sounds. */
  duration?: number
  created_at?: string
  cover_for_entity_ids?: string[]
  reference_for_entity_ids?: string[]
  metadata?: MediaAssetMetadata
  /** The asset that this one was derived from. */
  parent_media_id?: string | null
  collection_ids?: string[]
  links?: MediaAssetLink[]
  /** Works that show the asset without having it in a gallery, such as Cuts. Not every service tells. */
  mentioned_by?: { id: string; name: string }[]
  generation?: MediaAssetGeneration | null
  canonical_generation?: Pick<MediaAssetGeneration, 'model'> | null
  variants?: MediaVariant[]
}

export interface MediaAssetMetadata {
  notes?: string
  /** A 3D model that carries a skeleton. */
  rigged?: boolean
  [name: string]: unknown
}

export interface MediaAssetGeneration {
  model: string
  operation: string
  /** US dollars. */
  cost: number
  prompt: string
}

export interface MediaVariant {
  kind: string
  url: string
  duration?: number
  width?: number
  height?: number
}

/** One use of an asset by an entity; an entity can have several, one for each kind. */
export interface MediaAssetLink {
  entity_type: 'character' | 'place' | 'item' | 'scene' | 'movie' | 'book' | 'universe'
  entity_id: string
  entity_name: string
  entity_image?: string
  link_kind: MediaLinkKind
  profile_usage?: 'image' | 'video'
}

export interface MediaTagUsage {
  name: string
  usage_count: number
}

/** How many assets of each kind an entity has. */
export type EntityMediaCounts = Record<MediaAssetType, number>
