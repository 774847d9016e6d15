import { text } from '@/frontend/lib/language/text'
import type { Jobs } from '../jobs/job-kind'
import { asRefusal } from '../records/refusal'
import type { Store, StoredRecord } from '../records/store'
import { makerOf } from './all-step-makers'
import { dropTask } from './end-task'
import { expectedPrice } from './expected-price'
import { findHeldUpTask, freeAgent, nextTask, partsAtWork } from './next-task'
import { openStep } from './open-step'
import { spreadStep } from './plans/spread-step'
import { hasTarget } from './plans/step-targets'
import { hasEvent, tellEvent } from './run-events'
import { findMoneyFor, isAboutMoney, moneyOf, requireWithinLimit } from './run-money'
import type { Step } from './step-maker'
import { countIn, isStepDone, progressOf, readySteps, type RunProgress } from './step-progress'
import { planIn, planOf, runIn } from './stored-run'
import { changeTask, findTask, type StoredTask, tasksWhere, withoutWaiting } from './stored-task'
import { linkJob } from './take-result'
import { holdForReview, recordFailure, taskJob } from './task-job'

interface Factory {
  store: Store
  jobs: Jobs
}

/** Begins all that can go on in a run by now, and ends it when nothing is left. Asked again, it changes nothing. */
export function advanceRun(run: StoredRecord, factory: Factory): void {
  const { store } = factory
  const { status } = runIn(run)
  if (status === 'complete') return
  dropLostTasks(run, factory)
  releaseDecidedTasks(run, store)
  if (status !== 'active' && status !== 'canceled') return
  for (const task of tasksWhere(`run_id = ? AND status = 'running'`, [run.id], store)) {
    if (isAtWork(task, store)) continue
    // The work that it has begun is kept for people to judge.
    if (status === 'canceled') changeTask(store, task.id, { status: 'needs_review', approval: 'waiting' })
    else if (findMoney(openStep(task, store)) !== 'later') takeTurn(task.id, factory)
  }
  if (status === 'canceled') return
  const { edges, nodes } = planIn(planOf(run, store))
  let progress = progressOf(store.database, run.id)
  // Steps without anything to do make way for the next ones.
  while (readySteps(edges, progress).some((step) => spreadStep(step, nodes, run, store))) {
    progress = progressOf(store.database, run.id)
  }
  beginTasks(run, readySteps(edges, progress), progress, factory)
  tellOfIdleRun(run, readySteps(edges, progress), store)
  warnOfSoftLimit(run, store)
  settleRun(run, progressOf(store.database, run.id), store)
}

/** A task whose scene or chapter was deleted has nothing left to do, nor has anybody who was to approve its work. */
function dropLostTasks({ id, parentId }: StoredRecord, factory: Factory): void {
  const lost = tasksWhere(
    `run_id = ? AND (status IN ('pending', 'running', 'failed', 'blocked') OR approval = 'waiting') AND part_id <> ?
     AND NOT EXISTS (SELECT 1 FROM records WHERE id = part_id)`,
    [id, parentId ?? ''],
    factory.store,
  )
  for (const task of lost) dropLostTask(task, factory)
}

const dropLostTask = (task: StoredTask, { store, jobs }: Factory) =>
  dropTask(task, 'canceled', `“${task.name}” ends: what it was for was deleted.`, store, jobs)

/** Nobody is asked for a decision that they have made, also where the work goes on only later. */
function releaseDecidedTasks(run: StoredRecord, store: Store): void {
  for (const task of tasksWhere('is_waiting AND run_id = ?', [run.id], store)) {
    const step = openStep(task, store)
    if (!step || !makerOf(task.kind)?.isReady?.(step)) continue
    changeTask(store, task.id, { is_waiting: false, output: withoutWaiting(task.output) })
    tellEvent(store, run, { type: 'task_decided', message: `“${task.name}” can go on.`, role: task.role })
  }
}

/** A running task whose jobs have all ended goes on. So it does behind longer work. */
const isAtWork = ({ id, run_id }: StoredTask, { database }: Store): boolean =>
  database
    .sql(
      `SELECT 1 FROM production_jobs JOIN jobs ON jobs.id = job_id
       WHERE run_id = ? AND task_id = ? AND ended_at IS NULL LIMIT 1`,
    )
    .get(run_id, id) !== undefined

