/*
 * Reports what a run has spent, holds and is still expected to cost, and whether its limit stops
 * it. Amounts already charged or held are read from the jobs linked to the run, by way of the SQL
 * in `run-money`; what is still to come is priced from the plan and its tasks. Nothing is written
 * here.
 */
import { balance } from '@/cloud/jobs/credit-ledger'
import { providerOf } from '@/cloud/making/pricing/price-rules'
import { sentText } from '@/cloud/records/sent-values'
import type { Fields, Store, StoredRecord } from '@/cloud/records/store'
import type {
  ProductionCostEntry,
  ProductionCostEstimate,
  ProductionCostSummary,
} from '@/frontend/lib/production/run-costs'
import { estimatedPrice } from '../expected-price'
import { openStep } from '../open-step'
import { costOfJob, heldByJob, isHeldUpByLimit, isWithinLimit, limitOf, moneyOf } from '../run-money'
import { findTask } from '../stored-task'
import { priceOfRest } from './price-of-rest'

/**
 * Ends inside the WHERE clause, so a query can add conditions with AND, and takes the run's id as
 * its one parameter.
 */
const ofRun = 'FROM production_jobs JOIN jobs ON jobs.id = job_id WHERE run_id = ?'

export function costSummary(run: StoredRecord, store: Store): ProductionCostSummary {
  const { spent, held, returned } = moneyOf(store, run.id)
  const limit = limitOf(run, store)
  const models = store.database
    .sql(
      `SELECT ifnull(result ->> '$.usage.model', task ->> '$.model') AS model, total(${costOfJob}) AS cost
       ${ofRun} GROUP BY 1 HAVING cost > 0`,
    )
    .all(run.id) as { model: string | null; cost: number }[]
  // Models of one provider are added up: 0.2 and 0.3 give 0.5. A job without a model counts under
  // 'other' by model, and under whatever `providerOf` gives for an empty name by provider.
  const providers: Record<string, number> = {}
  for (const { model, cost } of models) {
    const provider = providerOf(model ?? '')
    providers[provider] = (providers[provider] ?? 0) + cost
  }
  // With a limit of 10, 6 spent and 5 held, the remainder is 0 rather than -1. The first test for
  // `hard_stop` looks at spent money alone, so 6 doesn't trip it.
  return {
    spent_usd: spent,
    reserved_usd: held,
    refunded_usd: returned,
    forecast_usd: spent + held + priceOfRest(run, store),
    // Without a limit, a run may spend all that its owner has.
    remaining_usd: limit === Infinity ? balance(store) : Math.max(0, limit - spent - held),
    hard_stop: spent >= limit || isHeldUpByLimit(run, store),
    by_provider: providers,
    by_model: Object.fromEntries(models.map(({ model, cost }) => [model ?? 'other', cost])),
  }
}

/** Jobs that cost nothing are left out. */
export const costLedger = (run: StoredRecord, { database }: Store): ProductionCostEntry[] =>
  database
    .sql(
      `SELECT task_id, status, ${costOfJob} AS actual_usd, ${heldByJob} AS reserved_usd ${ofRun} AND price > 0
       ORDER BY serial`,
    )
    .all(run.id) as unknown as ProductionCostEntry[]

/** What one task, or all that is left to do, will cost. */
export function estimateCosts(
  run: StoredRecord,
  { task_id: id }: Fields,
  store: Store,
): ProductionCostEstimate {
  // An id that finds nothing, or a task of another run, leaves `step` falsy, and the rest of the
  // run is priced instead.
  const task = findTask(store, sentText(id))
  const step = task?.run_id === run.id && openStep(task, store)
  const estimated = step ? estimatedPrice(step) : priceOfRest(run, store)
  const { spent, held } = moneyOf(store, run.id)
  return {
    estimated_usd: estimated,
    hard_stop: !isWithinLimit(spent + held + estimated, limitOf(run, store)),
  }
}
