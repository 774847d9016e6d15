/** A movie's editorial plan, with what each of its items shows now. */
export interface CompositionView {
  composition: {
    id: string
    name: string
    status: 'draft' | 'active' | 'archived'
    /** Counts the edits of the plan. */
    semantic_version: number
  }
  /** In play order. Groups at the top are the sections. */
  tree: CompositionNode[]
  relations?: CompositionRelation[]
  readiness: {
    status: ReadinessStatus
    counts: { items: number; resolved: number; missing: number; ambiguous: number }
    blockers: CompositionFinding[]
  }
  item_timing?: CompositionItemTiming[]
  /** Whether a storyboard that it was made from has changed since. */
  storyboard_drift?: { drifted: boolean }
  last_checkpoint?: { checkpoint_number: number }
}

export type ReadinessStatus = 'ready' | 'needs_review' | 'blocked'

export type CompositionNode = CompositionGroup | CompositionItem

export interface CompositionGroup {
  kind: 'group'
  id: string
  label: string
  /** Any other than these is a plain section. */
  group_kind: 'montage' | 'cross_cut' | (string & {})
  children: CompositionNode[]
}

export interface CompositionItem {
  kind: 'item'
  id: string
  label: string
  /** Sent back with a change, so that an outdated one is refused. */
  node_revision: number
  /** `media_asset` is a file of the person's own, anything else stands for a Shot. */
  source_kind: 'media_asset' | (string & {})
  source?: {
    shot_label?: string
    /** Where the Shot is directed. */
    scene_id?: string
    storyboard_id?: string
    shot_id?: string
  }
  /** How the item finds its Take. */
  binding_mode?: BindingMode
  pinned_reason?: string
  /** `illustration_candidate` is an approved still, anything else an approved clip. */
  take_role?: 'illustration_candidate' | (string & {})
  lane?: 'audio' | (string & {})
  /** What an item of the audio lane is, such as "dialogue". */
  role?: string
  /** Which strand of a cross-cut it belongs to. */
  strand_key?: string
  resolution?: ItemResolution
}

export type BindingMode = 'pinned' | 'follow_approved'

export type ResolutionState = 'resolved' | 'ambiguous' | 'missing'

/** What an item shows now. */
export interface ItemResolution {
  state: ResolutionState
  /** Why it is missing. */
  reason?: 'no_approved_take' | 'asset_archived' | 'asset_missing' | 'shot_not_found' | (string & {})
  asset_url?: string
  asset_type?: 'image' | 'video'
  media_asset_id?: string
  /** The Take. */
  shot_media_id?: string
  /** An approved frame of the Shot, also where no clip is approved. It never counts as a Take. */
  frame_evidence?: { asset_url: string; media_asset_id?: string }
}

export interface CompositionItemTiming {
  /** Any other than these is timed. */
  status: 'unresolved' | 'conflict' | (string & {})
  /** It waits for the timeline. */
  deferred: boolean
}

/** How two items play together. */
export interface CompositionRelation {
  id: string
  kind: RelationKind
  subject: RelationEnd
  object: RelationEnd
  payload?: RelationPayload
  strength: 'required' | 'preferred' | 'advisory' | (string & {})
  satisfied: boolean
  unsatisfied_reason?: 'not_adjacent' | 'endpoint_missing' | 'audio_unowned' | (string & {})
  timing_status?: 'none' | 'exact' | 'aligned' | 'estimated' | 'deferred' | 'conflict' | (string & {})
  timing_reason?: string
  /** A stale one was recorded for another Take. */
  timing?: { stale: boolean }[]
}

export type RelationKind =
  | 'hard_cut'
  | 'match_cut'
  | 'smash_cut'
  | 'dissolve'
  | 'temporal_shift'
  | 'audio_picture_offset'
  | 'reaction_over'
  | 'sync'
  | 'duck_under'
  | 'supersedes'
  | (string & {})

export interface RelationEnd {
  item_id: string
  /** May end with a note such as "(audio: dialogue)". */
  title: string
}

/** Each kind of relation has members of its own. */
export interface RelationPayload {
  /** A J-cut's sound starts under the picture before it, an L-cut's carries on over the next one. */
  direction?:
    | 'audio_from_next_begins_before_visual_cut'
    | 'audio_from_current_continues_after_visual_cut'
    | (string & {})
  mode?: 'lip_sync' | (string & {})
  /** What a match cut matches. */
  basis?: { target_element?: string }[]
  confidence?: 'verified' | (string & {})
  evaluation?: unknown
}

/** Something that stops or weakens the film. */
export interface CompositionFinding {
  code:
    | 'missing_take'
    | 'source_duration_unknown'
    | 'relation_unsupported'
    | 'relation_approximated'
    | 'relation_blocked'
    | (string & {})
  /** A whole sentence, which may name `ref` as it is. */
  message: string
  /** The item or relation that it speaks of. */
  ref?: string
}

/** Whether the renderer can make the film as planned. */
export interface RenderReadiness {
  status: ReadinessStatus
  blockers: CompositionFinding[]
  warnings: CompositionFinding[]
  latest?: LatestCompile
  compatibility?: CompileCompatibility
  summary?: RelationCounts
  capability_version: string
}

export interface LatestCompile {
  id: string
  status: 'ok' | 'needs_review' | 'blocked' | (string & {})
  /** The edit that was compiled. */
  semantic_version_at: number
  compiler_version: string
}

/** Whether the last compile still matches what it was made from. */
export interface CompileCompatibility {
  state: 'current' | 'stale' | (string & {})
  reasons: { code: CompileChange }[]
}

export type CompileChange =
  | 'source_changed'
  | 'evidence_changed'
  | 'relation_changed'
  | 'composition_changed'
  | 'compiler_changed'
  | 'capability_changed'
  | 'inputs_changed'
  | (string & {})

/** Relations and groups by how the renderer makes them. */
export interface RelationCounts {
  realized: number
  approximated: number
  unsupported: number
  unresolved: number
  blocked: number
}

export interface CompositionCompileResult {
  render: {
    id: string
    status: 'ok' | 'needs_review' | 'blocked' | (string & {})
    /** Missing when no film could be laid out. */
    render_hash?: string
    report?: { blockers?: Pick<CompositionFinding, 'code' | 'message'>[] }
  }
  /** Whether anything had changed since the last compile. */
  created?: boolean
}
