import type { Timeline, TimelineClip, TimelineTrack } from './cut-types'
import { clipEnd } from './edit-result'
import { clampUnit, normalizeTrackVolume } from './levels'

/** The tracks that are seen or heard: hidden and muted ones are not, nor is other sound beside a soloed track. */
export function playedTracks({ tracks }: Timeline): TimelineTrack[] {
  const solo = tracks.find((track) => track.kind === 'audio' && track.solo)
  return tracks.filter((track) => {
    if (track.hidden) return false
    return track.kind !== 'audio' || (!track.muted && track.volume !== 0 && (!solo || track === solo))
  })
}

export const visibleClips = (track: TimelineTrack) =>
  track.clips.filter((clip) => !clip.hidden && clip.duration > 0)

/**
 * Seconds. Clip times are rounded to milliseconds, and frames begin between two of them: one that begins this much later
 * still belongs to the time.
 */
export const frameRoom = 0.002

/** How much of its source a clip plays. For the rest of its time the last picture stands, without sound. */
export const playedLength = ({ in: from, out, duration }: TimelineClip) =>
  out > from ? Math.min(duration, out - from) : duration

/** The same in frames. The one that begins where its range ends belongs to no clip. */
export const playedFrames = (clip: TimelineClip, fps: number) =>
  Math.max(1, Math.round(playedLength(clip) * fps))

/** The film lasts until the last clip ends, be it a title or a muted sound. */
export function filmDuration(timeline: Timeline): number {
  return Math.max(0, ...playedTracks(timeline).flatMap(visibleClips).map(clipEnd))
}

/** How loud a clip plays, before its fades. Only audio tracks have a volume of their own. */
export function clipLevel(track: TimelineTrack, clip: TimelineClip): number {
  const trackLevel = track.kind === 'audio' ? normalizeTrackVolume(track.volume) : 1
  return clip.muted ? 0 : trackLevel * clampUnit(clip.volume)
}

/** Grades and sound effects are rendered; opacity and all other effects aren't. */
export const hasUnrenderedLook = ({ transform, effects }: TimelineClip) =>
  transform.opacity !== 1 ||
  effects.some(({ enabled, kind }) => enabled !== false && kind !== 'color' && kind !== 'audio')

/** Whether a film needs the file of a clip that it plays. `type` is the file's, where it is known. */
export function playsFile(track: TimelineTrack, clip: TimelineClip, type: unknown): boolean {
  if (track.kind === 'audio') return clipLevel(track, clip) > 0
  // What lies over the picture is a text or a still picture.
  if (track.kind === 'overlay') return Boolean(clip.mediaId) && (type === undefined || type === 'image')
  return track.kind === 'video'
}
