/*
 * Moves clips in time and between tracks by building a changed timeline. Each edit normalizes the
 * timeline first, looks up tracks and clips in the result and puts new starts on frames at its
 * rate. An edit that can't happen or changes nothing hands the caller's own timeline to
 * `unchanged`; a done one goes to `edited` with the clip ids and a label.
 */
import type { Timeline, TimelineClip } from './cut-types'
import { withFields } from './document-values'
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
import { snapToFrame, snapUpToFrame } from './frame-times'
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
  // A missing source track ends here too, since the target's kind then differs from undefined.
  if (!clip || !to || to.locked || to.kind !== from?.kind) return unchanged(timeline)

  const moved = withFields(clip, { start: snapToFrame(start, current.fps) })
  // Both tracks change in one pass, so no timeline in between lacks the clip or holds it twice.
  // When source and target are the same track, the clip is taken out and put back once with its
  // new start.
  const next = changeTracks(current, (track) => {
    if (track !== from && track !== to) return track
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
  // New starts by track id, then by clip id, so that several moves on one track rebuild it once.
  const moved = new Map<string, Map<string, number>>()
  const ids: string[] = []
  for (const { trackId, clipId, start } of moves) {
    const clip = findEditableClip(findTrack(current, trackId), clipId)
    const at = snapToFrame(start, current.fps)
    // Compared after snapping: at 30 frames a second, a move from 1 to 1.01 rounds back to frame
    // 30 and isn't counted. A clip that can't be edited is passed over without stopping the
    // others.
    if (!clip || clip.start === at) continue
    ids.push(clipId)
    moved.set(trackId, (moved.get(trackId) ?? new Map<string, number>()).set(clipId, at))
  }
  if (ids.length === 0) return unchanged(timeline)

  const next = changeTracks(current, (track) => {
    const starts = moved.get(track.id)
    if (!starts) return track
    return withClips(
      track,
      track.clips.map((clip) => withFields(clip, { start: starts.get(clip.id) ?? clip.start })),
    )
  })
  return edited(next, ids, counted('Moved', ids.length))
}

/** Packs a track: its clips follow one another, around those that are locked. */
export function autoArrangeTrack(timeline: Timeline, trackId: string): CutEditResult {
  const current = normalizeTimeline(timeline)
  const track = findTrack(current, trackId)
  if (!track || track.locked || track.hidden) return unchanged(timeline)

  let cursor = 0
  const place = (clip: TimelineClip) => {
    // Rounding up keeps a clip from starting before the one ahead has ended: a cursor of 1.01 at
    // 30 frames a second gives frame 31, or 1.033, where the nearest frame would be at 1.
    const placed = clip.locked ? clip : withFields(clip, { start: snapUpToFrame(cursor, current.fps) })
    // A locked clip may end before the cursor, so it can push the cursor on but never pull it
    // back.
    cursor = clip.locked ? Math.max(cursor, clipEnd(clip)) : clipEnd(placed)
    return placed
  }
  const arranged = track.clips.map(place)
  // Compared by identity: a track that is empty or has only locked clips comes out unchanged.
  if (arranged.every((clip, index) => clip === track.clips[index])) return unchanged(timeline)
  const ids = track.clips.filter((clip) => !clip.locked).map((clip) => clip.id)
  return edited(replaceTrack(current, withClips(track, arranged)), ids, 'Auto-arranged clips')
}
