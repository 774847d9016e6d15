/** A plan for a movie's composition that the assistant has made and the person decides on. */
export interface CompositionProposal {
  proposal: {
    id: string
    status: ProposalStatus
    /** What the person asked for first. */
    instruction: string
    target_cut_id?: string | null
  }
  /** The version shown. */
  revision: ProposalRevision
  /** Newest first. */
  revisions: Pick<ProposalRevision, 'id' | 'revision_number' | 'instruction'>[]
  staleness?: ProposalStaleness | null
  diff?: ProposalRevisionDiff | null
}

export type ProposalStatus = 'ready_for_review' | 'accepted' | 'applied' | 'dismissed'

export interface ProposalRevision {
  id: string
  revision_number: number
  /** "adjust" when it answers a further instruction. */
  kind: string
  instruction: string
  summary?: string
  rationale?: string
  changes: CompositionProposalChange[]
  notes?: string[]
  preparation_requests?: { request: string }[]
}

export interface CompositionProposalChange {
  op_id: string
  op: string
  category: string
  title: string
  current?: string
  proposed?: string
  /** Takes something away, which the person has to choose. */
  removal?: boolean
  included?: boolean
  why?: string
  impact?: string
}

/** Whether the composition has changed since the version was planned. */
export interface ProposalStaleness {
  rebase_disposition?: 'CONFLICT' | 'COMPATIBLE' | (string & {}) | null
  message?: string | null
}

export interface ProposalRevisionDiff {
  from_revision: number
  to_revision: number
  unchanged: boolean
  lines: { kind: 'added' | 'removed' | 'changed' | 'kept'; text: string }[]
}

/** What applying a proposal would do. */
export interface CompositionProposalPreview {
  can_apply: boolean
  preview_hash?: string
  counts: ProposalCounts
  semantic_changes: CompositionProposalChange[]
  preserved: string[]
  review: { severity: string; text: string }[]
  blocked_reason?: string | null
  render?: ProposalRender | null
  cut_impact?: ProposalCutImpact | null
  readiness?: { before: unknown; after: unknown; added_findings: string[] } | null
}

export interface ProposalCounts {
  items: number
  reordered?: number
  audio_offsets?: number
  timing_changes?: number
  match_cuts?: number
  source_policy_changes?: number
  groups?: number
  removals_included?: number
}

/** What the renderer can make of it. */
export interface ProposalRender {
  summary: {
    realized?: number
    approximated?: number
    unsupported?: number
    unresolved?: number
    blocked?: number
  }
  lines?: string[]
  blockers?: ProposalMessage[]
  warnings?: ProposalMessage[]
}

/** `ref` names an item that the message speaks of by its id. */
export interface ProposalMessage {
  message: string
  ref?: string | null
}

/** What a Cut that follows the composition would go through. */
export interface ProposalCutImpact {
  available: boolean
  reason?: string | null
  cut_id?: string
  cut_name?: string
  preserved?: number
  manual_clips_kept?: number
  needs_review?: number
  split_items?: number
  new_clips?: number
  removed_items?: number
  lines?: string[]
  note?: string | null
}
