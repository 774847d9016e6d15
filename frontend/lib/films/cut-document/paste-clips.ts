/*
 * Pastes copied clips at a time with new ids and keeps their distances from one another. A first
 * pass picks a track and a start for each clip and notes its new id; a second adds the copies to
 * the tracks. The passes are apart because a clip may refer to another whose new id is only known
 * once all have been placed.
 */
import { text } from '@/frontend/lib/language/text'
import { withFields } from '@/frontend/lib/values/document-values'
import type { Timeline, TimelineClip, TrackKind } from './cut-types'
import { changeTracks, counted, type CutEditResult, edited, unchanged, withClips } from './edit-result'
import { snapToFrame } from './frame-times'
import { normalizeTimeline } from './normalize-timeline'
import { randomId } from './text-clips'

/** A copied clip remembers where it came from. */
export interface ClipboardClip extends TimelineClip {
  kind: TrackKind
  sourceTrackId: string
}

export function pasteClipSet(
  timeline: Timeline,
  clipboard: readonly ClipboardClip[],
  targetTrackId: string | undefined,
  time: number,
  newId = randomId,
): CutEditResult {
  const current = normalizeTimeline(timeline)
  // While a film is paused, the playhead may stand between two frames.
  const from = snapToFrame(time, current.fps)
  // The earliest copied clip lands on the playhead: clips from 4 and 6 s pasted at 10 go to 10 and
  // 12.
  const first = Math.min(...clipboard.map((clip) => clip.start))
  const oneKind = clipboard.every((clip) => clip.kind === clipboard[0]?.kind)
  const open = current.tracks.filter((track) => !track.locked && !track.hidden)
  const pasted = new Map<string, TimelineClip[]>()
  /** By the id of the clip that was copied. */
  const ids = new Map<string, string>()

  // The two fields that only the clipboard needs are taken off here, so they don't get into the
  // timeline.
  for (const { kind, sourceTrackId, ...clip } of clipboard) {
    const takers = open.filter((track) => track.kind === kind)
    // The chosen track counts only when all clips are of one kind. Then comes the track of origin,
    // then the first open one. Without any open track of its kind, a clip is left out.
    const taker =
      (oneKind && takers.find((track) => track.id === targetTrackId)) ||
      takers.find((track) => track.id === sourceTrackId) ||
      takers[0]
    if (!taker) continue
    const id = newId()
    const start = snapToFrame(from + clip.start - first, current.fps)
    ids.set(clip.id, id)
    const onTrack = pasted.get(taker.id) ?? []
    onTrack.push({ ...clip, id, start })
    pasted.set(taker.id, onTrack)
  }
  // Also the way out for an empty clipboard.
  if (ids.size === 0) return unchanged(timeline)

  /** Sound that was copied with its video belongs to the copy. */
  const follow = (clip: TimelineClip) => {
    // If the video was not pasted along, the sound keeps its link to the original.
    const source = ids.get(clip.extractedFromClipId ?? '')
    return source ? withFields(clip, { extractedFromClipId: source }) : clip
  }
  const next = changeTracks(current, (track) => {
    const added = pasted.get(track.id)
    return added ? withClips(track, [...track.clips, ...added.map(follow)]) : track
  })
  return edited(next, [...ids.values()], counted(text('Pasted {0} clip'), text('Pasted {0} clips'), ids.size))
}
