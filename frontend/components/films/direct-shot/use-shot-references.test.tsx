// @vitest-environment jsdom
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { act, renderHook } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import type { Scene } from '@/frontend/lib/records/scene'
import { useShotReferences } from './use-shot-references'

// The hook under test runs as if somebody were signed in.
vi.mock('@/frontend/lib/session/desktop-session', () => ({
  useDesktopSession: () => ({ status: 'authenticated' }),
}))

test('what is selected counts at once, and is stored before a Take is made of it', async () => {
  // Collects the body of each request, so the test can tell both what was sent and how often.
  const sent: unknown[] = []
  vi.stubGlobal('fetch', async (_path: string, { body }: RequestInit = {}) => {
    sent.push(JSON.parse(body as string))
    return Response.json({ success: true, data: { references: [] } })
  })
  const ada = { id: 'a', name: 'Ada' }
  const scene = { context: { characters: [ada], places: [], items: [] } } as unknown as Scene
  const shot = { id: 's' } as Shot
  const storyboard = { universeId: 'u', projectId: 'm', storyboardId: 'b' }
  const client = new QueryClient()
  const { result } = renderHook(() => useShotReferences(storyboard, scene, shot), {
    wrapper: ({ children }) => <QueryClientProvider client={client}>{children}</QueryClientProvider>,
  })
  // The Shot stores no references, and Ada, the scene's one character, counts all the same.
  expect(result.current.references).toHaveLength(1)
  // Nothing was changed yet, so this save must not send a request.
  await act(() => result.current.save())
  expect(sent).toEqual([])

  // An empty selection is a real choice: it must not fall back to all candidates.
  act(() => result.current.select([]))
  expect(result.current.references).toEqual([])
  await act(() => result.current.save())
  // A single body shows that the first save stayed silent.
  expect(sent).toEqual([{ references: [] }])
})
