import { noteCast } from '@/cloud/films/scenes/scene-cast'
import { approvedScript } from '@/cloud/films/scenes/scene-script'
import { applyPlan } from '@/cloud/films/sequence-plans/apply-plan'
import { contextFindings } from '@/cloud/films/sequence-plans/context-findings'
import { planSequence } from '@/cloud/films/sequence-plans/plan-sequence'
import { previewPlan } from '@/cloud/films/sequence-plans/preview-plan'
import { openPlansOf, proposePlan } from '@/cloud/films/sequence-plans/propose-plan'
import { latestRevision } from '@/cloud/films/sequence-plans/stored-plan'
import { shotDefaults } from '@/cloud/films/shots/stored-shots'
import { Refusal } from '@/cloud/records/refusal'
import type { Store, StoredRecord } from '@/cloud/records/store'
import { notFollowed } from '@/cloud/writing/not-followed'
import type { PlanDisposition } from '@/frontend/lib/films/sequence-plans/sequence-plan'
import { newSequenceName } from '@/frontend/lib/films/storyboards/sequence-names'
import { text } from '@/frontend/lib/language/text'
import { castOf } from '../cast-of-part'
import type { Step } from '../step-maker'
import { sequenceOf } from './scene-work'
import { lightOf } from './shared-by-shots'

export interface ProposedSequence {
  storyboard: StoredRecord
  /** The scene had none before. */
  isNew: boolean
  /** Missing where the Shots tell the script already. */
  plan?: StoredRecord
  /** What of a wish wasn't understood. */
  findings: string[]
}

export function requireScript(scene: StoredRecord, store: Store): void {
  if (approvedScript(scene, store)) return
  throw new Refusal(422, text('Approve a script of this Scene first. Its Shots are planned from that.'))
}

/** Proposes the Shots that a scene lacks, for a person to review. Asked for something else, it changes its proposal. */
export function proposeSequence(scene: StoredRecord, wish: string, step: Step): ProposedSequence {
  const { store } = step
  const known = sequenceOf(scene, store)
  const isNew = !known
  const storyboard = known ?? newSequence(scene, step)
  const [open] = openPlansOf(storyboard, store)
  if (!open && !wish && !hasChanges(storyboard, store)) return { storyboard, isNew, findings: [] }
  const { plan } = proposePlan(storyboard, { plan: open, instruction: '' }, store)
  return { storyboard, isNew, plan, findings: wish ? changePlan(plan, wish, storyboard, store) : [] }
}

/** Asks for another version of a plan. Says what wasn't understood: made anew, it would end the same way each time. */
function changePlan(plan: StoredRecord, wish: string, storyboard: StoredRecord, store: Store): string[] {
  try {
    const { revision } = proposePlan(storyboard, { plan, instruction: wish }, store)
    return revision.unread.map(notFollowed)
  } catch (problem) {
    if (problem instanceof Refusal) return [problem.message]
    throw problem
  }
}

function newSequence(scene: StoredRecord, step: Step): StoredRecord {
  noteCast(scene, step.store, castOf(scene, step).places)
  const fields = { name: newSequenceName(0), description: '', art_direction: lightOf(scene, step) }
  const storyboard = step.store.create('storyboard', fields, { parent: scene })
  // Whoever opens an empty sequence would add its first Shot, which the plan then wouldn't know.
  step.store.create('shot', { ...shotDefaults }, { parent: storyboard })
  return storyboard
}

const unchanged: readonly PlanDisposition[] = ['RETAIN', 'REMOVE_SUGGESTED']

const hasChanges = (storyboard: StoredRecord, store: Store): boolean =>
  planSequence({ storyboard, wishes: [] }, store).plan.shots.some(
    ({ disposition }) => !unchanged.includes(disposition),
  )

/** Carries out an open plan as it stands. One that no longer fits its sequence stays open for review. */
export function applyOpenPlan(storyboard: StoredRecord, store: Store): void {
  const [plan] = openPlansOf(storyboard, store)
  if (!plan || contextFindings(plan, store).length > 0) return
  const { preview } = previewPlan(latestRevision(plan), storyboard, [], store)
  if (preview.conflicts.length > 0) return
  applyPlan(plan, storyboard, { preview_hash: preview.preview_hash }, store)
  store.change(plan, { status: 'applied' })
}
