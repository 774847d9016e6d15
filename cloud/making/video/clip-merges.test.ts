/*
 * Merges small films made by FFmpeg through the routes of a test cloud, then measures the result:
 * its order, size, frame rate, sound and price, and its place in the character's gallery. The
 * cloud and the signed-in sender are started once and shared, so `upload` works only after
 * `beforeAll`.
 */
import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import sharp from 'sharp'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { measureFilm } from '@/cloud/artists/describe-media'
import { ffmpeg, ffmpegOutput } from '@/cloud/artists/media-tool'
import { takeFrame } from '@/cloud/artists/take-from-film'
import { startTestCloud, type TestCloud } from '@/cloud/test-cloud'

let cloud: TestCloud
let send: Awaited<ReturnType<TestCloud['signIn']>>

beforeAll(async () => {
  cloud = await startTestCloud()
  send = await cloud.signIn()
})
afterAll(() => cloud.close())

/**
 * The name does more than name the file: one that begins with "Turned" has its header changed
 * before it is sent.
 */
async function upload(name: string, picture: string, sound?: string): Promise<string> {
  const path = join(cloud.dataFolder, name)
  const sounds = sound ? ['-f', 'lavfi', '-i', sound] : []
  await ffmpeg(['-f', 'lavfi', '-i', picture, ...sounds, path])
  const film = await readFile(path)
  if (name.startsWith('Turned')) turn(film)
  const file = new File([new Uint8Array(film)], name, { type: 'video/mp4' })
  return (await send.upload('/inbox', file)).body.url
}

/** Has players turn it by a quarter, as they do with what a phone has filmed. */
function turn(film: Buffer): void {
  // The matrix begins 44 bytes after the start of the box's type: 4 for the type, 40 for the
  // fields before it in version 0. Its numbers are 16.16 fixed point, hence the shift by 16; the
  // five written here make a quarter turn.
  const matrix = film.indexOf('tkhd') + 44
  for (const [place, value] of [0, 1, 0, -1, 0].entries()) film.writeInt32BE(value << 16, matrix + place * 4)
}

test('clips become one film in their order, as large as the first, for nothing', async () => {
  const universeId = (await send('POST', '/universes', { name: 'Arda' })).body.id
  const ada = `/universes/${universeId}/characters`
  const entityId = (await send('POST', ada, { name: 'Ada' })).body.id
  // Stored as 54 by 96, but shown as 96 by 54 because of the turn. That is the size expected of
  // the whole film below.
  const silent = await upload('Turned.mp4', 'color=black:s=54x96:r=12:d=1')
  const loud = await upload('Loud.mp4', 'color=white:s=108x96:r=30:d=2', 'sine=d=1')
  const merge = (videoUrls: string[]) =>
    send('POST', '/ai/merge-video-clips', { videoUrls, universeId, entityType: 'character', entityId })

  expect(await merge([silent])).toMatchObject({
    status: 422,
    body: { message: 'Choose at least two videos.' },
  })
  const before = (await send('GET', '/credits/balance')).body.balance
  // The middle address has `/api` before it, and the first film comes twice: both must be
  // accepted. The lengths add up to 1 + 2 + 1 = 4 seconds.
  const { videoUrl } = (await merge([silent, `/api${loud}`, silent])).body
  expect((await send('GET', '/credits/balance')).body.balance).toBe(before)
  expect((await send('GET', `${ada}/${entityId}`)).body.gallery_videos).toEqual([videoUrl])

  const clip = join(cloud.dataFolder, 'media', videoUrl)
  const film = await measureFilm(clip)
  expect(film).toMatchObject({ width: 96, height: 54, frameRate: 12, hasSound: true })
  expect(film.duration).toBeCloseTo(4, 0)
  const brightness = async (time: number) => {
    const frame = await takeFrame({ clip, time }, { folder: join(cloud.dataFolder, 'frames') })
    return (await sharp(frame).stats()).channels[0]?.mean
  }
  // The three times fall into the first, second and third clip. Fitted to a height of 54, the
  // white one is about 60 of 96 pixels wide, so the mean is near 159 and not 255.
  expect(await Promise.all([0.5, 2, 3.5].map(brightness))).toEqual([
    0,
    // A higher picture has bars at its sides.
    expect.closeTo(255 * (60 / 96), -1),
    0,
  ])
  // Nothing is heard before its picture is seen.
  const filter = 'silencedetect=d=0.5,ametadata=print:key=lavfi.silence_end:file=-'
  const silences = await ffmpegOutput(['-i', clip, '-af', filter, '-f', 'null', '-'])
  // The only tone belongs to the second clip, which starts after 1 second. Had the silent clip
  // added no silence, the tone would begin at 0.
  expect(Number(/silence_end=([\d.]+)/.exec(silences)?.[1])).toBeCloseTo(1, 0)
})
