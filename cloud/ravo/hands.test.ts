/*
 * Lets a task fail at its second step, then runs it again with new `Hands` that receive what the
 * first ones kept. What was settled or finished is taken over; the failed step is done anew.
 */
import { expect, test, vi } from 'vitest'
import { Refusal } from '../records/refusal'
import type { Call } from '../requests/family'
import { type FinishedWork, Hands, StepFailure } from './hands'

const step = (label: string) => ({ type: 'create', entity: 'place', label })

test('a task that broke off goes on behind its last finished step', async () => {
  let kept: FinishedWork = {}
  const handsAfter = (finished: FinishedWork) =>
    new Hands({} as Call, {
      tell: () => undefined,
      finished,
      // `Hands` passes its own object and goes on changing it. The clone fixes the state at the
      // moment of keeping.
      keep: (steps) => (kept = structuredClone(steps)),
    })
  const first = vi.fn<() => { message: string }>(() => ({ message: 'Created the pier' }))
  const second = vi.fn<() => { message: string }>(() => ({ message: 'Created the quay' }))

  const broken = handsAfter({})
  expect(broken.decide(() => 'The pier lies here.')).toBe('The pier lies here.')
  await broken.step(step('pier'), first)
  await expect(broken.step(step('quay'), () => Promise.reject(new Refusal(409, 'Busy')))).rejects.toThrow(
    StepFailure,
  )
  expect(broken.actions.map(({ success }) => success)).toEqual([true, false])

  const again = handsAfter(kept)
  expect(again.decide(() => 'The pier has moved.')).toBe('The pier lies here.')
  await again.step(step('pier'), first)
  await again.step(step('quay'), second)
  // The pier isn't created again; the quay is tried anew, because a failed step is never kept.
  expect([first.mock.calls.length, second.mock.calls.length]).toEqual([1, 1])
  expect(again.actions.map(({ message }) => message)).toEqual(['Created the pier', 'Created the quay'])
})
