/*
 * Checks how the state of a plan step is derived from its tasks and deliverables, and which work
 * is assigned to which step. Plans, tasks and review items pass through their real readers, so the
 * cases give only the fields that matter.
 */
import { expect, test } from 'vitest'
import { readProductionPlan } from './production-plan'
import { readProductionTask } from './production-task'
import { readReviewItem } from './review-item'
import { matchStepWork, planStepStatus } from './step-work'

const tasksWith = (...statuses: string[]) => statuses.map((status) => readProductionTask({ status }))

// The most pressing state wins: running, blocked and succeeded together give running. A canceled
// task adds nothing, so alone it leaves the step pending, and an unknown review status counts as
// pending, behind blocked.
test.each([
  ['pending', [], []],
  ['pending', ['succeeded', 'pending'], []],
  ['complete', ['succeeded', 'skipped', 'canceled'], ['approved']],
  ['pending', ['canceled'], []],
  ['needs_review', ['succeeded'], ['ready_for_review', 'approved']],
  ['running', ['running', 'blocked', 'succeeded'], []],
  ['failed', ['failed', 'needs_review'], []],
  ['blocked', ['pending', 'blocked'], ['new kind of status']],
])('a step is %s with tasks %j and deliverables %j', (status, tasks, items) => {
  const reviewed = items.map((review_status) => readReviewItem({ review_status }))
  expect(planStepStatus({ tasks: tasksWith(...tasks), items: reviewed })).toBe(status)
})

test('a step with a target has only the work on that', () => {
  const target = { target_type: 'chapter', target_id: 'c1' }
  const { nodes } = readProductionPlan({
    nodes: [
      { key: 'all', kind: 'script' },
      { key: 'one', kind: 'script', ...target },
    ],
  })
  const tasks = [target, { ...target, target_id: 'c2' }].map((at) =>
    readProductionTask({ kind: 'script', ...at }),
  )
  // The step without a target takes both chapters' tasks, so the task for c1 belongs to two steps
  // at once.
  const work = matchStepWork(nodes, tasks, [readReviewItem({ kind: 'edit' })])
  expect([work.get('all')?.tasks, work.get('one')?.tasks]).toEqual([tasks, tasks.slice(0, 1)])
})

test('two steps of a kind have each their own work', () => {
  const { nodes } = readProductionPlan({
    nodes: [
      { key: 'qa', kind: 'qa' },
      { key: 'qa_2', kind: 'qa' },
    ],
  })
  const done = readProductionTask({ kind: 'qa', step: 'qa', status: 'succeeded' })
  const ready = readReviewItem({ kind: 'qa', step: 'qa_2', review_status: 'ready_for_review' })
  // Both share the kind qa, so only `step` keeps the finished task from counting for qa_2.
  const work = matchStepWork(nodes, [done], [ready])
  expect([work.get('qa')?.status, work.get('qa_2')?.status]).toEqual(['complete', 'needs_review'])
})
