/*
 * Brings the card of an old message up to date with what is stored, without changing the action it
 * was given. Cards of other kinds, and those whose record is gone, come back as they are.
 */
import { sentRecord, sentText } from '@/cloud/records/sent-values'
import type { Store, StoredRecord } from '@/cloud/records/store'
import type { AgentAction } from '@/frontend/lib/ravo/chat/agent-records'
import { storedCutPlan } from './cut-plans/plan-cut-edit'
import { storedProposal } from './directing/propose-direction'

/** What was applied or adjusted since says so, however old the message is that shows it. */
export function withPresentCard(action: AgentAction, store: Store): AgentAction {
  const data = sentRecord(action.data)
  if (action.entity === 'cut_edit_plan') {
    const plan = sentRecord(data.plan)
    const stored = store.find('cutEditPlan', sentText(plan.id))
    // Only the status is renewed; the changes stay as they were shown.
    return stored
      ? { ...action, data: { ...data, plan: { ...plan, status: storedCutPlan(stored).plan.status } } }
      : action
  }
  if (action.entity !== 'ravo_directing_proposal') return action
  const stored = store.find('directingProposal', sentText(data.proposal_id))
  return stored ? { ...action, data: storedProposal(newestOf(stored, store)).proposal } : action
}

function newestOf(record: StoredRecord, store: Store): StoredRecord {
  const { answer, replacedBy } = storedProposal(record)
  // An answered proposal ends the chain. Otherwise it is followed through each replacement to the
  // last one that is stored.
  const next = !answer && replacedBy && store.find('directingProposal', replacedBy)
  return next ? newestOf(next, store) : record
}
