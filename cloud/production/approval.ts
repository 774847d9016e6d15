import { stepCatalogEntry } from '@/frontend/lib/production/step-catalog'
import type { Store } from '../records/store'
import { makerOf } from './all-step-makers'
import { openStep } from './open-step'
import type { Step } from './step-maker'
import { planIn, planOf, runIn } from './stored-run'
import { changeTask, findTask } from './stored-task'

/** Exports name the gate behind which they lie. They have none of their own. */
export const gateOf = (node?: { kind: string; gate_key?: string }): string | undefined =>
  node && stepCatalogEntry(node.kind)?.defaultStage !== 'export' ? node.gate_key || undefined : undefined

/** Asks for approval of what a task has made. What needs nobody is approved at once. */
export function settleApproval(taskId: string, store: Store): void {
  const task = findTask(store, taskId)
  const step = task && openStep(task, store)
  if (!step) return
  // What still ran when its run was canceled is kept for people to judge.
  const isLate = runIn(step.run).status === 'canceled'
  if (isLate || waitsForPeople(step)) {
    changeTask(store, taskId, { approval: 'waiting', ...(isLate && { status: 'needs_review' }) })
  } else approve(step)
}

function waitsForPeople({ task, run, config, store }: Step): boolean {
  if (config.approval_mode !== 'gated') return config.approval_mode === 'manual'
  const { nodes } = planIn(planOf(run, store))
  return gateOf(nodes.find(({ key }) => key === task.step)) !== undefined
}

export function approve(step: Step): void {
  const { task, store } = step
  changeTask(store, task.id, { approval: 'approved', status: 'succeeded' })
  makerOf(task.kind)?.approve?.(step)
}