/** Whether the next turn of a running task can be paid. */
const findMoney = (step?: Step) => step && findMoneyFor(expectedPrice(step), step.run, step.store)

function beginTasks(
  run: StoredRecord,
  steps: readonly string[],
  progress: RunProgress,
  factory: Factory,
): void {
  const { store } = factory
  const project = run.parentId ?? ''
  const busy = partsAtWork(project, store)
  let free = planIn(planOf(run, store)).config.concurrency - countIn(progress, 'running')
  let isShort = countIn(progress, 'blocked') > 0
  for (const key of steps) {
    while (free > 0) {
      const task = nextTask(run, key, busy, store)
      const step = task && openStep(task, store)
      if (!step) break
      if (!hasTarget(step)) {
        dropLostTask(task, factory)
        continue
      }
      const money = findMoney(step)
      // One task that lacks money tells so for all others.
      if (money === 'later' || (money === 'never' && isShort)) break
      changeTask(store, task.id, {
        status: 'running',
        attempt_count: task.attempt_count + 1,
        agent_id: freeAgent(task, store),
        error: undefined,
      })
      const news = task.job_id ? 'goes on' : 'has begun'
      tellEvent(store, run, { type: 'task_started', message: `“${task.name}” ${news}.`, role: task.role })
      if (takeTurn(task.id, factory)) {
        free--
        if (task.part_id) busy.add(task.part_id)
      } else isShort = true
    }
  }
}

/** Begins the next turn of a running task. Says whether there was money for it. */
function takeTurn(taskId: string, { store, jobs }: Factory): boolean {
  const task = findTask(store, taskId)
  const step = task && openStep(task, store)
  if (!step) return true
  try {
    const price = makerOf(step.task.kind)?.price?.(step) ?? 0
    if (price > 0) requireWithinLimit(step.run, price, store)
    const job_id = jobs.start(store, taskJob, { taskId }, { price })
    linkJob(store, task, job_id)
    changeTask(store, taskId, { job_id })
    return true
  } catch (error) {
    const { message } = asRefusal(error)
    recordFailure(task, { status: 'failed', failure: message }, store)
    return !isAboutMoney(message)
  }
}

const otherRunIdle = text(
  'Another production has begun work on this and is paused. Continue that one or cancel it first.',
)

/** Whoever waits for a run that has stopped would wait for ever, and nobody would know why. */
function tellOfIdleRun(run: StoredRecord, steps: readonly string[], store: Store): void {
  if (countIn(progressOf(store.database, run.id), 'running') > 0) return
  const task = findHeldUpTask(run, steps, store)
  if (!task) return
  changeTask(store, task.id, { status: 'blocked', error: otherRunIdle })
  tellEvent(store, run, {
    type: 'task_blocked',
    message: `“${task.name}” waits for another run.`,
    role: task.role,
  })
}

/** People are told once that a run has spent more than they wanted to hear of. */
function warnOfSoftLimit(run: StoredRecord, store: Store): void {
  const limit = planIn(planOf(run, store)).config.soft_limit_usd
  const type = 'soft_limit_reached'
  if (limit === 0 || hasEvent(store, run, type) || moneyOf(store, run.id).spent < limit) return
  tellEvent(store, run, { type, message: `The production has spent $${limit.toFixed(2)}.` })
}

/** A run is over when nothing is left. When only a person can help it on, it says so. */
function settleRun(run: StoredRecord, progress: RunProgress, store: Store): void {
  const steps = Array.from(progress.values())
  if (countIn(progress, 'running') > 0) return
  if (steps.every(isStepDone)) {
    store.change(run, { status: 'complete' })
    tellEvent(store, run, { type: 'run_complete', message: 'The production is complete.' })
    return
  }
  const waitsForPeople = steps.some(({ waiting, unapproved }) => waiting + unapproved > 0)
  if (!waitsForPeople && countIn(progress, 'failed') + countIn(progress, 'blocked') > 0) {
    holdForReview(run.id, store)
  }
}
