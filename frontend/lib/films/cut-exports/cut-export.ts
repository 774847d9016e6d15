import type { ColorGrading, CutFormat } from '../cut-document/cut-types'

export type ExportQuality = 'draft' | 'standard' | 'high'

export interface ExportSettings {
  format: 'mp4'
  codec: 'h264'
  quality: ExportQuality
}

/** What an export would cost now. */
export interface CutExportQuote {
  /** Beyond the month's allowance, in dollars. */
  cost_usd: number
  credit_balance: number
  cut_version: number
  /** Without it, exports cost nothing. */
  enabled: boolean
  /** How much of the allowance a second of this film takes; 1 is usual. */
  multiplier: number
  /** What this export takes of the allowance. */
  seconds: number
  allowance_seconds: number
  remaining_seconds: number
}

/** A refund can leave somebody below zero, which keeps nobody from what is free. */
export const lacksCredits = ({ cost_usd: cost, credit_balance: balance }: CutExportQuote): boolean =>
  cost > 0 && cost > balance

export interface CutExportRequest {
  /** Two requests with one key are one export. */
  idempotency_key: string
  expected_cut_version: number
  max_credit_cost_usd: number
  format: CutFormat
  colorGrading: ColorGrading
  settings: ExportSettings
}

export interface StartedCutExport {
  export_id: string
  expected_filename: string
  message: string
}

export interface CutExportStatus {
  export_id?: string
  expected_filename?: string
  status: 'queued' | 'preparing' | 'rendering' | 'uploading' | 'finalizing' | 'complete' | 'failed'
  /** In percent. */
  progress?: number
  message?: string
  error?: string
  final_cut_id?: string
  /** 1 is the next. */
  queue_position?: number
  estimated_wait_seconds?: number
  estimated_remaining_seconds?: number
}

/** Where a film is made: by the service, or on the person's own Mac. */
export type RenderLocation = 'cloud' | 'mac'
