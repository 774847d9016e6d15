// @vitest-environment jsdom
import { QueryClient } from '@tanstack/react-query'
import { cleanup } from '@testing-library/react'
import { afterEach, beforeEach, expect, type MockInstance, test, vi } from 'vitest'
import { renderQueryHook } from '@/frontend/lib/cache/render-query-hook'
import type { AtlasJob, SetBuildScope } from './set-job'
import { requestQuote } from './set-requests'
import { useSaveCameraSetup, useSetJobs, useStartSetJob } from './use-set-jobs'

const scope: SetBuildScope = { universe_id: 'u', entity_type: 'place', entity_id: 'p' }
const request = { ...scope, task: 'atlasTextToImage', prompt: 'A mill', target_grid: [1280, 720] } as const

/** Starts each job once for its key, unless that gets lost on the way there or back. */
let jobs: (Partial<AtlasJob> & { key?: string })[]
let lost: 'request' | 'answer' | undefined
const sent: { path: string; body?: Record<string, unknown> }[] = []

const service = vi.fn(async (address: string, { method, body }: RequestInit = {}) => {
  const said = typeof body === 'string' ? (JSON.parse(body) as Record<string, unknown>) : undefined
  const path = address.replace('/api/ai/stage/atlas/', '')
  sent.push({ path, body: said })
  if (path === 'quote') return Response.json({ user_usd: 0.4 })
  if (method !== 'POST') return Response.json(jobs)
  if (path === 'jobs') {
    const key = said?.idempotency_key as string
    const job = { id: `job-${key}`, task: request.task, status: 'running', key } as const
    // The job is listed before the failure below, so a lost answer leaves it running while the
    // caller sees only a network error. A lost request leaves nothing, and a key that is known
    // already adds no second job.
    if (lost !== 'request' && !jobs.some((known) => known.key === key)) jobs.unshift(job)
    if (lost) throw new TypeError('Failed to fetch')
    return Response.json(jobs.find((job) => job.key === key))
  }
  return Response.json({})
})

let client: QueryClient
let invalidated: MockInstance<QueryClient['invalidateQueries']>
beforeEach(() => {
  // The four seconds between reads pass only when a test moves the clock.
  vi.useFakeTimers()
  vi.stubGlobal('fetch', service)
  client = new QueryClient({ defaultOptions: { queries: { retry: false } } })
  invalidated = vi.spyOn(client, 'invalidateQueries')
  jobs = []
  lost = undefined
  sent.length = 0
})
afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

/**
 * Counts the calls that mark the balance as outdated, not reads of it.
 */
const creditReads = () =>
  invalidated.mock.calls.filter(([filter]) => filter?.queryKey?.[0] === 'credit-balance').length

test('a start that got lost is paid once, and shows its job if the service has begun it', async () => {
  jobs = [{ id: 'older', task: request.task, status: 'completed' }]
  renderQueryHook(client, () => useSetJobs(scope))
  const start = renderQueryHook(client, () => useStartSetJob(scope))
  // Lets the list load first. useStartSetJob compares it with a later one to find a job whose
  // answer was lost; without it, the failure would be thrown on.
  await vi.advanceTimersByTimeAsync(0)
  const quote = await requestQuote(request)
  lost = 'request'
  await expect(start.current.mutateAsync(quote)).rejects.toThrow()
  // The same quote goes out again with the same key. The service lists the job, the answer fails,
  // and the list read afterwards holds one atlasTextToImage job that wasn't there before.
  lost = 'answer'
  expect((await start.current.mutateAsync(quote)).id).toBe(`job-${quote.idempotency_key}`)
  expect(jobs).toHaveLength(2)
  expect(sent.findLast(({ path, body }) => path === 'jobs' && body)?.body).toEqual({
    ...request,
    idempotency_key: quote.idempotency_key,
    quoted_usd: 0.4,
  })
  expect((await requestQuote(request)).idempotency_key).not.toBe(quote.idempotency_key)
})

test('jobs are read every four seconds while one is under way, and then the credits once', async () => {
  jobs = [{ id: 'a', status: 'needs_review' }]
  const list = renderQueryHook(client, () => useSetJobs(scope))
  await vi.advanceTimersByTimeAsync(8100)
  // Reads at 0, 4 and 8 seconds make three. needs_review counts as under way, so reading goes on
  // and the credits are left alone.
  expect([sent.length, creditReads()]).toEqual([3, 0])
  expect(sent[0]?.path).toBe('jobs?universe_id=u&entity_type=place&entity_id=p')
  jobs = [{ id: 'a', status: 'completed' }]
  await vi.advanceTimersByTimeAsync(60_000)
  // The fourth read, at 12 seconds, finds the job completed, which stops the interval for the rest
  // of the minute.
  expect([list.current.data?.[0]?.status, sent.length, creditReads()]).toEqual(['completed', 4, 1])
})

test('a view that is saved again stays one setup, unless its name changes', async () => {
  const save = renderQueryHook(client, () => useSaveCameraSetup(scope)).current.mutateAsync
  // The ids are kept in the hook's state, so all three saves go through one rendering of it. '
  // Door ' is trimmed before its id is looked up and finds that of 'Door'; 'Window' gets a new
  // one.
  for (const name of ['Door', ' Door ', 'Window']) await save({ name, jobId: 'a', frame: 2 })
  const [first, again, other] = sent.map(({ body }) => body)
  expect(first).toMatchObject({ ...scope, name: 'Door', source_job_id: 'a', frame_index: 2 })
  expect(again).toEqual(first)
  expect(other?.id).not.toBe(first?.id)
})
