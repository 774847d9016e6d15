import { groupBy } from '../values/group-by'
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
  const met = new Set<PlanStepStatus>()
  for (const { status } of tasks) {
    if (status !== 'canceled') met.add(taskStatuses[status] ?? 'pending')
  }
  for (const { review_status } of items) met.add(reviewStatuses[review_status] ?? 'pending')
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
      const { target_type, target_id } = node
      const isOwn = (work: ProductionTask | ProductionReviewItem) =>
        (!work.step || work.step === node.key) &&
        (!target_id || (work.target_type === target_type && work.target_id === target_id))
      const ownOf = <Work extends ProductionTask | ProductionReviewItem>(list: Work[] = []) =>
        list.filter(isOwn)
      const work = { tasks: ownOf(tasksByKind.get(node.kind)), items: ownOf(itemsByKind.get(node.kind)) }
      return [node.key, { ...work, status: planStepStatus(work) }]
    }),
  )
}
