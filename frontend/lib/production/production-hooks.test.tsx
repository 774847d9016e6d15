// @vitest-environment jsdom
import { cleanup } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { queryClient } from '../cache/query-client'
import { renderQueryHook } from '../cache/render-query-hook'
import { useDeleteProductionRun, useProductionRunStatus } from './use-production-changes'
import { useProductionReview, useProductionRun } from './use-production-queries'
import { useProductionReviewActions } from './use-production-review-actions'
import { useProductionRunMonitor } from './use-production-run-monitor'

const ids = ['u', 'p', 'r'] as const
const base = '/api/universes/u/movies/p/production-runs/r'

/**
 * Stands in for the browser's `EventSource`. Each instance adds itself to `opened`, so a test can
 * count the connections and drive the newest. `close` only sets a flag, which lets a test see that
 * the code under test gave a stream up.
 */
class FakeStream extends EventTarget {
  static opened: FakeStream[] = []
  isClosed = false
  constructor(readonly address: string) {
    super()
    FakeStream.opened.push(this)
  }
  close() {
    this.isClosed = true
  }
  /**
   * Sends one message for each time, with the event as JSON text, as a real stream would deliver
   * it.
   */
  tell(...times: number[]) {
    for (const time of times) {
      const data = JSON.stringify(eventAt(time))
      this.dispatchEvent(new MessageEvent('production_run_event', { data }))
    }
  }
}

/**
 * One digit makes both the id and the day: 3 gives `e3` and `2030-01-03`. Only 1 to 9 make a
 * proper date, because the zero before the digit is fixed.
 */
const eventAt = (time: number) => ({ id: `e${time}`, type: 'task', created_at: `2030-01-0${time}` })

const ignore = () => {}

const itemToReview = (id: string) => ({
  id,
  task_id: 't',
  review_status: 'ready_for_review',
  available_actions: ['approve', 'request_changes', 'rework'],
})

/** Answers by method and path below the run; a number is the status of a refusal. */
let answers: Record<string, unknown>
/**
 * Holds the requests of the current test in the order they were sent. It is emptied in place
 * before each test.
 */
const sent: { call: string; body?: Record<string, unknown> }[] = []
const callsOf = (call: string) => sent.filter((request) => request.call === call).length

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('EventSource', FakeStream)
  vi.stubGlobal('fetch', async (address: string, { method = 'GET', body }: RequestInit = {}) => {
    // The run itself leaves nothing after `base` is cut off, so its key is `GET ` with the space
    // at the end. The query is dropped too: `/events?limit=200` is answered by `GET /events`.
    const call = `${method} ${address.replace(base, '').split('?')[0]}`
    sent.push({
      call,
      body: typeof body === 'string' ? (JSON.parse(body) as Record<string, unknown>) : undefined,
    })
    // Looked up anew for each request, so a test can change an answer midway. A function may
    // return a promise, which keeps the request open until the test resolves it. A call without an
    // entry succeeds without data.
    const answer = answers[call]
    const data = await (typeof answer === 'function' ? (answer() as unknown) : answer)
    return typeof data === 'number'
      ? Response.json({ success: false, message: `No: ${data}` }, { status: data })
      : Response.json({ success: true, data })
  })
  answers = { 'GET ': { id: 'r', version: 1 } }
  sent.length = 0
  FakeStream.opened = []
  // The client is shared by all tests, so what one has cached would otherwise answer the next.
  queryClient.clear()
})
afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

test('events that arrive while their list is read stay, and what the run has changed is read once', async () => {
  // Holds the first read of the list open until the test calls `give`, so that events 2 and 3
  // arrive before it.
  let give: (list: unknown) => void = ignore
  answers['GET /events'] = () => new Promise((resolve) => (give = resolve))
  const monitor = renderQueryHook(queryClient, () => useProductionRunMonitor(...ids))
  await vi.advanceTimersByTimeAsync(0)
  const [stream] = FakeStream.opened
  expect(stream?.address).toBe(`${base}/events/stream?limit=200`)
  stream?.dispatchEvent(new Event('open'))
  stream?.tell(2, 3)
  await vi.advanceTimersByTimeAsync(150)
  // Later reads get the list at once instead of hanging. It lacks event 3, which only the stream
  // has told, and repeats event 2, which must appear once.
  answers['GET /events'] = { items: [eventAt(1), eventAt(2)] }
  give(answers['GET /events'])
  await vi.advanceTimersByTimeAsync(0)
  expect(monitor.current.streamConnected).toBe(true)
  expect(monitor.current.events.data?.map(({ id }) => id)).toEqual(['e1', 'e2', 'e3'])

  // Lets the reads caused by the first events run out, so that `before` is a steady count.
  await vi.advanceTimersByTimeAsync(5000)
  const before = callsOf('GET /tasks')
  // Both events are known already, so they must not cause another read of the tasks.
  stream?.tell(3, 2)
  await vi.advanceTimersByTimeAsync(5000)
  expect(callsOf('GET /tasks')).toBe(before)
  // Four new events within 800 ms add two reads of the tasks, not four.
  for (const time of [4, 5, 6, 7]) {
    stream?.tell(time)
    await vi.advanceTimersByTimeAsync(200)
  }
  await vi.advanceTimersByTimeAsync(5000)
  expect(callsOf('GET /tasks')).toBe(before + 2)
})

