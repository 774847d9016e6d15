/*
 * Makes small real files with ffmpeg and sharp, sends them to a running test cloud and checks
 * which ones it takes. The tests share one cloud, one signed-in sender and one temporary folder,
 * which are set up before the first test and removed after the last. One test goes through
 * formats, the other through sizes.
 */
import { execFileSync } from 'node:child_process'
import { mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import sharp from 'sharp'
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { startTestCloud, type TestCloud } from '../test-cloud'

// Vitest moves this above the imports, so the cloud already loads with the low limit. Small
// pictures of noise are then enough to pass it.
vi.mock('@/settings/limits', () => ({ largestPicture: 60_000 }))

let cloud: TestCloud
let send: Awaited<ReturnType<TestCloud['signIn']>>
const folder = mkdtempSync(join(tmpdir(), 'tembrel-kinds-'))
beforeAll(async () => {
  cloud = await startTestCloud()
  send = await cloud.signIn()
})
afterAll(async () => {
  rmSync(folder, { recursive: true })
  await cloud.close()
})

const film = ['-f', 'lavfi', '-i', 'testsrc2=size=64x48:rate=10:duration=0.5']
const sound = ['-f', 'lavfi', '-i', 'sine=duration=0.5']

/**
 * ffmpeg chooses the container by the ending of `name`, so the ending matters as much as the
 * options. The file that comes back has no type yet.
 */
function write(name: string, ...options: string[]): File {
  const path = join(folder, name)
  execFileSync('ffmpeg', ['-v', 'error', '-y', ...options, path], { stdio: 'ignore' })
  return new File([readFileSync(path)], name)
}
const sent = (file: File, type: string) => new File([file], file.name, { type })

test.each([
  ['image', 'photo.bmp', [...film, '-frames:v', '1'], true],
  ['image', 'scan.tiff', [...film, '-frames:v', '1'], false],
  ['video', 'phone.mov', [...film, ...sound, '-c:v', 'libx265', '-tag:v', 'hvc1'], true],
  ['video', 'camera.mov', [...film, ...sound, '-c:v', 'prores'], true],
  ['video', 'old.avi', [...film, ...sound], false],
  ['audio', 'studio.wav', [...sound, '-c:a', 'pcm_s24le'], true],
  ['audio', 'lossless.flac', sound, true],
  ['audio', 'lossless.m4a', [...sound, '-c:a', 'alac'], false],
  ['audio', 'studio.aiff', sound, false],
  ['audio', 'old.wma', sound, false],
])(
  'wherever an %s comes as %s, it is taken only if it can be shown',
  async (kind, name, options, isShown) => {
    // A type such as `video/x` gives away the kind but not the format, so the verdict can't rest
    // on it.
    const file = sent(write(name, ...options), `${kind}/x`)
    for (const path of ['/inbox', '/upload-temp']) {
      const { status, body } = await send.upload(path, file)
      // The path is compared too, so that a failure shows which of the two routes it came from.
      expect([path, status]).toEqual([path, isShown ? 200 : 415])
      if (!isShown) expect(body.message).toMatch(/^The Studio can’t .* Save it as /)
    }
  },
)

/** Noise, which hardly gets smaller when it is packed. */
async function noise(side: number, background: string): Promise<File> {
  const create = { width: side, height: side, channels: 4, background } as const
  const grain = {
    create: { ...create, channels: 3, noise: { type: 'gaussian', mean: 128, sigma: 40 } },
  } as const
  const input = await sharp(grain).png().toBuffer()
  // `atop` keeps the transparency of the background: over `#ffffff80` the noise stays half
  // transparent, over `#fff` it is opaque.
  const picture = await sharp({ create })
    .composite([{ input, blend: 'atop' }])
    .png()
    .toBuffer()
  return new File([Buffer.from(picture)], 'noise.png', { type: 'image/png' })
}

test('a picture is never larger than what can be shown, uploaded or upscaled', async () => {
  expect(await send.upload('/inbox', await noise(300, '#fff'))).toMatchObject({ status: 413 })

  const enlarge = async (background: string) => {
    const { body } = await send.upload('/inbox', await noise(100, background))
    return send('POST', '/ai/upscale-image', { image_url: body.url, upscale_factor: 2 })
  }
  // Doubled to 200 × 200, the noise has 120,000 bytes of raw colour and would hardly fit as a PNG.
  // An opaque picture can become a JPEG instead; the next one can't, as JPEG holds no
  // transparency.
  const photo = await enlarge('#fff')
  expect(photo.body.urls).toEqual([expect.stringMatching(/\.jpg$/)])

  // Read only after the first enlargement, so that its price doesn't blur the comparison: the
  // refused one must leave the balance as it was.
  const { balance } = (await send('GET', '/credits/balance')).body
  expect(await enlarge('#ffffff80')).toMatchObject({
    status: 422,
    body: { message: 'The picture would become too large. Choose a smaller factor.' },
  })
  expect((await send('GET', '/credits/balance')).body.balance).toBe(balance)
})
