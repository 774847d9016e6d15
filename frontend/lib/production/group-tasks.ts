import { groupBy } from '../values/group-by'
import type { ProductionTask } from './production-task'

export interface TaskFilter {
  /** Each one may be `all`. */
  stage: string
  role: string
  status: string
  /** A part of a target's type and id. */
  target: string
}

export const anyTask: TaskFilter = { stage: 'all', role: 'all', status: 'all', target: '' }

/** The tasks that pass, by their role, in the order of the list. */
export function groupTasks(
  tasks: readonly ProductionTask[],
  { stage, role, status, target }: TaskFilter,
): Map<string, ProductionTask[]> {
  const wanted = target.toLowerCase()
  const passes = (task: ProductionTask) =>
    (stage === 'all' || task.input.stage === stage) &&
    (role === 'all' || task.role === role) &&
    (status === 'all' || task.status === status) &&
    (wanted === '' || `${task.target_type ?? ''} ${task.target_id ?? ''}`.toLowerCase().includes(wanted))
  return groupBy(tasks.filter(passes), (task) => task.role)
}
