import { mapItems, withFields } from '@/frontend/lib/values/document-values'
import type { Timeline, TimelineClip, TimelineTrack } from './cut-types'
import { sortClips } from './normalize-timeline'
import { stayOnFrames } from './stay-on-frames'

/** What an edit of a Cut gives back. */
export interface CutEditResult {
  /** The given timeline itself when nothing changed. */
  timeline: Timeline
  changedClipIds: readonly string[]
  changed: boolean
  /** A short sentence for the person who edits. */
  message?: string
}

export const unchanged = (timeline: Timeline, message?: string): CutEditResult => ({
  timeline,
  changedClipIds: [],
  changed: false,
  ...(message !== undefined && { message }),
})

export const edited = (
  timeline: Timeline,
  changedClipIds: readonly string[],
  message: string,
): CutEditResult => ({ timeline: stayOnFrames(timeline), changedClipIds, changed: true, message })

/** Such as "Moved 3 clips". */
export const counted = (one: string, many: string, count: number) =>
  (count === 1 ? one : many).replace('{0}', String(count))

export const clipEnd = (clip: TimelineClip) => clip.start + clip.duration

export const findTrack = (timeline: Timeline, trackId: string) =>
  timeline.tracks.find((track) => track.id === trackId)

export const findClip = (track: TimelineTrack | undefined, clipId: string) =>
  track?.clips.find((clip) => clip.id === clipId)

/** The clip when it and its track may be edited. */
export function findEditableClip(track: TimelineTrack | undefined, clipId: string): TimelineClip | undefined {
  const clip = track?.locked ? undefined : findClip(track, clipId)
  return clip?.locked ? undefined : clip
}

export const withClips = (track: TimelineTrack, clips: readonly TimelineClip[]): TimelineTrack =>
  withFields(track, { clips: sortClips(clips) })

export function changeTracks(timeline: Timeline, change: (track: TimelineTrack) => TimelineTrack): Timeline {
  return withFields(timeline, { tracks: mapItems(timeline.tracks, change) })
}

/** Puts a track's new version in its place. */
export const replaceTrack = (timeline: Timeline, track: TimelineTrack) =>
  changeTracks(timeline, (other) => (other.id === track.id ? track : other))

/** Puts the new versions of a few clips in their places. */
export function replaceClips(track: TimelineTrack, ...clips: readonly TimelineClip[]): TimelineTrack {
  return withClips(
    track,
    mapItems(track.clips, (clip) => clips.find(({ id }) => id === clip.id) ?? clip),
  )
}
