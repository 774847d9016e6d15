import type { Readable, Writable } from 'node:stream'
import type { TimelineClip } from '@/frontend/lib/cut-document/cut-types'
import type { FilmPlan, PlayedSound, Stretch } from './film-plan'
import { followProgress, options, rawSound, sampleRate, startMediaTool } from './media-process'
import { decimal, pictureFilters, seekLead } from './picture-filters'
import { roomImpulse } from './reverb'
import { soundGraph } from './sound-filters'
import { type SourceFacts, sourceLimits } from './source-facts'

export interface Source {
  path: string
  facts: SourceFacts
}

/**
 * Each stretch of a film is played by a media tool of its own, which writes straight into the encoder's pipe. So a film
 * of any number of clips needs the memory of one.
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

export async function playPictures(
  { ffmpeg, film, sources, signal }: Players,
  { length, played: clip }: Stretch<TimelineClip>,
  output: Writable,
): Promise<void> {
  const input = clip
    ? clipPicture(clip, sources.get(clip.mediaId ?? ''), film)
    : options(`-f lavfi -i color=black:size=${film.width}x${film.height}:rate=${film.fps}`)
  const { child, finished } = startMediaTool(
    ffmpeg,
    [
      ...quiet,
      ...input,
      ...options(`-frames:v ${length} -pix_fmt yuv420p -f rawvideo pipe:1 -progress pipe:3`),
    ],
    ['ignore', output, 'pipe', 'pipe'],
    signal,
  )
  let frames = 0
  followProgress(child.stdio[3] as Readable, (name, value) => {
    if (name === 'frame') frames = Number(value)
  })
  await finished
  if (frames !== length) throw new Error('A clip is longer than its source, or the source is damaged.')
}

function clipPicture(clip: TimelineClip, source: Source | undefined, film: FilmPlan): string[] {
  const picture = source?.facts.picture
  if (!source || !picture) throw new Error('The source of a video clip has no picture.')
  // Every thread holds a few pictures; only large ones need more than two to keep up with the encoder.
  const threads = picture.width * picture.height > 1920 * 1088 ? 0 : 2
  const seek = options(`-threads ${threads} -ss ${decimal(clip.in - seekLead(clip))}`)
  const filters = pictureFilters(clip, picture, film)
  // A damaged picture ends the export instead of getting into the film.
  return ['-xerror', ...seek, ...sourceLimits, '-i', source.path, '-map', '0:v:0', '-vf', filters]
}

export async function playSound(
  { ffmpeg, sources, convolve, signal }: Players,
  { length, played }: Stretch<PlayedSound>,
  output: Writable,
): Promise<void> {
  const source = sources.get(played?.clip.mediaId ?? '')
  const { input, graph, rooms } =
    played && source && source.facts.channels > 0
      ? { input: clipSound(played, source), ...soundGraph(played, length, source.facts.channels, convolve) }
      : {
          input: [],
          graph: `anullsrc=r=${sampleRate}:cl=stereo,atrim=end_sample=${length}[sound]`,
          rooms: [],
        }
  const impulses = rooms.flatMap((_, room) => options(`${rawSound} -i pipe:${3 + room}`))
  const { child, finished } = startMediaTool(
    ffmpeg,
    [...quiet, ...input, ...impulses, '-filter_complex', graph, ...options('-map [sound] -f f32le pipe:1')],
    ['ignore', output, 'pipe', ...rooms.map(() => 'pipe' as const)],
    signal,
  )
  for (const [room, roomSize] of rooms.entries()) {
    const pipe = child.stdio[3 + room] as Writable
    // The tool's own failure says more than the broken pipe that follows it.
    pipe.on('error', () => undefined)
    pipe.end(roomImpulse(roomSize))
  }
  await finished
}

function clipSound({ clip }: PlayedSound, source: Source): string[] {
  const range = options(`-ss ${decimal(clip.in)} -t ${decimal(clip.duration)}`)
  return [...range, ...sourceLimits, '-i', source.path]
}
