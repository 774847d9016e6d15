/*
 * Uploads sample films to a test cloud and asks where their faces are. The tests cover order and
 * position of the faces, a film without any, and films that the caller doesn't own.
 */
import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { startTestCloud, type TestCloud } from '@/cloud/test-cloud'
import type { DetectedFace } from '@/frontend/lib/making/lip-sync/detected-face'

let cloud: TestCloud
let send: Awaited<ReturnType<TestCloud['signIn']>>

beforeAll(async () => {
  cloud = await startTestCloud()
  send = await cloud.signIn()
})
afterAll(() => cloud.close())

async function upload(name: string): Promise<string> {
  const content = await readFile(join(import.meta.dirname, '../../../test/media', name))
  const file = new File([new Uint8Array(content)], name, { type: 'video/mp4' })
  return (await send.upload('/inbox', file)).body.url
}

test('finds the faces of a film from left to right, also at its very end', async () => {
  const video_url = await upload('two-of-her.mp4')
  for (const frame_time of [2, 60]) {
    const { status, body } = await send('POST', '/detect-faces', { video_url, frame_time })
    expect([status, body.success]).toEqual([200, true])
    const [left, right, ...others] = body.faces as DetectedFace[]
    // Exactly two faces are expected: a third would land in `others`, and a missing one would
    // leave its id undefined.
    expect([left?.id, right?.id, others.length]).toEqual([0, 1, 0])
    // The middle of a face, as a share of the frame's width, rounds to 0 in the left half and to 1
    // in the right. A box at 0.2 that is 0.1 wide has its middle at 0.25 and gives 0.
    const sides = [left, right].map((face) => Math.round((face?.bbox.x ?? 0) + (face?.bbox.width ?? 0) / 2))
    expect(sides).toEqual([0, 1])
  }
})

test('finds nobody where nobody looks at the camera', async () => {
  const video_url = await upload('row-at-dusk.mp4')
  const { body } = await send('POST', '/detect-faces', { video_url, frame_time: 2 })
  // No faces is a success with an empty list, not an error.
  expect(body).toEqual({ success: true, faces: [] })
})

test('looks only at films of one’s own', async () => {
  const video_url = await upload('row-at-dusk.mp4')
  const stranger = await cloud.signIn('bob@example.com')
  // Another person's upload and an address outside the cloud are refused with the same status.
  for (const address of [video_url, 'https://example.com/film.mp4']) {
    expect((await stranger('POST', '/detect-faces', { video_url: address })).status).toBe(422)
  }
})
