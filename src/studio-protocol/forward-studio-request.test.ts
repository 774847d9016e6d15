/*
 * Runs the forwarding of page requests against real HTTP servers on the loopback address, so
 * streaming, lost connections and headers behave as they do in use. `studioOf` starts the service,
 * and a second server for the direct route where a test needs one. Both record what reaches them;
 * many tests rest on those counts, since they tell a retry from a single attempt. The replies show
 * what the page would see.
 */
import { createHash, randomBytes } from 'node:crypto'
import type { RequestListener } from 'node:http'
import { buffer, text } from 'node:stream/consumers'
import { setTimeout as wait } from 'node:timers/promises'
import { expect, test, vi } from 'vitest'
import { forwardStudioRequest } from './forward-studio-request'
import { httpFetch } from './http-client'
import { loopbackServer } from './loopback-server.fixture'
import type { StudioCloud } from './studio-cloud'

/**
 * A request whose body is a stream must state `duplex: 'half'`, which the type adds to the usual
 * options.
 */
const ask = (path: string, init?: RequestInit & { duplex?: 'half' }) =>
  new Request(`tembrel-studio://app/api${path}`, init)

/** A service, and a Studio that reaches it. `direct` answers what comes over the direct route. */
async function studioOf(answer: RequestListener, direct?: RequestListener) {
  const { origin, requests } = await loopbackServer(answer)
  // Without a `direct` listener `retryRead` stays undefined, and the forwarding has no second
  // route.
  const second = direct && (await loopbackServer(direct))
  // A short `retryAfterMs` keeps the tests with a silent service quick. The test of a slow body
  // depends on it too: its pause of 400 ms has to exceed these 250 ms.
  const cloud: StudioCloud = {
    studioOrigin: origin,
    cloudFetch: httpFetch,
    retryRead: second && ((address, options) => httpFetch(address.replace(origin, second.origin), options)),
    readRecovery: { alternateUntil: 0 },
    retryAfterMs: 250,
  }
  return {
    cloud,
    requests,
    directRequests: second?.requests ?? [],
    // Takes the same `cloud` object each time, so a test can change its address or route between
    // two requests, and recovery state carries over.
    send: (request: Request) => forwardStudioRequest(request, cloud),
  }
}

/**
 * Leaves the request open without an answer; the server's cleanup ends the connection after the
 * test.
 */
const silence: RequestListener = () => {}
const ok: RequestListener = (_, response) => response.end('ok')

test('requests wait for a service that starts with the Studio', async () => {
  const { cloud, requests } = await studioOf(ok)
  let begin!: () => void
  const started = new Promise<void>((resolve) => (begin = resolve))
  const reply = forwardStudioRequest(ask('/universes'), { ...cloud, started })
  // Gives a request sent too early time to show up. The reply can be awaited only after `begin`,
  // as it would never settle before.
  await wait(50)
  expect(requests).toEqual([])
  begin()
  expect(await (await reply).text()).toBe('ok')
})

test('a session check hears in time that the service still starts', async () => {
  const { cloud } = await studioOf(ok)
  // The clock is replaced after the server is up but before forwarding sets its timer. `started`
  // never settles, so only that timer, due at 5000 ms, can produce the reply.
  vi.useFakeTimers()
  const reply = forwardStudioRequest(ask('/desktop/session'), { ...cloud, started: new Promise(() => {}) })
  await vi.advanceTimersByTimeAsync(9000)
  vi.useRealTimers()
  expect((await reply).headers.get('x-tembrel-starting')).toBe('1')
})

test('only the named headers pass, either way', async () => {
  const { send, requests } = await studioOf((_, response) => {
    response.setHeader('set-cookie', 'session=secret')
    response.setHeader('server', 'x')
    response.setHeader('cache-control', 'max-age=60')
    response.setHeader('x-tembrel-desktop-auth', '1')
    response.end('{}')
  })
  const headers = {
    accept: 'text/plain',
    cookie: 'a=b',
    origin: 'https://page',
    'user-agent': 'page',
    'x-own': '1',
  }
  const reply = await send(ask('/desktop/session?_t=1', { headers }))

  // An exact match, so `set-cookie`, `server` and the headers Node adds must all be gone. The
  // length 2 is that of "{}", and the service's `max-age=60` gives way to `no-store` because this
  // is the session check.
  expect(Object.fromEntries(reply.headers)).toEqual({
    'cache-control': 'no-store',
    'content-length': '2',
    'x-content-type-options': 'nosniff',
    'x-tembrel-desktop-auth': '1',
  })
  expect(requests[0]).toMatchObject({ url: '/api/desktop/session?_t=1', headers: { accept: 'text/plain' } })
  // `toMatchObject` tolerates extra headers, so the absent ones need a check of their own.
  for (const name of ['cookie', 'origin', 'x-own']) expect(requests[0]?.headers).not.toHaveProperty(name)
  // The HTTP client may name itself here; only the page's value must not get through.
  expect(requests[0]?.headers['user-agent']).not.toBe('page')
})

