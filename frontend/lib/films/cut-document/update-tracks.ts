/*
 * Adds, removes and changes whole tracks. Each function works on a normalized copy of the timeline
 * and returns it through edited, or gives back the timeline it received when the track isn't
 * found, is locked or has nothing to change. No clip ids are reported, as these edits concern
 * tracks.
 */
import { text } from '@/frontend/lib/language/text'
import { givenFields, mapItems, withFields } from '@/frontend/lib/values/document-values'
import type { Timeline, TimelineTrack } from './cut-types'
import { type CutEditResult, edited, findTrack, replaceTrack, unchanged } from './edit-result'
import { normalizeTimeline, sortTracks } from './normalize-timeline'

export function addTrack(timeline: Timeline, track: TimelineTrack): CutEditResult {
  const current = normalizeTimeline(timeline)
  // The place in the array comes from sortTracks, not from the order in which tracks are added.
  const tracks = sortTracks([...current.tracks, track])
  return edited(withFields(current, { tracks }), [], 'Added track')
}

export function removeTrack(timeline: Timeline, trackId: string): CutEditResult {
  const current = normalizeTimeline(timeline)
  const track = findTrack(current, trackId)
  if (!track || track.locked) return unchanged(timeline)
  // The comparison is by object, so the track has to come from this same normalized timeline. Its
  // clips go with it.
  const tracks = current.tracks.filter((other) => other !== track)
  return edited(withFields(current, { tracks }), [], text('Removed track'))
}

export function updateTrack(
  timeline: Timeline,
  trackId: string,
  patch: Partial<TimelineTrack>,
  { allowLockedMutation = false } = {},
): CutEditResult {
  const current = normalizeTimeline(timeline)
  const track = findTrack(current, trackId)
  if (!track || (track.locked && !allowLockedMutation)) return unchanged(timeline)
  // withFields gives back the same track when the patch changes nothing, and the next line relies
  // on that to tell an edit from none.
  const updated = withFields(track, givenFields(patch))
  return updated === track ? unchanged(timeline) : edited(replaceTrack(current, updated), [], 'Updated track')
}

/** At most one audio track is heard alone. */
export function toggleAudioSolo(timeline: Timeline, trackId: string): CutEditResult {
  const current = normalizeTimeline(timeline)
  const track = findTrack(current, trackId)
  if (track?.kind !== 'audio' || track.locked) return unchanged(timeline)
  const solo = !track.solo
  // The other audio tracks are switched off in the same step. With A alone, toggling B leaves just
  // B alone; toggling B again leaves none.
  const tracks = mapItems(current.tracks, (other) =>
    other.kind === 'audio' ? withFields(other, { solo: solo && other === track }) : other,
  )
  return edited(withFields(current, { tracks }), [], solo ? 'Soloed track' : 'Disabled solo')
}
