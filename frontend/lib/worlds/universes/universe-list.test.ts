// @vitest-environment jsdom
import { QueryClient } from '@tanstack/react-query'
import { waitFor } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { renderQueryHook } from '@/frontend/lib/cache/render-query-hook'
import { useUniverseList } from './use-universe-list'

// Vitest lifts this call above the imports, so the hook under test already finds a signed-in
// session.
vi.mock('@/frontend/lib/session/desktop-session', () => ({
  useDesktopSession: () => ({ status: 'authenticated' }),
}))

const universes = [{ id: 'u', name: 'Vell' }]

// Each row gives the batch's answer, the direct answer and the data expected in the end.
test.each([
  ['a failure within a batch', [{ id: 'universes', status: 500 }], universes, universes],
  ['a failure of both ways', [{ id: 'universes', status: 500 }], { error: 'gone' }, undefined],
  ['a batch without an answer, at once,', { error: 'Down' }, universes, universes],
  ['a good batch', [{ id: 'universes', status: 200, body: universes }], undefined, universes],
])('%s never reads as an empty list', async (_case, batch, direct, shown) => {
  // Both ways reply with HTTP status 200, so a failure shows just in the body.
  vi.stubGlobal('fetch', async (address: string) =>
    Response.json(address.startsWith('/api/batch') ? batch : direct),
  )
  const client = new QueryClient()
  const list = renderQueryHook(client, useUniverseList)
  // Waits for data or a first failure, because the row where both ways fail never gets data.
  await waitFor(() => expect(list.current.data ?? list.current.failureReason).toBeTruthy())
  expect(list.current.data).toEqual(shown)
  client.clear()
})
