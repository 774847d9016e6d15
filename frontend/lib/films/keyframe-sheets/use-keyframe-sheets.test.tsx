// @vitest-environment jsdom
import { QueryClient } from '@tanstack/react-query'
import { act } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { renderQueryHook } from '@/frontend/lib/cache/render-query-hook'
import { useKeyframeSheets } from './use-keyframe-sheets'

// The hook reads nothing until somebody is signed in, so the session has to say so.
vi.mock('@/frontend/lib/session/desktop-session', () => ({
  useDesktopSession: () => ({ status: 'authenticated' }),
}))

/**
 * Processing with a frame that is upscaling counts as being inserted, which starts the sync timer.
 */
const sheet = { sheet: { id: 's', processing: true }, frames: [{ status: 'upscaling' }], url: '/a.png' }

beforeEach(() => {
  // Reads and syncs run on intervals of seconds, which the tests step through by hand.
  vi.useFakeTimers()
})
afterEach(() => {
  vi.useRealTimers()
})

const cropped = { ...sheet, sheet: { id: 's', processing: false }, frames: [{ status: 'cropped' }] }

// A generate has begun as soon as its sheet is in the list, even with cropped frames. A process
// has begun only when none of the sheet's frames is cropped any more.
test.each([
  ['generate', [], [cropped]],
  ['process', [cropped], [sheet]],
] as const)('a %s whose answer is lost is followed once it has begun', async (name, before, after) => {
  let versions: readonly object[] = before
  let hasArrived = false
  vi.stubGlobal('fetch', async (path: string) => {
    if (!path.endsWith(name)) return Response.json({ success: true, data: { versions } })
    // The server takes the order although the answer still fails, so only the list read afterwards
    // can show it.
    if (hasArrived) versions = after
    throw new TypeError('Failed to fetch')
  })
  const shown = renderQueryHook(new QueryClient(), () => useKeyframeSheets('u', 'm', 'b', true))
  await act(() => vi.advanceTimersByTimeAsync(100))
  // The action throws again after it has noted the failure, so the rejection is swallowed here.
  const order = () => act(() => shown.current.action(name, { id: 's' }).catch(() => undefined))
  await order()
  expect(shown.current.error).toMatch(/^Couldn’t reach the server/)
  hasArrived = true
  await order()
  expect(shown.current.error).toBe('')
})

test('why a step failed stays until the next one, however often the frames are asked for', async () => {
  const asked: string[] = []
  vi.stubGlobal('fetch', async (path: string) => {
    const name = path.slice(path.lastIndexOf('/') + 1)
    asked.push(name)
    return name === 'review'
      ? Response.json({ success: false, message: 'Wait for the previous sheet to finish' }, { status: 422 })
      : Response.json({ success: true, data: { versions: [sheet] } })
  })
  const shown = renderQueryHook(new QueryClient(), () => useKeyframeSheets('u', 'm', 'b', true))
  await act(() => vi.advanceTimersByTimeAsync(100))
  await act(() => shown.current.action('review', {}).catch(() => undefined))
  await act(() => vi.advanceTimersByTimeAsync(11_000))
  // Syncs come every 5 seconds, so 11 seconds hold two of them.
  expect(asked.filter((name) => name === 'sync')).toHaveLength(2)
  expect(shown.current.error).toBe('Wait for the previous sheet to finish')

  await act(async () => {
    // The first call takes the lock before it waits for anything, so the second is refused without
    // a request.
    const first = shown.current.action('requote', {})
    await expect(shown.current.action('process', {})).rejects.toThrow('Please wait')
    await first
  })
  expect([shown.current.error, asked.includes('process')]).toEqual(['', false])
})
