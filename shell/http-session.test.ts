/*
 * Runs the session against real HTTP servers on loopback, with cookie files in temporary folders
 * that are removed after the test. Opening a second session on the same folder stands in for the
 * next run of the program. Other tests measure memory while an upload streams, check the cookie
 * rules directly on one stored cookie, and catch the tunnel request that an HTTPS address causes
 * at a proxy.
 */
import { once } from 'node:events'
import { mkdtempSync, rmSync, statSync } from 'node:fs'
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http'
import type { AddressInfo, Socket } from 'node:net'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { gzipSync } from 'node:zlib'
import { expect, it, onTestFinished } from 'vitest'
import { belongsTo, type Cookie } from './cookie-jar'
import { openHttpSession } from './http-session'

/**
 * Seconds, while `Date.now()` counts milliseconds.
 */
const inAnHour = Date.now() / 1000 + 3600

function newFolder() {
  const folder = mkdtempSync(join(tmpdir(), 'http-session-'))
  onTestFinished(() => rmSync(folder, { recursive: true }))
  return folder
}

async function listen(answer: (request: IncomingMessage, response: ServerResponse) => void) {
  // Port 0 lets the system pick a free one, so the address is known only after 'listening'.
  const server = createServer(answer).listen(0, '127.0.0.1')
  await once(server, 'listening')
  onTestFinished(() => void server.close())
  return `http://127.0.0.1:${(server.address() as AddressInfo).port}`
}

it('keeps cookies for the next run and sends them only when asked to', async () => {
  const address = await listen((request, response) => response.end(request.headers.cookie ?? 'none'))
  const folder = newFolder()
  // The value holds an equals sign itself, so cutting a pair at the wrong one would show in the
  // header.
  const cookie = { url: address, name: 'token', value: 'a=b', path: '/', expirationDate: inAnHour }
  await openHttpSession(folder, {}).cookies.set({ ...cookie, secure: false, httpOnly: true, sameSite: 'lax' })
  // The mask leaves the permission bits: the owner may read and write, and nobody else may do
  // anything.
  expect(statSync(join(folder, 'cookies.json')).mode & 0o777).toBe(0o600)

  // A new session on the same folder knows the cookie only from the file.
  const session = openHttpSession(folder, {})
  const sent = async (credentials: 'include' | 'omit') =>
    (await session.fetch(address, { credentials })).text()
  expect(await sent('include')).toBe('token=a=b')
  expect(await sent('omit')).toBe('none')

  await session.clearStorageData()
  // Asked through yet another session, because clearing must reach the disk and not just the
  // memory of the one that cleared.
  expect(await openHttpSession(folder, {}).cookies.get({ url: address, name: 'token' })).toEqual([])
})

it('keeps nothing of an upload that it has passed on', async () => {
  const address = await listen((request, response) => {
    const headers = { location: '/elsewhere', 'content-encoding': 'gzip' }
    // The upload is read to its end before the answer goes out, so the client has to pass on all
    // pieces first.
    request.resume().on('end', () => response.writeHead(302, headers).end(gzipSync('taken')))
  })
  const pieces = 400
  let sent = 0
  let most = 0
  // Counts the memory behind buffers and typed arrays, which is where the pieces live; what was
  // there before is subtracted.
  const before = process.memoryUsage().arrayBuffers
  const body = new ReadableStream<Uint8Array>({
    pull(controller) {
      controller.enqueue(new Uint8Array(2 ** 20))
      // Measured whenever another piece is asked for, with the new one included, so the peak
      // during the upload is caught.
      most = Math.max(most, process.memoryUsage().arrayBuffers - before)
      sent += 1
      if (sent === pieces) controller.close()
    },
  })
  const session = openHttpSession(newFolder(), {})
  // A stream as body together with a manual redirect is the combination that takes the session's
  // own streamed path instead of undici's `fetch`.
  const reply = await session.fetch(address, { method: 'POST', body, duplex: 'half', redirect: 'manual' })
  expect([reply.status, reply.headers.get('location'), sent]).toEqual([302, '/elsewhere', pieces])
  // The reply was sent compressed, so plain text here means that it was decoded on the way.
  expect(await reply.text()).toBe('taken')
  // Keeping everything would come to about 400 MiB; the bound is 300, which leaves room for pieces
  // that wait for garbage collection.
  expect(most / 2 ** 20).toBeLessThan(0.75 * pieces)
})

const stored: Cookie = {
  name: 'token',
  value: '1',
  domain: 'studio.example',
  hostOnly: true,
  path: '/',
  secure: true,
  httpOnly: true,
  sameSite: 'lax',
  expirationDate: 2000,
}

// Each row changes the address or one field of the stored cookie. '/apis' begins with the same
// letters as '/api' but is no path below it. The clock is set to 1000, so an end at 2000 lies
// ahead and one at 999 has passed.
it.each<[string, boolean, string, Partial<Cookie>]>([
  ['its own host', true, 'https://studio.example/api', {}],
  ['its own path', true, 'https://studio.example/api/x', { path: '/api' }],
  ['another path', false, 'https://studio.example/apis', { path: '/api' }],
  ['a host below', false, 'https://evil.studio.example/', {}],
  ['an open connection', false, 'http://studio.example/', {}],
  ['a time after its end', false, 'https://studio.example/', { expirationDate: 999 }],
])('sends a cookie to %s: %s', (_, belongs, url, change) => {
  expect(belongsTo({ ...stored, ...change }, new URL(url), 1000)).toBe(belongs)
})

it('goes through the proxy of the environment', async () => {
  const proxy = createServer().listen(0, '127.0.0.1')
  onTestFinished(() => void proxy.close())
  await once(proxy, 'listening')
  const host = `127.0.0.1:${(proxy.address() as AddressInfo).port}`
  // Listened for before the request starts, since Node closes a CONNECT that has no listener.
  const asked = once(proxy, 'connect')

  const session = openHttpSession(newFolder(), { HTTPS_PROXY: `http://${host}` })
  expect(await session.resolveProxy('https://studio.example/')).toBe(`PROXY ${host}`)
  // Loopback goes direct although the environment names a proxy for HTTPS.
  expect(await session.resolveProxy('https://127.0.0.1/')).toBe('DIRECT')

  // Not awaited yet: the tunnel is never granted, so the request can settle only once the socket
  // is destroyed below.
  const reply = session.fetch('https://studio.example/page')
  const [request, socket] = (await asked) as [IncomingMessage, Socket]
  socket.destroy()
  expect(request.url).toBe('studio.example:443')
  await expect(reply).rejects.toThrow()
})
