/** The saving of a result may go on after its generation has ended. */
export type StorageStatus = 'storage_pending' | 'storage_retrying' | 'storage_failed'

export type GenerationStatus = 'generating' | 'completed' | 'failed' | 'canceled' | StorageStatus

/** One entry of the generation history. */
export interface AiGeneration {
  id: string
  /** What was made, as in "image_generation". */
  operation: string
  status: GenerationStatus
  model: string
  /** The provider's own id of the request. */
  request_id?: string
  /** For some operations a list of reference pictures, one address a line. */
  prompt?: string
  result_url?: string
  /** Stands in place of `result_url` when filled. */
  result_urls?: string[]
  /** US dollars. */
  cost?: number
  prompt_token_count?: number
  output_token_count?: number
  total_token_count?: number
  /** Set when a task succeeded in part or not at all. */
  task_outcome?: 'partial' | 'failed'
  deliveries?: { status: string; last_error?: string }[]
  /** Why it failed, for people, where the service tells. */
  failure?: string
  entity_type?: string
  entity_id?: string
  universe_id?: string
  project_id?: string
  /** The records whose galleries the results join. */
  gallery_ids?: string[]
  /** False when the entity that it was made for is gone. */
  entity_exists?: boolean
  created_at: string
  completed_at?: string | null
}

export interface GenerationPage {
  generations: AiGeneration[]
  totalPages: number
  totalCount: number
}

export interface GenerationStats {
  totalCost: number
  totalCount: number
  todayCost: number
  todayCount: number
  monthCost: number
  monthCount: number
  generatingCount: number
  byOperation: { operation: string; count: number; cost: number }[]
}

/** A ZIP archive of assets, which the service packs in the background. */
export interface MediaExport {
  id: string
  status: 'queued' | 'packing' | 'ready' | 'failed' | 'expired'
  /** Percent. */
  progress: number
  total_bytes?: number
  asset_count?: number
  download_url?: string
  expires_at?: string
  message?: string
  error?: string
}

export interface MediaExportRequest {
  scope: 'all' | 'ai_generation_filter'
  /** Only with the second scope. */
  filters?: { time_filter?: string; type?: string; status?: string }
}