test.each([
  [204, 204, null],
  [304, 304, null],
  [302, 401, 'The request redirected. Check your session or open the appropriate web flow.'],
  [404, 404, 'no such thing'],
])('status %i arrives as %i', async (status, arrives, message) => {
  const { send } = await studioOf((_, response) => {
    response.writeHead(status, { location: '/elsewhere' }).end(JSON.stringify({ message: 'no such thing' }))
  })
  const reply = await send(ask('/universes/1', { method: 'DELETE' }))
  expect(reply.status).toBe(arrives)
  // For 204 and 304 the body must be null, not empty, and both sides of the comparison then come
  // to null.
  expect(reply.body && (await reply.json())).toEqual(message && { message })
})

test('an unreachable service and a refused path are replies too', async () => {
  const { send, cloud, requests } = await studioOf(ok)
  expect(await (await send(ask('/desktop/return'))).json()).toEqual({
    message: 'This action is unavailable in the desktop build.',
  })
  expect(requests).toHaveLength(0)

  // Port 9 is among the ports that fetch refuses, so the call fails whether or not something
  // listens there. That error is no refusal of the host's own and becomes the general 502.
  cloud.studioOrigin = 'http://127.0.0.1:9'
  const reply = await send(ask('/universes'))
  expect([reply.status, await reply.json()]).toEqual([502, { message: 'Couldn’t connect to Tembrel.' }])
})

test('an upload streams through unchanged, no faster than the service reads it', async () => {
  const piece = randomBytes(2 ** 20)
  let sent = 0
  let received = ''
  const { send } = await studioOf(async (request, response) => {
    await wait(150)
    // Counted after 150 ms in which the service has read nothing: what was pulled by then sits in
    // buffers along the way. Collecting the whole upload first would make it 40.
    const sentBeforeReading = sent
    received = createHash('sha256')
      .update(await buffer(request))
      .digest('hex')
    response.end(String(sentBeforeReading))
  })
  const body = new ReadableStream<Uint8Array>({
    // Called only when the stream has room for more, so `sent` measures demand from the receiving
    // side. The 40 pieces of 1 MiB make 40 MiB.
    pull(controller) {
      controller.enqueue(piece)
      sent += 1
      if (sent === 40) controller.close()
    },
  })
  const reply = await send(ask('/upload', { method: 'POST', body, duplex: 'half' }))

  expect(Number(await reply.text())).toBeLessThan(20)
  const whole = createHash('sha256')
  for (let index = 0; index < 40; index++) whole.update(piece)
  expect(received).toBe(whole.digest('hex'))
})

test('a stream arrives piece by piece, and ends at the service when the page leaves', async () => {
  const closed = vi.fn()
  // The response is never ended, so the first read below can succeed only if pieces pass before
  // the stream is complete.
  const { send } = await studioOf((_, response) => {
    response.on('close', closed)
    response.write('data: first\n\n')
  })
  const reply = await send(ask('/agent/chat', { method: 'POST', body: '{}' }))
  const reader = reply.body?.getReader()
  expect(new TextDecoder().decode((await reader?.read())?.value)).toBe('data: first\n\n')
  await reader?.cancel()
  // The cancellation reaches the service over the socket some time later, so the check is repeated
  // until it holds.
  await vi.waitFor(() => expect(closed).toHaveBeenCalled())
})

test('a page that leaves before the answer closes the connection, and nothing is tried again', async () => {
  const page = new AbortController()
  const closed = vi.fn()
  // The page leaves once the service has the request. The direct server would answer "ok", so a
  // wrongly repeated read would show both in the status and in the count.
  const { send, directRequests } = await studioOf((request) => {
    request.on('close', closed)
    page.abort()
  }, ok)
  expect((await send(ask('/universes', { signal: page.signal }))).status).toBe(502)
  await vi.waitFor(() => expect(closed).toHaveBeenCalled())
  expect(directRequests).toHaveLength(0)
})

