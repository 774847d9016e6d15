import type { Timeline, TimelineClip, TimelineMedia, TrackKind } from './cut-types'
import { clipEnd } from './edit-result'
import { overlaps } from './placed-range'

/** Whether sound that was taken out of a video plays in its place. It does as long as it can be seen on its track. */
export function clipHasExtractedAudio({ tracks }: Timeline, clip: TimelineClip): boolean {
  return tracks.some(
    (track) =>
      track.kind === 'audio' &&
      !track.hidden &&
      track.clips.some((sound) => !sound.hidden && isSoundOf(sound, clip)),
  )
}

/** Whether a clip has sound of its own that can fade and pass through effects. */
export function canEditClipAudioFade(
  clip: TimelineClip,
  kind: TrackKind,
  media: TimelineMedia | undefined,
  timeline: Timeline,
): boolean {
  if (kind === 'audio') return media?.type === 'audio'
  return (
    kind === 'video' &&
    media?.type === 'video' &&
    media.metadata?.hasAudio !== false &&
    !clipHasExtractedAudio(timeline, clip)
  )
}

function isSoundOf(sound: TimelineClip, clip: TimelineClip): boolean {
  if (sound.extractedFromClipId === clip.id) return true
  if (!sound.extractedFromMediaId || sound.extractedFromMediaId !== clip.mediaId) return false
  return !sound.extractedFromClipId || playsAlong(sound, clip)
}

/** In seconds; less than any frame. */
const sameTime = 0.01

/** Parts of a video that was cut up have new ids, and still play the same moments as the sound beneath them. */
const playsAlong = (sound: TimelineClip, clip: TimelineClip) =>
  overlaps(sound, { start: clip.start, end: clipEnd(clip) }) &&
  Math.abs(sound.start - sound.in - (clip.start - clip.in)) < sameTime
