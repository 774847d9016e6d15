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
  /** Of the file that was uploaded. Only the inbox and galleries tell, and not those of every service. */
  name?: string | null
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
  /** By which savers tell whether somebody else has changed it since. Not every service tells. */
  updated_at?: string
  /** The asset that this one was derived from. */
  parent_media_id?: string | null
  collection_ids?: string[]
  links?: MediaAssetLink[]
  /** Works that show the asset without having it in a gallery, such as Cuts. Not every service tells. */
  mentioned_by?: { id: string; name: string }[]
  generation?: MediaAssetGeneration | null
  /** Of what was made for a shot. */
  canonical_generation?: CanonicalGeneration | null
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

/** How a take was made, and what became of everything that was wanted of it. */
export interface CanonicalGeneration {
  /** As in "clip_generation". */
  purpose: string
  output_role: string
  media_kind: string
  /** Whether all direction was recorded: "complete", "incomplete" or "legacy_compatible". */
  completeness: string
  partial?: boolean
  deliveries: GenerationDelivery[]
  /** The direction itself, as it was then. */
  semantics?: Record<string, unknown> | null
  provider: string
  model: string
  compiler_version: string
  result_id: string
  request_hash: string
  dependency_set_hash: string
  delivery_report_hash: string
  actual_cost: number
  currency: string
}

export interface GenerationDelivery {
  /** As in "setting.start_image". */
  constraint_key: string
  status: string
  /** "structural" is an input of the model, "prompt_only" are words. */
  realization_mode?: string | null
  resolution_route?: string | null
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
