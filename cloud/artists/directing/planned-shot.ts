import type { PlanShot } from '@/frontend/lib/films/sequence-plans/sequence-plan'

export interface PlannedShot extends PlanShot {
  label?: string
  /** What happens, in the words of the script. */
  direction?: string
  script_panel?: { title: string; number: number }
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

/** A shot of a plan as its cards tell it: what the plan says, else what the shot says. */
export type ShownShot = Pick<PlannedShot, 'proposal_shot_id'> &
  Pick<ShotTelling, 'label' | 'purpose' | 'direction' | 'intended_duration'>
