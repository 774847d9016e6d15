import { text } from '@/frontend/lib/language/text'
import { balance } from '../jobs/credit-ledger'
import { Refusal } from '../records/refusal'
import type { Store, StoredRecord } from '../records/store'
import { planIn, planOf, runIn } from './stored-run'

/** What a completed job has cost stands in its result. */
export const costOfJob = `CASE jobs.status WHEN 'completed' THEN ifnull(result ->> '$.usage.cost', price) ELSE 0 END`
export const heldByJob = 'iif(ended_at IS NULL, price, 0)'

export interface RunMoney {
  /** In dollars. */
  spent: number
  held: number
  /** What was held for work that came to nothing. */
  returned: number
}

export function moneyOf({ database }: Store, runId: string): RunMoney {
  return database
    .sql(
      `SELECT total(${costOfJob}) AS spent, total(${heldByJob}) AS held,
         total(iif(jobs.status IN ('failed', 'canceled'), price, 0)) AS returned
       FROM production_jobs JOIN jobs ON jobs.id = job_id WHERE run_id = ?`,
    )
    .get(runId) as unknown as RunMoney
}

/** The lower of a run's budget and its hard stop. */
export function limitOf(run: StoredRecord, store: Store): number {
  const limits = [runIn(run).budget_usd, planIn(planOf(run, store)).config.hard_limit_usd]
  return Math.min(...limits.filter((limit) => limit > 0), Infinity)
}

const limitReached = text(
  'This would cost more than the run may spend. Begin a new run with a higher budget.',
)

/** A limit of $10 is kept by what costs a thousand times a cent. */
export const isWithinLimit = (amount: number, limit: number): boolean => amount <= limit + 1e-9

/** Refuses what would take a run beyond its limit. */
export function requireWithinLimit(run: StoredRecord, price: number, store: Store): void {
  const { spent, held } = moneyOf(store, run.id)
  if (!isWithinLimit(spent + held + price, limitOf(run, store))) throw new Refusal(402, limitReached)
}

/**
 * Whether there is money for work of a run. Whatever is under way holds the most that it may cost, and mostly returns
 * some of it: "later" is what may fit by then.
 */
export function findMoneyFor(price: number, run: StoredRecord, store: Store): 'now' | 'later' | 'never' {
  if (price === 0) return 'now'
  const { spent, held } = moneyOf(store, run.id)
  const limit = limitOf(run, store)
  const credits = balance(store)
  if (isWithinLimit(spent + held + price, limit) && price <= credits) return 'now'
  return isWithinLimit(spent + price, limit) && price <= credits + heldByWork(store) ? 'later' : 'never'
}

/** By all of a person's jobs that go on by themselves. */
const heldByWork = ({ database, userId }: Store): number =>
  database
    .sql(
      `SELECT total(price) AS held FROM jobs
       WHERE ended_at IS NULL AND user_id = ? AND (status = 'running'
         OR status = 'queued' AND NOT EXISTS (SELECT 1 FROM paused_jobs WHERE job_id = jobs.id))`,
    )
    .get(userId)?.held as number

/** Whether something doesn't go on since it would cost more than the run may spend. */
export const isHeldUpByLimit = (run: StoredRecord, { database }: Store): boolean =>
  database
    .sql(`SELECT 1 FROM production_tasks WHERE run_id = ? AND status = 'blocked' AND error = ? LIMIT 1`)
    .get(run.id, limitReached) !== undefined

/** Work that lacks money waits for it. That is no failed attempt. */
export const isAboutMoney = (failure: string | undefined): boolean =>
  failure === limitReached || failure === 'Insufficient credits'
