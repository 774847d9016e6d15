/*
 * Builds a film project through a running Studio page and returns the addresses of its Cuts. The
 * source media are made on the spot by ffmpeg's test generators, so the length, picture and
 * loudness of each are known beforehand. Data flows one way: a universe, a movie in it, files
 * uploaded for both, then one Cut for each wanted format over the same media and tracks. Clips
 * find their media by the keys of the source table, so a renamed key has to change in the tracks
 * as well.
 */
import { execFileSync } from 'node:child_process'
import { readFileSync } from 'node:fs'
import { basename, extname, join } from 'node:path'
import type { Page } from 'playwright-core'
import type { CutFormat, StoredTrack, TimelineMedia } from '@/frontend/lib/films/cut-document/cut-types'
import { createRecord } from './create-record'

/** Their pictures tell place, colour and moment; their sounds are as loud at any time. */
const sources = {
  wide: ['video', 'wide.mp4', 'testsrc2=size=640x360:rate=30:duration=4', 'sine=frequency=440:duration=4'],
  tall: ['video', 'tall.mp4', 'testsrc2=size=360x640:rate=24:duration=4', 'sine=frequency=660:duration=4'],
  music: ['audio', 'music.wav', undefined, 'sine=frequency=220:duration=9'],
  sign: ['image', 'sign.png', 'smptebars=size=200x100:duration=0.04', undefined],
} as const satisfies Record<string, [TimelineMedia['type'], string, string | undefined, string | undefined]>

/** How loud the sources are: `sine` swings by an eighth. */
export const sourceLevel = 0.125 / Math.SQRT2

/** Everything that a film can hold, in eight seconds. */
const tracks: StoredTrack[] = [
  {
    id: 'pictures',
    kind: 'video',
    clips: [
      {
        id: 'opening',
        mediaId: 'wide',
        start: 0,
        in: 0.5,
        out: 2.5,
        duration: 2,
        crop_position: { x: 15, y: 50 },
        video: { fadeIn: 0.6, fadeOut: 0 },
        audio: { fadeIn: { duration: 0.8, curve: 'linear' } },
      },
      {
        id: 'tall',
        mediaId: 'tall',
        start: 2,
        in: 1,
        out: 2.5,
        duration: 1.5,
        volume: 0.4,
        crop_position: { x: 50, y: 10 },
        video: { fadeIn: 0, fadeOut: 0.5 },
        effects: [
          {
            id: 'grade',
            kind: 'color',
            name: 'Colour',
            params: { saturation: -80, brightness: 20, contrast: 15 },
          },
        ],
      },
      // A gap of half a second, then a clip that outlasts its source.
      { id: 'held', mediaId: 'wide', start: 4, in: 1, out: 3, duration: 4, muted: true },
    ],
  },
  {
    id: 'titles',
    kind: 'text',
    clips: [
      {
        id: 'title',
        clipType: 'text',
        start: 0.5,
        in: 0,
        out: 2.5,
        duration: 2.5,
        text: {
          content: 'The Hundredth\nLamp',
          style: { fontSize: 64, color: '#ffe14d', motion: 'rise', strokeWidth: 3, strokeColor: '#102060' },
          animation: { fadeIn: 0.4, fadeOut: 0.4 },
        },
        keyframes: [
          {
            id: 'a',
            property: 'motion.pose',
            time: 0,
            value: { x: 30, y: 30, opacity: 1 },
            easing: 'easeInOut',
          },
          {
            id: 'b',
            property: 'motion.pose',
            time: 2,
            value: { x: 65, y: 70, opacity: 0.8 },
            easing: 'linear',
          },
        ],
      },
      {
        id: 'caption',
        clipType: 'caption',
        start: 3.2,
        in: 0,
        out: 2,
        duration: 2,
        text: {
          content: 'Nobody lit it.',
          style: { fontSize: 30, fontWeight: 500, backgroundColor: '#101016eb' },
          animation: { fadeIn: 0, fadeOut: 0 },
        },
        transform: { x: 50, y: 85 },
      },
    ],
  },
  {
    id: 'signs',
    kind: 'overlay',
    clips: [
      {
        id: 'sign',
        mediaId: 'sign',
        start: 5,
        in: 0,
        out: 2,
        duration: 2,
        transform: { x: 75, y: 30, scale: 0.8, opacity: 0.7 },
      },
    ],
  },
  {
    id: 'music',
    kind: 'audio',
    volume: 0.8,
    clips: [
      {
        id: 'music',
        mediaId: 'music',
        start: 1,
        in: 0,
        out: 7,
        duration: 7,
        volume: 0.9,
        effects: [
          { id: 'gain', kind: 'audio', name: 'Gain', params: { presetId: 'gain', gainDb: 4 } },
          { id: 'high', kind: 'audio', name: 'Low-pass', params: { presetId: 'lowPass', frequency: 2000 } },
        ],
        audio: {
          fadeIn: { duration: 1.5, curve: 'exponential' },
          fadeOut: { duration: 2, curve: 'sCurve' },
        },
      },
    ],
  },
  {
    id: 'silent',
    kind: 'audio',
    muted: true,
    clips: [{ id: 'unheard', mediaId: 'music', start: 0, out: 8 }],
  },
]

