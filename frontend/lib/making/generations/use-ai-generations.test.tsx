// @vitest-environment jsdom
import { QueryClient } from '@tanstack/react-query'
import { afterEach, expect, test, vi } from 'vitest'
import { renderQueryHook } from '@/frontend/lib/cache/render-query-hook'
import { useAiGeneration, useAiGenerations } from './use-ai-generations'

vi.mock('@/frontend/lib/session/desktop-session', () => ({
  useDesktopSession: () => ({ status: 'authenticated' }),
}))

// Gives the real timers back even when a test fails halfway.
afterEach(() => vi.useRealTimers())

// Cached data written just now counts as fresh, so a plain mount would not ask the service. The
// hook has to ask anyway, because the cached status is still under way.
test('a generation that has ended since its page was left doesn’t show as running', async () => {
  const client = new QueryClient()
  client.setQueryData(['ai-generations', 'detail', 'clip'], { id: 'clip', status: 'generating' })
  vi.stubGlobal('fetch', async () => Response.json({ id: 'clip', status: 'completed' }))
  const generation = renderQueryHook(client, () => useAiGeneration('clip'))
  await vi.waitFor(() => expect(generation.current.data?.status).toBe('completed'))
})

const listWith = (status: string) => ({ generations: [{ id: 'clip', status }], totalCount: 1, totalPages: 1 })

test('a list from the cache doesn’t show a generation as running for good', async () => {
  // Only intervals are faked, as the polling is what is tested; promises and the clock run on as
  // usual.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] })
  const client = new QueryClient()
  client.setQueryData(['ai-generations', {}], listWith('generating'))
  vi.stubGlobal('fetch', async () => Response.json(listWith('completed')))
  const history = renderQueryHook(client, () => useAiGenerations())
  // The cached list is still fresh at mount, so the new status can arrive only through the poll
  // that is due after 15 seconds.
  vi.advanceTimersByTime(15_000)
  await vi.waitFor(() => expect(history.current.data?.generations[0]?.status).toBe('completed'))
})
