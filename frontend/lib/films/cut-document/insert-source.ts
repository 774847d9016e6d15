import { withFields } from '@/frontend/lib/values/document-values'
import { sourceClip } from './append-media'
import type { Timeline, TimelineMedia } from './cut-types'
import {
  clipEnd,
  type CutEditResult,
  edited,
  findTrack,
  replaceTrack,
  unchanged,
  withClips,
} from './edit-result'
import { frameAfterEnd, startsBeforeEnd } from './frame-edges'
import { normalizeClip, normalizeTimeline } from './normalize-timeline'
import { snapClipToFrames } from './place-clips'
import { touching } from './placed-range'

/**
 * Puts a source at a moment of a track, or behind the clip that plays there by now. Whatever begins later on this track
 * makes room; other tracks stay as they are.
 */
export function insertSource(
  timeline: Timeline,
  trackId: string,
  media: TimelineMedia,
  time: number,
): CutEditResult {
  const current = normalizeTimeline(timeline)
  const track = findTrack(current, trackId)
  if (track?.kind !== media.type) return unchanged(timeline)
  const { fps } = current
  const playing = track.clips.filter(
    (clip) => clip.start < time - touching && startsBeforeEnd(time, clipEnd(clip)),
  )
  const start = frameAfterEnd(Math.max(time, ...playing.map(clipEnd)), fps)
  const added = normalizeClip(snapClipToFrames(sourceClip(media, start), fps), track)
  const clips = track.clips.map((clip) =>
    clip.start < start - touching
      ? clip
      : withFields(clip, { start: frameAfterEnd(clip.start + added.duration, fps) }),
  )
  return edited(replaceTrack(current, withClips(track, [...clips, added])), [added.id], 'Added clip')
}
