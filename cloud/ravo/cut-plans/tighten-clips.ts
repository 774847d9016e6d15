import { isLeadSound } from '@/cloud/films/cuts/lead-sounds'
import { refitClipFades } from '@/frontend/lib/films/cut-document/clip-fades'
import type { Timeline, TimelineClip, TimelineTrack } from '@/frontend/lib/films/cut-document/cut-types'
import { changeTracks, clipEnd, withClips } from '@/frontend/lib/films/cut-document/edit-result'
import { roundToMillisecond, snapUpToFrame } from '@/frontend/lib/films/cut-document/frame-times'
import { isPlainClip, touching } from '@/frontend/lib/films/cut-document/placed-range'
import { stayOnFrames } from '@/frontend/lib/films/cut-document/stay-on-frames'
import { mapItems, withFields } from '@/frontend/lib/values/document-values'

export interface TightenedFilm {
  timeline: Timeline
  /** The clips that lost something of their end. */
  trims: { clip: TimelineClip; duration: number }[]
}

/** How much of a clip stays. */
const share = 0.8
const shortestClip = 1
const smallestTrim = 0.2

/** A time that is taken out of the film, as it lay there before. */
interface Gap {
  from: number
  to: number
}

/**
 * Takes the end off the selected clips, or off those that last longer than usual. What comes later on any track moves up,
 * so that pictures, titles and sound stay together. No title loses any of its time.
 */
export function tightenClips(timeline: Timeline, selected: readonly string[]): TightenedFilm {
  const trims: TightenedFilm['trims'] = []
  const titles = timeline.tracks
    .filter(({ kind }) => kind === 'text')
    .flatMap(({ clips }) => clips.map(clipEnd))
  const lastLocked = Math.max(0, ...lockedPlaces(timeline))
  /** In their order. */
  const gaps: Gap[] = []
  // From the last one on: how far the rest has moved up tells whether it still leaves room.
  for (const clip of chosenClips(timeline, selected).toReversed()) {
    const to = clipEnd(clip)
    const wanted = snapUpToFrame(clip.start + Math.max(shortestClip, clip.duration * share), timeline.fps)
    const from = Math.max(wanted, ...titles.filter((end) => end > clip.start && end <= to + touching))
    const isFree = to > lastLocked + touching && (!gaps[0] || to <= gaps[0].from + touching)
    if (to - from < smallestTrim || !isFree || !canClose(timeline, { from, to }, gaps)) continue
    gaps.unshift({ from, to })
    trims.unshift({ clip, duration: roundToMillisecond(from - clip.start) })
  }
  return { timeline: gaps.length > 0 ? stayOnFrames(withoutGaps(timeline, gaps)) : timeline, trims }
}

const lockedPlaces = ({ tracks }: Timeline) =>
  tracks.flatMap(({ locked, clips }) => clips.filter((clip) => locked || clip.locked).map(placeOf))

/** What one sees of a film, in its order. */
export const picturesOf = ({ tracks }: Timeline): TimelineClip[] =>
  tracks
    .filter(({ kind, hidden }) => kind === 'video' && !hidden)
    .flatMap((track) => track.clips)
    .filter((clip) => !clip.hidden && isPlainClip(clip))
    .toSorted((one, other) => one.start - other.start)

function chosenClips(timeline: Timeline, selected: readonly string[]): TimelineClip[] {
  const locked = new Set(timeline.tracks.flatMap((track) => (track.locked ? track.clips : [])))
  const clips = picturesOf(timeline)
  const chosen = clips.filter(({ id }) => selected.includes(id))
  const usual = clips.reduce((sum, { duration }) => sum + duration, 0) / clips.length
  const meant = chosen.length > 0 ? chosen : clips.filter(({ duration }) => duration >= usual)
  return meant.filter((clip) => !locked.has(clip))
}

/** The early sound of a picture stays joined to it. */
const placeOf = (clip: TimelineClip) => (isLeadSound(clip) ? clipEnd(clip) : clip.start)

/** How far what stands at a time moves up. */
function closedBefore(time: number, gaps: readonly Gap[]): number {
  let closed = 0
  for (const { from, to } of gaps) {
    if (to > time + touching) break
    closed += to - from
  }
  return closed
}

/** What ends with a gap gets shorter, such as a clip's own sound. What plays on, such as music, does so. */
function excessOf(clip: TimelineClip, gaps: readonly Gap[]): number {
  const end = clipEnd(clip)
  const gap = gaps.find(({ to }) => to >= end - touching)
  return gap && placeOf(clip) < gap.to - touching ? Math.max(0, end - gap.from) : 0
}

/** Whether all that comes later can move up without meeting something that goes on playing. */
function canClose({ tracks }: Timeline, gap: Gap, laterGaps: readonly Gap[]): boolean {
  const gaps = [gap, ...laterGaps]
  return tracks.every(({ clips, transitions = [] }) => {
    // In their order, so none of the others comes after the first of those that move.
    const at = clips.findIndex((clip) => placeOf(clip) >= gap.to - touching)
    const others = at < 0 ? clips : clips.slice(0, at)
    const next = clips[at]
    const start = next ? next.start - closedBefore(placeOf(next), gaps) : Infinity
    return (
      !others.some(
        (clip) =>
          clip.start > gap.from + touching ||
          (clipEnd(clip) > start + touching && clipEnd(clip) - excessOf(clip, gaps) > start + touching),
      ) && !transitions.some((one) => Math.abs(one.at - gap.to) <= one.duration / 2 + touching)
    )
  })
}

function withoutGaps(timeline: Timeline, gaps: readonly Gap[]): Timeline {
  const earlier = (time: number) => roundToMillisecond(time - closedBefore(time, gaps))
  const change = (clip: TimelineClip): TimelineClip => {
    const start = roundToMillisecond(clip.start - closedBefore(placeOf(clip), gaps))
    const moved = start === clip.start ? clip : withFields(clip, { start })
    const excess = excessOf(clip, gaps)
    if (excess <= touching) return moved
    return refitClipFades(
      withFields(moved, {
        out: roundToMillisecond(clip.out - excess * (clip.speed ?? 1)),
        duration: roundToMillisecond(clip.duration - excess),
      }),
    )
  }
  const changeTrack = (track: TimelineTrack) =>
    withClips(
      withFields(track, {
        transitions:
          track.transitions && mapItems(track.transitions, (one) => withFields(one, { at: earlier(one.at) })),
      }),
      track.clips.map(change),
    )
  return withFields(changeTracks(timeline, changeTrack), {
    markers: mapItems(timeline.markers, (marker) => withFields(marker, { time: earlier(marker.time) })),
  })
}
