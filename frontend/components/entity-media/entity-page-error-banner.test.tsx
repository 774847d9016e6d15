// @vitest-environment jsdom
import { QueryClient } from '@tanstack/react-query'
import { act, render, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { ToastHost } from '@/frontend/components/ui/toast'
import { renderQueryHook } from '@/frontend/lib/cache/render-query-hook'
import { useEntityGalleries } from './use-entity-galleries'

test('what failed stays until something else is tried, also when more files follow', async () => {
  // The fake clock also moves along with real time, so that waiting inside the libraries doesn't
  // hang.
  vi.useFakeTimers({ shouldAdvanceTime: true })
  vi.spyOn(console, 'error').mockReturnValue()
  const target = { entityType: 'item', entityId: 'lamp', universeId: 'u' }
  const { current: galleries } = renderQueryHook(new QueryClient(), () =>
    useEntityGalleries(target, undefined),
  )
  render(<ToastHost />)

  // The catch below keeps a rejection that is passed on from failing the test.
  const refused = galleries.orSay('Failed to upload image', Promise.reject(new Error('Too large.')))
  await act(() => refused.catch(() => undefined))
  // A success with true as its third argument must leave the earlier message standing, even after
  // a minute.
  await act(() => galleries.orSay('Failed to upload image', Promise.resolve(), true))
  await act(() => vi.advanceTimersByTimeAsync(60_000))
  expect(screen.queryByText('Failed to upload image')).not.toBeNull()

  // Without that argument a success clears it; the second that follows gives the toast time to go.
  await act(() => galleries.orSay('Failed to delete image', Promise.resolve()))
  await act(() => vi.advanceTimersByTimeAsync(1000))
  expect(screen.queryByText('Failed to upload image')).toBeNull()
})
