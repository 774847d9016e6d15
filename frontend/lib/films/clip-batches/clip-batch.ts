/** What a batch sets for all of its clips. What it leaves open is as each Shot has it. */
export interface ClipBatchOptions {
  /** Empty for the model of each Shot. */
  model: string
  settings: ClipBatchSettings
}

export interface ClipBatchSettings {
  resolution?: string
  aspect_ratio?: string
  generate_audio?: boolean
}

/** All that there is to choose from, and all that was made of it so far. */
export interface ClipBatchInspection {
  /** In the order of the sequence. */
  shots: ClipBatchShot[]
  /** Newest first. */
  batches: ClipBatchEntry[]
}

/** A Shot as a batch would make its clip. */
export interface ClipBatchShot {
  shot_id: string
  label: string
  ready: boolean
  has_clip: boolean
  /** Why it isn't ready. */
  reason?: string
  start_image?: string
  end_image?: string
  model?: string
  /** In seconds. */
  duration?: number
  /** The shape of the picture, as in "16:9". */
  format?: string
}

export interface ClipBatchEntry {
  batch: ClipBatch
  items: ClipBatchItem[]
}

export interface ClipBatch {
  id: string
  /** A draft was only reviewed: nothing began, and nothing is held. */
  status: 'draft' | 'running' | 'completed' | 'canceled'
  created_at: string
  /** In dollars, like all amounts: the most that it may cost. */
  max_cost_usd: number
  /** Set once money is held for it. */
  credit_reservation?: string
  held_usd?: number
  spent_usd?: number
  returned_usd?: number
  /** What hadn't begun was cancelled. */
  cancel_queued?: boolean
}

export interface ClipBatchItem {
  id: string
  shot_id: string
  label: string
  /** "blocked" is made, but can't be approved; `error` says why. */
  status: 'queued' | 'dispatching' | 'running' | 'ready' | 'blocked' | 'failed' | 'canceled'
  approved: boolean
  result_url: string
  start_image?: string
  end_image?: string
  model: string
  duration: number
  max_cost_usd: number
  /** What the model is sent. */
  generation_inputs?: { settings: ClipBatchSettings; prompt?: string }
  error?: string
}

/** A batch takes no more Shots. */
export const MAX_BATCH_SHOTS = 24
