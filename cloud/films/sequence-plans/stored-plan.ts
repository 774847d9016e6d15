/*
 * Describes how a plan is kept in its record and reads it back. A plan holds a growing list of
 * revisions, each with its planned shots, the shots as they were when it was made, and the wishes
 * so far. Readers take the last revision as the valid one, so new ones have to be appended.
 */
import type { PlannedShot, PlanWish, ShotTelling, ShownShot } from '@/cloud/artists/directing/planned-shot'
import type { StoredRecord } from '@/cloud/records/store'
import type {
  SequencePlanProposal,
  SequencePlanRevision,
} from '@/frontend/lib/films/sequence-plans/sequence-plan'

export interface StoredSequencePlan {
  status: SequencePlanProposal['status']
  /** The newest last. */
  revisions: StoredPlanRevision[]
}

export interface StoredPlanRevision extends SequencePlanRevision {
  plan: { shots: PlannedShot[]; rationale: string }
  input_snapshot: { shots: KnownShot[] }
  /** The version of the script that it was made from. */
  script_revision_id: string
  /** All that was asked for until then. */
  wishes: PlanWish[]
  /** What of the last request wasn't understood. */
  unread: string[]
}

export interface KnownShot extends ShotTelling {
  id: string
}

/**
 * Only a cast: nothing is checked, so the record has to be a plan.
 */
export const planIn = ({ fields }: StoredRecord) => fields as unknown as StoredSequencePlan

export function shownShots({ plan, input_snapshot }: StoredPlanRevision): ShownShot[] {
  return plan.shots.map((planned) => {
    // Fills in what the plan leaves empty from the snapshot, not from the shot as it is now. A new
    // shot has no entry there and ends up with empty texts and, without a duration, 3.
    const known = input_snapshot.shots.find(({ id }) => id === planned.existing_shot_id)
    return {
      proposal_shot_id: planned.proposal_shot_id,
      label: planned.label || known?.label || '',
      purpose: planned.purpose || known?.purpose || '',
      direction: planned.direction || known?.direction || '',
      intended_duration: planned.intended_duration || known?.intended_duration || 3,
    }
  })
}

export function latestRevision(record: StoredRecord): StoredPlanRevision {
  const revision = planIn(record).revisions.at(-1)
  if (!revision) throw new Error('A stored plan has no version.')
  return revision
}
