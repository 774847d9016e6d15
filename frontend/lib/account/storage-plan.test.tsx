// @vitest-environment jsdom
import { QueryClient } from '@tanstack/react-query'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { renderQueryHook } from '../cache/render-query-hook'
import { useChangeStoragePlan, useSyncStoragePlan } from './storage-plan'
import { parseStoragePlanLimitError } from './storage-plan-limit'

const session = { status: 'authenticated', data: { userId: 'ada', user: { id: 'ada' } } }
// vi.mock is hoisted above the line that sets session. This works because session is read only
// when useDesktopSession is called.
vi.mock('../session/desktop-session', () => ({ useDesktopSession: () => session }))

const service = vi.fn<typeof fetch>()
// The reset also clears the count of calls, on which the last test relies.
beforeEach(() => vi.stubGlobal('fetch', service.mockReset()))
// Puts the real clock back even when the test that fakes it fails.
afterEach(() => vi.useRealTimers())

/**
 * What fetch does when the connection breaks: it rejects with a TypeError, and there is no status.
 */
const lost = () => Promise.reject(new TypeError('Failed to fetch'))
/**
 * Gives a function that makes a new Response for each call, since a body can be read only once.
 */
const answer = (status: number, body: object) => async () => Response.json(body, { status })

test.each([
  ['is told as done when it was', answer(200, { plan: { id: 'pro' } }), undefined],
  ['fails when it wasn’t', answer(200, { plan: { id: 'free' } }), 'Network request failed'],
  ['stays open when the plan can’t be read either', lost, 'No answer came'],
])('a change whose answer is lost %s', async (_, plan, failure) => {
  // The POST is lost in every case, while reading the plan gets the case's own answer. That plan
  // settles the outcome: pro, which was asked for, means done, and free means failed.
  service.mockImplementation((_path, init) => (init?.method === 'POST' ? lost() : plan()))
  const change = renderQueryHook(new QueryClient(), useChangeStoragePlan).current
  const outcome = change.mutateAsync({ planId: 'pro' })
  await (failure ? expect(outcome).rejects.toThrow(failure) : expect(outcome).resolves.toBeUndefined())
})

const refusal = {
  error: 'Storage usage exceeds target plan limit',
  used_bytes: 9,
  target_limit_bytes: 5,
  bytes_to_free: 4,
  target_plan_id: 'creator',
}
// Only the first case has all that the parser asks for: status 409, the whole text and every
// field. JSON leaves undefined out, so the second answer lacks bytes_to_free.
test.each([
  [409, refusal, refusal],
  [409, { ...refusal, bytes_to_free: undefined }, undefined],
  [409, { ...refusal, error: 'Storage usage exceeds' }, undefined],
  [400, refusal, undefined],
])('of the answer %s %j it is known that the plan is too small: %j', async (status, body, limit) => {
  service.mockImplementation(answer(status, body))
  const change = renderQueryHook(new QueryClient(), useChangeStoragePlan).current
  // Caught as a value, because the parser needs the failure itself and not just its message.
  const failure: unknown = await change.mutateAsync({ planId: 'creator' }).catch((error: unknown) => error)
  expect(parseStoragePlanLimitError(failure)).toEqual(limit)
})

test('the payment provider is asked once in half a minute, also after a failure', async () => {
  // Only Date is faked, so the clock moves by hand while promises and timers run as usual.
  vi.useFakeTimers({ toFake: ['Date'] })
  service.mockImplementation(answer(500, {}))
  const sync = renderQueryHook(new QueryClient(), useSyncStoragePlan).current
  // Two calls at once make a single request, and its failure starts the half minute all the same.
  await Promise.allSettled([sync.mutateAsync(), sync.mutateAsync()])
  vi.advanceTimersByTime(10_000)
  // Ten seconds in, the call resolves without a request.
  await sync.mutateAsync()
  expect(service).toHaveBeenCalledTimes(1)
  // 10 and 20 seconds make the full 30, so the service is asked again and its failure comes
  // through.
  vi.advanceTimersByTime(20_000)
  await expect(sync.mutateAsync()).rejects.toThrow()
  expect(service).toHaveBeenCalledTimes(2)
})
