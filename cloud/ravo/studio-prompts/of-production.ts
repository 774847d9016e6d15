/*
 * Answers what people ask about a production run: what blocks it, what waits for approval and what
 * is done. Each answer is a function from the run and the store to text, and `ofRun` turns it into
 * one that takes a question and covers the case without a run. The answers read the plan, the
 * tasks, the items for review and the money, and change none of them.
 */
import { reviewItemsOf } from '@/cloud/production/reports/review-items'
import { moneyOf } from '@/cloud/production/run-money'
import { openTasksOf, progressOf } from '@/cloud/production/step-progress'
import { planIn, planOf, runIn } from '@/cloud/production/stored-run'
import { tasksWhere } from '@/cloud/production/stored-task'
import type { Store, StoredRecord } from '@/cloud/records/store'
import { studioAddress, titleInWords } from '@/cloud/writing/studio-address'
import { formatBudget } from '@/frontend/lib/production/production-labels'
import { inLines } from '../world/tell-about'
import { type Asked, prompt } from './studio-prompt'

/** What people ask on the pages of the production factory, answered from what is stored of the run. */
export const productionPrompts = [
  prompt('Where is the production blocked?', 'told', ofRun(blocksOf)),
  prompt('What needs my approval?', 'counted', ofRun(approvalsOf)),
  prompt('Summarise what has been made so far', 'counted', ofRun(resultsOf)),
]

/**
 * Runs while the list of prompts is being built, but `tell` is called only when somebody asks. By
 * then the constants further down, such as `states`, have their values.
 */
function ofRun(tell: (run: StoredRecord, store: Store) => string) {
  return ({ question, store }: Asked) => {
    const run = question.production
    return { content: run ? tell(run, store) : 'Nothing is in production here yet. Make a plan first.' }
  }
}

/** Longer lists are no answer. */
const most = 8

/**
 * Keeps eight lines and counts the rest: eleven lines become eight and “and 3 more”.
 */
const listed = (lines: readonly string[]) =>
  inLines(lines.length > most ? [...lines.slice(0, most), `and ${lines.length - most} more`] : lines)

function linkToRun(run: StoredRecord, store: Store): string {
  const project = store.find(['movie', 'book'], run.parentId ?? '')
  // Square brackets and backslashes would break the Markdown link, so they are taken out of the
  // title. Without a film or book above the run, the bare name is returned.
  const name = titleInWords(run).replace(/[[\]\\]/g, '')
  return project ? `[${name}](${studioAddress(project, store)}/production/${run.id})` : name
}

/**
 * Statuses that explain themselves. One that isn't listed here is described in `blocksOf` by
 * whether there are reasons to show.
 */
const states: Record<string, string> = {
  paused: 'is paused. Start it, and the work goes on.',
  needs_review: 'waits for you. Look at what is listed here, then continue.',
  complete: 'is complete. Nothing is blocked.',
  canceled: 'was canceled.',
}

function blocksOf(run: StoredRecord, store: Store): string {
  const { status } = runIn(run)
  const name = linkToRun(run, store)
  // A draft is answered before the run's status is looked up, since nothing can be blocked until
  // the plan is published.
  if (planIn(planOf(run, store)).status === 'draft') return `${name} is a draft. Publish its plan to begin.`
  // Both queries sort by `serial`, so tasks are listed in a steady order.
  const stuck = tasksWhere(`run_id = ? AND status IN ('failed', 'blocked') ORDER BY serial`, [run.id], store)
  const waiting = tasksWhere('run_id = ? AND is_waiting ORDER BY serial', [run.id], store)
  const approvals = reviewItemsOf(run, store).filter(
    ({ review_status: state }) => state === 'ready_for_review',
  )
  // Failed and blocked tasks come first, then those waiting for a decision, then approvals. Since
  // `listed` cuts the end, approvals are the first to go from a long list. A task without a reason
  // of its own gets a general one.
  const reasons = [
    ...stuck.map((task) => `**${task.name}**: ${task.error ?? 'it has failed.'}`),
    ...waiting.map((task) => `**${task.name}**: ${task.output.reason ?? 'it waits for your decision.'}`),
    ...approvals.map(({ title }) => `**${title}** waits for your approval.`),
  ]
  const state = states[status] ?? (reasons.length > 0 ? 'waits for this:' : 'is at work. Nothing is blocked.')
  // An empty list of reasons drops out, so the answer doesn't end in blank lines.
  return [`${name} ${state}`, listed(reasons)].filter(Boolean).join('\n\n')
}

function approvalsOf(run: StoredRecord, store: Store): string {
  const ready = reviewItemsOf(run, store).filter(({ review_status: state }) => state === 'ready_for_review')
  const name = linkToRun(run, store)
  if (ready.length === 0) return `Nothing in ${name} needs your approval right now.`
  // The location is added only where the item has one.
  const lines = ready.map(({ title, location }) => (location ? `**${title}**, ${location}` : `**${title}**`))
  return `In ${name}, ${ready.length === 1 ? 'one thing waits' : `${ready.length} things wait`} for you:\n\n${listed(lines)}`
}

function resultsOf(run: StoredRecord, store: Store): string {
  const { nodes } = planIn(planOf(run, store))
  const progress = progressOf(store.database, run.id)
  // Steps without a finished task are left out. The total is what has succeeded plus what is still
  // open: three done and two open read “3 of 5 done”.
  const lines = nodes.flatMap(({ key, name }) => {
    const step = progress.get(key)
    const done = step?.counts.succeeded ?? 0
    return done > 0 ? [`**${name}**: ${done} of ${done + openTasksOf(step)} done`] : []
  })
  const name = linkToRun(run, store)
  if (lines.length === 0) return `Nothing has been made in ${name} yet.`
  // Read only once there is something to report, so an empty run is answered without its costs.
  const { spent } = moneyOf(store, run.id)
  return `This is what ${name} has made so far, for ${formatBudget(spent, runIn(run).budget_usd)}:\n\n${inLines(lines)}`
}
