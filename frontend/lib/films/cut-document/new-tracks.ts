import type { Timeline, TimelineTrack, TrackKind } from './cut-types'
import { findTrack } from './edit-result'
import { normalizeTrack } from './normalize-timeline'
import { findFreeTrack } from './place-clips'
import { createTextTrack, randomId } from './text-clips'
import { addTrack } from './update-tracks'

export type NewTrackKind = 'video' | 'text' | 'audio'

export const mostTracks: Record<NewTrackKind, number> = { video: 8, text: 8, audio: 16 }

export const countTracks = (tracks: readonly TimelineTrack[], kind: TrackKind) =>
  tracks.filter((track) => track.kind === kind).length

/** Nothing when there are as many as there may be. */
export function newTrack(
  tracks: readonly TimelineTrack[],
  kind: NewTrackKind,
  firstName = 'Text',
): TimelineTrack | undefined {
  const count = countTracks(tracks, kind)
  if (count >= mostTracks[kind]) return undefined
  if (kind === 'text') return createTextTrack(count === 0 ? firstName : `Text ${count + 1}`)
  const fields =
    kind === 'audio'
      ? { name: `Audio ${count + 1}`, muted: false, volume: 1 }
      : { name: `Video ${count + 1}` }
  return normalizeTrack({ id: randomId(), kind, ...fields }, tracks.length)
}

interface WantedTrack {
  kind: NewTrackKind
  start: number
  end: number
  /** Comes first, if it is free. */
  trackId?: string
  firstName?: string
}

/** A track on which nothing lies in this time, if need be a new one. Nothing when there may be no more. */
export function withFreeTrack(
  timeline: Timeline,
  { kind, start, end, trackId, firstName }: WantedTrack,
): { timeline: Timeline; trackId: string } | undefined {
  const wanted = trackId === undefined ? undefined : findTrack(timeline, trackId)
  const free =
    findFreeTrack(wanted ? [wanted] : [], kind, start, end) ??
    findFreeTrack(timeline.tracks, kind, start, end)
  if (free) return { timeline, trackId: free.id }
  const track = newTrack(timeline.tracks, kind, firstName)
  return track && { timeline: addTrack(timeline, track).timeline, trackId: track.id }
}
