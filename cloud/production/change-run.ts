/*
 * Moves a run between active, paused and canceled, and puts ended runs away. A change is checked
 * first, then the run's tasks and jobs are adjusted, then the event is logged, and the new status
 * is stored last. Canceling leaves running tasks alone, while deleting ends them through dropTask.
 */
import { text } from '@/frontend/lib/language/text'
import type { Jobs } from '../jobs/job-kind'
import { Refusal } from '../records/refusal'
import type { Fields, Store, StoredRecord } from '../records/store'
import { expectCurrentVersion } from '../requests/expected-version'
import { dropTask } from './end-task'
import { tellEvent } from './run-events'
import { hasEnded, planIn, planOf, runIn } from './stored-run'
import { changeTask, tasksWhere } from './stored-task'

const messages = {
  active: 'The production was started.',
  paused: 'The production was paused.',
  canceled: 'The production was canceled.',
}

/** Starts, pauses or cancels a run. */
export function changeRun(
  run: StoredRecord,
  { status, version }: Fields,
  store: Store,
  jobs: Jobs,
): StoredRecord {
  if (status !== 'active' && status !== 'paused' && status !== 'canceled') {
    throw new Refusal(400, 'A run can be started, paused or canceled.')
  }
  // These checks, like the one for a draft plan below, come before the first write, so a change
  // refused here leaves tasks, jobs and log untouched.
  expectCurrentVersion({ sent: version, current: run.version, currentValues: { version: run.version } })
  if (hasEnded(runIn(run))) throw new Refusal(409, text('This run has ended. Duplicate it to go on.'))
  if (status === 'active') {
    if (planIn(planOf(run, store)).status === 'draft') {
      throw new Refusal(409, text('Publish the plan before you start the production.'))
    }
    giveNewAttempts(run, store)
    jobs.goOn()
  }
  if (status === 'canceled') {
    dropOpenTasks(run, store)
    dropWaitingJobs(run, store, jobs)
  }
  tellEvent(store, run, { type: `run_${status}`, message: messages[status] })
  return store.change(run, { status })
}

/** Whoever goes on with a run that was stuck gives its tasks another chance. */
function giveNewAttempts(run: StoredRecord, store: Store): void {
  const { retries } = planIn(planOf(run, store)).config
  for (const { id, attempt_count } of tasksWhere(
    `run_id = ? AND status IN ('failed', 'blocked')`,
    [run.id],
    store,
  )) {
    // Attempts already made stay counted, so the limit is raised above them: with 3 made and 2
    // retries it becomes 3 + 1 + 2 = 6.
    changeTask(store, id, { status: 'pending', max_attempts: attempt_count + 1 + retries })
  }
}

/** What runs may end, and is then kept for people to judge. */
function dropOpenTasks({ id }: StoredRecord, { database }: Store): void {
  database
    .sql(
      `UPDATE production_tasks SET status = 'canceled', is_waiting = 0, updated_at = ?
       WHERE run_id = ? AND status IN ('pending', 'failed', 'blocked')`,
    )
    .run(new Date().toISOString(), id)
}

/** What a task has ordered and nobody has begun yet needn't be paid. */
function dropWaitingJobs({ id }: StoredRecord, store: Store, jobs: Jobs): void {
  // Jobs that have begun aren't queued any more and go on, as do the running tasks that
  // dropOpenTasks spares.
  const waiting = store.database
    .sql(
      `SELECT job_id FROM production_jobs JOIN jobs ON jobs.id = job_id
       WHERE run_id = ? AND ended_at IS NULL AND jobs.status = 'queued'`,
    )
    .all(id)
  for (const { job_id } of waiting) jobs.cancel(store, job_id as string)
}

/** Its files and its history stay, so the record is kept under another kind. */
export function deleteRun(run: StoredRecord, store: Store, jobs: Jobs): void {
  if (!hasEnded(runIn(run))) {
    throw new Refusal(409, text('Cancel this run, or let it finish, before you delete it.'))
  }
  // A canceled run may still have running tasks, since canceling spares them. They end before the
  // run changes its kind, and dropTask also cancels their open jobs.
  for (const task of tasksWhere(`run_id = ? AND status = 'running'`, [run.id], store)) {
    dropTask(task, 'canceled', `“${task.name}” ends with its run.`, store, jobs)
  }
  // Nothing but the kind changes, and only on a record of this user.
  store.database
    .sql(`UPDATE records SET kind = 'deletedProductionRun' WHERE id = ? AND user_id = ?`)
    .run(run.id, store.userId)
}
