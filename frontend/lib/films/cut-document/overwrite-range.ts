/*
 * Lays a clip over a time range of one track and keeps what sticks out of the clips beneath. All
 * refusals come first, as sentences for people in place of a result, so nothing is cut unless the
 * whole edit can be done. The covered clips are then replaced by their remaining parts, and the
 * new clip is added.
 */
import { text } from '@/frontend/lib/language/text'
import type { Timeline, TimelineClip } from './cut-types'
import { clipEnd, type CutEditResult, edited, findTrack, replaceTrack, withClips } from './edit-result'
import { isPlainClip, overlaps, type PlacedRange, touching } from './placed-range'
import { splitClipAt } from './split-clips'

/** Replaces what the track shows in the range; the rest of each covered clip stays where it is. */
export function overwriteRange(
  timeline: Timeline,
  range: PlacedRange,
  newId: () => string,
): CutEditResult | string {
  const track = findTrack(timeline, range.trackId)
  if (!track) return text('Choose an unlocked, visible video track.')

  const isCovered = (clip: TimelineClip) => overlaps(clip, range)
  // The margin `touching` keeps a clip that sticks out by less than that from leaving a sliver.
  const startsBefore = (clip: TimelineClip) => clip.start < range.start - touching
  const endsAfter = (clip: TimelineClip) => clipEnd(clip) > range.end + touching
  const covered = track.clips.filter(isCovered)

  const hidesRange = timeline.tracks.some(
    (other) =>
      other !== track &&
      other.kind === 'video' &&
      !other.hidden &&
      other.clips.some((clip) => !clip.hidden && isCovered(clip)),
  )
  if (hidesRange) return text('Another visible video track covers this range.')
  // A clip that is wholly covered need not be plain, since it is dropped and not split.
  if (
    covered.some((clip) => clip.locked || ((startsBefore(clip) || endsAfter(clip)) && !isPlainClip(clip)))
  ) {
    return text('Unlock or simplify the clips in this range before overwriting.')
  }
  const coveredIds = covered.map((clip) => clip.id)
  const touched = track.transitions?.some(({ fromClipId = '', toClipId = '' }) =>
    coveredIds.some((id) => id === fromClipId || id === toClipId),
  )
  if (touched) return text('Remove transitions touching this range before overwriting.')

  const addedIds: string[] = []
  // A range of 3–6 s leaves 0–3 and 6–10 of a clip at 0–10. Both parts are cut from the whole
  // clip, and the right one then needs a new id. If only the right part remains, it keeps the
  // clip's id.
  const remains = (clip: TimelineClip): TimelineClip[] => {
    const before = startsBefore(clip) ? [splitClipAt(clip, range.start).left] : []
    if (!endsAfter(clip)) return before
    const after = splitClipAt(clip, range.end, before.length > 0 ? newId : () => clip.id).right
    if (before.length > 0) addedIds.push(after.id)
    return [...before, after]
  }
  const clips = track.clips.flatMap((clip) => (isCovered(clip) ? remains(clip) : clip))
  // The ids of covered clips are reported even when nothing of them is left on the track.
  return edited(
    replaceTrack(timeline, withClips(track, [...clips, range.clip])),
    [range.clip.id, ...coveredIds, ...addedIds],
    text('Overwrote video range'),
  )
}