test('a job start whose answer is lost is not sent again', async () => {
  // The connection breaks after the service has received the job. It may already be running, and a
  // second attempt could start it twice, even though a direct route exists here.
  const { send, requests, directRequests } = await studioOf((request) => request.socket.destroy(), ok)
  const reply = await send(ask('/ai/generate-image', { method: 'POST', body: '{"prompt":"a fox"}' }))
  expect(reply.status).toBe(502)
  expect([requests.length, directRequests.length]).toEqual([1, 0])
})

test('a read that hangs takes the direct route, and the next ones begin there', async () => {
  const { send, cloud, requests, directRequests } = await studioOf(silence, ok)
  expect(await (await send(ask('/universes'))).text()).toBe('ok')
  expect(await (await send(ask('/universes'))).text()).toBe('ok')
  // The first read tries the service, then the direct route; the second goes straight to the
  // direct one. That makes one request here and two there.
  expect([requests.length, directRequests.length]).toEqual([1, 2])

  // With the direct route failing, the read falls back to the silent service, whose count rises to
  // 2, and the preference for the direct route is cleared.
  cloud.retryRead = () => Promise.reject(new Error('no route'))
  expect((await send(ask('/universes'))).status).toBe(502)
  expect(requests).toHaveLength(2)
  expect(cloud.readRecovery.alternateUntil).toBe(0)
})

test('a direct answer that is no success is passed on and changes nothing', async () => {
  const { send, cloud } = await studioOf(silence, (_, response) => response.writeHead(404).end())
  expect((await send(ask('/universes/1'))).status).toBe(404)
  // Only a successful direct answer makes later reads begin there; this 404 leaves the value at 0.
  expect(cloud.readRecovery.alternateUntil).toBe(0)
})

test('a body may take longer than the deadline for its headers', async () => {
  const { send, directRequests } = await studioOf(async (_, response) => {
    // Writing the first piece sends the headers at once, within the deadline. The rest comes after
    // it, and the unused direct route shows that the deadline no longer applied.
    response.write('slow ')
    await wait(400)
    response.end('but whole')
  }, ok)
  expect(await (await send(ask('/universes'))).text()).toBe('slow but whole')
  expect(directRequests).toHaveLength(0)
})

test('clip options are kept for a second attempt, up to 32 KiB', async () => {
  const { send, directRequests } = await studioOf(silence, async (request, response) => {
    response.end(await text(request))
  })
  const inspect = (body: string) =>
    send(ask('/universes/1/movies/2/storyboards/3/clip-batches/inspect', { method: 'POST', body }))
  // The main service stays silent, so the echo can come only from the second attempt and proves
  // that the body was still there to send. The 40,000 characters exceed 32,768 bytes and are
  // refused before either server is asked, which keeps the direct count at 1.
  const options = 'o'.repeat(10_000)
  expect(await (await inspect(options)).text()).toBe(options)
  expect((await inspect('o'.repeat(40_000))).status).toBe(413)
  expect(directRequests).toHaveLength(1)
})

test('a picture arrives whole with its true length, or not at all', async () => {
  const { send } = await studioOf(async ({ url }, response) => {
    response.setHeader('content-type', 'image/png')
    if (url === '/api/images/huge.png') {
      // Announces 200 MiB but sends five bytes and never ends, so the 502 has to come without
      // waiting for the rest.
      response.setHeader('content-length', 200 * 2 ** 20)
      response.write('start')
      return
    }
    response.write('first half, ')
    await wait(20)
    if (url === '/api/images/broken.png') response.destroy()
    else response.end('second half')
  })
  const picture = await send(ask('/images/a.png'))
  // The service sent no length. The 23 is counted from the collected body: 12 bytes of the first
  // half and 11 of the second.
  expect(picture.headers.get('content-length')).toBe('23')
  expect(await picture.text()).toBe('first half, second half')
  expect((await send(ask('/images/broken.png'))).status).toBe(502)
  expect((await send(ask('/images/huge.png'))).status).toBe(502)
})

test('a damaged splat is read again over the direct route, without the mark', async () => {
  const { send, requests, directRequests } = await studioOf(ok, ok)
  // The mark alone sends the read to the direct route, without trying the main service first. It
  // is taken out of the query, while `v=2` stays.
  await send(ask('/splats/a.spz?v=2&__tembrel_spz_retry=1'))
  expect(requests).toHaveLength(0)
  expect(directRequests[0]?.url).toBe('/api/splats/a.spz?v=2')
})
