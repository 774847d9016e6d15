// @vitest-environment jsdom
import { QueryClient } from '@tanstack/react-query'
import { expect, test, vi } from 'vitest'
import { renderQueryHook } from '../cache/render-query-hook'
import { useAiGeneration } from './use-ai-generations'

// The hook then sees a signed-in session without a desktop around it.
vi.mock('../session/desktop-session', () => ({ useDesktopSession: () => ({ status: 'authenticated' }) }))

test('a generation that has ended since its page was left doesn’t show as running', async () => {
  const client = new QueryClient()
  // What the page left behind. Under a key that the hook doesn't read, the test would pass without
  // any stale entry.
  client.setQueryData(['ai-generations', 'detail', 'clip'], { id: 'clip', status: 'generating' })
  vi.stubGlobal('fetch', async () => Response.json({ id: 'clip', status: 'completed' }))
  const generation = renderQueryHook(client, () => useAiGeneration('clip'))
  // Waits, because the cached 'generating' may be shown until the answer is in.
  await vi.waitFor(() => expect(generation.current.data?.status).toBe('completed'))
})
