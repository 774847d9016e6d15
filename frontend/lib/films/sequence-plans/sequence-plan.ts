import type { ShotCoverageRow } from '../shots/shot-details'
import type { FramingKey } from '../shots/shot-intents'

/** A proposal for all shots of a sequence. It changes nothing until somebody applies it. */
export interface SequencePlanProposal {
  id: string
  status: 'ready_for_review' | 'accepted' | 'applied' | 'dismissed' | 'superseded'
  /** The version that is shown and applied. */
  current_revision_id: string
}

export const isOpenPlanStatus = (status: SequencePlanProposal['status']) =>
  status !== 'dismissed' && status !== 'applied' && status !== 'superseded'

export interface SequencePlanRevision {
  id: string
  revision_number: number
  plan: SequencePlan
  /** The shots as they were when the plan was made. */
  input_snapshot: { shots: { id: string; coverage: ShotCoverageRow[] }[] }
}

export interface SequencePlan {
  shots: PlanShot[]
  /** May hold headings, bullets and emphasis. */
  rationale: string
}

export interface PlanShot {
  /** The same through all versions of the plan. */
  proposal_shot_id: string
  /** Missing for a new shot. */
  existing_shot_id?: string | null
  disposition: PlanDisposition
  /** From 1. */
  proposed_position: number
  purpose?: string
  /** In seconds. */
  intended_duration?: number | null
  framing?: FramingKey | null
  camera?: string
  lens?: string
  movement?: string
  lighting?: string
  coverage?: ShotCoverageRow[]
  objectives?: string[]
  rationale?: string
}

export type PlanDisposition = 'RETAIN' | 'UPDATE' | 'MOVE' | 'CREATE' | 'REMOVE_SUGGESTED'

/** A point in which the approved script and the plan disagree. */
export interface ContextFinding {
  code: string
  shot_id?: string | null
  message: string
}

/** What applying a plan would do to the sequence as it is now. */
export interface SequencePlanPreview {
  /** Only what was previewed can be applied. */
  preview_hash: string
  conflicts: string[]
  warnings: string[]
  /** Anything but "CURRENT" says that the sequence has changed since the plan was made. */
  rebase_disposition: string
  changes: PlanFieldChange[]
  creates: unknown[]
  updates: unknown[]
  moves: unknown[]
  retains: unknown[]
  included_removals?: unknown[]
  removals_suggested: RemovalSuggestion[]
  /** Included removals that would take meaningful work along. */
  protected_removals?: unknown[]
  /** As in "shot:…:references". */
  preserved_fields: string[]
}

export interface PlanFieldChange {
  shot_id: string
  field: string
  current?: unknown
  proposed?: unknown
}

export interface RemovalSuggestion {
  proposal_shot_id: string
  existing_shot_id?: string | null
  purpose?: string
}

/** A shot that an applied plan has removed. */
export interface ArchivedShot {
  id: string
  shot_id: string
}
