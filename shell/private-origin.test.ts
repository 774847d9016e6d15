/*
 * Runs a real origin on a loopback port and talks to it with an HTTP/2 client in place of the
 * window. `serving` opens both, leaves their shutdown in the shared `close` for `afterEach`, and
 * returns a function that sends one request with the origin's cookie. The tests supply their own
 * `serve` and check what reaches it or what comes back.
 */
import { once } from 'node:events'
import { type ClientHttp2Session, connect, type OutgoingHttpHeaders } from 'node:http2'
import { buffer } from 'node:stream/consumers'
import { afterEach, expect, it, vi } from 'vitest'
import { runCookie } from './origin-gate'
import { openPrivateOrigin } from './private-origin'

let close = () => {}
// The arrow reads `close` when a test ends; passing `close` itself would bind the empty function
// it holds now.
afterEach(() => close())

/** The origin as the window sees it, with a function that sends requests as the window does. */
async function serving(serve: (request: Request) => Promise<Response>) {
  const origin = await openPrivateOrigin({
    scheme: 'studio-x',
    hosts: ['app'],
    serve,
    pageHeaders: () => ({ 'x-page': '1' }),
  })
  const window: ClientHttp2Session = connect(`https://127.0.0.1:${origin.port}`, {
    rejectUnauthorized: false,
    maxSessionMemory: 1000,
  })
  close = () => {
    window.destroy()
    origin.close()
  }
  // The caller's headers come last, so a test can replace a default; without `:method` the request
  // is a GET.
  return (headers: OutgoingHttpHeaders) =>
    window.request({
      ':authority': 'app.studio-x.localhost',
      cookie: `${runCookie}=${origin.secret}`,
      ...headers,
    })
}

it('passes a request on without the cookie that let it in', async () => {
  const seen = vi.fn()
  const request = await serving(async ({ method, url, headers }) => {
    seen(method, url, Object.fromEntries(headers))
    return new Response(null, { status: 204 })
  })
  const stream = request({ ':path': '/studio?a=%2F', accept: 'text/html', 'sec-fetch-dest': 'document' })
  const [reply] = await once(stream, 'response')

  // The path arrives with `%2F` still encoded, and `x-page` is in the reply because the
  // destination is `document`.
  expect(seen).toHaveBeenCalledWith('GET', 'studio-x://app/studio?a=%2F', {
    accept: 'text/html',
    'sec-fetch-dest': 'document',
  })
  expect(reply).toMatchObject({ ':status': 204, 'x-page': '1' })
})

it('streams both ways at the same time', async () => {
  const request = await serving(async ({ body }) => new Response(body))
  const stream = request({ ':method': 'POST', ':path': '/echo' })
  // The body is still open here: a server that collected it before answering would never send this
  // first piece.
  stream.write('first')
  expect(String((await once(stream, 'data'))[0])).toBe('first')

  // More than the 4 MiB (4,194,304 bytes) that the server lets a stream send at first, so the rest
  // needs the body to be read on.
  const rest = Buffer.alloc(5_000_000, 'rest')
  stream.end(rest)
  expect((await buffer(stream)).equals(rest)).toBe(true)
})

it('answers a page that is full of pictures', async () => {
  const picture = new Uint8Array(1_000_000)
  const request = await serving(async () => new Response(picture))
  const sizes = Array.from(
    { length: 200 },
    async () => (await buffer(request({ ':path': '/picture' }))).length,
  )
  expect(new Set(await Promise.all(sizes))).toEqual(new Set([picture.length]))
})

it('tells the host when the page gives up', async () => {
  const cancelled = vi.fn()
  const aborted = vi.fn()
  const request = await serving(async ({ signal }) => {
    signal.addEventListener('abort', aborted)
    return new Response(new ReadableStream({ cancel: cancelled }))
  })
  const stream = request({ ':path': '/events' })
  await once(stream, 'response')
  stream.close()
  // One closed stream has to reach both the request's signal and the answer's body, once each.
  await vi.waitFor(() => expect([aborted, cancelled].map((spy) => spy.mock.calls.length)).toEqual([1, 1]))
})

it('never makes a broken answer look complete', async () => {
  const request = await serving(
    async () =>
      new Response(
        new ReadableStream({
          // The delay lets `half` go out before the failure; a normal end of the stream would then
          // resolve with those four bytes.
          start(controller) {
            controller.enqueue(Buffer.from('half'))
            setTimeout(() => controller.error(new Error('The connection broke.')), 20)
          },
        }),
      ),
  )
  await expect(buffer(request({ ':path': '/file' }))).rejects.toThrow()
})
