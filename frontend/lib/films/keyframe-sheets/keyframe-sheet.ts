import type { SheetCrop } from './sheet-crops'
import type { KeyframeFormat } from './sheet-options'

/** What a person wants of a sheet. Long selections need several, made one after the other. */
export interface KeyframeSheetSetup {
  shot_ids: string[]
  /** Shots that begin with the end of the one before. */
  continuous_shot_ids: string[]
  model: string
  format: KeyframeFormat
  resolution: '4K' | '2K'
  quality: 'high' | 'medium' | 'low'
  direction: string
  max_frames_per_sheet: 12 | 8
  /** Which sheet of the chain to make, from 0. */
  sheet_index: number
  /** The reviewed one before it; empty for the first. */
  previous_sheet_id: string
}

export interface KeyframeSheetQuote {
  quote: {
    quote_id: string
    expires_at: string
    /** In dollars. */
    max_cost_usd: number
  }
  sheet: { columns: number; rows: number; prompt: string }
}

export interface KeyframeSheetList {
  /** The newest first. */
  versions: KeyframeSheetVersion[]
}

export interface KeyframeSheetVersion {
  sheet: KeyframeSheet
  frames: KeyframeSheetFrame[]
  /** Of the picture; empty until there is one. */
  url?: string
  /** Of the work on the picture, such as "queued" or "running". */
  status?: string
  error?: string
}

export interface KeyframeSheet {
  id: string
  model: string
  format: string
  columns: number
  rows: number
  /** Its frames are being made larger and inserted. */
  processing: boolean
  /** Empty until its crops were reviewed. */
  review_hash?: string
  created_at: string
  settings?: { keyframe_chain?: KeyframeChain }
}

export interface KeyframeChain {
  /** This sheet's place, from 0. */
  index: number
  /** One entry for each sheet: the ids of its Shots. */
  parts: unknown[]
  options: Omit<
    KeyframeSheetSetup,
    'sheet_index' | 'previous_sheet_id' | 'continuous_shot_ids' | 'max_frames_per_sheet'
  > &
    Partial<Pick<KeyframeSheetSetup, 'continuous_shot_ids' | 'max_frames_per_sheet'>>
}

export interface KeyframeSheetFrame extends SheetCrop {
  shot_id: string
  role: 'start_frame' | 'end_frame'
  /** Its place on the sheet, shared frames included. */
  position: number
  label: string
  status: string
  /** In dollars: the most that enlarging it may cost. */
  max_cost_usd?: number
  error?: string
}
