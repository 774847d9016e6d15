import type { AgentAction } from '@/frontend/lib/assistant/agent-records'
import { sentRecord, sentText } from '@/cloud/records/sent-values'
import type { Store } from '@/cloud/records/store'
import { storedCutPlan } from './plan-cut-edit'

/** An edit that was applied since says so, however old the message is that shows it. */
export function withPlanStatus(action: AgentAction, store: Store): AgentAction {
  if (action.entity !== 'cut_edit_plan') return action
  const data = sentRecord(action.data)
  const plan = sentRecord(data.plan)
  const stored = store.find('cutEditPlan', sentText(plan.id))
  return stored
    ? { ...action, data: { ...data, plan: { ...plan, status: storedCutPlan(stored).plan.status } } }
    : action
}
