/*
 * Carries out what a person decides about a task, and orders exports that the plan doesn't hold. A
 * decision is checked against the status the person saw and against a canceled run, then goes to
 * approval, a new beginning or dropTask. Beginning anew resets the stored task, checks the money,
 * stops old jobs and reopens a complete run. After a decision, a run that needed review goes on
 * once no failed or blocked task is left.
 */
import { text } from '@/frontend/lib/language/text'
import { stepCatalogEntry } from '@/frontend/lib/production/step-catalog'
import type { Jobs } from '../jobs/job-kind'
import { notFound, Refusal } from '../records/refusal'
import { sentRecord, sentText } from '../records/sent-values'
import type { Fields, Store, StoredRecord } from '../records/store'
import { makerOf } from './all-step-makers'
import { approve } from './approval'
import { dropTask, stopWorkOn } from './end-task'
import { expectedPrice } from './expected-price'
import { openStep } from './open-step'
import { tellEvent } from './run-events'
import { findMoneyFor, requireWithinLimit } from './run-money'
import { manualStep } from './step-progress'
import { planIn, planOf, runIn } from './stored-run'
import { addTask, changeTask, findTask, type StoredTask, tasksWhere, withoutWaiting } from './stored-task'

export interface Order {
  run: StoredRecord
  store: Store
  jobs: Jobs
}

export function requireTask(run: StoredRecord, id: unknown, store: Store): StoredTask {
  // An id that isn't a string, is unknown or belongs to another run ends in the same "not found".
  const task = typeof id === 'string' ? findTask(store, id) : undefined
  if (task?.run_id === run.id) return task
  throw notFound('task')
}

/**
 * Only 'retry' keeps to this list. A succeeded task is refused there, but can be begun anew by
 * 'rework' or 'request_changes'.
 */
const retried = ['failed', 'blocked', 'needs_review', 'canceled']

/** Does with a task what a person has decided. `expected_status` is what they saw. */
export function decideOnTask(
  task: StoredTask,
  action: string,
  { note, reason, expected_status: expected }: Fields,
  order: Order,
): void {
  const { run, store, jobs } = order
  // Without an expected status nothing is compared. Whoever saw 'failed' while the task is
  // 'running' by now gets a 409 that carries 'running'.
  if (sentText(expected) && expected !== task.status) {
    throw new Refusal(409, text('This task has moved on meanwhile. Look at it again.'), {
      status: task.status,
    })
  }
  // Approving stays possible because canceling a run leaves finished work in place, which may
  // still wait for a judgement.
  if (runIn(run).status === 'canceled' && action !== 'approve') {
    throw new Refusal(409, text('This run has ended. Duplicate it to go on.'))
  }
  const wish = sentText(note) || sentText(reason)
  const told = endWith(wish)
  switch (action) {
    case 'approve':
      approveByHand(task, wish, store)
      break
    case 'retry':
      if (!retried.includes(task.status)) throw notNow()
      // A retry without a new note keeps the former one, whereas the two cases below replace it
      // even with an empty note.
      beginAnew(task, wish || task.note, action, order)
      tellEvent(store, run, {
        type: 'task_retried',
        message: `“${task.name}” begins anew${told}`,
        role: task.role,
      })
      break
    // Asked for changes, a maker finds the former result in what its task tells.
    case 'request_changes':
    case 'rework':
      beginAnew(task, wish, action, order)
      tellEvent(store, run, {
        type: 'task_reworked',
        message: `“${task.name}” is made anew${told}`,
        role: task.role,
      })
      break
    case 'skip':
    case 'cancel':
      if (task.status === 'succeeded' || task.status === 'skipped') throw notNow()
      dropTask(
        task,
        action === 'skip' ? 'skipped' : 'canceled',
        `“${task.name}” was ${action === 'skip' ? 'skipped' : 'canceled'}${told}`,
        store,
        jobs,
      )
      break
    default:
      throw new Refusal(400, 'Nothing is known of this action.')
  }
  goOnUnlessStuck(run, store)
}

