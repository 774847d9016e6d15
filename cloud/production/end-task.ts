import type { Jobs } from '../jobs/job-kind'
import type { Store } from '../records/store'
import { tellEvent } from './run-events'
import { changeTask, type StoredTask, withoutWaiting } from './stored-task'

/** Stops whatever runs for a task, and returns its money. */
export function stopWorkOn({ id, run_id }: StoredTask, store: Store, jobs: Jobs): void {
  const rows = store.database
    .sql(
      `SELECT job_id FROM production_jobs JOIN jobs ON jobs.id = job_id
       WHERE run_id = ? AND task_id = ? AND ended_at IS NULL`,
    )
    .all(run_id, id)
  for (const { job_id } of rows) jobs.cancel(store, job_id as string)
}

/** Ends a task without a result. */
export function dropTask(
  task: StoredTask,
  status: 'canceled' | 'skipped',
  reason: string,
  store: Store,
  jobs: Jobs,
): void {
  // It has to be over before its job ends, which would otherwise count as a failure.
  changeTask(store, task.id, {
    status,
    is_waiting: false,
    approval: undefined,
    error: undefined,
    output: withoutWaiting(task.output),
  })
  stopWorkOn(task, store, jobs)
  tellEvent(store, { id: task.run_id }, { type: `task_${status}`, message: reason, role: task.role })
}
