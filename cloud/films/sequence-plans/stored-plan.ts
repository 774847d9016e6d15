import type { StoredRecord } from '@/cloud/records/store'
import type {
  PlanShot,
  SequencePlanProposal,
  SequencePlanRevision,
} from '@/frontend/lib/films/sequence-plans/sequence-plan'
import type { SourcePanel } from '../shots/stored-shots'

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

export interface PlannedShot extends PlanShot {
  label?: string
  /** What happens, in the words of the script. */
  direction?: string
  script_panel?: SourcePanel
  /** The fields that somebody asked for, which then count more than what the shot says. */
  asked?: string[]
}

/** What a plan can say of a shot. Empty where nothing is said. */
export type ShotTelling = Required<Omit<PlannedShot, keyof PlacedShot>>

type PlacedShot = Pick<
  PlannedShot,
  | 'proposal_shot_id'
  | 'existing_shot_id'
  | 'disposition'
  | 'proposed_position'
  | 'objectives'
  | 'rationale'
  | 'script_panel'
  | 'asked'
>

export interface KnownShot extends ShotTelling {
  id: string
}

export type PlanField = 'framing' | 'camera' | 'lens' | 'movement' | 'lighting'

/** Something that a person asks of a plan. Shots are named by their ids in it. */
export type PlanWish =
  | { do: 'set'; ids: string[]; to: Partial<ShotTelling> }
  | { do: 'keep' | 'remove'; ids: string[] }
  /** Only a part of how they are filmed. */
  | { do: 'keep fields'; ids: string[]; fields: PlanField[] }
  | { do: 'move'; ids: string[]; place: 'first' | 'last' | { before: string } | { after: string } }
  | {
      do: 'add'
      id: string
      purpose: string
      place: 'last' | { before: string } | { after: string }
      /** How it is filmed, where that was said. */
      to?: Partial<ShotTelling>
    }
  | { do: 'keep order' }

export const planIn = ({ fields }: StoredRecord) => fields as unknown as StoredSequencePlan

/** A shot of a plan as its cards tell it: what the plan says, else what the shot says. */
export type ShownShot = Pick<PlannedShot, 'proposal_shot_id'> &
  Pick<ShotTelling, 'label' | 'purpose' | 'direction' | 'intended_duration'>

export function shownShots({ plan, input_snapshot }: StoredPlanRevision): ShownShot[] {
  return plan.shots.map((planned) => {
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
