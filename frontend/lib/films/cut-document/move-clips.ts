/*
 * Moves clips in time or from track to track, and packs a track. Each edit first puts the timeline
 * in order with `normalizeTimeline`, looks up tracks and clips in that result, and builds a
 * `CutEditResult` from changed copies. An edit that is refused passes the given timeline to
 * `unchanged`, not the normalized one. Starts are in seconds and are brought to the frames of the
 * timeline before they are stored.
 */
import { text } from '@/frontend/lib/language/text'
import { mapItems, withFields } from '@/frontend/lib/values/document-values'
import type { Timeline, TimelineClip } from './cut-types'
import {
  changeTracks,
  clipEnd,
  counted,
  type CutEditResult,
  edited,
  findEditableClip,
  findTrack,
  replaceClips,
  replaceTrack,
  unchanged,
  withClips,
} from './edit-result'
import { frameAfterEnd } from './frame-edges'
import { snapToFrame } from './frame-times'
import { normalizeTimeline } from './normalize-timeline'

export function moveClipOnTrack(
  timeline: Timeline,
  trackId: string,
  clipId: string,
  start: number,
): CutEditResult {
  const current = normalizeTimeline(timeline)
  const track = findTrack(current, trackId)
  const clip = findEditableClip(track, clipId)
  if (!track || !clip) return unchanged(timeline)
  const moved = withFields(clip, { start: snapToFrame(start, current.fps) })
  return edited(replaceTrack(current, replaceClips(track, moved)), [clipId], 'Moved clip')
}

export function moveClipToTrack(
  timeline: Timeline,
  fromTrackId: string,
  toTrackId: string,
  clipId: string,
  start: number,
): CutEditResult {
  const current = normalizeTimeline(timeline)
  const from = findTrack(current, fromTrackId)
  const to = findTrack(current, toTrackId)
  const clip = findEditableClip(from, clipId)
  if (!clip || !to || to.locked || to.kind !== from?.kind) return unchanged(timeline)

  const moved = withFields(clip, { start: snapToFrame(start, current.fps) })
  const next = changeTracks(current, (track) => {
    if (track !== from && track !== to) return track
    // The clip is told by identity, so it has to come from `current`. When both tracks are the
    // same one, it is taken out here and added once below, so it is not doubled.
    const others = track.clips.filter((other) => other !== clip)
    return withClips(track, track === to ? [...others, moved] : others)
  })
  return edited(next, [clipId], 'Moved clip')
}

export interface ClipMove {
  trackId: string
  clipId: string
  start: number
}

export function moveClipSet(timeline: Timeline, moves: readonly ClipMove[]): CutEditResult {
  const current = normalizeTimeline(timeline)
  const starts = new Map<string, Map<string, number>>()
  // Grouped by track, then by clip, so each track is rebuilt once however many of its clips move.
  // If a clip is listed twice, the later start wins.
  for (const { trackId, clipId, start } of moves) {
    const onTrack = starts.get(trackId) ?? new Map<string, number>()
    starts.set(trackId, onTrack.set(clipId, snapToFrame(start, current.fps)))
  }

  const ids: string[] = []
  const next = changeTracks(current, (track) => {
    const onTrack = starts.get(track.id)
    if (!onTrack || track.locked) return track
    const move = (clip: TimelineClip) => {
      const start = onTrack.get(clip.id)
      // The wanted start is snapped already, so a move that snaps back to the clip's own start
      // counts as none. A locked clip stays behind while the rest of the set moves.
      if (start === undefined || start === clip.start || clip.locked) return clip
      ids.push(clip.id)
      return withFields(clip, { start })
    }
    return withClips(track, mapItems(track.clips, move))
  })
  // `ids` is filled while `changeTracks` runs, so it can only be read after it.
  return ids.length > 0
    ? edited(next, ids, counted(text('Moved {0} clip'), text('Moved {0} clips'), ids.length))
    : unchanged(timeline)
}

/** Packs a track: its clips follow one another, around those that are locked. */
export function autoArrangeTrack(timeline: Timeline, trackId: string): CutEditResult {
  const current = normalizeTimeline(timeline)
  const track = findTrack(current, trackId)
  if (!track || track.locked || track.hidden) return unchanged(timeline)

  let cursor = 0
  // Relies on clips sorted by start. With clips at 3–5, locked at 5–7 and at 9–10 s, the first
  // goes to 0–2, the locked one sets the cursor to 7, and the last goes to 7–8. The time before a
  // locked clip is not filled from behind it.
  const place = (clip: TimelineClip) => {
    const placed = clip.locked ? clip : withFields(clip, { start: frameAfterEnd(cursor, current.fps) })
    // A locked clip that ends before the cursor must not pull it back, or the next clip would land
    // on the one before.
    cursor = clip.locked ? Math.max(cursor, clipEnd(clip)) : clipEnd(placed)
    return placed
  }
  const arranged = track.clips.map(place)
  // Compared by identity: this counts on `withFields` returning the same clip when its start stays
  // as it was.
  if (arranged.every((clip, index) => clip === track.clips[index])) return unchanged(timeline)
  const ids = track.clips.filter((clip) => !clip.locked).map((clip) => clip.id)
  return edited(replaceTrack(current, withClips(track, arranged)), ids, 'Auto-arranged clips')
}
