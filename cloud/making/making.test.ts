/*
 * Runs makePictures against a real temporary folder that the tests share and that is removed at
 * the end. One test covers number, variety and repeatability, the other cancelling.
 */
import { mkdtemp, readdir, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import sharp from 'sharp'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { makePictures } from './make-pictures'

let folder = ''
beforeAll(async () => void (folder = await mkdtemp(join(tmpdir(), 'making-'))))
afterAll(() => rm(folder, { recursive: true }))

const harbour = { prompt: 'A harbour at dawn', width: 320, height: 180, format: 'png', seed: 1 } as const

/**
 * Compares decoded pixels, so differences in how a file is packed don't count.
 */
const raw = (path: string) => sharp(path).raw().toBuffer()

test('makes the ordered number of different pictures, the same ones again for the same seed', async () => {
  const pictures = await Promise.all((await makePictures({ ...harbour, count: 2 }, { folder })).map(raw))
  const [again] = await makePictures(harbour, { folder })
  expect(pictures).toHaveLength(2)
  expect(pictures[0]?.equals(pictures[1] ?? Buffer.of())).toBe(false)
  expect(pictures[0]?.equals(await raw(again ?? ''))).toBe(true)
})

test('ends at once when it is cancelled, and leaves nothing behind', async () => {
  // The folder may still hold pictures of the test before, so the listing is compared with this
  // one and not with an empty one.
  const before = await readdir(folder)
  const stop = new AbortController()
  // Not awaited yet: three pictures of 4096 by 4096 should still be in the making when the signal
  // comes after 50 ms.
  const made = makePictures(
    { ...harbour, width: 4096, height: 4096, count: 3 },
    { folder, signal: stop.signal },
  )
  setTimeout(() => stop.abort(new Error('Cancelled')), 50)
  await expect(made).rejects.toThrow('Cancelled')
  expect(await readdir(folder)).toEqual(before)
})
