/*
 * Tells how the tasks of a run stand and what holds them up. The list of all tasks comes from the
 * database as finished text. A single task is looked at more closely: the plan and the progress of
 * earlier steps give its blockers, and from these and its status follows the next action. Gates
 * are worked out from the same plan and progress.
 */
import type { Jobs } from '@/cloud/jobs/job-kind'
import { findJob } from '@/cloud/jobs/job-table'
import type { Store, StoredRecord } from '@/cloud/records/store'
import type { ProductionTask } from '@/frontend/lib/production/production-task'
import type { ProductionGate } from '@/frontend/lib/production/run-activity'
import { gateLabel } from '@/frontend/lib/production/step-choices'
import { gateOf } from '../approval'
import { isStepDone, openTasksOf, progressOf, stepsBefore } from '../step-progress'
import { planIn, planOf, runIn } from '../stored-run'
import { type StoredTask, tasksWhere } from '../stored-task'

/**
 * All tasks of a run as the text of an answer. The database writes it, since there may be thousands. A job belongs to a
 * task only while it tells something of it.
 */
export function tasksAsJson(run: StoredRecord, { database }: Store): unknown {
  // The envelope around the items is written by hand and must stay valid JSON. Without tasks
  // `group_concat` gives NULL, which `ifnull` turns into an empty list. `json()` embeds `input`
  // and `output` as values; without it they would arrive as quoted text.
  return database
    .sql(
      `SELECT CAST('{"success":true,"message":"","data":{"items":[' || ifnull(group_concat(task, ','), '') || ']}}' AS BLOB)
         AS answer FROM (
         SELECT json_object(
           'id', id, 'name', name, 'kind', kind, 'step', step, 'role', role, 'status', status, 'target_type', target_type,
           'target_id', target_id, 'priority', priority, 'attempt_count', attempt_count, 'max_attempts', max_attempts,
           'operation_id', iif(status = 'pending', NULL, job_id), 'error', error,
           'input', json(input), 'output', json(output)
         ) AS task FROM production_tasks WHERE run_id = ? ORDER BY serial
       )`,
    )
    .get(run.id)?.answer
}

/** One task, with what keeps it from beginning. */
export function showTask(task: StoredTask, run: StoredRecord, store: Store, jobs: Jobs): ProductionTask {
  const { part_id, status } = task
  const { nodes, edges } = planIn(planOf(run, store))
  const progress = progressOf(store.database, run.id)
  const nodeOf = (key: string) => nodes.find((node) => node.key === key)
  // For a task that isn't pending, all three lists of blockers stay empty.
  const before =
    status === 'pending'
      ? stepsBefore(task.step, edges, progress).filter((key) => !isStepDone(progress.get(key)))
      : []
  // Splits the unfinished steps in two: those with open tasks are dependencies, those without are
  // held up by their gate. No step stands in both lists.
  const isOpen = (key: string) => openTasksOf(progress.get(key)) > 0
  // The query isn't limited to this run, so work of another run on the same scene or chapter
  // counts too.
  const inTheWay =
    status === 'pending' && part_id ? tasksWhere(`part_id = ? AND status = 'running'`, [part_id], store) : []
  const blockers = {
    blocking_dependencies: before.filter(isOpen).map((key) => ({ name: nodeOf(key)?.name ?? key })),
    gate_blockers: before
      .filter((key) => !isOpen(key))
      .map((key) => ({ name: gateLabel(gateOf(nodeOf(key))) })),
    lease_conflicts: inTheWay.map(({ agent_id = '', part_id: sequence_id = '' }) => ({
      agent_id,
      sequence_id,
    })),
  }
  // A pending task may still carry the `job_id` of an earlier turn, which says nothing about its
  // present state.
  const job = status === 'pending' ? undefined : findJob(store, jobOf(task, store))
  // Progress is shown in whole percent: a share of 0.456 becomes 46. A completed job counts as 100
  // without asking for its share.
  return {
    ...task,
    ...blockers,
    operation_id: job?.id,
    next_action: nextAction(task, blockers, runIn(run).status),
    ...(job && {
      operation: {
        status: job.status,
        kind: task.kind,
        progress: job.status === 'completed' ? 100 : Math.round(jobs.progressOf(job.id) * 100),
      },
    }),
  }
}

/** What runs for a task now, or has run for it last. */
const jobOf = ({ id, run_id, job_id = '' }: StoredTask, { database }: Store): string =>
  (database
    .sql(
      `SELECT job_id FROM production_jobs JOIN jobs ON jobs.id = job_id
       WHERE run_id = ? AND task_id = ? AND ended_at IS NULL LIMIT 1`,
    )
    .get(run_id, id)?.job_id as string | undefined) ?? job_id

type Blockers = Pick<ProductionTask, 'blocking_dependencies' | 'gate_blockers' | 'lease_conflicts'>

/**
 * The first condition that holds decides, so their order is a ranking. A pending task that has
 * both an open dependency and a running neighbor in its part gets `wait_for_dependencies`.
 */
function nextAction(
  { status, is_waiting: isWaiting, approval }: StoredTask,
  { blocking_dependencies: dependencies, gate_blockers: gates, lease_conflicts: leases }: Blockers,
  runStatus: string,
): string | undefined {
  // Comes before the status: a task in `needs_review` would otherwise get no action, though a
  // person has to judge it.
  if (approval === 'waiting') return 'approve'
  if (status === 'running') return 'finish_work'
  if (status === 'failed' || status === 'blocked') return 'retry'
  if (status !== 'pending') return undefined
  if (isWaiting) return 'wait_for_decision'
  if (dependencies.length > 0) return 'wait_for_dependencies'
  if (gates.length > 0) return 'wait_for_approval'
  if (leases.length > 0) return 'wait_for_lease'
  // Nothing holds the task itself up now, but `advanceRun` begins tasks only in an active run.
  return runStatus === 'active' ? 'begin' : 'start_production'
}

/** A gate is one for all steps that name it. It waits while any of them has something to approve. */
export function gatesOf(run: StoredRecord, store: Store): ProductionGate[] {
  const { nodes } = planIn(planOf(run, store))
  const progress = progressOf(store.database, run.id)
  // Steps without a gate add nothing, and the Set keeps a gate that several steps name only once.
  const names = new Set(nodes.flatMap((node) => gateOf(node) ?? []))
  return Array.from(names, (name) => {
    const steps = nodes.filter((node) => gateOf(node) === name).map(({ key }) => progress.get(key))
    const isPending = steps.some((step) => (step?.unapproved ?? 0) > 0)
    // With one step done and another not begun, the gate is `upcoming`. It is `approved` only once
    // all its steps are done and none has anything to approve.
    return {
      id: name,
      name,
      status: isPending ? 'pending' : steps.every(isStepDone) ? 'approved' : 'upcoming',
    }
  })
}
