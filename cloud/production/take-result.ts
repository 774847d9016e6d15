/*
 * Writes what a turn has brought into the task, the run's events and the artifacts. Decisions and
 * artifacts are stored however the turn ends. After that the task takes one of three ways: it
 * keeps its status behind the jobs it ordered, goes back to pending for a person, or succeeds and
 * has its approval settled. Ordered jobs come before a wait if a result has both.
 */
import { randomUUID } from 'node:crypto'
import type { Store } from '../records/store'
import { settleApproval } from './approval'
import { tellEvent } from './run-events'
import { requireWithinLimit } from './run-money'
import type { Step, StepResult } from './step-maker'
import { runIn } from './stored-run'
import { changeTask, type StoredTask } from './stored-task'

/** Writes down what a turn of a task has brought. `saved` is what was held for the turn and not needed. */
export function takeResult({ task, run, store }: Step, result: StepResult, saved: number): void {
  const { output, made = [], review, decisions = [], jobs = [], waits } = result
  const { id, role, name } = task
  for (const decision of decisions) {
    tellEvent(store, run, { type: 'decision', message: decision, role, category: task.kind })
  }
  for (const artifact of made) storeArtifact(task, artifact, store)
  // New output is laid over the old key by key, so what earlier turns told remains unless it is
  // named again. A review replaces the former one as a whole.
  const told = { output: { ...task.output, ...output }, ...(review && { review: { ...review } }) }

  if (jobs.length > 0) {
    // Linked before the limit is checked, so that their money counts in it. A turn held at 0.50
    // that cost 0.20 passes -0.30, the part no longer needed.
    for (const job of jobs) linkJob(store, task, job)
    requireWithinLimit(run, -saved, store)
    changeTask(store, id, told)
  } else if (waits && runIn(run).status !== 'canceled') {
    // The wait is spread last and may replace the status "waiting" in the output. In a canceled
    // run the task doesn't wait but ends as succeeded.
    changeTask(store, id, {
      ...told,
      output: { ...told.output, status: 'waiting', ...waits },
      status: 'pending',
      is_waiting: true,
      // The attempt isn't over.
      attempt_count: task.attempt_count - 1,
    })
    tellEvent(store, run, { type: 'task_waiting', message: `“${name}” waits for a decision.`, role })
  } else {
    // The note has served its turn and is emptied; the undefined error clears its column.
    changeTask(store, id, { ...told, status: 'succeeded', note: '', error: undefined })
    tellEvent(store, run, { type: 'task_succeeded', message: `“${name}” is done.`, role })
    settleApproval(id, store)
  }
}

/** From now on, the job's money counts as the run's. */
export function linkJob(
  { database }: Store,
  { id, run_id }: Pick<StoredTask, 'id' | 'run_id'>,
  jobId: string,
) {
  // A row that clashes with one already there is skipped without an error, and the older one
  // stays.
  database
    .sql('INSERT OR IGNORE INTO production_jobs (job_id, run_id, task_id) VALUES (?, ?, ?)')
    .run(jobId, run_id, id)
}

export function storeArtifact(
  { id, run_id }: Pick<StoredTask, 'id' | 'run_id'>,
  { kind, url, metadata, entity_type, entity_id }: NonNullable<StepResult['made']>[number],
  { database }: Store,
): void {
  database
    .sql(
      `INSERT INTO production_artifacts (id, run_id, task_id, kind, url, preview_url, entity_type, entity_id, created_at)
       VALUES (@artifact, @run_id, @id, @kind, @url, @preview, @entity_type, @entity_id, @now)`,
    )
    .run({
      artifact: randomUUID(),
      run_id,
      id,
      kind,
      url: url ?? null,
      preview: metadata?.preview_url ?? null,
      entity_type,
      entity_id,
      now: new Date().toISOString(),
    })
}
