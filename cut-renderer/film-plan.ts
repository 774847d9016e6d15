import { normalizeColorGrading } from '@/frontend/lib/films/cut-document/color-grading'
import { savedCutFormat } from '@/frontend/lib/films/cut-document/cut-formats'
import type {
  ColorGrading,
  Cut,
  Timeline,
  TimelineClip,
  TimelineTrack,
} from '@/frontend/lib/films/cut-document/cut-types'
import { clipHasExtractedAudio } from '@/frontend/lib/films/cut-document/extracted-sound'
import {
  clipLevel,
  filmDuration,
  playedTracks,
  visibleClips,
} from '@/frontend/lib/films/cut-document/film-content'
import { secondsToFrame } from '@/frontend/lib/films/cut-document/frame-times'
import { normalizeTimeline } from '@/frontend/lib/films/cut-document/normalize-timeline'
import { sampleRate } from './media-process'

/** A stretch of a stream: a clip, or what is there without one. */
export interface Stretch<Played> {
  /** Frames of picture or samples of sound. */
  length: number
  played?: Played
}

export interface PlayedSound {
  clip: TimelineClip
  level: number
}

export interface FilmPlan {
  timeline: Timeline
  width: number
  height: number
  fps: number
  /** The length in frames. */
  frames: number
  grading: ColorGrading
  /** One picture after the other, without a gap. */
  pictures: Stretch<TimelineClip>[]
  /** Sounds that overlap lie in lanes of their own. */
  sounds: Stretch<PlayedSound>[][]
}

export function planFilm({ data }: Cut): FilmPlan {
  const timeline = normalizeTimeline(data.timeline)
  const { fps } = timeline
  const format = savedCutFormat(data.format)
  const tracks = playedTracks(timeline)
  const frames = secondsToFrame(filmDuration(timeline), fps)
  const pictures = tracks.filter((track) => track.kind === 'video').flatMap(visibleClips)
  if (pictures.length === 0) throw new Error('The Cut has no visible video clip.')
  return {
    timeline,
    width: evenSize(format.width),
    height: evenSize(format.height),
    fps,
    frames,
    grading: normalizeColorGrading(data.color_grading),
    pictures: layOut(pictures, (clip) => clip, fps, frames),
    sounds: separateLanes(tracks.flatMap((track) => playedSounds(timeline, track))).map((lane) =>
      layOut(lane, (sound) => sound.clip, sampleRate),
    ),
  }
}

/** The encoders halve the colour's resolution. */
const evenSize = (size: number) => Math.max(2, 2 * Math.round(size / 2))

function playedSounds(timeline: Timeline, track: TimelineTrack): PlayedSound[] {
  if (track.kind !== 'audio' && track.kind !== 'video') return []
  return visibleClips(track)
    .filter((clip) => track.kind === 'audio' || !clipHasExtractedAudio(timeline, clip))
    .map((clip) => ({ clip, level: clipLevel(track, clip) }))
    .filter((sound) => sound.level > 0)
}

const byStart = (a: TimelineClip, b: TimelineClip) => a.start - b.start

function separateLanes(sounds: readonly PlayedSound[]): PlayedSound[][] {
  const lanes: PlayedSound[][] = []
  for (const sound of [...sounds].sort((a, b) => byStart(a.clip, b.clip))) {
    const free = lanes.find((lane) => {
      const last = lane.at(-1)?.clip
      return last !== undefined && last.start + last.duration <= sound.clip.start + 0.001
    })
    if (free) free.push(sound)
    else lanes.push([sound])
  }
  return lanes
}

/** Turns times into whole units from the film's start, so that no rounding adds up, and fills the gaps. */
function layOut<Played>(
  items: readonly Played[],
  clipOf: (item: Played) => TimelineClip,
  rate: number,
  total = 0,
): Stretch<Played>[] {
  const stretches: Stretch<Played>[] = []
  let end = 0
  for (const played of [...items].sort((a, b) => byStart(clipOf(a), clipOf(b)))) {
    const { start, duration } = clipOf(played)
    const from = Math.max(end, Math.round(start * rate))
    const to = Math.round((start + duration) * rate)
    if (to <= from) continue
    if (from > end) stretches.push({ length: from - end })
    stretches.push({ length: to - from, played })
    end = to
  }
  const last = stretches.at(-1)
  // Many sounds end a moment after their picture, which would leave a black flash.
  if (last && total - end === 1) last.length += 1
  else if (total > end) stretches.push({ length: total - end })
  return stretches
}