/** Creates a movie with a Cut that uses all that the editor offers. Gives the address of its page. */
export async function createWholeCut(page: Page, folder: string, formats: Partial<CutFormat>[]) {
  // The order is fixed: the movie's path holds the universe's id, and each upload names both.
  const universe = await createRecord(page, '/universes', { name: 'Emberlane' })
  const movies = `/universes/${universe}/movies`
  const movie = await createRecord(page, movies, { title: 'The Hundredth Lamp', name: 'The Hundredth Lamp' })
  const media: TimelineMedia[] = []
  for (const [id, [type, name, picture, sound]] of Object.entries(sources)) {
    const file = join(folder, name)
    // Each generator needs its own `-f lavfi -i` group, and an absent picture or sound adds
    // nothing. So `wide` gets two inputs, which ffmpeg joins in one file, while `music` and `sign`
    // get one each.
    const inputs = [picture, sound].flatMap((input) => (input ? ['-f', 'lavfi', '-i', input] : []))
    // Browsers generally play H.264 only with 4:2:0 colour, which `yuv420p` ensures. An image must
    // end after one frame, and sound needs neither option.
    const still = type === 'image' ? ['-frames:v', '1'] : type === 'video' ? ['-pix_fmt', 'yuv420p'] : []
    // Blocks until the file is complete, and throws if ffmpeg is absent or fails. `-y` replaces a
    // file of the same name instead of asking.
    execFileSync('ffmpeg', ['-v', 'error', '-y', ...inputs, ...still, file])
    const url = await upload(page, file, `${type}/${extname(name).slice(1)}`, {
      entityType: 'movie',
      entityId: movie,
      universeId: universe,
    })
    // These lengths repeat those in the generator strings, 4 seconds for videos and 9 for music,
    // so both have to change together. An image has no length of its own.
    media.push({ id, type, url, ...(type !== 'image' && { duration: type === 'video' ? 4 : 9 }) })
  }
  const color_grading = { temperature: 25, contrast: 10 }
  const cuts: string[] = []
  // One after the other, so the addresses come back in the order of the formats. An empty list
  // still creates the universe, the movie and its media.
  for (const format of formats) {
    const data = { media, format, color_grading, timeline: { fps: 30, tracks } }
    // Chosen here because the address below is put together from it, not from what `createRecord`
    // returns.
    const id = crypto.randomUUID()
    await createRecord(page, `${movies}/${movie}/cuts`, { id, name: `Cut ${format.id}`, data })
    cuts.push(`${movies}/${movie}/cuts/${id}`)
  }
  return cuts
}

/**
 * Sends the file from inside the page, so the relative address and the cookies are those of the
 * page's own origin. The page must therefore already show the Studio.
 */
function upload(page: Page, path: string, type: string, fields: Record<string, string>): Promise<string> {
  // The callback runs in the browser and sees no variables from here, so everything it needs is
  // passed as an argument. Those are serialised, hence the file's bytes travel as base64 text.
  return page.evaluate(
    async ({ name, content, type, fields }) => {
      const form = new FormData()
      for (const [field, value] of Object.entries(fields)) form.set(field, value)
      // `atob` gives one character per byte, with codes from 0 to 255. A PNG's text begins with
      // `iVBO`, which becomes 137, 80, 78.
      const bytes = Uint8Array.from(atob(content), (letter) => letter.codePointAt(0) ?? 0)
      form.set('file', new File([bytes], name, { type }))
      // No content type is set by hand, since the browser adds the multipart one with the boundary
      // that it chose.
      const answer = await fetch('/api/upload', { method: 'POST', body: form })
      return ((await answer.json()) as { url: string }).url
    },
    { name: basename(path), content: readFileSync(path).toString('base64'), type, fields },
  )
}
