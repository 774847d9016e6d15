// @vitest-environment jsdom
import { cleanup, renderHook } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { useRefreshWhileGenerating } from './use-refresh-while-generating'

afterEach(() => {
  // Unmounting comes first, so that the hook clears its interval on the same fake clock that set
  // it.
  cleanup()
  vi.useRealTimers()
})

test('the history follows what is being made only while it is seen', () => {
  vi.useFakeTimers()
  const isHidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(false)
  const turn = (hidden: boolean) => {
    isHidden.mockReturnValue(hidden)
    document.dispatchEvent(new Event('visibilitychange'))
  }
  const refresh = vi.fn<() => void>()
  const page = renderHook(({ count }) => useRefreshWhileGenerating(count, refresh), {
    initialProps: { count: 2 },
  })
  // Ten seconds at a pause of 5000 ms make two refreshes; mounting itself makes none.
  vi.advanceTimersByTime(10_000)
  expect(refresh).toHaveBeenCalledTimes(2)

  turn(true)
  vi.advanceTimersByTime(60_000)
  expect(refresh).toHaveBeenCalledTimes(2)
  // Coming back refreshes at once, before the next interval is over.
  turn(false)
  expect(refresh).toHaveBeenCalledTimes(3)

  // A count of zero takes the listener away too, so neither the event nor the clock refreshes any
  // more.
  page.rerender({ count: 0 })
  turn(false)
  vi.advanceTimersByTime(60_000)
  expect(refresh).toHaveBeenCalledTimes(3)
})
