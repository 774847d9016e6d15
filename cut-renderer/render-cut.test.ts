import { execFile, spawn } from 'node:child_process'
import { once } from 'node:events'
import { mkdtemp, readFile, rm, truncate, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { promisify } from 'node:util'
import { createCanvas } from '@napi-rs/canvas'
import { afterAll, beforeAll, describe, expect, it, vi } from 'vitest'
import type {
  CutData,
  StoredClip,
  StoredTrack,
  TimelineMedia,
} from '@/frontend/lib/films/cut-document/cut-types'
import { planOverlay } from '@/frontend/lib/films/cut-document/overlay-plan'
import { paintOverlay } from '@/frontend/lib/films/cut-document/paint-overlay'
import { createTextClip } from '@/frontend/lib/films/cut-document/text-clips'
import { buildRenderProgram, programPath } from './build-program'
import { type CutExportJob, renderCut } from './render-cut'
import { loadTitleFonts } from './title-fonts'

// Every test renders a film.
vi.setConfig({ testTimeout: 60_000, hookTimeout: 60_000 })

const run = promisify(execFile)
const size = { width: 320, height: 180 }
const format = { id: 'source-320x180', name: 'Source', aspectRatio: 16 / 9, description: '', ...size }

let folder = ''
const file = (name: string) => join(folder, name)
const make = (name: string, ...args: string[]) => run('ffmpeg', ['-v', 'error', '-y', ...args, file(name)])
const tones = ['tone.mp3', 'tone.flac', 'tone.opus']
const lavfi = (source: string) => ['-f', 'lavfi', '-i', source]

beforeAll(async () => {
  folder = await mkdtemp(join(tmpdir(), 'tembrel-render-test-'))
  loadTitleFonts()
  // Red on the left and blue on the right, twice as wide as high, with a tone; then a grey clip without sound.
  const halves = 'color=red:s=180x180:d=3:r=24,pad=360:180:0:0:blue'
  await make('halves.mp4', ...lavfi(halves), ...lavfi('sine=440:d=3'), '-pix_fmt', 'yuv420p')
  await make('grey.webm', ...lavfi('color=0x808080:s=320x180:d=3:r=30'))
  // One frame each second, red and then blue, with a sound that lasts longer.
  const slow = "color=red:s=320x180:d=2:r=1,drawbox=c=blue:t=fill:enable='gte(n,1)'"
  await make('slow.mp4', ...lavfi(slow), ...lavfi('sine=440:d=3'), '-pix_fmt', 'yuv420p')
  // The same as a browser records it: without a length.
  await make('recorded.webm', '-i', file('slow.mp4'), '-live', '1')
  const later = ['-itsoffset', '0.2', '-i', file('slow.mp4'), '-map', '0:a', '-map', '1:v', '-c', 'copy']
  await make('late-picture.mkv', '-i', file('slow.mp4'), ...later)
  for (const name of tones) await make(name, ...lavfi('sine=880:d=3'))
  await make('green.png', ...lavfi('color=0x00ff00:s=64x36'), '-frames:v', '1')
  await make('truncated.mp4', ...lavfi('testsrc2=s=320x180:d=3'), '-movflags', '+faststart')
  const whole = await readFile(file('truncated.mp4'))
  const half = Math.round(whole.length / 2)
  await writeFile(file('damaged.mp4'), whole.fill(0x5a, half, half + 20_000))
  await truncate(file('truncated.mp4'), half)
  await writeFile(file('nonsense.mp4'), 'not a film')
})

afterAll(() => rm(folder, { recursive: true, force: true }))

const clip = (mediaId: string, start: number, end: number, more: Partial<StoredClip> = {}): StoredClip => ({
  id: `${mediaId}-${start}`,
  mediaId,
  start,
  out: end - start,
  ...more,
})

const media: TimelineMedia[] = [{ id: 'green.png', type: 'image', url: '/images/green.png' }]

function jobFor(tracks: StoredTrack[], more: Partial<CutData> = {}): CutExportJob {
  const data = { timeline: { fps: 25, tracks }, media, format, ...more }
  const names = [
    'halves.mp4',
    'grey.webm',
    'slow.mp4',
    'recorded.webm',
    'late-picture.mkv',
    ...tones,
    'green.png',
    'truncated.mp4',
    'damaged.mp4',
    'nonsense.mp4',
  ]
  return {
    cut: { id: 'cut', name: 'Cut', version: 1, data },
    sources: Object.fromEntries(names.map((name) => [name, file(name)])),
    ffmpeg: 'ffmpeg',
    ffprobe: 'ffprobe',
    output: file(`${crypto.randomUUID()}.mp4`),
  }
}

async function render(tracks: StoredTrack[], more?: Partial<CutData>): Promise<string> {
  const job = jobFor(tracks, more)
  const options = { platform: 'linux', signal: new AbortController().signal, onProgress: () => undefined }
  await renderCut(job, options)
  return job.output
}

async function frameAt(film: string, time: number): Promise<Buffer> {
  const picture = [
    '-frames:v',
    '1',
    '-vf',
    'scale=in_color_matrix=bt709',
    '-pix_fmt',
    'rgb24',
    '-f',
    'rawvideo',
    '-',
  ]
  const { stdout } = await run('ffmpeg', ['-v', 'error', '-ss', String(time), '-i', film, ...picture], {
    encoding: 'buffer',
  })
  return stdout
}

const pixel = (frame: Buffer, x: number, y: number) => [
  ...frame.subarray((y * 320 + x) * 3, (y * 320 + x) * 3 + 3),
]

/** The loudest sample in each of these moments, which last so many eighths of a millisecond. */
async function levels(film: string, moments: number[], length = 400): Promise<number[]> {
  const { stdout } = await run(
    'ffmpeg',
    ['-v', 'error', '-i', film, '-af', 'pan=mono|c0=c0', '-ar', '8000', '-f', 'f32le', '-'],
    {
      encoding: 'buffer',
    },
  )
  return moments.map((moment) => {
    const from = Math.round(moment * 8000)
    const samples = Array.from({ length }, (_, index) => Math.abs(stdout.readFloatLE((from + index) * 4)))
    return Math.max(...samples)
  })
}

it('shows clips, gaps, crops, fades, grades and pictures where the Cut has them', async () => {
  const noir = { id: 'e', kind: 'color', name: 'Color Grade', params: { saturation: -100 } }
  const film = await render([
    {
      id: 'v',
      kind: 'video',
      clips: [
        clip('halves.mp4', 0, 1, { crop_position: { x: 0, y: 50 } }),
        clip('halves.mp4', 1, 2, { in: 1, out: 2, crop_position: { x: 100, y: 50 }, effects: [noir] }),
        clip('grey.webm', 3, 5, { video: { fadeIn: 1 } }),
      ],
    },
    { id: 'o', kind: 'overlay', clips: [clip('green.png', 4, 5, { transform: { x: 50, y: 50 } })] },
    { id: 't', kind: 'text', clips: [createTextClip(5, 1, 'The end')] },
  ])
  const moments = await Promise.all([0.5, 1.5, 2.5, 3.5, 4.5].map((time) => frameAt(film, time)))
  const expected = [
    [170, [255, 0, 0]],
    [150, [18, 18, 18]],
    [160, [0, 0, 0]],
    [160, [64, 64, 64]],
    [160, [0, 255, 0]],
  ] as const
  for (const [index, [x, color]] of expected.entries()) {
    const shown = pixel(moments[index] ?? Buffer.alloc(0), x, 90)
    for (const [channel, value] of color.entries())
      expect(Math.abs((shown[channel] ?? -99) - value)).toBeLessThan(8)
  }
  const { stdout } = await run('ffprobe', [
    '-v',
    'error',
    '-show_entries',
    'format=duration',
    '-of',
    'csv=p=0',
    film,
  ])
  expect(Number(stdout)).toBeCloseTo(6, 1)
})

it('holds a picture until its source shows the next, and the last as long as the sound goes on', async () => {
  const clips = [
    clip('slow.mp4', 0, 0.4, { in: 0.6, out: 1 }),
    clip('slow.mp4', 0.4, 1.9, { in: 1.5, out: 3 }),
  ]
  const film = await render([{ id: 'v', kind: 'video', clips }])
  const frames = await Promise.all([0, 0.4, 1.8].map((time) => frameAt(film, time)))
  const isBlue = frames.map((frame) => (pixel(frame, 160, 90)[2] ?? 0) > 128)
  expect(isBlue).toEqual([false, true, true])
})

it.each(['slow.mp4', 'recorded.webm'])(
  'holds the last picture of %s beyond its end, in silence',
  async (source) => {
    const clips = [
      clip(source, 0, 4),
      // Its range ends before the blue begins.
      clip(source, 4, 6, { out: 0.6, duration: 2 }),
      clip(source, 6, 7, { in: 6, out: 7 }),
    ]
    const film = await render([{ id: 'v', kind: 'video', clips }])
    const moments = [0.5, 1.5, 2.5, 3.5, 4.2, 5.5, 6.5]
    const frames = await Promise.all(moments.map((time) => frameAt(film, time)))
    const isBlue = frames.map((frame) => (pixel(frame, 160, 90)[2] ?? 0) > 128)
    expect(isBlue).toEqual([false, true, true, true, false, false, true])
    const isHeard = (await levels(film, moments)).map((level) => level > 0.01)
    expect(isHeard).toEqual([true, true, true, false, true, false, false])
  },
)

it('ends with its last picture when only the sound goes on for a frame', async () => {
  const tracks = [
    { id: 'v', kind: 'video', clips: [clip('grey.webm', 0, 1)] },
    { id: 'a', kind: 'audio', clips: [clip('tone.mp3', 0, 1.04)] },
  ]
  const film = await render(tracks, { timeline: { fps: 30, tracks } })
  expect(pixel(await frameAt(film, 29.5 / 30), 160, 90)[0]).toBeGreaterThan(100)
})

it('shows a title as it is drawn', async () => {
  const title = createTextClip(0.5, 2, 'Wörter & Bilder')
  const tracks = [
    { id: 'v', kind: 'video', clips: [clip('grey.webm', 0, 3)] },
    { id: 't', kind: 'text', clips: [title] },
  ]
  const film = await render(tracks)
  for (const time of [0.6, 1.5, 2.6]) {
    const context = createCanvas(size.width, size.height).getContext('2d')
    context.fillStyle = '#808080'
    context.fillRect(0, 0, size.width, size.height)
    paintOverlay(context, planOverlay({ tracks }, time, [], size), () => undefined)
    const drawn = context.getImageData(0, 0, size.width, size.height).data
    const shown = await frameAt(film, time)
    let difference = 0
    for (let index = 0; index < size.width * size.height; index += 1) {
      difference += Math.abs((drawn[index * 4] ?? 0) - (shown[index * 3] ?? 0))
    }
    expect(difference / (size.width * size.height)).toBeLessThan(2)
  }
})

it('plays the sound that comes before the first picture of its source', async () => {
  const film = await render([{ id: 'v', kind: 'video', clips: [clip('late-picture.mkv', 0, 1)] }])
  expect((await levels(film, [0.02]))[0]).toBeGreaterThan(0.01)
})

it('shows a title on each of its frames', async () => {
  const title = createTextClip(0.667, 1, 'MMM')
  const text = title.text && { ...title.text, animation: { fadeIn: 0.2, fadeOut: 0 } }
  const tracks = [
    { id: 'v', kind: 'video', clips: [clip('grey.webm', 0, 2)] },
    { id: 't', kind: 'text', clips: [{ ...title, text }] },
  ]
  const film = await render(tracks, { timeline: { fps: 30, tracks } })
  const frames = await Promise.all([25, 26, 27, 49, 50].map((frame) => frameAt(film, (frame - 0.5) / 30)))
  expect(frames.map((frame) => frame.some((value) => value > 200))).toEqual([true, true, true, true, false])
})

it('mixes the sound with its levels, fades and gaps', async () => {
  const film = await render([
    { id: 'v', kind: 'video', clips: [clip('halves.mp4', 0, 1), clip('grey.webm', 1, 4)] },
    {
      id: 'a',
      kind: 'audio',
      volume: 0.5,
      clips: [clip('tone.mp3', 2, 4, { audio: { fadeOut: { duration: 1 } } })],
    },
    { id: 'm', kind: 'audio', muted: true, clips: [clip('tone.mp3', 0, 4)] },
  ])
  const [own = 0, gap = 1, music = 0, fading = 0, end = 1] = await levels(film, [0.5, 1.5, 2.5, 3.5, 3.94])
  expect(own).toBeCloseTo(0.125, 2)
  expect(gap).toBeLessThan(0.001)
  expect(music / own).toBeCloseTo(0.5, 1)
  expect(fading / music).toBeCloseTo(0.5, 1)
  expect(end).toBeLessThan(0.01)
})

it.each(tones)('plays %s from its first moment on, also where it was cut', async (tone) => {
  const parts = [clip(tone, 0, 1), clip(tone, 1, 2, { in: 1.3, out: 2.3 })]
  const film = await render([
    { id: 'v', kind: 'video', clips: [clip('grey.webm', 0, 2)] },
    { id: 'a', kind: 'audio', clips: parts },
  ])
  for (const level of await levels(film, [0.01, 0.5, 1.005, 1.015], 40)) expect(level).toBeGreaterThan(0.08)
})

describe('failing', () => {
  it.each<[string, StoredTrack[], RegExp]>([
    [
      'a truncated source',
      [{ id: 'v', kind: 'video', clips: [clip('truncated.mp4', 0, 3)] }],
      /truncated|source is damaged/,
    ],
    ['a damaged source', [{ id: 'v', kind: 'video', clips: [clip('damaged.mp4', 0, 3)] }], /./],
    [
      'a source that is no film',
      [{ id: 'v', kind: 'video', clips: [clip('nonsense.mp4', 0, 3)] }],
      /nonsense|Invalid/,
    ],
    [
      'a source that was not handed over',
      [{ id: 'v', kind: 'video', clips: [clip('lost', 0, 3)] }],
      /missing/,
    ],
    ['a Cut without a picture', [{ id: 't', kind: 'text', clips: [createTextClip(0)] }], /no visible video/],
  ])('says so for %s', async (_, tracks, message) => {
    await expect(render(tracks)).rejects.toThrow(message)
  })

  it('ends its media tools when it is told to stop', async () => {
    await buildRenderProgram()
    const job = jobFor([
      {
        id: 'v',
        kind: 'video',
        clips: Array.from({ length: 200 }, (_, at) => clip('grey.webm', at * 3, at * 3 + 3)),
      },
    ])
    const program = spawn(programPath, { stdio: ['pipe', 'pipe', 'inherit'] })
    program.stdin.end(JSON.stringify(job))
    await once(program.stdout, 'data')
    program.kill()
    const [code] = (await once(program, 'exit')) as [number]
    expect(code).toBe(1)
    const { stdout } = await run('ps', ['-eo', 'args'])
    expect(stdout).not.toContain(job.output)
  })
})
