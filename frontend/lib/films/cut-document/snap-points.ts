/*
 * Works out where a dragged clip lands. The edges of the other visible clips on its track and the
 * start of the timeline become snap points; the proposed start is compared with them, and the
 * chosen point decides whether the clip's start or its end is placed there. Each result is put on
 * a frame last.
 */
import { sortedBy } from '@/frontend/lib/values/document-values'
import type { Timeline } from './cut-types'
import { clipEnd, findClip, findTrack } from './edit-result'
import { roundToMillisecond, snapToFrame } from './frame-times'
import { normalizeTimeline } from './normalize-timeline'

export interface SnapPoint {
  start: number
  end: number
  /** 2 for the edge of a clip, 1 for the start of the timeline. */
  strength: number
}

const timelineStart: SnapPoint = { start: 0, end: 0, strength: 1 }
/**
 * In seconds. Edges this close count as one when the neighbours of a snap point are looked up.
 */
const sameEdge = 0.01

/** The other clips that a dragged clip can meet. */
function fixedClips(timeline: Timeline, trackId: string, draggedId: string) {
  const track = findTrack(normalizeTimeline(timeline), trackId)
  if (!track || track.hidden) return []
  return track.clips
    .filter((clip) => !clip.hidden && clip.id !== draggedId)
    .map((clip) => {
      // Keeps the start from being negative, and the end below from coming before it.
      const start = Math.max(0, roundToMillisecond(clip.start))
      return { start, end: Math.max(start, roundToMillisecond(clipEnd(clip))) }
    })
}

export function collectSnapPoints(
  timeline: Timeline,
  trackId: string,
  draggedId: string,
): readonly SnapPoint[] {
  const edges = fixedClips(timeline, trackId, draggedId)
    .flatMap(({ start, end }) => [start, end])
    .map((edge): SnapPoint => ({ start: edge, end: edge, strength: 2 }))
  return sortedBy([...edges, timelineStart], (point) => point.start)
}

/** Where a dragged clip comes to rest: with its start at the end of another clip, or its end at another's start. */
export function snapClipStart(
  timeline: Timeline,
  trackId: string,
  clipId: string,
  proposed: number,
  { snapThreshold = 0.05 } = {},
): number {
  const current = normalizeTimeline(timeline)
  const { fps } = current
  const track = findTrack(current, trackId)
  const clip = findClip(track, clipId)
  if (!track || track.hidden || !clip || clip.hidden) return snapToFrame(proposed, fps)

  const threshold = Math.max(0, snapThreshold)
  // Only the proposed start is measured, not the dragged clip's end. A clip edge beats the start
  // of the timeline, and among equally strong points the later one in the list wins.
  const best = collectSnapPoints(current, trackId, clipId)
    .filter((point) => Math.abs(proposed - point.start) <= threshold)
    .reduce<SnapPoint | undefined>((a, b) => (a && a.strength > b.strength ? a : b), undefined)
  // No clip edge is near, so the clip goes to 0 or stays where it was proposed.
  if (!best || best.strength < 2) return snapToFrame(best?.start ?? proposed, fps)

  const others = fixedClips(current, trackId, clipId)
  const meets = (edge: number) => Math.abs(edge - best.start) <= sameEdge
  const endsThere = others.some(({ end }) => meets(end))
  const startsThere = others.some(({ start }) => meets(start))
  // An end at the point takes precedence, so between two clips that touch the dragged one starts
  // there. If another clip only starts at 5, a dragged clip of 2 seconds starts at 3.
  return snapToFrame(!endsThere && startsThere ? best.start - clip.duration : best.start, fps)
}
