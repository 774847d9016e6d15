import { text } from '@/frontend/lib/language/text'
import type { Job, JobKind } from '../jobs/job-kind'
import { findJob } from '../jobs/job-table'
import { recordSpending } from '../making/generations/generation-history'
import { Refusal } from '../records/refusal'
import type { Store } from '../records/store'
import { makerOf } from './all-step-makers'
import { errandOf } from './errand-of'
import { openStep } from './open-step'
import { tellEvent } from './run-events'
import { isAboutMoney } from './run-money'
import { runIn } from './stored-run'
import { changeTask, findTask, type StoredTask } from './stored-task'
import { takeResult } from './take-result'

/** One turn of a task. Most have a single one; others go on behind longer work, or behind a person's decision. */
export const taskJob: JobKind<{ taskId: string }> = {
  kind: 'production_task',
  // Each run sets how many tasks it works on.
  atOnce: 24,
  isWanted: ({ taskId }, store) => findTask(store, taskId)?.status === 'running',

  async run({ taskId }, work) {
    const step = requireStep(taskId, work.store)
    const maker = makerOf(step.task.kind)
    if (!maker) throw new Refusal(422, text('This service can’t do this step.'))
    const outcome = await maker.make(step, {
      ...work,
      errand: (record, body) => errandOf(work, record, body),
    })
    const { cost = 0, model } = outcome
    return {
      cost,
      record() {
        const now = requireStep(taskId, work.store)
        const { price = 0 } = findJob(work.store, work.jobId) ?? {}
        takeResult(now, outcome.record(), price - cost)
        // Pictures and clips are ordered as work of their own, so what a turn itself costs are its texts.
        recordSpending(work.store, work.jobId, {
          operation: 'text_generation',
          model: model ?? '',
          prompt: now.task.name,
          cost,
          universe_id: now.project.universeId ?? undefined,
          project_id: now.project.id,
          entity_type: now.project.kind,
          entity_id: now.project.id,
        })
        return { usage: { cost, ...(model && { model }) } }
      },
    }
  },

  giveUp({ taskId }, job, store) {
    const task = findTask(store, taskId)
    // Whoever ends a task by hand has said what becomes of it.
    if (task?.status === 'running' && task.job_id === job.id) recordFailure(task, job, store)
  },
}

/** People may have deleted something while the work went on. */
function requireStep(taskId: string, store: Store) {
  const task = findTask(store, taskId)
  const step = task?.status === 'running' && openStep(task, store)
  if (step && (step.part || !task.part_id || task.part_id === step.project.id)) return step
  throw new Refusal(410, text('What this was made for is gone.'))
}

/** What becomes of a task whose turn failed or was canceled. */
export function recordFailure(
  task: StoredTask,
  { status, failure = '' }: Pick<Job, 'status' | 'failure'>,
  store: Store,
): void {
  const { id, run_id, role, name, attempt_count, max_attempts } = task
  const run = store.find('productionRun', run_id)
  if (!run) return
  if (status === 'canceled' || runIn(run).status === 'canceled') {
    changeTask(store, id, { status: 'canceled', error: failure || undefined })
    tellEvent(store, run, { type: 'task_canceled', message: `“${name}” was canceled.`, role })
  } else if (isAboutMoney(failure)) {
    // It waits for money, which is no failed attempt.
    changeTask(store, id, { status: 'blocked', error: failure, attempt_count: attempt_count - 1 })
    tellEvent(store, run, { type: 'task_blocked', message: `“${name}” waits for money.`, role })
  } else if (attempt_count < max_attempts) {
    changeTask(store, id, { status: 'pending', error: failure })
    tellEvent(store, run, { type: 'task_retried', message: `“${name}” begins anew: ${failure}`, role })
  } else {
    changeTask(store, id, { status: 'failed', error: failure })
    tellEvent(store, run, { type: 'task_failed', message: `“${name}” has failed: ${failure}`, role })
    holdForReview(run_id, store)
  }
}

/** Nothing more begins before a person has looked at the run. */
export function holdForReview(runId: string, store: Store): void {
  const run = store.find('productionRun', runId)
  if (!run || runIn(run).status !== 'active') return
  store.change(run, { status: 'needs_review' })
  tellEvent(store, run, { type: 'run_needs_review', message: 'The production needs a look.' })
}
