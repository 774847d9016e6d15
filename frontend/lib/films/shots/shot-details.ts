/** What a shot that follows the one before can go on from. */
export interface ShotContinuity {
  resolved: boolean
  source?: { shot_id: string; url?: string } | null
  /** Why there is nothing to go on from. */
  reason?:
    | 'first_shot'
    | 'no_approved_end_frame'
    | 'source_media_asset_missing'
    | 'source_media_asset_unusable'
    | null
}

/** Which moments of the scene's script a shot covers, judged against the script's approved version. */
export interface ShotCoverageResolution {
  /** Any other state means that nothing was mapped yet. */
  state:
    | 'resolved'
    | 'stale_revision'
    | 'intentionally_unbound'
    | 'missing_anchor'
    | 'invalid_range'
    | 'unmapped'
  reason?: string | null
  selected_revision?: NumberedRevision | null
  bound_revision?: NumberedRevision | null
  coverage_rows: ShotCoverageRow[]
  correspondence_suggestions: { field: CoverageAnchorField; suggested_anchor_id: string }[]
  affected_blocks: ScriptBlock[]
}

interface NumberedRevision {
  id: string
  revision: number
}

export type CoverageAnchorField = 'start_anchor_id' | 'end_anchor_id' | 'point_anchor_id'

export type ShotCoverageRow = Partial<Record<CoverageAnchorField, string | null>> & {
  scene_script_revision_id: string
  /** "unbound" says that the shot belongs to no part of the script. */
  coverage_kind: 'primary' | 'reaction' | 'insert' | 'establishing' | 'contextual' | 'unbound'
}

export interface ScriptBlock {
  block_id: string
  position: number
  type: string
  content: string
}

/** The places in one version of a scene's script that a shot can be tied to. */
export interface NarrativeAnchorSet {
  blocks: ScriptBlock[]
  anchors: NarrativeAnchor[]
}

export interface NarrativeAnchor {
  id: string
  kind: 'moment' | 'block_start' | 'block_end'
  block_id: string
  name?: string
}

/** A named way to film something, which can be laid over a shot. */
export interface CinematicTechnique {
  slug: string
  version: number
  name: string
  kind: string
  definition: string
  /** A technique without "direct" relates several shots. */
  applicable_layers: ('direct' | 'composition')[]
  common_effects: { statement: string }[]
}

/** What is to be directed in one beat of a scene, or in the scene as a whole. */
export interface DirectingIntent {
  id: string
  beat_id?: string | null
}
