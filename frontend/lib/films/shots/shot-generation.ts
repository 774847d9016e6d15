/** What the service would send to the model for a take. */
export interface ShotGenerationPreview {
  shot_id: string
  model: string
  prompt?: string
  start_image?: string | null
  end_image?: string | null
  image_urls?: string[]
  video_urls?: string[]
  /** In seconds. */
  duration?: number
  generate_audio?: boolean
  /** In dollars: the most that it may cost. Not every service tells. */
  max_cost?: number
}

/** Long work that the service does in the background. */
export interface AgentOperation {
  id: string
  status: 'queued' | 'running' | 'succeeded' | 'failed' | 'canceled' | 'needs_review'
  /** 0 to 100. */
  progress?: number | null
  result?: { url?: string } | null
  error?: string | null
  message?: string | null
}

/** How the next take is made, as far as somebody has chosen it. */
export interface ShotGenerationPreferences {
  generation_model?: string
  frame_generation_model?: string
  generation_resolution?: string
  frame_generation_image_size?: string
  generation_tier?: 'standard' | 'pro'
  generation_audio_prompt?: string
  /** On, unless switched off. */
  generation_audio_enabled?: boolean
  /** Without one, the service decides. */
  generation_input_mode?: string
}

export interface VideoModelCapability {
  model: string
  label: string
  latest?: boolean
  min_duration_sec: number
  max_duration_sec: number
  /** The only lengths that the model makes. */
  duration_options_sec?: number[]
  supports_auto_duration?: boolean
  supports_generate_audio?: boolean
  supports_end_frame?: boolean
  max_reference_images?: number
  resolutions?: string[]
  tiers?: string[]
}

export interface ImageModelCapability {
  model: string
  label: string
}
