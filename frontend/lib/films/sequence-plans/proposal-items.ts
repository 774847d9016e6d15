/*
 * Pairs the shots of a plan with the shots they refer to and yields one display item for each
 * planned shot, in the proposed order. An item carries both sides, so later steps can compare them
 * without searching again. Given a prior version of the plan, each item also lists the labels of
 * what differs from it, and the revision note is then counted from those lists.
 */
import { text } from '@/frontend/lib/language/text'
import { englishTranslator } from '@/frontend/lib/language/translator'
import type { Shot } from '../shots/shot'
import { shotDurationSeconds } from '../storyboards/sequence-timing'
import { keepsCurrentContent, planDispositionMark, type PlanMark } from './plan-marks'
import type { PlanDisposition, PlanShot, SequencePlan } from './sequence-plan'

/** One shot of a plan beside the shot that it means. */
export interface ProposalItem {
  id: string
  position: number
  disposition: PlanDisposition
  mark: PlanMark
  plan: PlanShot
  /**
   * Undefined for a new shot, and also when the id the plan names is not among the given shots.
   */
  current?: Shot
  /** From 1. */
  currentPosition?: number
  /** Empty while neither says one. */
  purpose: string
  /**
   * The planned duration. If that is missing, null or zero, the length that shotDurationSeconds
   * gives for the current shot, or for an empty object when there is none.
   */
  seconds: number
  /** What an earlier version of the plan said differently, for the translator. */
  changedSincePrior: string[]
}

export function buildProposalItems(
  plan: SequencePlan | undefined,
  shots: readonly Shot[],
  prior?: SequencePlan,
): ProposalItem[] {
  // toSorted returns a new array, so the plan that was passed in keeps its own order. Without a
  // plan the result is an empty list.
  const inOrder = plan?.shots.toSorted((one, other) => one.proposed_position - other.proposed_position) ?? []
  return inOrder.map((planned) => {
    const { proposal_shot_id: id, existing_shot_id: shotId, disposition } = planned
    // A shot that is not found gives -1, and reading that index gives undefined. That is why the
    // position below depends on `current`: otherwise a new shot would get position 0.
    const place = shots.findIndex((shot) => shot.id === shotId)
    const current = shots[place]
    const purposes = [planned.purpose, current?.purpose?.statement].map((purpose) => purpose?.trim())
    // The first purpose that is not blank wins. Normally that is the plan's; where the content
    // stays as it is, the shot's own goes first, and the plan's serves only if the shot has none.
    // The array is fresh from map, so reversing it in place affects nothing else.
    if (keepsCurrentContent(disposition)) purposes.reverse()
    return {
      id,
      position: planned.proposed_position,
      disposition,
      mark: planDispositionMark(disposition),
      plan: planned,
      current,
      currentPosition: current && place + 1,
      purpose: purposes.find(Boolean) ?? '',
      seconds: planned.intended_duration || shotDurationSeconds(current ?? {}),
      changedSincePrior: prior ? changedSincePriorFields(findPriorPlanShot(prior, planned), planned) : [],
    }
  })
}

/**
 * The proposal id is tried over the whole prior plan before the shot id. The second search needs
 * its check for an id: without it, two new shots that both lack one would match as equal.
 */
function findPriorPlanShot(prior: SequencePlan, { proposal_shot_id, existing_shot_id }: PlanShot) {
  return (
    prior.shots.find((shot) => shot.proposal_shot_id === proposal_shot_id) ??
    prior.shots.find((shot) => existing_shot_id && shot.existing_shot_id === existing_shot_id)
  )
}

/**
 * Decides both what is compared and the order of the labels. A field that is not a key here does
 * not count as a change between versions.
 */
const comparedFields = {
  disposition: text('Plan role'),
  proposed_position: text('Order'),
  purpose: text('Purpose'),
  intended_duration: text('Duration'),
  framing: text('Framing'),
  camera: text('Camera'),
  movement: text('Movement'),
  lighting: text('Lighting'),
} satisfies Partial<Record<keyof PlanShot, string>>

function changedSincePriorFields(prior: PlanShot | undefined, planned: PlanShot): string[] {
  if (!prior) return [text('New Shot')]
  const fields = Object.keys(comparedFields) as (keyof typeof comparedFields)[]
  // Strict comparison of single values, so null and a missing field count as different.
  return fields.filter((field) => prior[field] !== planned[field]).map((field) => comparedFields[field])
}

/** What has become of the plan since the version with which it is compared. */
export function planRevisionNote(
  items: readonly ProposalItem[],
  comparedNumber: number | undefined,
  copy = englishTranslator,
): string | undefined {
  if (comparedNumber === undefined) return undefined
  // Counts shots and not fields: a shot with a new order and a new purpose adds one.
  const changed = items.filter(({ changedSincePrior }) => changedSincePrior.length > 0).length
  if (changed === 0) return copy('Same plan as v{0}', comparedNumber)
  return changed === 1
    ? copy('{0} Shot changed since v{1}', changed, comparedNumber)
    : copy('{0} Shots changed since v{1}', changed, comparedNumber)
}
