import type { PlanEdge } from '@/frontend/lib/production/production-plan'
import type { ProductionTaskStatus } from '@/frontend/lib/production/production-task'
import type { Database } from '../records/database'

/** How many tasks of a step are where. */
export interface StepProgress {
  counts: Partial<Record<ProductionTaskStatus, number>>
  /** Of the pending ones, those that wait for a decision elsewhere. */
  waiting: number
  unapproved: number
}

const nothing: StepProgress = { counts: {}, waiting: 0, unapproved: 0 }

/** By the keys of the steps. */
export type RunProgress = ReadonlyMap<string, StepProgress>

export function progressOf(database: Database, runId: string): RunProgress {
  const steps = new Map<string, StepProgress>()
  const rows = database
    .sql(
      `SELECT step, status, is_waiting, approval, count(*) AS tasks FROM production_tasks WHERE run_id = ?
       GROUP BY step, status, is_waiting, approval`,
    )
    .all(runId) as {
    step: string
    status: ProductionTaskStatus
    is_waiting: number
    approval: string | null
    tasks: number
  }[]
  for (const { step, status, is_waiting, approval, tasks } of rows) {
    const { counts, waiting, unapproved } = steps.get(step) ?? nothing
    steps.set(step, {
      counts: { ...counts, [status]: (counts[status] ?? 0) + tasks },
      waiting: waiting + (is_waiting ? tasks : 0),
      unapproved: unapproved + (approval === 'waiting' ? tasks : 0),
    })
  }
  return steps
}

const openStatuses = ['pending', 'running', 'failed', 'blocked', 'needs_review'] as const

export const openTasksOf = ({ counts }: StepProgress = nothing): number =>
  openStatuses.reduce((sum, status) => sum + (counts[status] ?? 0), 0)

/** Nothing of it is left to do or to approve. */
export const isStepDone = (progress: StepProgress = nothing): boolean =>
  openTasksOf(progress) === 0 && progress.unapproved === 0

export const countIn = (progress: RunProgress, status: ProductionTaskStatus): number =>
  Array.from(progress.values()).reduce((sum, { counts }) => sum + (counts[status] ?? 0), 0)

/** An export that somebody has ordered beside the plan follows all of it. */
export const manualStep = 'manual-export'

/** The steps that have to be done before another one. */
export function stepsBefore(step: string, edges: readonly PlanEdge[], progress: RunProgress): string[] {
  if (step === manualStep) return Array.from(progress.keys()).filter((key) => key !== manualStep)
  return edges.filter(({ to }) => to === step).map(({ from }) => from)
}

/** The steps that can be worked on now. */
export const readySteps = (edges: readonly PlanEdge[], progress: RunProgress): string[] =>
  Array.from(progress.keys()).filter(
    (step) =>
      (progress.get(step)?.counts.pending ?? 0) > 0 &&
      stepsBefore(step, edges, progress).every((before) => isStepDone(progress.get(before))),
  )
