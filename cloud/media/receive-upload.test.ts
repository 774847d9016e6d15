/*
 * Sends multipart forms through a small Fastify app to `receiveUpload`, then checks both the
 * answer and the files on disk. All tests share one temporary media folder. The refusals at the
 * end expect `images/u` to exist and be empty, so a test that stores a picture must remove it
 * again.
 */
import { mkdtemp, readdir, readFile, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import multipart from '@fastify/multipart'
import Fastify from 'fastify'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { MediaFolder } from '../records/media-folder'
import type { User } from '../sessions/users'
import { receiveUpload } from './receive-upload'

const app = Fastify()
let media: MediaFolder
beforeAll(async () => {
  media = new MediaFolder(await mkdtemp(join(tmpdir(), 'tembrel-media-')))
  await app.register(multipart)
  app.post('/', (request) => receiveUpload({ request, media, user: { id: 'u' } as User }))
})
afterAll(async () => {
  await app.close()
  await rm(media.folder, { recursive: true })
})

/**
 * The field comes after the files in the form, so it is found only if reading goes on past them.
 */
function send(...files: File[]) {
  const form = new FormData()
  for (const file of files) form.append('file', file)
  form.append('entityId', 'e1')
  return app.inject({ method: 'POST', url: '/', payload: form })
}

test('an uploaded file is stored under a key of its own', async () => {
  const answer = await send(new File(['pixels'], '../../Photo.PNG', { type: 'image/png' }))
  const { file, fields } = answer.json()
  // Nothing of the sent name survives but its ending, in lower case; the folders in
  // `../../Photo.PNG` are dropped. The size is that of the six bytes of `pixels`.
  expect(file).toEqual({ key: expect.stringMatching(/^images\/u\/[\w-]{36}\.png$/), size: 6 })
  expect(fields).toEqual({ entityId: 'e1' })
  expect(await readFile(join(media.folder, file.key), 'utf8')).toBe('pixels')
  await media.remove(file.key, 'u')
})

test('a phone’s film is known by its name where the system has no type for it', async () => {
  // A File without a type is sent as `application/octet-stream`, so only the name can lead to
  // `videos` and `mov`.
  const answer = await send(new File(['frames'], 'IMG_3001.MOV'))
  expect(answer.json().file.key).toMatch(/^videos\/u\/.*\.mov$/)
})

test('a drawing is named as one, without which no browser shows it', async () => {
  const drawing = '<svg xmlns="http://www.w3.org/2000/svg" width="9" height="6"/>'
  // Name and type both claim a PNG, so the `.svg` ending has to come from the content.
  const answer = await send(new File([drawing], 'logo.png', { type: 'image/png' }))
  expect(answer.json().file.key).toMatch(/\.svg$/)
  await media.remove(answer.json().file.key, 'u')
})

test.each([
  ['no file', []],
  ['an empty picture', [new File([], 'a.png', { type: 'image/png' })]],
  ['a page', [new File(['<p>'], 'page.html', { type: 'text/html' })]],
  ['two files', ['a.png', 'b.png'].map((name) => new File(['x'], name, { type: 'image/png' }))],
])('%s is refused, and nothing is kept', async (_case, files) => {
  const { statusCode } = await send(...files)
  expect(statusCode).toBeGreaterThanOrEqual(400)
  // With two files the first is a picture like those accepted above, so refusing the request must
  // also leave no trace of that one.
  expect(await readdir(join(media.folder, 'images', 'u'))).toEqual([])
})
