/*
 * Runs `serveStudio` on real files in a temporary folder, with a service that gives one fixed JSON
 * answer. The body therefore shows whether a request went to the service or to a file. Paths,
 * sizes and ranges are tried against the actual file system.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, expect, test } from 'vitest'
import { loadBuildFile } from './build-files'
import { serveStudio } from './serve-studio'

/**
 * The build folder lies one level deeper, so that a file can exist outside it and still be removed
 * with the rest.
 */
const folder = mkdtempSync(join(tmpdir(), 'built-studio-'))
const buildFolder = join(folder, 'build')
mkdirSync(join(buildFolder, 'assets'), { recursive: true })
// `../secret.js` lands beside the build folder. It has to exist, or a path that got out would
// answer 404 merely because nothing was there.
for (const [name, content] of Object.entries({
  'index.html': '<div id="root"></div>',
  'assets/index.js': 'export {}',
  'assets/pan.mp4': '0123456789',
  'assets/empty.wasm': '',
  '../secret.js': 'outside',
}))
  writeFileSync(join(buildFolder, name), content)
afterAll(() => rmSync(folder, { recursive: true }))

const serve = (method: string, path: string, headers = {}) =>
  serveStudio(new Request(`tembrel-studio://app${path}`, { method, headers }), {
    buildFolder,
    loadFile: loadBuildFile,
    studioOrigin: 'https://studio.example',
    // There is no `retryRead`, so no read takes a second route and the recovery state stays
    // untouched.
    cloudFetch: () => Promise.resolve(Response.json('from the service')),
    readRecovery: { alternateUntil: 0 },
  })

const page = ['text/html; charset=utf-8', '<div id="root"></div>'] as const

// The `.mp4` and `.wasm` rows go through `loadFile`, as the table of types lacks both. The URL
// parser already folds `%2e%2e` away, so that row looks for `secret.js` inside the build folder.
// The last row loses its first slash and is then an absolute path on POSIX, for which `resolve`
// drops the build folder altogether.
test.each<[string, string, number, string | null, string]>([
  ['GET', '/', 200, ...page],
  ['GET', '/studio/universes/7/characters?tab=lore', 200, ...page],
  ['GET', '/privacy', 200, ...page],
  ['GET', '/assets/index.js', 200, 'text/javascript; charset=utf-8', 'export {}'],
  ['HEAD', '/assets/index.js', 200, 'text/javascript; charset=utf-8', ''],
  ['GET', '/assets/pan.mp4', 200, 'video/mp4', '0123456789'],
  ['HEAD', '/assets/pan.mp4', 200, 'video/mp4', ''],
  ['GET', '/assets/empty.wasm', 200, 'application/wasm', ''],
  ['POST', '/assets/index.js', 405, null, ''],
  ['POST', '/api/universes', 200, 'application/json', '"from the service"'],
  ['GET', '/assets', 404, null, ''],
  ['GET', '/assets/none.js', 404, null, ''],
  ['GET', '/%2e%2e/secret.js', 404, null, ''],
  ['GET', '/..\\secret.js', 404, null, ''],
  ['GET', '//', 404, null, ''],
  ['GET', `/${folder}/secret.js`, 404, null, ''],
])('%s %s answers %i', async (method, path, status, type, body) => {
  const reply = await serve(method, path)
  expect([reply.status, reply.headers.get('content-type'), await reply.text()]).toEqual([status, type, body])
  // Holds for file and service replies alike; the 404 and 405 replies are built without headers.
  if (status === 200) expect(reply.headers.get('x-content-type-options')).toBe('nosniff')
})

// Each digit of the clip equals its offset, so the body tells which bytes were sent: 8-99 is cut
// to 8-9, and -3 means 7-9. A header with two ranges is refused and not answered in part.
test.each([
  ['bytes=0-', 206, 'bytes 0-9/10', '0123456789'],
  ['bytes=2-4', 206, 'bytes 2-4/10', '234'],
  ['bytes=8-99', 206, 'bytes 8-9/10', '89'],
  ['bytes=-3', 206, 'bytes 7-9/10', '789'],
  ['bytes=-99', 206, 'bytes 0-9/10', '0123456789'],
  ['bytes=10-', 416, 'bytes */10', ''],
  ['bytes=5-2', 416, 'bytes */10', ''],
  ['bytes=-0', 416, 'bytes */10', ''],
  ['bytes=-', 416, 'bytes */10', ''],
  ['bytes=0-1,3-4', 416, 'bytes */10', ''],
  ['bytes=99999999999999999999-', 416, 'bytes */10', ''],
])('a clip read with %s answers %i', async (range, status, part, body) => {
  const reply = await serve('GET', '/assets/pan.mp4', { range })
  expect([reply.status, reply.headers.get('content-range'), await reply.text()]).toEqual([status, part, body])
})
