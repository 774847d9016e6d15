import { balance } from '@/cloud/jobs/credit-ledger'
import { providerOf } from '@/cloud/making/pricing/price-rules'
import { sentText } from '@/cloud/records/sent-values'
import type { Fields, Store, StoredRecord } from '@/cloud/records/store'
import type { PlanNode } from '@/frontend/lib/production/production-plan'
import type {
  ProductionCostEntry,
  ProductionCostEstimate,
  ProductionCostSummary,
} from '@/frontend/lib/production/run-costs'
import { expectedPrice } from '../expected-price'
import { openStep, stepOpener } from '../open-step'
import { expectedTargets } from '../plans/step-targets'
import { costOfJob, heldByJob, isHeldUpByLimit, isWithinLimit, limitOf, moneyOf } from '../run-money'
import { progressOf } from '../step-progress'
import { planIn, planOf, runIn, type StoredPlan } from '../stored-run'
import { findTask, type StoredTask, tasksWhere } from '../stored-task'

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
  const providers: Record<string, number> = {}
  for (const { model, cost } of models) {
    const provider = providerOf(model ?? '')
    providers[provider] = (providers[provider] ?? 0) + cost
  }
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
  const task = findTask(store, sentText(id))
  const step = task?.run_id === run.id && openStep(task, store)
  const estimated = step ? expectedPrice(step) : priceOfRest(run, store)
  const { spent, held } = moneyOf(store, run.id)
  return {
    estimated_usd: estimated,
    hard_stop: !isWithinLimit(spent + held + estimated, limitOf(run, store)),
  }
}

/** The tasks of a step cost about the same: those that are done tell the price of the others, or else the next one. */
function priceOfRest(run: StoredRecord, store: Store): number {
  const plan = planIn(planOf(run, store))
  const progress = progressOf(store.database, run.id)
  const open = stepOpener(run, store)
  // Plans hold thousands of steps, but few that differ in what they cost.
  const priceOf = onceForEach(
    ({ kind, input, output, note, status, part_id, target_type, target_id }: StoredTask) =>
      JSON.stringify([kind, input, output, note, status, part_id, target_type, target_id]),
    (task) => (open ? expectedPrice(open(task)) : 0),
  )
  const expectedTasks = onceForEach(
    ({ kind, expansion }: PlanNode) => `${kind} ${expansion}`,
    taskForecast(run, plan, store),
  )
  return plan.nodes.reduce((sum, node) => {
    const { pending = 0, blocked = 0, failed = 0 } = progress.get(node.key)?.counts ?? {}
    const left = pending + blocked + failed
    if (plan.status === 'published' && left === 0) return sum
    const [next] = tasksWhere(
      `run_id = ? AND step = ? AND status IN ('pending', 'blocked', 'failed') LIMIT 1`,
      [run.id, node.key],
      store,
    )
    const isOpen = !next || next.input.awaits_targets === true
    const price = usualCost(node, run, store) ?? priceOf(next ?? plannedTask(node, run))
    return sum + price * (isOpen ? expectedTasks(node) : left)
  }, 0)
}

function onceForEach<Subject>(keyOf: (subject: Subject) => string, tell: (subject: Subject) => number) {
  const told = new Map<string, number>()
  return (subject: Subject): number => {
    const key = keyOf(subject)
    const known = told.get(key) ?? tell(subject)
    told.set(key, known)
    return known
  }
}

function usualCost({ key }: PlanNode, run: StoredRecord, { database }: Store): number | undefined {
  const { cost, tasks } = database
    .sql(
      `SELECT total(${costOfJob}) AS cost, count(DISTINCT task_id) AS tasks
       FROM production_tasks JOIN production_jobs ON task_id = production_tasks.id
       JOIN jobs ON jobs.id = production_jobs.job_id
       WHERE production_tasks.run_id = ? AND step = ? AND production_tasks.status = 'succeeded'`,
    )
    .get(run.id, key) as { cost: number; tasks: number }
  return tasks > 0 ? cost / tasks : undefined
}

/** How many tasks a step will have. */
function taskForecast(
  run: StoredRecord,
  { config: { episode_count } }: StoredPlan,
  store: Store,
): (node: PlanNode) => number {
  const project = store.find(['movie', 'book'], run.parentId ?? '')
  if (!project) return () => 0
  const children = store.children(project.kind === 'movie' ? 'scene' : 'chapter', project)
  const known = runIn(run).parts
  // Missing scenes and chapters are only added when the plan is published.
  const parts =
    known.length > 0 ? children.filter(({ id }) => known.includes(id)) : children.slice(0, episode_count)
  const count = known.length > 0 ? parts.length : episode_count
  return (node) => expectedTargets(node, { project, parts, store }, count)
}

/** A task as publishing would make it. */
const plannedTask = ({ key, name, kind, role, input }: PlanNode, run: StoredRecord): StoredTask => ({
  id: '',
  run_id: run.id,
  step: key,
  name,
  kind,
  role,
  input,
  status: 'pending',
  priority: 0,
  attempt_count: 0,
  max_attempts: 1,
  is_waiting: false,
  note: '',
  output: {},
  review: {},
  created_at: run.createdAt,
  updated_at: run.createdAt,
})
