// @vitest-environment jsdom
import { renderHook } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { useEndUnseenTalk } from './use-end-unseen-talk'

test('a talk goes on behind a short dialog, and ends behind a long one', () => {
  // These replace `Date` as well as the interval, and the hook measures with both.
  vi.useFakeTimers()
  let isSeen = false
  const button = { current: { checkVisibility: () => isSeen } }
  const stop = vi.fn()
  renderHook(() => useEndUnseenTalk(button, true, stop))
  vi.advanceTimersByTime(8000)
  isSeen = true
  vi.advanceTimersByTime(2000)
  isSeen = false
  vi.advanceTimersByTime(8000)
  expect(stop).not.toHaveBeenCalled()
  // The button was last seen at 10 s. At 18 s that is 8 s ago, but the look at 20 s finds the full
  // ten and stops.
  vi.advanceTimersByTime(4000)
  expect(stop).toHaveBeenCalled()
})
