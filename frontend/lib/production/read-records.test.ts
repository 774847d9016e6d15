/*
 * Checks that the readers fill gaps with empty values, drop what has the wrong type and keep
 * fields they don't know.
 */
import { expect, it } from 'vitest'
import { readProductionPlan } from './production-plan'
import { readProductionTask } from './production-task'

it('reads the plan of another client, and keeps what only that client knows', () => {
  // The text `'3'` becomes a number, a `null` stage becomes empty text, and the `null` among the
  // nodes disappears.
  const stored = {
    version: '3',
    nodes: [{ key: 'a', kind: 'dance', stage: null, input: { canvas: { x: 1, y: 2 } }, mood: 'calm' }, null],
    edges: null,
    policy: { format: 'comic', limits: [1] },
    owner: 'somebody',
  }
  expect(readProductionPlan(stored)).toEqual({
    id: '',
    status: '',
    version: 3,
    config: {},
    nodes: [
      {
        key: 'a',
        name: '',
        kind: 'dance',
        role: '',
        stage: '',
        input: { canvas: { x: 1, y: 2 } },
        mood: 'calm',
      },
    ],
    edges: [],
    policy: { format: 'comic', limits: [1] },
    template_key: '',
    owner: 'somebody',
  })
})

it('shows of what a task has made no more than there is', () => {
  const { output, operation } = readProductionTask({ output: { cut_id: 5, pages: 4 }, operation: 'none' })
  // `cut_id` is a number instead of text, so its key must be absent, not merely undefined.
  // Comparing the keys shows that.
  expect(Object.keys(output)).toEqual(['pages'])
  expect(operation).toBeUndefined()
})
