import type { ShotCoverageRow } from './shot-details'
import type { ShotIntents } from './shot-intents'

/** An ordered list of shots that tells a scene. A scene may have several. */
export interface StoryboardSummary {
  id: string
  name: string
  description?: string
  /** The visual language that all its shots share. */
  art_direction?: string
  order?: number
  /** The id that the sequence had in old addresses. */
  legacy_sequence_id?: string
  updated_at?: string
}

export interface Storyboard extends StoryboardSummary {
  shots: Shot[]
}

export interface Shot extends ShotIntents {
  id: string
  scene_id: string
  /** Grows with every change of the shot's direction. */
  semantic_version: number
  updated_at?: string
  /** Its place in the storyboard, from 0. */
  position?: number
  label?: string
  /** The direction in the person's own words. */
  notes?: string
  favorite?: boolean
  /** In seconds. */
  duration?: number
  /** The parts of the script that the shot shows. */
  coverage?: ShotCoverageRow[]
  /** What the scene's script says of this shot now. */
  scene_script_panel?: { script: string } | null
  /** Missing while nobody has chosen any; then the shot shows whatever its scene refers to. */
  references?: ShotReference[]
  performance_intents?: PerformanceIntent[]
  /** Without one, the shot depends on no other. */
  continuity_mode?: 'independent' | 'chain_from_previous' | 'custom'
  start_state?: string
  end_state?: string
  action_timing?: string
  positive_locks?: string
  media?: ShotMedia[]
}

/** An entity that a shot shows. */
export interface ShotReference {
  entity_type: string
  entity_id: string
  /** The service adds it. */
  entity?: { id: string; name: string; reference_image?: string; profile_image?: string }
}

/** How a character acts in a shot; without one, all of them. */
export interface PerformanceIntent {
  entity_id?: string
  action_note?: string
  emotion_note?: string
}

export type ShotMediaRole =
  | 'clip_candidate'
  | 'illustration_candidate'
  | 'start_frame'
  | 'end_frame'
  | 'production_board'
  | 'poster_frame'

/** A picture or clip attached to a shot. A shot has at most one approved for each role. */
export interface ShotMedia {
  id: string
  media_asset_id: string
  role: ShotMediaRole
  status: 'approved' | 'candidate' | 'rejected'
  /** Higher is newer. */
  display_order?: number
  quality_review?: TakeReview | null
}

export interface TakeReview {
  /** "needs_changes" keeps a take from being approved. */
  decision?: string
  issues?: string[]
  notes?: string
  scope?: 'whole' | 'range'
  source_range?: SourceRange | null
}

/** In seconds of the clip. */
export interface SourceRange {
  in: number
  out: number
}
