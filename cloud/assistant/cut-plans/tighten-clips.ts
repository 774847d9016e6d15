import { refitClipFades } from '@/frontend/lib/cut-document/clip-fades'
import type { Timeline, TimelineClip, TimelineTrack } from '@/frontend/lib/cut-document/cut-types'
import { mapItems, withFields } from '@/frontend/lib/cut-document/document-values'
import { changeTracks, clipEnd, withClips } from '@/frontend/lib/cut-document/edit-result'
import { roundToMillisecond, snapUpToFrame } from '@/frontend/lib/cut-document/frame-times'
import { isPlainClip, touching } from '@/frontend/lib/cut-document/placed-range'
import { isLeadSound } from '@/cloud/cuts/lead-sounds'

export interface TightenedFilm {
  timeline: Timeline
  /** The clips that lost something of their end. */
  trims: { clip: TimelineClip; duration: number }[]
}

/** How much of a clip stays. */
const share = 0.8
const shortestClip = 1
const smallestTrim = 0.2

/**
 * Takes the end off the selected clips, or off those that last longer than usual. What comes later on any track moves up,
 * so that pictures, titles and sound stay together. No title loses any of its time.
 */
export function tightenClips(timeline: Timeline, selected: readonly string[]): TightenedFilm {
  const film: TightenedFilm = { timeline, trims: [] }
  // From the last one on, so that what was found out of the others still holds.
  for (const clip of chosenClips(timeline, selected).toReversed()) {
    const end = clipEnd(clip)
    const wanted = snapUpToFrame(clip.start + Math.max(shortestClip, clip.duration * share), timeline.fps)
    const at = Math.max(wanted, ...titleEnds(film.timeline, clip))
    if (end - at < smallestTrim || !canClose(film.timeline, at, end)) continue
    film.timeline = takeOut(film.timeline, at, end)
    film.trims.unshift({ clip, duration: roundToMillisecond(at - clip.start) })
  }
  return film
}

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

const titleEnds = ({ tracks }: Timeline, clip: TimelineClip) =>
  tracks
    .filter(({ kind }) => kind === 'text')
    .flatMap((track) => track.clips.map(clipEnd))
    .filter((end) => end > clip.start && end <= clipEnd(clip) + touching)

/** What comes later, and the early sound of what comes next, which stays joined to its picture. */
const comesLater = (clip: TimelineClip, end: number) =>
  clip.start >= end - touching || (isLeadSound(clip) && Math.abs(clipEnd(clip) - end) <= touching)

/** Whether all that comes later can move up without meeting something that goes on playing. */
function canClose({ tracks }: Timeline, at: number, end: number): boolean {
  return tracks.every(({ clips, locked, transitions = [] }) => {
    const later = clips.filter((clip) => comesLater(clip, end))
    const others = clips.filter((clip) => !later.includes(clip))
    const next = Math.min(...later.map(({ start }) => start)) - (end - at)
    const endAfter = (clip: TimelineClip) =>
      clipEnd(clip) > end + touching ? clipEnd(clip) : Math.min(clipEnd(clip), at)
    return (
      !later.some((clip) => locked || clip.locked) &&
      !others.some(({ start }) => start > at + touching) &&
      !others.some((clip) => endAfter(clip) > next + touching) &&
      !transitions.some((one) => Math.abs(one.at - end) <= one.duration / 2 + touching)
    )
  })
}

/** What ends with the range gets shorter, such as a clip's own sound. What plays on, such as music, does so. */
function takeOut(timeline: Timeline, at: number, end: number): Timeline {
  const earlier = (time: number) => roundToMillisecond(time - (end - at))
  const change = (clip: TimelineClip): TimelineClip => {
    if (comesLater(clip, end)) return withFields(clip, { start: earlier(clip.start) })
    const excess = clipEnd(clip) - at
    if (excess <= touching || clipEnd(clip) > end + touching) return clip
    return refitClipFades(
      withFields(clip, {
        out: roundToMillisecond(clip.out - excess * (clip.speed ?? 1)),
        duration: roundToMillisecond(clip.duration - excess),
      }),
    )
  }
  const changeTrack = (track: TimelineTrack) =>
    withClips(
      withFields(track, {
        transitions:
          track.transitions &&
          mapItems(track.transitions, (one) =>
            one.at >= end ? withFields(one, { at: earlier(one.at) }) : one,
          ),
      }),
      track.clips.map(change),
    )
  return withFields(changeTracks(timeline, changeTrack), {
    markers: mapItems(timeline.markers, (marker) =>
      marker.time >= end ? withFields(marker, { time: earlier(marker.time) }) : marker,
    ),
  })
}
