/*
 * Checks how the answers of a batch are handed out by name and how a failed batch is repeated, on
 * fake timers so that the waits cost no real time.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { postBatchRequest } from './batch-client'

const fetchMock = vi.fn<typeof fetch>()

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('fetch', fetchMock.mockReset())
})
afterEach(() => vi.useRealTimers())

test('gives each request its body or its own failure', async () => {
  fetchMock.mockResolvedValue(
    Response.json([
      { id: 'a', status: 200, body: [1] },
      { id: 'b', status: 404 },
    ]),
  )
  const result = await postBatchRequest({
    a: { path: '/api/universes', method: 'GET' },
    b: { path: 'universes/b', method: 'GET' },
  })
  expect(result).toEqual({ a: [1], b: { error: 'Request failed', status: 404 } })
  // The text itself is compared, so the order of keys counts: `path` keeps its place from the
  // request, and `id` follows.
  expect(fetchMock.mock.calls[0]?.[1]?.body).toBe(
    '[{"path":"universes","method":"GET","id":"a"},{"path":"universes/b","method":"GET","id":"b"}]',
  )
})

test('tries four times, waiting longer each time', async () => {
  const startedAt = Date.now()
  const attemptsAt: number[] = []
  fetchMock.mockImplementation(async () => {
    attemptsAt.push(Date.now() - startedAt)
    return Response.json({ error: 'Down' }, { status: 500 })
  })
  // The expectation is attached before the timers run, so that the rejection never stands
  // unhandled.
  const failed = expect(postBatchRequest({})).rejects.toThrow(
    'Batch request failed after 4 attempts: Batch request failed with status 500: Down',
  )
  await vi.runAllTimersAsync()
  await failed
  // Waits of 1000, 2000 and 4000 ms add up to these starts.
  expect(attemptsAt).toEqual([0, 1000, 3000, 7000])
})
