/*
 * Replaces the one pending task that stands for a whole step with a task for each target, once the
 * step's targets can be read. Without targets, that task is marked as skipped instead and stays in
 * the list.
 */
import type { Store, StoredRecord } from '@/cloud/records/store'
import type { PlanNode } from '@/frontend/lib/production/production-plan'
import { openStep } from '../open-step'
import { tellEvent } from '../run-events'
import { addTask, changeTask, tasksWhere } from '../stored-task'
import { targetsOf } from './step-targets'

/** Makes the tasks of a step whose pages or panels are known only now. Says whether it did. */
export function spreadStep(
  key: string,
  nodes: readonly PlanNode[],
  run: StoredRecord,
  store: Store,
): boolean {
  const node = nodes.find((one) => one.key === key)
  const [first] = tasksWhere(
    `run_id = ? AND step = ? AND status = 'pending' ORDER BY serial LIMIT 1`,
    [run.id, key],
    store,
  )
  const step = first?.input.awaits_targets === true && openStep(first, store)
  if (!node || !first || !step) return false
  // The marker is left out of what the new tasks inherit; with it, each of them would count as a
  // placeholder again.
  const { awaits_targets: _awaits, ...input } = first.input
  const targets = targetsOf(node, step)
  if (targets.length === 0) {
    changeTask(store, first.id, { status: 'skipped', input })
    const message = `“${node.name}” finds nothing to do.`
    tellEvent(store, run, { type: 'task_skipped', message, role: node.role })
    return true
  }
  for (const { name, place, ...target } of targets) {
    addTask(store, run, {
      ...target,
      step: first.step,
      kind: first.kind,
      role: first.role,
      max_attempts: first.max_attempts,
      name: `${node.name}: ${name}`,
      input: { ...input, place },
    })
  }
  // The placeholder goes last, after its step, kind, role and attempts have been copied to its
  // successors.
  store.database.sql('DELETE FROM production_tasks WHERE id = ?').run(first.id)
  return true
}
