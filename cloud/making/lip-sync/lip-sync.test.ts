/*
 * Makes a face in a short film speak and measures the outcome in the pixels. The setup cuts and
 * uploads a film and a recording that the tests share; each run is started, then followed by its
 * job id until it ends. The tests compare frames of both films around a mouth, and the balance
 * before and after.
 */
import { readFile } from 'node:fs/promises'
import { basename, join } from 'node:path'
import sharp from 'sharp'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { cutFilm } from '@/cloud/artists/cut-film'
import { measureFilm } from '@/cloud/artists/describe-media'
import { takeFrame } from '@/cloud/artists/take-from-film'
import { startTestCloud, type TestCloud } from '@/cloud/test-cloud'
import { wait } from '@/frontend/lib/values/wait'

let cloud: TestCloud
let send: Awaited<ReturnType<TestCloud['signIn']>>
let film: string
let words: string

beforeAll(async () => {
  cloud = await startTestCloud()
  send = await cloud.signIn()
  const place = { folder: join(cloud.dataFolder, 'parts') }
  // Three seconds are enough, as the shared segment speaks from second 1 to 2.
  const part = { clip: join(samples, 'two-of-her.mp4'), from: 0, seconds: 3 }
  film = await upload(await cutFilm(part, place), 'video/mp4')
  words = await upload(join(samples, 'vesper-you-got-thin.mp3'), 'audio/mpeg')
})
afterAll(() => cloud.close())

/**
 * It may stand below `beforeAll`, whose callback runs only after the whole module has been
 * evaluated.
 */
const samples = join(import.meta.dirname, '../../../test/media')

async function upload(path: string, type: string): Promise<string> {
  const file = new File([new Uint8Array(await readFile(path))], basename(path), { type })
  return (await send.upload('/inbox', file)).body.url
}

const balance = async () => (await send('GET', '/credits/balance')).body.balance as number
const pathOf = (url: string) => join(cloud.dataFolder, 'media', url)

const segment = { character_id: 'tove', start_time: 1, end_time: 2, text: '', face_id: 1 }
const start = (fields: object) =>
  send('POST', '/ai/multi-speaker-lip-sync', { video_url: film, universe_id: '', ...fields })

/**
 * Asks every 200 ms and collects each progress it sees. Any status but "processing" ends the loop,
 * failure included; otherwise only the test's timeout does.
 */
async function follow(job: string) {
  const seen = []
  for (;;) {
    const { body } = await send('GET', `/ai/multi-speaker-lip-sync/job-status?job_id=${job}`)
    seen.push(body.progress as number)
    if (body.status !== 'processing') return { ...body, seen }
    await wait(200)
  }
}

/** How much a part of the picture differs between both films, from 0 to 255. `x` is the part's middle. */
async function change(made: string, time: number, x: number): Promise<number> {
  const look = async (url: string) => {
    const frame = await takeFrame({ clip: pathOf(url), time }, { folder: join(cloud.dataFolder, 'frames') })
    // A square of 90 pixels around the middle, in a frame taken to be 960 wide. For 0.7 that is
    // 672 - 45 = 627, so columns 627 to 716 and rows 270 to 359.
    const place = { left: Math.round(x * 960) - 45, top: 270, width: 90, height: 90 }
    return sharp(frame).extract(place).greyscale().raw().toBuffer()
  }
  const [before, after] = await Promise.all([look(film), look(made)])
  // Greyscale leaves one byte a pixel, so this is the mean difference in brightness over the
  // square.
  return before.reduce((sum, value, place) => sum + Math.abs(value - (after[place] ?? 0)), 0) / before.length
}

test('moves only the mouth that speaks, only while it does, at the price that is shown', async () => {
  const before = await balance()
  const { body } = await start({ segments: [{ ...segment, audio_file: words }] })
  const { video_url, status, usage, error, seen } = await follow(body.job_id)
  expect([status, error]).toEqual(['completed', undefined])
  expect(Math.max(...seen)).toBe(1)
  // Four digits mean that the charge may be off by less than 0.00005.
  expect(before - (await balance())).toBeCloseTo(0.014, 4)
  expect(usage.cost).toBeCloseTo(0.014, 4)

  const { duration, hasSound } = await measureFilm(pathOf(video_url))
  // Tenths of a second are compared, so a length from 2.95 to just under 3.05 seconds counts as 3.
  expect([Math.round((duration ?? 0) * 10), hasSound]).toEqual([30, true])
  // The four moments lie within the spoken second. 0.7 is the mouth of face 1 on the right, 0.23
  // that of the other face.
  const speaking = await Promise.all([1.2, 1.4, 1.6, 1.8].map((time) => change(video_url, time, 0.7)))
  const listening = await Promise.all([1.2, 1.4, 1.6, 1.8].map((time) => change(video_url, time, 0.23)))
  // New encoding changes pixels everywhere, so the silent face sets the measure: if it reaches 4,
  // the speaker has to exceed 8.
  expect(Math.max(...speaking)).toBeGreaterThan(2 * Math.max(...listening))
  // At 2.8 the sound is over, and the speaker's mouth should be nearly as it was.
  expect(await change(video_url, 2.8, 0.7)).toBeLessThan(Math.max(...speaking) / 2)

  const { generations } = (await send('GET', '/ai/generations')).body
  expect(generations[0]).toMatchObject({ operation: 'multi_speaker_lip_sync', result_url: video_url })
}, 90_000)

test('a face that isn’t there costs nothing', async () => {
  const before = await balance()
  // The order is accepted, as face numbers aren't compared with the film there; the failure only
  // shows while the job is followed.
  const { body } = await start({ segments: [{ ...segment, face_id: 5, audio_file: words }] })
  expect(await follow(body.job_id)).toMatchObject({
    status: 'failed',
    error: expect.stringContaining('face'),
  })
  expect(await balance()).toBe(before)
})

// The second case ends at 0.5 but starts at 1. Times are checked before sounds, so its 'x' is
// never looked up.
test.each([
  ['nothing to say', { segments: [] }],
  ['a sound that ends before it begins', { segments: [{ ...segment, end_time: 0.5, audio_file: 'x' }] }],
  ['a sound from elsewhere', { segments: [{ ...segment, audio_file: 'https://example.com/a.mp3' }] }],
])('refuses %s', async (_name, fields) => {
  expect((await start(fields)).status).toBe(422)
})
