import type { Store, StoredRecord } from '@/cloud/records/store'
import type { PlanNode } from '@/frontend/lib/production/production-plan'
import { estimatedPrice } from '../expected-price'
import { stepOpener } from '../open-step'
import { targetsOf, undividedParts, worksOnParts } from '../plans/step-targets'
import { heldByJob } from '../run-money'
import type { Step } from '../step-maker'
import { planIn, planOf } from '../stored-run'
import { type StoredTask, tasksWhere } from '../stored-task'

/** What all that is left to do costs at most: people set the limit of a run by it. */
export function priceOfRest(run: StoredRecord, store: Store): number {
  const open = stepOpener(run, store)
  if (!open) return 0
  const plan = planIn(planOf(run, store))
  const isDraft = plan.status === 'draft'
  const tasks = isDraft ? [] : tasksWhere(`run_id = ? AND status IN (${openStatuses})`, [run.id], store)
  const unspread = isDraft
    ? plan.nodes
    : plan.nodes.filter(({ key }) => tasks.some(({ step, input }) => step === key && input.awaits_targets))
  const held = heldByTasks(run, store)
  const known = tasks
    .filter(({ input }) => !input.awaits_targets)
    // What a task has begun is counted as held.
    .map((task) => Math.max(0, estimatedPrice(open(task)) - (held.get(task.id) ?? 0)))
  return sum(known) + sum(unspread.map((node) => priceOfPlanned(node, open, run, store)))
}

const openStatuses = `'pending', 'running', 'blocked', 'failed'`

const sum = (amounts: readonly number[]) => amounts.reduce((total, amount) => total + amount, 0)

const heldByTasks = ({ id }: StoredRecord, { database }: Store): Map<string, number> =>
  new Map(
    database
      .sql(`SELECT task_id, total(${heldByJob}) AS held FROM production_jobs JOIN jobs ON jobs.id = job_id
         WHERE run_id = ? AND ended_at IS NULL GROUP BY task_id`)
      .all(id)
      .map(({ task_id, held }) => [task_id as string, held as number]),
  )

/** The price of a step that has no tasks yet. */
function priceOfPlanned(
  node: PlanNode,
  open: (task: StoredTask) => Step,
  run: StoredRecord,
  store: Store,
): number {
  const task = plannedTask(node, run)
  const { project, config, parts: taken } = open(task)
  const first = () =>
    store.children(project.kind === 'movie' ? 'scene' : 'chapter', project).slice(0, config.episode_count)
  // Missing scenes and chapters are only added when the plan is published.
  const [parts, partCount] = taken.length > 0 ? [taken, taken.length] : [first(), config.episode_count]
  const targets = targetsOf(node, { project, parts, store })
  // However work will be divided, it costs as much as a whole chapter.
  const known = [...targets, ...undividedParts(node, targets, parts)].map((target) =>
    estimatedPrice({ ...open({ ...task, ...target }), parts }),
  )
  const missing = worksOnParts(node) ? partCount - parts.length : 0
  return sum(known) + (missing > 0 ? missing * estimatedPrice({ ...open(task), parts: [] }) : 0)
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
