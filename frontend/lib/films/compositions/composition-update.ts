/** How a Cut stands to the composition that it was made from. */
export interface CutCompositionCompatibility {
  /** "stale": the composition has changed; "conflict": its changes meet edits made by hand. */
  state: 'current' | 'stale' | 'conflict' | 'unknown'
  classification?: {
    class: 'render_only' | 'legacy_unknown' | 'detached' | (string & {})
    composition_id?: string
    /** Edits made by hand, counted by their kind. */
    overrides?: Partial<Record<ManualOverride, number>> | null
  }
}

export type ManualOverride =
  | 'trims'
  | 'positions'
  | 'audio_offsets'
  | 'mix'
  | 'effects'
  | 'transforms'
  | 'visibility'
  | 'media_replacements'
  | 'orders'
  | 'manual_clips'
  | 'deleted_clips'

/** What taking up the newest composition would change in a Cut. */
export interface CompositionUpdatePreview {
  up_to_date: boolean
  outcome: 'incompatible' | (string & {})
  incompatible_reason?: string | null
  preview_hash?: string
  /** The preview holds for this version of the Cut and these compositions only. */
  cut_version: number
  base_compile_record_id: string
  target_compile_record_id: string
  /** By item id. A sound's title ends with "(audio)". */
  titles: Record<string, string>
  semantic_changes: CompositionUpdateChange[]
  report?: CompositionUpdateReport | null
}

export type UpdateFacet = 'audio' | 'picture' | (string & {})

export interface CompositionUpdateChange {
  kind: string
  item_id?: string
  facet?: UpdateFacet
  detail?: string
}

export interface CompositionUpdateReport {
  summary: { preserved: number; manual_kept: number; conflicts: number }
  conflicts: CompositionUpdateConflict[]
  preserved: UpdateReportItem[]
  manual_kept: UpdateReportItem[]
  detached: UpdateReportItem[]
  review: UpdateReportItem[]
  overlaps: UpdateReportItem[]
  inserted: UpdateReportItem[]
  removed: UpdateReportItem[]
  user_deleted: UpdateReportItem[]
}

export interface UpdateReportItem {
  key: string
  clip_id?: string
  item_id?: string
  facet?: UpdateFacet
  /** The kinds of edits that are kept. */
  classes?: string[]
  /** The edits were fitted to a new timing. */
  adapted?: boolean
  detail?: string
  reason?: string
}

export type ConflictOption = 'keep_mine' | 'take_compiled' | 'keep_mine_clamped'

export interface CompositionUpdateConflict {
  id: string
  item_id?: string
  facet?: UpdateFacet
  reason: string
  options: ConflictOption[]
  /** Shown as chosen. It counts only once the person has chosen it. */
  default: ConflictOption
  class?: string
}

/** The person's choices by the id of the conflict. */
export type ConflictResolutions = Record<string, ConflictOption>
