import { text } from '@/frontend/lib/language/text'
import { findJob } from '../jobs/job-table'
import { notFound, Refusal } from '../records/refusal'
import type { Fields } from '../records/store'
import { decideOnTask, type Order, requireTask } from './change-task'
import { stuck } from './reports/show-activity'

/** Has a job that failed done anew, or gives it up. Both concern the task for which it ran. */
export function resolveOperation(id: string, { status, note }: Fields, order: Order): void {
  const { run, store, jobs } = order
  const link = store.database
    .sql('SELECT task_id FROM production_jobs WHERE job_id = ? AND run_id = ?')
    .get(id, run.id)
  const job = findJob(store, id)
  if (!link || !job) throw notFound('operation')
  if (status !== 'queued' && status !== 'canceled') {
    throw new Refusal(400, 'An operation can be queued again or canceled.')
  }
  // It waits for an administrator, who has just decided.
  if ((job.status as string) === 'needs_review') {
    if (status === 'queued') jobs.takeUpAgain(store, id)
    else jobs.cancel(store, id)
    return
  }
  const task = requireTask(run, link.task_id, store)
  if (job.status !== 'failed' || !stuck.includes(task.status)) {
    throw new Refusal(409, text('This operation needs no decision any more.'))
  }
  decideOnTask(task, status === 'queued' ? 'retry' : 'cancel', { note }, order)
}
