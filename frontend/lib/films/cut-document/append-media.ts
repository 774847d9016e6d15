import type { Timeline, TimelineMedia } from './cut-types'
import { clipEnd, type CutEditResult, findTrack, unchanged } from './edit-result'
import { frameAfterEnd } from './frame-edges'
import { autoArrangeTrack } from './move-clips'
import { addClipToTrack } from './place-clips'
import { randomId } from './text-clips'

/** Seconds that a source takes while nobody knows how long it is. */
const unknownLength = 5

export interface SourceRange {
  in: number
  out: number
}

/** Where a source lands that is dropped on a track: behind all pictures on a video track, else behind its own clips. */
export function trackAppendTime({ tracks, fps }: Timeline, trackId: string): number {
  const target = tracks.find(({ id }) => id === trackId)
  const ends = tracks.flatMap((track) => {
    if (track === target) return track.clips.map(clipEnd)
    const isSeen = target?.kind === 'video' && track.kind === 'video' && !track.hidden
    return isSeen ? track.clips.filter(({ hidden }) => !hidden).map(clipEnd) : []
  })
  return frameAfterEnd(Math.max(0, ...ends), fps)
}

export const sourceClip = (media: TimelineMedia, start: number, range?: SourceRange) => {
  const { in: from, out } = range ?? { in: 0, out: media.duration || unknownLength }
  const { id: mediaId, sourceType, sourceId = mediaId, sourceName = 'Untitled' } = media
  return {
    id: randomId(),
    mediaId,
    start,
    in: from,
    out,
    duration: out - from,
    sourceType,
    sourceId,
    sourceName,
  }
}

export const dropSource = (timeline: Timeline, trackId: string, media: TimelineMedia) =>
  addClipToTrack(timeline, trackId, sourceClip(media, trackAppendTime(timeline, trackId)))

/**
 * Adds a source behind the last clip of a track. A whole video also closes the gaps before it. Sounds stay where they
 * are heard with their pictures.
 */
export function appendSource(
  timeline: Timeline,
  trackId: string,
  media: TimelineMedia,
  range?: SourceRange,
): CutEditResult {
  const clip = sourceClip(media, 0, range)
  if (clip.duration <= 0) return unchanged(timeline)
  const track = findTrack(timeline, trackId)
  const end = Math.max(0, ...(track?.clips ?? []).map(clipEnd))
  const added = addClipToTrack(timeline, trackId, { ...clip, start: frameAfterEnd(end, timeline.fps) })
  if (range || !added.changed || track?.kind !== 'video') return added
  return { ...added, timeline: autoArrangeTrack(added.timeline, trackId).timeline }
}
