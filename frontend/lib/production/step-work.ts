import { groupBy } from './group-by'
import type { PlanNode } from './production-plan'
import type { ProductionTask } from './production-task'
import type { ProductionReviewItem } from './review-item'

/** From what matters most to a person to what matters least. */
const statuses = ['failed', 'needs_review', 'running', 'blocked', 'pending', 'complete'] as const

export type PlanStepStatus = (typeof statuses)[number]

/** What belongs to a step of a plan that is carried out. */
export interface StepWork {
  tasks: ProductionTask[]
  items: ProductionReviewItem[]
  status: PlanStepStatus
}

const taskStatuses: Readonly<Record<string, PlanStepStatus>> = {
  failed: 'failed',
  needs_review: 'needs_review',
  running: 'running',
  succeeded: 'complete',
  skipped: 'complete',
  blocked: 'blocked',
}

const reviewStatuses: Readonly<Record<string, PlanStepStatus>> = {
  ready_for_review: 'needs_review',
  needs_changes: 'needs_review',
  in_progress: 'running',
  approved: 'complete',
  complete: 'complete',
  waiting: 'blocked',
}

/** A step is complete when nothing of it is left to do. What was canceled isn't done, but nobody does it any more. */
export function planStepStatus({ tasks, items }: Pick<StepWork, 'tasks' | 'items'>): PlanStepStatus {
  const met = new Set([
    ...tasks
      .filter(({ status }) => status !== 'canceled')
      .map(({ status }) => taskStatuses[status] ?? 'pending'),
    ...items.map(({ review_status }) => reviewStatuses[review_status] ?? 'pending'),
  ])
  return statuses.find((status) => met.has(status)) ?? 'pending'
}

/** The work on each step, by its key. */
export function matchStepWork(
  nodes: readonly PlanNode[],
  tasks: readonly ProductionTask[],
  items: readonly ProductionReviewItem[],
): Map<PlanNode['key'], StepWork> {
  // A plan has few steps, and a comic thousands of tasks.
  const tasksByKind = groupBy(tasks, ({ kind }) => kind)
  const itemsByKind = groupBy(items, ({ kind }) => kind)
  return new Map(
    nodes.map((node) => {
      const isOwn = ({ target_type, target_id }: ProductionTask | ProductionReviewItem) =>
        !node.target_id || (target_type === node.target_type && target_id === node.target_id)
      const work = {
        tasks: (tasksByKind.get(node.kind) ?? []).filter(isOwn),
        items: (itemsByKind.get(node.kind) ?? []).filter(isOwn),
      }
      return [node.key, { ...work, status: planStepStatus(work) }]
    }),
  )
}
