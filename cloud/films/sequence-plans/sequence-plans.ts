/*
 * Answers the requests about plans: it generates, shows, accepts, dismisses, previews and applies
 * them, and restores shots that they removed. A plan is first open; it must be accepted before it
 * can be applied, and applying or dismissing it closes it. The work itself is done by the imported
 * functions, while the handlers here guard the order of the steps and store the new status.
 */
import { notFound, Refusal } from '@/cloud/records/refusal'
import { sentText, sentTexts } from '@/cloud/records/sent-values'
import type { Store, StoredRecord } from '@/cloud/records/store'
import type { Call, Family, Route } from '@/cloud/requests/family'
import { inAnyLanguage } from '@/cloud/requests/in-any-language'
import {
  type ArchivedShot,
  isOpenPlanStatus,
  type SequencePlanProposal,
} from '@/frontend/lib/films/sequence-plans/sequence-plan'
import { text } from '@/frontend/lib/language/text'
import { applyPlan } from './apply-plan'
import { restoreShot, shotsArchivedBy } from './archived-shots'
import { contextFindings } from './context-findings'
import { previewPlan } from './preview-plan'
import { proposePlan } from './propose-plan'
import { latestRevision, planIn } from './stored-plan'

const path = '/universes/:universe/movies/:movie/storyboards/:storyboard/sequence-plans'

/** Proposals for all shots of a sequence, which change nothing until they are applied. */
export const sequencePlans: Family<SequencePlanProposal> = {
  kind: 'sequencePlan',
  path,
  offers: [],
  routes: [
    { method: 'GET', path, answer: 'envelope', run: listPlans },
    inAnyLanguage({ method: 'POST', path: `${path}/generate`, answer: 'envelope', run: generatePlan }),
    ofPlan('GET', '', ({ record, store }) => ({
      proposal: shownPlan(record),
      revisions: planIn(record).revisions.toReversed(),
      context_findings: contextFindings(record, store),
    })),
    ofPlan('GET', '/removed-shots', ({ record, store }) => ({
      archived_shots: shotsArchivedBy(record, store).map(({ id }): ArchivedShot => ({ id, shot_id: id })),
    })),
    ofPlan('POST', '/accept', (call) => {
      requireGrounded(call)
      return settle(call, 'accepted')
    }),
    ofPlan('POST', '/dismiss', (call) => settle(call, 'dismissed')),
    ofPlan('POST', '/preview', (call) => {
      const { record, store, body } = call
      const storyboard = call.within('storyboard')
      // Sent anew with each preview and each apply, since the choice of removals isn't stored in
      // the plan.
      const included = sentTexts(body.included_removals)
      return { preview: previewPlan(latestRevision(record), storyboard, included, store).preview }
    }),
    ofPlan('POST', '/apply', (call) => {
      const { record, store, body } = call
      // Checked again after accepting, because the findings are worked out from the store at the
      // time of the request.
      requireGrounded(call)
      // A plan that waits for review is open as well, so the general check for open plans isn't
      // enough here.
      if (planIn(record).status !== 'accepted') {
        throw new Refusal(409, text('Review this plan before you apply it.'))
      }
      // Comes before the status changes: if applying is refused, for example because of an
      // outdated hash, the plan stays accepted and can be previewed and applied again.
      applyPlan(record, call.within('storyboard'), body, store)
      return settle(call, 'applied')
    }),
  ],
}

/** Shots that a plan has taken out of their sequence. */
export const archivedShots: Family<ArchivedShot> = {
  kind: 'archivedShot',
  path: `${path}/removed-shots`,
  offers: [],
  routes: [
    {
      method: 'POST',
      path: `${path}/removed-shots/:archivedShot/restore`,
      answer: 'envelope',
      // Isn't built with ofPlan, since the shots to restore come from plans that are already
      // applied and thus closed. An archived shot goes by the id of the shot itself.
      run(call) {
        restoreShot(call.record, call.within('storyboard'), call.store)
        return { shot_id: call.record.id }
      },
    },
  ],
}

/**
 * Builds a route for one plan. It is called while the list of routes above is being made, so it
 * has to stay a function declaration, which is hoisted; a const at this place would fail on
 * loading.
 */
function ofPlan(method: 'GET' | 'POST', rest: string, answer: (call: Call) => unknown): Route {
  return {
    method,
    path: `${path}/:sequencePlan${rest}`,
    answer: 'envelope',
    run(call) {
      // Reading works for closed plans too, so their revisions and removed shots can still be
      // shown.
      if (method === 'POST' && !isOpenPlanStatus(planIn(call.record).status)) throw closed()
      return answer(call)
    },
  }
}

const closed = () => new Refusal(409, text('This plan is closed. Make a new one.'))

const shownPlan = (record: StoredRecord): SequencePlanProposal => ({
  id: record.id,
  status: planIn(record).status,
  current_revision_id: latestRevision(record).id,
})

/** The newest first. */
function listPlans({ store, record: storyboard }: Call) {
  return { items: store.children('sequencePlan', storyboard).toReversed().map(shownPlan) }
}

function generatePlan({ store, record: storyboard, body }: Call) {
  // Without a proposal_id a new plan is made; with one, that plan gets a further revision.
  const open = openPlan(sentText(body.proposal_id), storyboard, store)
  const { plan, revision } = proposePlan(
    storyboard,
    { plan: open, instruction: sentText(body.instruction) },
    store,
  )
  return { proposal: shownPlan(plan), revision }
}

function openPlan(id: string, storyboard: StoredRecord, store: Store): StoredRecord | undefined {
  if (!id) return undefined
  const plan = store.find('sequencePlan', id)
  // Also covers an id that doesn't exist, and keeps a plan of another sequence from being changed
  // through this one.
  if (plan?.parentId !== storyboard.id) throw notFound('plan')
  if (!isOpenPlanStatus(planIn(plan).status)) throw closed()
  return plan
}

function requireGrounded({ record, store }: Call): void {
  // Only the first finding is told, even if there are several.
  const [finding] = contextFindings(record, store)
  if (finding) throw new Refusal(409, finding.message)
}

function settle({ record, store }: Call, status: SequencePlanProposal['status']) {
  return { proposal: shownPlan(store.change(record, { status })) }
}
