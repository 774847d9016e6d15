/*
 * Checks filtering and grouping together, on tasks that went through the record reader.
 */
import { expect, test } from 'vitest'
import { anyTask, groupTasks } from './group-tasks'
import { readProductionTask } from './production-task'

test('tasks are found by a part of their target, in groups as they come', () => {
  const tasks = [
    { id: 'a', role: 'editor', target_type: 'scene', target_id: '9' },
    { id: 'b', role: 'writer', target_type: 'scene', target_id: '7', input: { stage: 'script' } },
    { id: 'c', role: 'editor', input: { stage: 4 } },
  ].map(readProductionTask)
  // Spread over `anyTask`, so that a case names only what it narrows.
  const found = (filter: object) =>
    Array.from(groupTasks(tasks, { ...anyTask, ...filter }), ([role, group]) => [role, group.length])
  expect(found({})).toEqual([
    ['editor', 2],
    ['writer', 1],
  ])
  // Matches across type and id, which are joined as `scene 7`, in whatever case.
  expect(found({ target: 'ENE 7' })).toEqual([['writer', 1]])
  // The only script task is a writer's. A role without matches has no group, rather than an empty
  // one.
  expect(found({ stage: 'script', role: 'editor' })).toEqual([])
})
