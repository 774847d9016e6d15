/*
 * Inserts a clip at a moment of the whole timeline by shifting whatever comes later on every track
 * by the clip's length. All tracks are checked first, and the first obstacle is returned as a text
 * before anything is built. Then clips are moved or split, and the ids of the new right-hand parts
 * are collected in a map that the transitions and whatever else refers to a split clip are led by.
 * The new clip is added last, so it isn't shifted itself.
 */
import { text } from '@/frontend/lib/language/text'
import { mapItems, withFields } from '@/frontend/lib/values/document-values'
import type { Timeline, TimelineClip, TimelineTrack, TrackTransition } from './cut-types'
import { changeTracks, clipEnd, type CutEditResult, edited, withClips } from './edit-result'
import { roundToMillisecond } from './frame-times'
import { isPlainClip, type PlacedRange, touching } from './placed-range'
import { followSplits, splitClipAt } from './split-clips'

/** What stands in the way of moving everything after this time. */
function insertRefusal({ clips, locked, transitions = [] }: TimelineTrack, at: number): string | undefined {
  // Clips that end by the playhead stay where they are, so a lock on them, or on a track that has
  // nothing later, is no obstacle.
  const later = clips.filter((clip) => clipEnd(clip) > at + touching)
  if (later.some((clip) => locked || clip.locked)) {
    return text('Unlock clips and tracks after the playhead before inserting.')
  }
  if (later.some((clip) => clip.start < at - touching && !isPlainClip(clip))) {
    return text('A clip crossing the playhead cannot be split safely.')
  }
  // A transition reaches half its duration to both sides: one of 1 s at 10 s blocks insertions
  // from 9.5 to 10.5 s.
  if (transitions.some((transition) => Math.abs(transition.at - at) <= transition.duration / 2 + touching)) {
    return text('Move the playhead away from a transition before inserting.')
  }
  return undefined
}

/** Makes room on every track, so that sound, titles and pictures stay together, then adds the range. */
export function insertRange(
  timeline: Timeline,
  range: PlacedRange,
  newId: () => string,
): CutEditResult | string {
  for (const track of timeline.tracks) {
    const refusal = insertRefusal(track, range.start)
    if (refusal) return refusal
  }

  const changedIds = [range.clip.id]
  /** The later part of each clip that had to be split, by the clip's id. */
  const laterParts = new Map<string, string>()
  const later = (time: number) => roundToMillisecond(time + range.clip.duration)
  // Gives the id itself for a clip that wasn't split, and undefined for a missing one.
  const laterPart = (id: string | undefined) => (id && laterParts.get(id)) ?? id

  const makeRoom = (clip: TimelineClip): TimelineClip | TimelineClip[] => {
    if (clipEnd(clip) <= range.start + touching) return clip
    if (clip.start >= range.start - touching) {
      changedIds.push(clip.id)
      return withFields(clip, { start: later(clip.start) })
    }
    // With a range from 4 to 7 s, a clip from 0 to 10 s keeps its id for 0 to 4, and the right
    // part goes on at 7 under a new id.
    const { left, right } = splitClipAt(clip, range.start, newId)
    laterParts.set(clip.id, right.id)
    changedIds.push(clip.id, right.id)
    return [left, withFields(right, { start: range.end })]
  }

  // After the split in the example, a transition at 10 s moves to 13 and must name the right part,
  // since the left one now ends at 4. A transition exactly at the start can't get here, as the
  // check has refused it.
  const moveTransition = (transition: TrackTransition) =>
    transition.at > range.start
      ? withFields(transition, {
          at: later(transition.at),
          fromClipId: laterPart(transition.fromClipId),
          toClipId: laterPart(transition.toClipId),
        })
      : transition

  const moved = changeTracks(timeline, (track) => {
    // Has to run before the transitions are mapped, because makeRoom fills the map that they read.
    const clips = track.clips.flatMap(makeRoom)
    const transitions = track.transitions && mapItems(track.transitions, moveTransition)
    return withClips(withFields(track, { transitions }), clips)
  })

  const next = changeTracks(followSplits(moved, laterParts, range.end - touching), (track) =>
    track.id === range.trackId ? withClips(track, [...track.clips, range.clip]) : track,
  )
  // A marker exactly at the playhead moves along with what followed it.
  const markers = mapItems(timeline.markers, (marker) =>
    marker.time >= range.start ? withFields(marker, { time: later(marker.time) }) : marker,
  )
  return edited(withFields(next, { markers }), changedIds, text('Inserted range and shifted later clips'))
}