test('a broken stream is opened again ever more slowly, from where it ended, until the run is gone', async () => {
  answers['GET /events'] = { items: [eventAt(1)] }
  renderQueryHook(queryClient, () => useProductionRunMonitor(...ids))
  await vi.advanceTimersByTimeAsync(0)
  const last = () => FakeStream.opened.at(-1)
  const waits: number[] = []
  // `count` is the number of streams opened so far. Six breaks therefore give six waits and leave
  // seven streams.
  for (let count = 1; count < 7; count++) {
    last()?.dispatchEvent(new Event('error'))
    const start = Date.now()
    // The faked clock moves in steps of half a second until another stream appears, and `Date.now`
    // moves with it. The waits double up to 16 seconds; the next would be 32 but stops at 30.
    while (FakeStream.opened.length === count) await vi.advanceTimersByTimeAsync(500)
    waits.push((Date.now() - start) / 1000)
  }
  expect(waits).toEqual([1, 2, 4, 8, 16, 30])
  // The time is that of event 1, the last one known, so the stream goes on from there.
  expect(last()?.address).toBe(`${base}/events/stream?after=2030-01-01`)

  // Once the run answers 404, no stream may follow. A minute is twice the longest wait, so an
  // eighth would have shown up.
  answers['GET '] = 404
  last()?.dispatchEvent(new Event('error'))
  await vi.advanceTimersByTimeAsync(60_000)
  expect(FakeStream.opened).toHaveLength(7)
  expect(FakeStream.opened.every(({ isClosed }) => isClosed)).toBe(true)
})

test('whoever pauses a run that has gone on meanwhile needn’t ask twice, and nothing else is repeated', async () => {
  const { current } = renderQueryHook(queryClient, () => useProductionRunStatus(...ids))
  answers['GET '] = { id: 'r', version: 5, status: 'active' }
  // The request is recorded before its answer is worked out, so the last entry is the one being
  // answered. Only version 5 is accepted.
  answers['PUT '] = () => (sent.at(-1)?.body?.version === 5 ? {} : 409)
  // Pausing with version 4 is refused with 409, and is sent once more with the version 5 that the
  // run now has. Resuming with version 4 is refused as well, but that refusal reaches the caller
  // without a second attempt.
  await current.mutateAsync({ status: 'paused', version: 4 })
  await expect(current.mutateAsync({ status: 'active', version: 4 })).rejects.toThrow('No: 409')
  expect(sent.filter(({ call }) => call === 'PUT ').map(({ body }) => body)).toEqual([
    { status: 'paused', version: 4 },
    { status: 'paused', version: 5 },
    { status: 'active', version: 4 },
  ])
})

test('an approval shows before the service answers, and goes when it is refused', async () => {
  answers['GET /review'] = { items: [itemToReview('a'), itemToReview('b')] }
  let refuse: (status: number) => void = ignore
  answers['POST /review/actions'] = () => new Promise((resolve) => (refuse = resolve))
  const review = renderQueryHook(queryClient, () => useProductionReview(...ids))
  const actions = renderQueryHook(queryClient, () => useProductionReviewActions(...ids))
  await vi.advanceTimersByTimeAsync(0)
  const shown = review.current.data?.items
  // The expectation is attached before the refusal comes, so the rejection is never left
  // unhandled. It is awaited only after `refuse`.
  const decision = expect(actions.current.execute('t', 'approve', { note: '' }, 'a')).rejects.toThrow(
    'No: 409',
  )
  await vi.advanceTimersByTimeAsync(0)
  expect(actions.current.pendingItemId).toBe('a')
  // While the request is still open, item `a` is already approved with one action left, and `b` is
  // untouched.
  expect(
    review.current.data?.items.map((item) => [item.review_status, item.available_actions.length]),
  ).toEqual([
    ['approved', 1],
    ['ready_for_review', 3],
  ])
  refuse(409)
  await decision
  await vi.advanceTimersByTimeAsync(0)
  expect(review.current.data?.items).toEqual(shown)
})

test('a deleted run isn’t asked for again, and is forgotten once its page is left', async () => {
  renderQueryHook(queryClient, () => useProductionRun(...ids))
  const { current } = renderQueryHook(queryClient, () => useDeleteProductionRun(...ids))
  await vi.advanceTimersByTimeAsync(0)
  await current.mutateAsync()
  await vi.advanceTimersByTimeAsync(0)
  // The one read is that from before the deletion.
  expect(callsOf('GET ')).toBe(1)
  cleanup()
  await vi.advanceTimersByTimeAsync(0)
  // The key matches as a prefix, so this also finds whatever is cached below the run.
  expect(
    queryClient.getQueryCache().findAll({ queryKey: ['production-runs', 'movie', 'u', 'p', 'r'] }),
  ).toEqual([])
})
