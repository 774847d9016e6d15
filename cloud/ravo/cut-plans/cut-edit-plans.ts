/*
 * Serves the two steps of an edit: the first stores a plan below the Cut and returns it with its
 * scope, the second writes the planned film into the Cut. Applying must send back the hash of the
 * preview, so that what is written is what was shown. The plan's record then keeps the answer,
 * from which a repeated request is served without a second change.
 */
import { shownCut, withSummary } from '@/cloud/films/cuts/stored-cuts'
import { Refusal } from '@/cloud/records/refusal'
import { sentText, sentTexts } from '@/cloud/records/sent-values'
import type { Fields, StoredRecord } from '@/cloud/records/store'
import type { Call, Family } from '@/cloud/requests/family'
import { text } from '@/frontend/lib/language/text'
import type { CutEditPlan } from '@/frontend/lib/ravo/chat/agent-records'
import { hasExpired, planCutEdit, storedCutPlan } from './plan-cut-edit'

const path = '/universes/:universe/movies/:movie/cuts/:cut/edit-plans'

/** Edits of a Cut that Ravo has prepared. Each holds for the very Cut that it was shown for. */
export const cutEditPlans: Family<Fields> = {
  kind: 'cutEditPlan',
  path,
  offers: [],
  routes: [
    { method: 'POST', path, run: plan },
    { method: 'POST', path: `${path}/:cutEditPlan/apply`, run: apply },
  ],
}

function plan(call: Call): CutEditPlan {
  const { record: cut, store, body } = call
  const asked = { instruction: sentText(body.instruction), selected: sentTexts(body.clip_ids) }
  const record = planCutEdit(cut, asked, store)
  return {
    plan: storedCutPlan(record).plan,
    scope: { cutId: cut.id, universeId: call.within('universe').id, projectId: call.within('movie').id },
  }
}

function apply(call: Call) {
  const { record, store, body } = call
  const cut = call.within('cut')
  const { plan, after, answer } = storedCutPlan(record)
  if (body.preview_hash !== plan.preview_hash) throw changed()
  // An applied plan answers before its expiry and the Cut's version are looked at, since a
  // repeated request must still get its reply once the Cut has moved on.
  if (answer) return answerFor(cut, record)
  if (hasExpired(plan)) throw new Refusal(410, text('This preview expired. Ask Ravo to make a fresh one.'))
  if (cut.version !== plan.base_version || cut.fields.content_hash !== plan.base_hash) throw changed()
  const edited = store.change(cut, withSummary({ data: after }))
  // Here `cut` must still hold the film from before the change: it becomes `former`, which a later
  // restore puts back.
  const applied = store.change(record, {
    plan: { ...plan, status: 'applied' },
    former: cut.fields.data,
    answer: { applied_version: edited.version, after_hash: edited.fields.content_hash },
  })
  return answerFor(edited, applied)
}

const changed = () => new Refusal(409, text('The Cut changed since this preview. Review the edit again.'))

/** The Cut as the plan has left it, also when it was edited since. */
function answerFor(cut: StoredRecord, plan: StoredRecord) {
  const { after, answer } = storedCutPlan(plan)
  const { applied_version: version, after_hash: hash } = answer ?? {}
  return { ...answer, cut: { ...shownCut(cut), data: after ?? cut.fields.data, version, content_hash: hash } }
}
