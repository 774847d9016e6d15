import type { Readable, Writable } from 'node:stream'
import { pipeline } from 'node:stream/promises'
import type { Cut } from '@/frontend/lib/cut-document/cut-types'
import { playPictures, playSound, type Source } from './clip-players'
import { encoderArguments, overlayPipe, picturesPipe, soundPipe } from './encoder'
import { planFilmOverlay } from './film-overlay'
import { type FilmPlan, planFilm, type Stretch } from './film-plan'
import { followProgress, startMediaTool, StoppedError } from './media-process'
import { drawOverlayPictures } from './overlay-pictures'
import { convolutionFilter } from './reverb'
import { hasReverb } from './sound-filters'
import { readSourceFacts } from './source-facts'

/** What the host hands over. */
export interface CutExportJob {
  cut: Cut
  /** Local files by media id. */
  sources: Record<string, string>
  ffmpeg: string
  ffprobe: string
  output: string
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
  const overlay = planFilmOverlay(film, job.cut.data.media)
  const sources = await readSources(job, film, signal)

  const failure = new AbortController()
  const ending = AbortSignal.any([signal, failure.signal])
  const reverb = film.sounds.flat().some(({ played }) => played && hasReverb(played))
  const convolve = reverb ? await convolutionFilter(job.ffmpeg, signal) : ''
  const players = { ffmpeg: job.ffmpeg, film, sources, convolve, signal: ending }
  const encoder = startMediaTool(
    job.ffmpeg,
    encoderArguments(film, overlay, platform, job.output),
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
  for (const stream of encoder.child.stdio.slice(picturesPipe)) {
    // When the encoder ends too early it says why itself.
    stream?.on('error', () => undefined)
    // Pipes that were lent to other processes don't close by themselves, and without that the encoder never ends here.
    encoder.child.once('exit', () => stream?.destroy())
  }
  let frames = 0
  followProgress(encoder.child.stdout as Readable, (name, value) => {
    if (name === 'frame') frames = Number(value)
    if (name === 'out_time_us') onProgress(value)
  })

  await allOrStop(failure, [
    encoder.finished,
    playAll(film.pictures, pipe(picturesPipe), (stretch, output) => playPictures(players, stretch, output)),
    ...(overlay ? [pipeline(drawOverlayPictures(overlay, film, job.sources), pipe(overlayPipe))] : []),
    ...film.sounds.map((lane, index) =>
      playAll(lane, pipe(soundPipe(index)), (stretch, output) => playSound(players, stretch, output)),
    ),
  ])
  if (frames < film.frames) throw new Error('The film came out shorter than the Cut.')
}

/** Reads every source that is seen or heard once. */
async function readSources(
  job: CutExportJob,
  film: FilmPlan,
  signal: AbortSignal,
): Promise<Map<string, Source>> {
  const clips = [
    ...film.pictures.map(({ played }) => played),
    ...film.sounds.flat().map(({ played }) => played?.clip),
  ]
  const ids = new Set(clips.flatMap((clip) => (clip ? [clip.mediaId ?? ''] : [])))
  const sources = new Map<string, Source>()
  for (const id of ids) {
    const path = job.sources[id]
    if (!path) throw new Error('The source of a clip is missing.')
    sources.set(id, { path, facts: await readSourceFacts(job.ffprobe, path, signal) })
  }
  return sources
}

async function playAll<Played>(
  stretches: readonly Stretch<Played>[],
  output: Writable,
  play: (stretch: Stretch<Played>, output: Writable) => Promise<void>,
): Promise<void> {
  for (const stretch of stretches) await play(stretch, output)
  output.end()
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
