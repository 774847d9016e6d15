// @vitest-environment jsdom
import { act, cleanup, renderHook, waitFor } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { DesktopSessionProvider, sessionClearedEvent, useDesktopSession } from './desktop-session'

const fetchMock = vi.fn<typeof fetch>()
const ada = { userId: 'u1', user: { id: 'u1', name: 'Ada' }, isAdmin: false }
const unavailable = 'Desktop sign-in is unavailable on this server. You can still sign in on the web.'
const unreachable = 'Tembrel couldn’t check your session. Check your connection and retry.'

// The reset also empties the call list and the queue of single answers, so the count of requests
// below starts at zero for each test.
beforeEach(() => vi.stubGlobal('fetch', fetchMock.mockReset()))
afterEach(cleanup)

/**
 * The asynchronous act lets the check that the provider starts on mounting settle first. What
 * comes back is the live result, whose current value follows later renders.
 */
async function start(answer: Response | Error) {
  answerWith(answer)
  return act(async () => renderHook(useDesktopSession, { wrapper: DesktopSessionProvider }).result)
}

function answerWith(answer: Response | Error) {
  fetchMock.mockImplementation(async () => {
    if (answer instanceof Error) throw answer
    // A response body can be read only once, so each request gets its own copy.
    return answer.clone()
  })
}

const refused = (headers = {}) => new Response(null, { status: 401, headers })
const offered = { 'x-tembrel-desktop-auth': '1' }

// Only the fields named in a row are compared. A 401 means signed out only with the desktop
// header; without it, and for a 404, sign-in is unavailable. A page that isn't JSON counts as a
// failed check.
test.each([
  [Response.json(ada), { status: 'authenticated', data: ada }],
  [Response.json({ userId: '' }), { status: 'unauthenticated', error: undefined, signInUnavailable: false }],
  [refused(offered), { status: 'unauthenticated', error: undefined, emailSignInAvailable: false }],
  [refused({ ...offered, 'x-tembrel-email-auth': '1' }), { error: undefined, emailSignInAvailable: true }],
  [refused(), { status: 'unauthenticated', error: unavailable, signInUnavailable: true }],
  [new Response(null, { status: 404 }), { error: unavailable, signInUnavailable: true }],
  [new Response('<html>'), { status: 'unauthenticated', error: unreachable, signInUnavailable: false }],
  [new Error('no connection'), { status: 'unauthenticated', error: unreachable }],
])('case %#: the first check', async (answer, expected) => {
  const session = await start(answer)
  expect(session.current).toMatchObject(expected)
})

test('waits for a service that still starts', async () => {
  // The starting header yields no answer, so the same check asks again and takes the second
  // response. Until then the status stays "loading".
  fetchMock.mockResolvedValueOnce(new Response(null, { status: 503, headers: { 'x-tembrel-starting': '1' } }))
  fetchMock.mockResolvedValueOnce(Response.json(ada))
  const { result } = renderHook(useDesktopSession, { wrapper: DesktopSessionProvider })
  await waitFor(() => expect(result.current.status).not.toBe('loading'))
  expect(result.current).toMatchObject({ status: 'authenticated', error: undefined })
})

test('an unchanged answer renders nothing anew, and a failed check signs nobody out', async () => {
  const session = await start(Response.json(ada))
  const before = session.current
  await act(before.refresh)
  // Identity is what counts here: an equal answer keeps the held state object, and with it the
  // memoized context value.
  expect(session.current).toBe(before)

  answerWith(new Error('no connection'))
  await act(before.refresh)
  expect(session.current).toMatchObject({ status: 'authenticated', error: unreachable })
  expect(session.current.data).toBe(before.data)
})

test('a superseded check writes nothing', async () => {
  const session = await start(Response.json(ada))
  // The answer comes after 10 ms, so the event below falls between request and answer.
  const late = new Promise<Response>((resolve) => setTimeout(resolve, 10, Response.json(ada)))
  fetchMock.mockReturnValueOnce(late)
  await act(async () => {
    // The order matters: refresh puts its own controller in place at once, so the event aborts
    // this very check. The mock ignores the signal and still answers, and that signed-in answer
    // must not undo the sign-out.
    const check = session.current.refresh()
    window.dispatchEvent(new Event(sessionClearedEvent))
    await check
  })
  expect(fetchMock.mock.lastCall?.[1]?.signal?.aborted).toBe(true)
  expect(session.current).toMatchObject({ status: 'unauthenticated', data: undefined, error: undefined })
})

test('a new picture shows at once, without a request', async () => {
  const session = await start(Response.json(ada))
  await act(() => session.current.update({ image: '/new.png' }))
  expect(session.current.data?.user).toEqual({ ...ada.user, image: '/new.png' })
  // The one request is the first check.
  expect(fetchMock).toHaveBeenCalledTimes(1)
})
