import type { Socket } from 'node:net'
import { PassThrough, Readable, type Writable } from 'node:stream'
import type { TimelineClip } from '@/frontend/lib/films/cut-document/cut-types'
import { playedLength } from '@/frontend/lib/films/cut-document/film-content'
import type { FilmPlan, PlayedSound, Stretch } from './film-plan'
import { options, rawSound, startMediaTool } from './media-process'
import { decimal, pictureFilters } from './picture-filters'
import type { Playing } from './play-in-turn'
import type { Source } from './read-sources'
import { roomImpulse } from './reverb'
import { soundGraph } from './sound-filters'
import { type SourceFacts, sourceLimits } from './source-facts'

/**
 * Each clip of a film is played by a media tool of its own, whose output goes on to the encoder. So a film of any number
 * of clips needs the memory of a few.
 */
export interface Players {
  ffmpeg: string
  film: FilmPlan
  /** By media id. */
  sources: ReadonlyMap<string, Source>
  /** The filter that lays a room's echo over a sound. */
  convolve: string
  signal: AbortSignal
}

const quiet = options('-hide_banner -v error -nostdin')

/** Browsers count a source's time from 0, also when its first picture or sound comes later. */
const from = (time: number, { countsDelay }: SourceFacts) => [
  ...(countsDelay ? [] : options('-seek_timestamp 1')),
  ...(time > 0 ? options(`-ss ${decimal(time)}`) : []),
]

/** So long before its end a source surely shows its last picture; a clip that begins later shows it too. */
const lastMoment = 0.02

export function playPictures(
  { ffmpeg, film, sources, signal }: Players,
  { length, played: clip }: Stretch<TimelineClip>,
): Playing {
  const pixels = film.width * film.height
  const size = pixels * 1.5 * length
  if (!clip) return playAgain(Buffer.alloc(pixels * 1.5, 128).fill(16, 0, pixels), size)

  const input = clipPicture(clip, sources.get(clip.mediaId ?? ''), film)
  const output = options(`-frames:v ${length} -pix_fmt yuv420p -f rawvideo pipe:1`)
  const { child, finished } = startMediaTool(
    ffmpeg,
    [...quiet, ...input, ...output],
    ['ignore', 'pipe', 'pipe'],
    signal,
  )
  const stream = child.stdout as Socket
  const expectAll = async () => {
    await finished
    if (stream.bytesRead !== size) throw new Error('The source of a clip is damaged.')
  }
  return { output: heldBack(stream), finished: expectAll() }
}

/** What a media tool writes before its turn must wait: left alone, it would be lost when the tool ends. */
const heldBack = (output: Readable) => output.pipe(new PassThrough())

/** Plays black or silence. */
function playAgain(part: Buffer, size: number): Playing {
  function* parts() {
    for (let left = size; left > 0; left -= part.length) yield part.subarray(0, left)
  }
  return { output: Readable.from(parts()), finished: Promise.resolve() }
}

function clipPicture(clip: TimelineClip, source: Source | undefined, film: FilmPlan): string[] {
  const picture = source?.facts.picture
  if (!source || !picture) throw new Error('The source of a video clip has no picture.')
  // Every thread holds a few pictures; only large ones need more than two to keep up with the encoder.
  const threads = picture.width * picture.height > 1920 * 1088 ? 4 : 2
  // The frame that is on screen when the clip begins may have begun long before.
  const begin = Math.min(clip.in, Math.max(0, picture.end - lastMoment))
  const seek = [...options(`-threads ${threads} -noaccurate_seek`), ...from(begin, source.facts)]
  const filters = pictureFilters(clip, picture, film)
  // A damaged picture ends the export instead of getting into the film.
  return ['-xerror', ...seek, ...sourceLimits, '-i', source.path, '-map', '0:v:0', '-vf', filters]
}

/** A decoder that starts within a sound is silent at first, so it starts so many seconds early. */
const longestLead = 0.5

const silence = Buffer.alloc(65_536)
const bytesPerSample = 8

export function playSound(
  { ffmpeg, sources, convolve, signal }: Players,
  { length, played }: Stretch<PlayedSound>,
): Playing {
  const source = sources.get(played?.clip.mediaId ?? '')
  if (!played || !source || source.facts.channels === 0) return playAgain(silence, length * bytesPerSample)

  const lead = Math.min(played.clip.in, longestLead)
  const { graph, rooms } = soundGraph(played, { length, lead }, source.facts.channels, convolve)
  const impulses = rooms.flatMap((_, room) => options(`${rawSound} -i pipe:${3 + room}`))
  const { child, finished } = startMediaTool(
    ffmpeg,
    [
      ...quiet,
      ...clipSound(played, lead, source),
      ...impulses,
      '-filter_complex',
      graph,
      ...options('-map [sound] -f f32le pipe:1'),
    ],
    ['ignore', 'pipe', 'pipe', ...rooms.map(() => 'pipe' as const)],
    signal,
  )
  for (const [room, roomSize] of rooms.entries()) {
    const pipe = child.stdio[3 + room] as Writable
    // The tool's own failure says more than the broken pipe that follows it.
    pipe.on('error', () => undefined)
    pipe.end(roomImpulse(roomSize))
  }
  return { output: heldBack(child.stdout as Readable), finished }
}

function clipSound({ clip }: PlayedSound, lead: number, source: Source): string[] {
  const length = options(`-t ${decimal(lead + playedLength(clip))}`)
  const range = [...from(clip.in - lead, source.facts), ...length]
  return [...range, ...sourceLimits, '-i', source.path]
}
