/*
 * Runs the film routes end to end against a test cloud: frames, sounds and strips of small
 * pictures are asked for over HTTP, then checked in the answers and as files on disk. beforeAll
 * signs in one user and uploads two generated films that the tests share. The first film turns
 * from black to white halfway, so a picture's brightness tells which second it was taken from.
 */
import { randomUUID } from 'node:crypto'
import { existsSync } from 'node:fs'
import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import sharp from 'sharp'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { ffmpeg } from '@/cloud/artists/media-tool'
import { startTestCloud, type TestCloud } from '@/cloud/test-cloud'

let cloud: TestCloud
let send: Awaited<ReturnType<TestCloud['signIn']>>
let universeId: string
let place: { universeId: string; entityType: string; entityId: string }
/** Two seconds, the second one white. */
let film: string
let silentFilm: string

beforeAll(async () => {
  cloud = await startTestCloud()
  send = await cloud.signIn()
  universeId = (await send('POST', '/universes', { name: 'Arda' })).body.id
  const entityId = (await send('POST', `/universes/${universeId}/characters`, { name: 'Ada' })).body.id
  // Must be set before the uploads below, which send these fields with each file.
  place = { universeId, entityType: 'character', entityId }
  // Black for two seconds, with a box that covers the whole picture in white from second 1 on.
  const picture = "color=black:s=64x36:d=2,drawbox=c=white:t=fill:enable='gte(t,1)'"
  const sound = ['-f', 'lavfi', '-i', 'sine=d=2']
  film = await upload(['-f', 'lavfi', '-i', picture, ...sound], 'Row.mp4')
  silentFilm = await upload(['-f', 'lavfi', '-i', picture], 'Silent.mp4')
})
afterAll(() => cloud.close())

async function upload(source: string[], name: string): Promise<string> {
  const path = join(cloud.dataFolder, name)
  await ffmpeg([...source, path])
  const form = new FormData()
  form.append('file', new File([new Uint8Array(await readFile(path))], name, { type: 'video/mp4' }))
  for (const [field, value] of Object.entries(place)) form.append(field, value)
  const headers = { cookie: send.cookie }
  const answer = await fetch(`${cloud.origin}/api/upload`, { method: 'POST', headers, body: form })
  return ((await answer.json()) as { url: string }).url
}

const stored = (url: string) => join(cloud.dataFolder, 'media', url.replace(/^\/api/, ''))
const brightness = async (picture: string | Buffer) => (await sharp(picture).stats()).channels[0]?.mean

test('a frame is kept for an entity, once, and filed nowhere', async () => {
  const ask = (when: object) =>
    send('POST', '/ai/extract-frame', { videoUrl: `/api${film}`, ...place, ...when })
  const { body } = await ask({ time: 1.5 })
  expect(body).toEqual({ frameUrl: expect.any(String), mediaId: expect.any(String) })
  expect(await brightness(stored(body.frameUrl))).toBeGreaterThan(200)
  // The same moment gives the same name, "1.5 s.png", so the asset kept before is found and
  // returned with its id.
  expect((await ask({ time: 1.5 })).body).toEqual(body)
  // The generated film has 25 frames a second, so what is seen at 0.99 began at 0.96. The job
  // searches from 0.99 - 0.04 + 0.001 = 0.951 and finds it; from 0.99 itself it would get the
  // white frame at 1. In the same way 1.99 finds the last frame, at 1.96.
  expect(await brightness(stored((await ask({ time: 0.99 })).body.frameUrl))).toBeLessThan(40)
  expect(await brightness(stored((await ask({ time: 1.99 })).body.frameUrl))).toBeGreaterThan(200)

  const character = await send('GET', `/universes/${universeId}/characters/${place.entityId}`)
  expect(character.body.gallery_images).toEqual([])
  expect((await send('GET', '/inbox')).body.items).toEqual([])
})

test('without an entity the picture itself is the answer', async () => {
  const { body } = await send('POST', '/ai/extract-frame', { videoUrl: film, lastFrame: true })
  expect(body.format).toBe('png')
  expect(await brightness(Buffer.from(body.frameData, 'base64'))).toBeGreaterThan(200)
})

test('a sound lasts for a Cut and for a day otherwise, and can be thrown away', async () => {
  const ask = async (videoUrl: string, entityType: string) =>
    send('POST', '/ai/extract-audio', { videoUrl, ...place, entityType })
  const kept = (await ask(film, 'cut')).body
  expect(kept).toMatchObject({ success: true, audioId: expect.any(String), fileSize: expect.any(Number) })
  const passing = (await ask(film, 'character')).body
  expect(passing).toMatchObject({ success: true, audioUrl: expect.stringMatching(/^\/api\/temp\//) })

  // A silent film is an error for a Cut, but for others an ordinary answer with success set to
  // false.
  expect(await ask(silentFilm, 'cut')).toMatchObject({
    status: 422,
    body: { error: expect.stringContaining('no audio') },
  })
  expect((await ask(silentFilm, 'character')).body).toMatchObject({
    success: false,
    message: expect.stringContaining('no audio'),
  })
  // One sound has an asset and the other only a key under temp/, so both ways of deleting are run.
  // The file may go after the answer, hence the poll.
  for (const audioUrl of [kept.audioUrl, passing.audioUrl]) {
    expect(existsSync(stored(audioUrl))).toBe(true)
    await send('DELETE', '/ai/delete-extracted-audio', { audioUrl })
    await expect.poll(() => existsSync(stored(audioUrl))).toBe(false)
  }
  // An uploaded film is neither extracted nor under temp/, so the route refuses to delete it.
  expect((await send('DELETE', '/ai/delete-extracted-audio', { audioUrl: film })).status).toBe(404)
})

test('a sound stays while another Cut plays it', async () => {
  const movies = `/universes/${universeId}/movies`
  const movie = `${movies}/${(await send('POST', movies, { name: 'Film' })).body.id}`
  const { audioUrl } = (await send('POST', '/ai/extract-audio', { videoUrl: film, entityType: 'cut' })).body
  const [mine, other] = [randomUUID(), randomUUID()]
  const data = { timeline: {}, media: [{ id: 'sound', type: 'audio', url: audioUrl }] }
  for (const id of [mine, other]) await send('POST', `${movie}/cuts`, { id, name: 'Cut', data })

  const remove = (cutId?: string) => send('DELETE', '/ai/delete-extracted-audio', { audioUrl, cutId })
  // With mine named, the other Cut still counts as a user. With no Cut named, one user is allowed
  // for, but two are found. The sound stays both times.
  await remove(mine)
  await remove()
  expect((await send('GET', `${movie}/media`)).body).toEqual([])
  expect(existsSync(stored(audioUrl))).toBe(true)
  await send('DELETE', `${movie}/cuts/${other}`)
  // Only mine is left, and naming it leaves it out of the count, so no user remains.
  await remove(mine)
  await expect.poll(() => existsSync(stored(audioUrl))).toBe(false)
})

test('a film gets its strip of small pictures once', async () => {
  const request = { videoUrl: film, mediaId: 'm', interval: 1 }
  const { body } = await send('POST', '/ai/generate-keyframes', request)
  expect(body).toMatchObject({ success: true, keyframeVersion: 2 })
  expect(await brightness(stored(body.keyframes[0]))).toBeLessThan(40)
  // The first run wrote the addresses into the asset's metadata, where the second request finds
  // them without a new job.
  expect((await send('POST', '/ai/generate-keyframes', request)).body).toEqual(body)
})
