/*
 * Turns an instruction into a stored plan revision. The request is read against the shots of the
 * prior revision, its wishes join the earlier ones, and the sequence is planned from all of them
 * together. Only then is the store written, so a refused request leaves the existing plans as they
 * were.
 */
import { readRequest } from '@/cloud/artists/directing/read-request'
import { readWishes } from '@/cloud/artists/directing/read-wishes'
import { Refusal } from '@/cloud/records/refusal'
import type { Store, StoredRecord } from '@/cloud/records/store'
import { isOpenPlanStatus } from '@/frontend/lib/films/sequence-plans/sequence-plan'
import { text } from '@/frontend/lib/language/text'
import { planSequence } from './plan-sequence'
import {
  latestRevision,
  planIn,
  shownShots,
  type StoredPlanRevision,
  type StoredSequencePlan,
} from './stored-plan'

interface Proposed {
  plan: StoredRecord
  revision: StoredPlanRevision
}

/** Stores a proposal for a sequence, or the next version of the one that is given. */
export function proposePlan(
  storyboard: StoredRecord,
  { plan, instruction }: { plan?: StoredRecord; instruction: string },
  store: Store,
): Proposed {
  const prior = plan && latestRevision(plan)
  const known = prior ? shownShots(prior) : []
  const request = readRequest(instruction, known)
  const { wishes, unread } = readWishes(request, known)
  // An empty request is fine and just plans from the script. Words that yield no wish at all are
  // refused; if some are understood, the rest travels on as unread.
  if (request && wishes.length === 0) {
    throw new Refusal(
      422,
      text(
        'Ravo couldn’t follow this. Name a Shot and what is to change: its framing, movement, light, length or place.',
      ),
    )
  }
  const revision = planSequence(
    { storyboard, prior, wishes: [...(prior?.wishes ?? []), ...wishes], unread },
    store,
  )
  // The status starts over with each revision, so a plan that was already accepted has to be
  // accepted again after a further wish.
  const fields: StoredSequencePlan = {
    status: 'ready_for_review',
    revisions: [...(plan ? planIn(plan).revisions : []), revision],
  }
  if (plan) return { plan: store.change(plan, { ...fields }), revision }
  // A sequence has one open plan.
  for (const other of openPlansOf(storyboard, store)) store.change(other, { status: 'superseded' })
  return { plan: store.create('sequencePlan', { ...fields }, { parent: storyboard }), revision }
}

export const openPlansOf = (storyboard: StoredRecord, store: Store): StoredRecord[] =>
  store.children('sequencePlan', storyboard).filter((plan) => isOpenPlanStatus(planIn(plan).status))
