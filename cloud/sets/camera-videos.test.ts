/*
 * Films one uploaded set along two camera paths on a real test server, then reads the finished
 * files, the list and the refusal of an upload without a path. After that it opens a film as a Cut
 * of a movie several times, to see when the same Cut comes back. The steps build on each other, so
 * they form a single test.
 */
import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { readFilm } from '../artists/film-facts'
import { startTestCloud, type TestCloud } from '../test-cloud'

let cloud: TestCloud
let send: Awaited<ReturnType<TestCloud['signIn']>>
let universe: string
let place: string

beforeAll(async () => {
  cloud = await startTestCloud()
  send = await cloud.signIn()
  universe = `/universes/${(await send('POST', '/universes', { name: 'Hollow' })).body.id}`
  place = (await send('POST', `${universe}/places`, { name: 'Harbour' })).body.id
})
afterAll(() => cloud.close())

const read = async (path: string) => {
  // Paths are given from two folders above this one, whatever folder the tests are started in.
  const content = await readFile(join(import.meta.dirname, '../..', path))
  return new File([content], path.slice(path.lastIndexOf('/') + 1))
}

/**
 * Serves as both keyframes, since a path needs two views; the camera stands still.
 */
const view = { position: [0, 1, 2], target: [0, 1, 0], fov: 50, aspectRatio: '16:9' }

test(
  'what a window has filmed of a set lasts as long as its path, and opens once as a new Cut',
  { timeout: 60_000 },
  async () => {
    const set = (await send.upload('/inbox', await read('cloud/sample-universe/media/lantern-row.spz'))).body
      .media_id
    const recording = await read('test/media/row-at-dusk.mp4')
    const renders = `/media/${set}/camera-renders`
    const filmOf = async (duration: number) => {
      const path = { id: 'p', name: 'Along the quay', duration, keyframes: [view, view] }
      const sent = { place_id: place, camera_path: JSON.stringify(path) }
      return (await send.upload(renders, recording, sent)).body
    }
    // The recording has three seconds.
    const [short, long] = [await filmOf(1.5), await filmOf(4)]
    // One path is shorter than the recording and one longer, so the film has to be adjusted both
    // ways.
    for (const [film, seconds] of [
      [short, 1.5],
      [long, 4],
    ]) {
      const made = await readFilm(join(cloud.dataFolder, 'media', film.url))
      expect(made).toMatchObject({ seconds, rate: 30 })
    }
    const listed = (await send('GET', `${renders}?place_id=${place}`)).body
    // The films were awaited one after the other, which makes the longer one reliably the newest.
    expect(listed.map(({ id }: { id: string }) => id)).toEqual([long.id, short.id])
    expect(short).toMatchObject({ fps: 30, width: expect.any(Number), path: { name: 'Along the quay' } })
    // Without camera_path there is nothing to parse, which ends in the same 422 as an incomplete
    // path.
    expect((await send.upload(renders, recording, { place_id: place })).status).toBe(422)

    const movie = `${universe}/movies/${(await send('POST', `${universe}/movies`, { name: 'Film' })).body.id}`
    const open = async () => {
      const order = {
        name: 'Quay',
        media_urls: [short.url],
        fps: 30,
        idempotency_key: `camera-video:${short.id}`,
      }
      return (await send('POST', `${movie}/cuts/assemble`, order)).body.data.id
    }
    // Both orders carry the same idempotency key, so the second finds the Cut of the first.
    const [cut, again] = [await open(), await open()]
    expect(again).toBe(cut)
    await send('DELETE', `${movie}/cuts/${cut}`)
    // Once that Cut is deleted, its key no longer holds and the same order makes a new one.
    expect(await open()).not.toBe(cut)
  },
)
