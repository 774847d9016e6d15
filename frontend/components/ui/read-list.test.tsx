// @vitest-environment jsdom
import { cleanup, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { joinReadings } from '@/frontend/lib/cache/reading'
import { ReadList } from './read-list'

afterEach(cleanup)

/**
 * A reading at rest that holds no `data`. The cases spread it and add only what sets them apart.
 */
const read = { isLoading: false, error: null, refetch: () => undefined }
const failed = { ...read, error: new Error('No answer') }
const old = 'This may be out of date.'

// Where `isEmpty` is undefined, the list works it out from `data`. The text is compared without
// gaps, so `Not readRetry` is the message followed by the button's label. An empty array that
// failed to be read again counts as unknown, and so shows the failure instead of `Nothing`.
test.each([
  ['on its way', { ...read, isLoading: true }, undefined, 'Waiting'],
  ['unread', failed, undefined, 'Not readRetry'],
  ['empty', { ...read, data: [] }, undefined, 'Nothing'],
  ['empty before it couldn’t be read again', { ...failed, data: [] }, undefined, 'Not readRetry'],
  ['there', { ...read, data: ['Lamp'] }, undefined, 'Lamp'],
  ['there in part', failed, false, 'Some of this couldn’t load.RetryLamp'],
  ['there, and couldn’t be read again', { ...failed, data: ['Lamp'] }, undefined, `${old}RetryLamp`],
  ['there without what is searched for', { ...failed, data: ['Lamp'] }, true, `${old}RetryNothing`],
])('a list that is %s says so', (_state, query, isEmpty, said) => {
  const { container } = render(
    <ReadList
      room="lines"
      query={query}
      isEmpty={isEmpty}
      waiting="Waiting"
      failed="Not read"
      empty="Nothing"
    >
      Lamp
    </ReadList>,
  )
  expect(container.textContent).toBe(said)
})

test('of several queries, only those that failed are asked again', () => {
  const [good, bad] = [vi.fn<() => void>(), vi.fn<() => void>()]
  // Both readings have a `refetch` of their own, so the counts tell which one the joined reading
  // called.
  const query = joinReadings({ ...read, refetch: good }, { ...failed, refetch: bad })
  render(
    <ReadList query={query} empty="Nothing">
      {null}
    </ReadList>,
  )
  // One press has to reach the failed query once and the good one not at all.
  screen.getByRole('button', { name: 'Retry' }).click()
  expect([good.mock.calls.length, bad.mock.calls.length]).toEqual([0, 1])
})
