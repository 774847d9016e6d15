// @vitest-environment jsdom
import { QueryClient } from '@tanstack/react-query'
import { act } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { renderQueryHook } from '@/frontend/lib/cache/render-query-hook'
import type { HistoryFilters } from '@/frontend/lib/library/generation-history/history-rows'
import { useHistory } from './use-history'

// A signed-in session is put in place of the real one, so the hook can be rendered without a
// session of its own.
vi.mock('@/frontend/lib/session/desktop-session', () => ({
  useDesktopSession: () => ({ status: 'authenticated' }),
}))

/**
 * Each test gives its own answers here. The stubbed fetch hands on the path alone, so a test tells
 * requests apart by address and query.
 */
const service = vi.fn<(path: string) => Response | Promise<Response>>()
beforeEach(() => vi.stubGlobal('fetch', async (path: string) => service(path)))

/**
 * A new QueryClient at each call keeps the cached answers of one test out of the next.
 */
const open = (filters: Partial<HistoryFilters>) =>
  renderQueryHook(new QueryClient(), () =>
    useHistory({ timeFilter: 'all', typeFilter: '', statusFilter: '', ...filters }),
  )

test('a list that shrinks turns back to the last page that it still has', async () => {
  let running = 21
  service.mockImplementation((path) => {
    const page = Number(new URLSearchParams(path.split('?')[1]).get('page'))
    // With 21 running, page 2 gets min(20, max(0, 21 - 20)) = 1 row. The max keeps a page behind
    // the end at 0 instead of a negative length.
    const count = Math.min(20, Math.max(0, running - 20 * (page - 1)))
    const generations = Array.from({ length: count }, (_, at) => ({ id: `${page}-${at}`, created_at: '' }))
    const totalPages = Math.ceil(running / 20)
    return Response.json({ generations, totalCount: running, totalPages, purchases: [] })
  })
  const history = open({ statusFilter: 'generating' })
  await vi.waitFor(() => expect(history.current.rows).toHaveLength(20))
  act(() => history.current.turnTo(2))
  await vi.waitFor(() => expect(history.current.rows).toHaveLength(1))

  // Three are left, so totalPages becomes ceil(3 / 20) = 1 while the hook still stands on page 2.
  // It has to turn back by itself.
  running = 3
  await act(() => history.current.refetch())
  await vi.waitFor(() => expect(history.current.page).toBe(1))
})

test('purchases that haven’t been read yet are not taken for none', async () => {
  // Held open until the test calls it, so that generations can be there while purchases are still
  // on their way.
  let answer: ((purchases: object[]) => void) | undefined
  const purchases = new Promise<Response>((resolve) => {
    answer = (found) => resolve(Response.json({ purchases: found }))
  })
  service.mockImplementation((path) =>
    path.includes('/credits/') ? purchases : Response.json({ generations: [], totalCount: 0, totalPages: 0 }),
  )
  const history = open({ typeFilter: 'credit_purchase' })
  await vi.waitFor(() => expect(history.current.loaded).toBeDefined())
  expect(history.current.query.isLoading).toBe(true)

  // Asked before the answer is there, so it has to wait for the request rather than resolve to an
  // empty list.
  const wanted = history.current.readPurchases()
  answer?.([{ id: 'bought', created_at: '' }])
  expect(await wanted).toHaveLength(1)
})