/** Whoever has decided on all that held a run up needn't ask for the rest of the work, too. */
function goOnUnlessStuck(run: StoredRecord, store: Store): void {
  // This never meets the change in reopen, which acts on 'complete' runs alone, so one decision
  // sets the run's status at most once.
  if (runIn(run).status !== 'needs_review') return
  const left = tasksWhere(`run_id = ? AND status IN ('failed', 'blocked') LIMIT 1`, [run.id], store)
  if (left.length === 0) store.change(run, { status: 'active' })
}

const notNow = () => new Refusal(409, text('This can’t be done with the task as it is now.'))

const endWith = (note: string) => (note ? `: “${note}”` : '.')

/** The note stays in the log: on the screen it goes, also where it was meant for something else. */
export function approveByHand(task: StoredTask, note: string, store: Store): void {
  const step = openStep(task, store)
  if (task.approval !== 'waiting' || !step) throw notNow()
  approve(step)
  tellEvent(store, step.run, {
    type: 'task_approved',
    message: `“${task.name}” was approved${endWith(note)}`,
    role: task.role,
  })
}

/** A task that has used up its attempts gets new ones, and a run that was complete goes on. */
function beginAnew(task: StoredTask, note: string, action: string, { run, store, jobs }: Order): void {
  const { id, attempt_count } = task
  const isWhole = action === 'rework'
  // Sent back once, a task stays so through later retries; a plain retry of a task that just
  // failed doesn't mark it.
  const is_sent_back = action !== 'retry' || task.output.is_sent_back
  const { retries } = planIn(planOf(run, store)).config
  // Only 'rework' drops the former output and review; the others keep the output, less what it
  // said of waiting. With 4 attempts made and 1 retry, the limit becomes 6.
  changeTask(store, id, {
    status: 'pending',
    approval: undefined,
    is_waiting: false,
    note,
    error: undefined,
    max_attempts: attempt_count + 1 + retries,
    output: { ...(isWhole ? {} : withoutWaiting(task.output)), is_sent_back },
    ...(isWhole && { review: {} }),
  })
  // `task` is still the copy from before the change, so its former approval can be read here. The
  // check follows the change because requireMoneyFor reads the task again and prices it as it is
  // now stored.
  if (task.approval) requireMoneyFor(id, run, store)
  // As in dropTask, the stored task changes before its jobs end, or their end would count as its
  // failure.
  stopWorkOn(task, store, jobs)
  reopen(run, store)
}

/** What can't be paid isn't begun anew: nobody could approve what is there any more, and the run would stand still. */
function requireMoneyFor(taskId: string, run: StoredRecord, store: Store): void {
  const task = findTask(store, taskId)
  const step = task && openStep(task, store)
  const price = step ? expectedPrice(step) : 0
  if (findMoneyFor(price, run, store) === 'never') requireWithinLimit(run, price, store)
}

function reopen(run: StoredRecord, store: Store): void {
  if (runIn(run).status === 'complete') store.change(run, { status: 'active' })
}

/** An export beside the plan. The same order makes one task. */
export function orderExport(run: StoredRecord, body: Fields, store: Store): StoredTask {
  const kind = sentText(body.kind)
  const entry = stepCatalogEntry(kind)
  const { production_kind, status } = runIn(run)
  if (entry?.defaultStage !== 'export' || !entry.formats.includes(production_kind) || !makerOf(kind)) {
    throw new Refusal(422, text('This can’t be exported here.'))
  }
  if (status === 'canceled') throw new Refusal(409, text('This run has ended. Duplicate it to go on.'))
  // Only the step is compared: a second order for this run gets the first task back, whatever kind
  // or name it sends.
  const [former] = tasksWhere('run_id = ? AND step = ?', [run.id, manualStep], store)
  if (former) return former
  // The stage and production kind come after the sent input, so a request can't replace them. With
  // 2 retries the task may be tried 3 times.
  const id = addTask(store, run, {
    step: manualStep,
    name: sentText(body.name) || entry.defaultName,
    kind,
    role: entry.defaultRole,
    priority: 1,
    max_attempts: planIn(planOf(run, store)).config.retries + 1,
    input: { ...sentRecord(body.input), stage: entry.defaultStage, production_kind },
  })
  tellEvent(store, run, { type: 'task_ordered', message: 'An export was ordered.', role: entry.defaultRole })
  reopen(run, store)
  return requireTask(run, id, store)
}
