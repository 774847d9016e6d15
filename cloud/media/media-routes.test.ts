/*
 * Reads media over HTTP from a running test cloud. The setup signs a user in and saves a ten-byte
 * film straight into the media folder; the tests then ask for it whole, in ranges, conditionally
 * and with other cookies. The proxy test replaces the global fetch, which the service uses too.
 */
import { readdir } from 'node:fs/promises'
import { join } from 'node:path'
import { Readable } from 'node:stream'
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { MediaFolder } from '../records/media-folder'
import { startTestCloud, type TestCloud } from '../test-cloud'

let cloud: TestCloud
let cookie: string
let address: string
let media: MediaFolder
beforeAll(async () => {
  cloud = await startTestCloud()
  const send = await cloud.signIn()
  cookie = send.cookie
  const userId = (await send('GET', '/desktop/session')).body.userId as string
  media = new MediaFolder(join(cloud.dataFolder, 'media'))
  const file = await media.save(Readable.from(['0123456789']), {
    prefix: 'videos',
    userId,
    extension: 'Clip.MP4',
  })
  address = `/api/${file.key}`
})
afterAll(() => cloud.close())

/**
 * The given headers come after the shared cookie, so a test can replace it: `{ cookie: '' }` reads
 * as somebody signed out.
 */
const read = (path: string, headers: Record<string, string> = {}, method = 'GET') =>
  fetch(cloud.origin + path, { method, headers: { cookie, ...headers } })

// The film has the bytes 0 to 9: `-3` asks for the last three, 7 to 9, while `50-` starts past the
// end and gets 416 with only the full size.
test.each([
  [{}, 200, '0123456789', null],
  [{ range: 'bytes=2-4' }, 206, '234', 'bytes 2-4/10'],
  [{ range: 'bytes=-3' }, 206, '789', 'bytes 7-9/10'],
  [{ range: 'bytes=50-' }, 416, null, 'bytes */10'],
])('a read with %j answers %i', async (headers, status, text, range) => {
  const answer = await read(address, headers)
  expect([answer.status, answer.headers.get('content-range')]).toEqual([status, range])
  if (text === null) return
  expect([await answer.text(), answer.headers.get('content-length')]).toEqual([text, String(text.length)])
  expect(answer.headers.get('content-type')).toBe('video/mp4')
})

test('an unchanged file is not sent again, and HEAD tells its length', async () => {
  const head = await read(address, {}, 'HEAD')
  expect([head.status, head.headers.get('content-length')]).toEqual([200, '10'])
  // Fetch is itself a client that adds `cache-control` here, so this fails if `sendFile` stops
  // deleting that header.
  const again = await read(address, { 'if-none-match': head.headers.get('etag') ?? '' })
  expect(again.status).toBe(304)
})

test('nobody reaches a file of another user or outside the media folder', async () => {
  const stranger = await cloud.signIn('eve@example.com')
  expect((await read(address, { cookie: stranger.cookie })).status).toBe(404)
  expect((await read(address, { cookie: '' })).status).toBe(401)
  const folder = address.slice(0, address.lastIndexOf('/'))
  // In the first path the encoded slashes keep fetch from resolving the dots, so they reach the
  // route. Three steps up from `media/videos/<user>` is the data folder itself.
  for (const path of [
    '/..%2f..%2f..%2frecords.sqlite',
    '/%2e%2e/%2e%2e/%2e%2e/records.sqlite',
    '/',
    '/%00',
  ]) {
    expect((await read(folder + path)).status).toBe(404)
  }
})

test('an upload that breaks off leaves nothing behind', async () => {
  const broken = Readable.from(
    (function* () {
      yield 'half'
      throw new Error('gone')
    })(),
  )
  await expect(media.save(broken, { prefix: 'temp', userId: 'u', extension: 'png' })).rejects.toThrow('gone')
  // A missing folder would make `readdir` reject, so the empty list means that `temp/u` exists
  // without the half-written file.
  expect(await readdir(join(media.folder, 'temp', 'u'))).toEqual([])
})

const proxied = (url: string) =>
  read(`/api/video-proxy?${new URLSearchParams({ url })}`, { range: 'bytes=2-4' })

test('only files of the media hosts are fetched, with their ranges', async () => {
  const realFetch = fetch
  const asked: unknown[] = []
  vi.stubGlobal('fetch', (target: string | URL, options: RequestInit) => {
    // `read` passes a string and `sendFromMediaHost` a URL, which tells the test's own requests
    // from those of the service.
    if (!(target instanceof URL)) return realFetch(target, options)
    asked.push([target.href, options.headers])
    return Promise.resolve(new Response('234', { status: 206, headers: { 'content-range': 'bytes 2-4/10' } }))
  })

  const source = 'https://storage.googleapis.com/renders/clip.mp4'
  const answer = await proxied(source)
  expect([answer.status, answer.headers.get('content-range'), await answer.text()]).toEqual([
    206,
    'bytes 2-4/10',
    '234',
  ])
  for (const url of [
    'http://storage.googleapis.com/clip.mp4',
    'https://storage.googleapis.com.evil.example/clip.mp4',
    'https://evilreplicate.delivery/clip.mp4',
    'https://127.0.0.1/clip.mp4',
    'file:///etc/passwd',
  ]) {
    expect((await proxied(url)).status).toBe(400)
  }
  expect(asked).toEqual([[source, expect.objectContaining({ range: 'bytes=2-4' })]])
})
