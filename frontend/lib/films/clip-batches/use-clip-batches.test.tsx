// @vitest-environment jsdom
import { QueryClient } from '@tanstack/react-query'
import { act } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { renderQueryHook } from '@/frontend/lib/cache/render-query-hook'
import { useClipBatches } from './use-clip-batches'

// The batches are asked for only when somebody is signed in.
vi.mock('@/frontend/lib/session/desktop-session', () => ({
  useDesktopSession: () => ({ status: 'authenticated' }),
}))

test('clips whose start was answered to nobody are followed once they have begun', async () => {
  let status = 'draft'
  let hasArrived = false
  // Every start fails here, whether or not it reached the service. Only `hasArrived` decides if
  // the batch has begun by the next read.
  vi.stubGlobal('fetch', async (path: string) => {
    const data = { shots: [], batches: [{ batch: { id: 'b', status }, items: [] }] }
    if (!path.endsWith('start')) return Response.json({ success: true, data })
    if (hasArrived) status = 'running'
    throw new TypeError('Failed to fetch')
  })
  const options = { model: '', settings: {} }
  const shown = renderQueryHook(new QueryClient(), () => useClipBatches('u', 'm', 's', true, options))
  // The action throws its failure on to the caller as well as keeping it for `error`, so it is
  // caught here.
  const start = () => act(() => shown.current.action('start', { id: 'b' }).catch(() => undefined))
  await start()
  expect(shown.current.error).toMatch(/^Couldn’t reach the server/)
  // The second start fails in the same way, but the read after it finds the batch running, and the
  // message goes.
  hasArrived = true
  await start()
  expect(shown.current.error).toBe('')
})
