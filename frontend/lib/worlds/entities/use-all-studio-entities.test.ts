// @vitest-environment jsdom
import { QueryClient } from '@tanstack/react-query'
import { expect, test, vi } from 'vitest'
import { renderQueryHook } from '@/frontend/lib/cache/render-query-hook'
import type { Universe } from '@/frontend/lib/records/entity-records'
import { useRowsOfUniverses } from './use-all-studio-entities'

test('the lists of many universes come in batches, and one that a batch lacks by itself', async () => {
  // More than 20 universes are read in batches of at most 50, so 60 make one of 50 and one of 10.
  const universes = Array.from({ length: 60 }, (_, index) => ({ id: `u${index}` }) as Universe)
  const service = vi.fn<typeof fetch>(async (_path, init) => {
    // Only the single read of `u7` gets here, after its batch answered 503 for it.
    if (init?.method !== 'POST') return Response.json([{ id: 'late' }])
    const requests = JSON.parse(init.body as string) as { id: string }[]
    return Response.json(
      requests.map(({ id }) => (id === 'u7' ? { id, status: 503 } : { id, status: 200, body: [{ id }] })),
    )
  })
  vi.stubGlobal('fetch', service)

  const rows = renderQueryHook(new QueryClient(), () => useRowsOfUniverses('place', universes))
  await vi.waitFor(() => expect(rows.current.data).toHaveLength(60))
  // The late list still stands in its universe's place, right after `u6`.
  expect(rows.current.data?.slice(6, 8)).toMatchObject([
    { id: 'u6', universe_id: 'u6' },
    { id: 'late', universe_id: 'u7' },
  ])
  // Two batches and one single read.
  expect(service).toHaveBeenCalledTimes(3)
})
