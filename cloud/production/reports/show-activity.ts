/*
 * Describes what goes on in a run: who works, on which part, through which jobs, and what should
 * happen next. Each answer is worked out from the stored tasks and jobs when asked for; heartbeats
 * and lease ends are made from the current time and not stored here. `stuck` names the task
 * statuses that keep a failed job listed as failed.
 */
import type { Jobs } from '@/cloud/jobs/job-kind'
import type { Store, StoredRecord } from '@/cloud/records/store'
import type {
  ProductionDiagnostics,
  ProductionLease,
  ProductionOperation,
  ProductionWorker,
} from '@/frontend/lib/production/run-activity'
import { countIn, progressOf } from '../step-progress'
import { hasEnded, planIn, planOf, runIn } from '../stored-run'
import { tasksWhere } from '../stored-task'

/**
 * Workers live with the service, so whoever hears of them hears of living ones. They stay with their run, whether or not
 * they have something to do, and leave once it has ended.
 */
export function workersOf(run: StoredRecord, { database }: Store): ProductionWorker[] {
  // An agent with one finished and one running task gives max(0, 1) = 1 and counts as busy. SQLite
  // takes the bare column `role` from the row that holds the maximum, so a busy worker shows the
  // role of a task it is running.
  const rows = database
    .sql(
      `SELECT agent_id, role, max(status = 'running') AS is_busy
       FROM production_tasks WHERE run_id = ? AND agent_id IS NOT NULL GROUP BY agent_id ORDER BY agent_id`,
    )
    .all(run.id) as { agent_id: string; role: string; is_busy: number }[]
  const isOver = hasEnded(runIn(run))
  const last_heartbeat = new Date().toISOString()
  // A worker that is still busy stays listed even after the run has ended; idle ones drop out
  // then.
  return rows
    .filter(({ is_busy }) => is_busy || !isOver)
    .map(({ agent_id, role, is_busy }) => ({
      id: agent_id,
      agent_id,
      role,
      status: is_busy ? 'working' : 'idle',
      last_heartbeat,
    }))
}

/** A worker keeps a scene or a chapter for as long as it works there. Each look renews that. */
const leaseMs = 90_000

/**
 * No lease is stored: a running task that has a part is the lease, and its id serves as the
 * lease's id. The check for a number keeps a place of 0, which a plain truth test would drop.
 */
export function leasesOf(run: StoredRecord, store: Store): ProductionLease[] {
  const expires_at = new Date(Date.now() + leaseMs).toISOString()
  return tasksWhere(
    `run_id = ? AND status = 'running' AND part_id IS NOT NULL ORDER BY serial`,
    [run.id],
    store,
  ).map(({ id, agent_id = '', role, part_id = '', input }) => ({
    id,
    agent_id,
    role,
    sequence_id: part_id,
    ...(typeof input.place === 'number' && { panel_index: input.place }),
    expires_at,
  }))
}

/** What still runs comes first, then the newest. */
const operationsShown = 200

/** The jobs behind a run's tasks. A failed one counts as such until its task goes on. */
export function operationsOf(run: StoredRecord, { database }: Store, jobs: Jobs): ProductionOperation[] {
  // The LEFT JOIN keeps jobs whose task no longer exists; the columns of the task are then null.
  // `ended_at IS NULL` is 1 for open jobs, so sorting it downwards puts them first and the limit
  // cuts old, ended ones.
  const rows = database
    .sql(
      `SELECT jobs.id, jobs.kind AS job_kind, jobs.status, failure, ended_at, jobs.created_at, task_id,
         production_tasks.kind, name, production_tasks.status AS task_status,
         ifnull(result ->> '$.usage.model', jobs.task ->> '$.model') AS model
       FROM production_jobs JOIN jobs ON jobs.id = production_jobs.job_id
       LEFT JOIN production_tasks ON production_tasks.id = task_id
       WHERE production_jobs.run_id = ? ORDER BY ended_at IS NULL DESC, jobs.serial DESC LIMIT ${operationsShown}`,
    )
    .all(run.id) as Record<string, string | null>[]
  return rows.map((row) => {
    const isOpen = row.ended_at === null
    // A failed job whose task is pending again is shown as 'retried', but as 'failed' while the
    // task is failed or blocked. A job without a task counts as retried too.
    const isSettled = row.status === 'failed' && !stuck.includes(row.task_status ?? '')
    // Only open jobs are asked for their progress, where 0.426 becomes 43. An ended one has 100 if
    // completed, otherwise 0.
    return {
      operation_id: row.id ?? '',
      kind: (row.job_kind === 'production_task' ? row.kind : row.job_kind) ?? '',
      ...(row.model && { model: row.model }),
      ...(row.name && { message: row.name }),
      progress: isOpen
        ? Math.round(jobs.progressOf(row.id ?? '') * 100)
        : row.status === 'completed'
          ? 100
          : 0,
      production_task_id: row.task_id ?? '',
      created_at: row.created_at ?? '',
      status: isSettled ? 'retried' : (row.status ?? ''),
      ...(row.failure && { error: row.failure }),
    }
  })
}

/** Tasks that only a person helps on. */
export const stuck = ['failed', 'blocked']

/**
 * The query spells out the same two statuses as `stuck`, so a change to one concerns the other.
 */
export function diagnosticsOf(run: StoredRecord, store: Store): ProductionDiagnostics {
  const blocked_tasks = tasksWhere(
    `run_id = ? AND status IN ('failed', 'blocked') ORDER BY serial`,
    [run.id],
    store,
  ).map(({ id, name, status, error }) => ({ id, name, status, error }))
  return { next_action: nextActionOf(run, store), blocked_tasks }
}

/**
 * The first rule that fits wins, so their order is the priority. A paused run with a draft plan is
 * told to publish, not to start, and one running task hides any number of unapproved ones until it
 * is done.
 */
function nextActionOf(run: StoredRecord, store: Store): string {
  const { status } = runIn(run)
  if (status === 'complete' || status === 'canceled') return 'none'
  if (planIn(planOf(run, store)).status === 'draft') return 'publish_plan'
  if (status === 'paused') return 'start_production'
  if (status === 'needs_review') return 'continue_production'
  const progress = progressOf(store.database, run.id)
  if (countIn(progress, 'running') > 0) return 'finish_work'
  const steps = Array.from(progress.values())
  if (steps.some(({ unapproved }) => unapproved > 0)) return 'review_deliverables'
  return steps.some(({ waiting }) => waiting > 0) ? 'decide_in_the_project' : 'begin_tasks'
}
