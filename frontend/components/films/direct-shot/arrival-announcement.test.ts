// @vitest-environment jsdom
import { renderHook } from '@testing-library/react'
import { expect, test } from 'vitest'
import type { TakeView } from '@/frontend/lib/films/shots/shot-takes'
import { useArrivalAnnouncement } from './use-arrival-announcement'

/**
 * The smallest Take the hook needs. A failed one gets its `reason` added where it is used.
 */
const take = (id: string, status: TakeView['status'] = 'candidate'): TakeView => ({
  id,
  status,
  kind: 'clip',
})

test('a take is announced when it arrives, and not when another list is shown', () => {
  const said = renderHook(({ owner, takes }) => useArrivalAnnouncement(owner, takes), {
    initialProps: { owner: 'clips', takes: [take('pending:1', 'pending')] },
  })
  // Rerenders the same hook, so each call is judged against the list shown before it. The order of
  // the expectations below matters.
  const shows = (owner: string, ...takes: TakeView[]) => {
    said.rerender({ owner, takes })
    return said.result.current
  }
  // Neither switching to the frames nor coming back to the clips says anything, though `frame` and
  // `old` were not seen before: the owner changed each time.
  expect(shows('frames', take('frame'))).toBe('')
  expect(shows('clips', take('pending:1', 'pending'), take('old'))).toBe('')
  expect(shows('clips', take('new'), take('old'))).toBe('New Take ready')
  // Only words that had gone are heard again.
  expect(shows('clips', take('pending:2', 'pending'), take('new'), take('old'))).toBe('')
  // A failure is announced too, with its reason.
  expect(
    shows('clips', { ...take('failed:2', 'failed'), reason: 'Too slow' }, take('new'), take('old')),
  ).toBe('Generation failed. Too slow')
})
