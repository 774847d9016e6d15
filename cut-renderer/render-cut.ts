import { setMaxListeners } from 'node:events'
import type { Readable, Writable } from 'node:stream'
import type { Cut } from '@/frontend/lib/films/cut-document/cut-types'
import { playPictures, playSound } from './clip-players'
import { encoderArguments, type FilmQuality, overlayPipe, picturesPipe, soundPipe } from './encoder'
import { planFilmOverlay } from './film-overlay'
import { planFilm } from './film-plan'
import { followProgress, startMediaTool, StoppedError } from './media-process'
import { drawOverlayPictures } from './overlay-pictures'
import { playInTurn } from './play-in-turn'
import { readSources } from './read-sources'
import { convolutionFilter } from './reverb'
import { hasReverb } from './sound-filters'

/** What the host hands over. */
export interface CutExportJob {
  cut: Cut
  /** Local files by media id. */
  sources: Record<string, string>
  ffmpeg: string
  ffprobe: string
  output: string
  /** Without it, high. */
  quality?: FilmQuality
}

export interface RenderOptions {
  platform: string
  signal: AbortSignal
  /** Microseconds of film that are written. */
  onProgress: (microseconds: string) => void
}

export async function renderCut(
  job: CutExportJob,
  { platform, signal, onProgress }: RenderOptions,
): Promise<void> {
  const film = planFilm(job.cut)
  const { media } = job.cut.data
  const overlay = planFilmOverlay(film, media)
  const sources = await readSources(film, job.sources, job.ffprobe, signal)

  const failure = new AbortController()
  const ending = AbortSignal.any([signal, failure.signal])
  // Every media tool listens, and each sound that overlaps others has one.
  setMaxListeners(0, ending)
  const reverb = film.sounds.flat().some(({ played }) => played && hasReverb(played))
  const convolve = reverb ? await convolutionFilter(job.ffmpeg, signal) : ''
  const players = { ffmpeg: job.ffmpeg, film, sources, convolve, signal: ending }
  const encoder = startMediaTool(
    job.ffmpeg,
    encoderArguments(film, overlay, platform, job),
    [
      'ignore',
      'pipe',
      'pipe',
      'pipe',
      overlay ? 'pipe' : 'ignore',
      ...film.sounds.map(() => 'pipe' as const),
    ],
    ending,
  )
  const pipe = (index: number) => encoder.child.stdio[index] as Writable
  // When the encoder ends too early it says why itself.
  for (const stream of encoder.child.stdio.slice(picturesPipe)) stream?.on('error', () => undefined)
  let frames = 0
  followProgress(encoder.child.stdout as Readable, (name, value) => {
    if (name === 'frame') frames = Number(value)
    if (name === 'out_time_us') onProgress(value)
  })

  const pictures = playInTurn(film.pictures, (clip) => playPictures(players, clip), 2 * film.fps)
  const lanes = film.sounds.map((lane) => playInTurn(lane, (sound) => playSound(players, sound)))
  await allOrStop(failure, [
    encoder.finished,
    feed(pictures, pipe(picturesPipe)),
    ...lanes.map((lane, index) => feed(lane, pipe(soundPipe(index)))),
    ...(overlay ? [feed(drawOverlayPictures(overlay, film, media, job.sources), pipe(overlayPipe))] : []),
  ])
  if (frames < film.frames) throw new Error('The film came out shorter than the Cut.')
}

/** Hands parts over one by one. Unlike a pipeline, a write always tells when the other end is gone. */
async function feed(parts: AsyncIterable<Uint8Array>, encoder: Writable): Promise<void> {
  for await (const part of parts) {
    await new Promise<void>((resolve, reject) => {
      encoder.write(part, (error) => (error ? reject(new StoppedError('The encoder has ended.')) : resolve()))
    })
  }
  encoder.end()
}

/** One failure ends everything; what then only stopped is not its cause. */
async function allOrStop(failure: AbortController, tasks: Promise<void>[]): Promise<void> {
  for (const task of tasks) task.catch(() => failure.abort())
  const results = await Promise.allSettled(tasks)
  const reasons = results.flatMap((result) =>
    result.status === 'rejected' ? [result.reason as unknown] : [],
  )
  if (reasons.length > 0) throw reasons.find((reason) => !(reason instanceof StoppedError)) ?? reasons[0]
}
