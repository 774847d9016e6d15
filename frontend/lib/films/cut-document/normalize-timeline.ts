/*
 * Turns stored timelines, which may lack fields, into complete ones that the rest of the code can
 * read without checks. Work goes from the timeline to its tracks, their clips and the text in
 * them, and each level fills its own gaps. Finished timelines and tracks are remembered in
 * `complete`, so an edit that replaces one track has only that track to go through again.
 */
import { finiteOr, listOf, mapItems, sortedBy, withFields } from '@/frontend/lib/values/document-values'
import { normalizeFades } from './clip-fades'
import type {
  ClipText,
  StoredClip,
  StoredTimeline,
  StoredTrack,
  Timeline,
  TimelineClip,
  TimelineTrack,
  TrackKind,
} from './cut-types'
import { normalizeFps } from './frame-times'
import { defaultTextStyle } from './text-clips'

const kindOrder: readonly TrackKind[] = ['video', 'text', 'audio', 'overlay']

/** Tracks of other kinds come last. */
function kindRank(kind: TrackKind): number {
  const rank = kindOrder.indexOf(kind)
  return rank < 0 ? kindOrder.length : rank
}

export function sortTracks<Track extends { kind: TrackKind }>(tracks: readonly Track[]): readonly Track[] {
  return sortedBy(tracks, (track) => kindRank(track.kind))
}

export const sortClips = (clips: readonly TimelineClip[]) => sortedBy(clips, (clip) => clip.start)

/** Timelines and tracks that lack nothing. They are values, so it need not be looked at again with every edit and frame. */
const complete = new WeakSet<object>()

/**
 * Fills in what a stored or received timeline lacks, and puts tracks and clips in order. What is complete already
 * comes back as it is, so every edit can begin with this.
 */
export function normalizeTimeline(timeline: StoredTimeline): Timeline {
  // Holds only while nobody changes a finished object in place: its new contents would not be
  // looked at again.
  if (complete.has(timeline)) return timeline as Timeline
  // Tracks get their fallback names and levels by their place in the stored list, before they are
  // sorted by kind.
  const normalized = withFields(timeline, {
    schemaVersion: 2,
    fps: normalizeFps(timeline.fps),
    width: positiveOr(timeline.width, 1920),
    height: positiveOr(timeline.height, 1080),
    tracks: sortTracks(mapItems(listOf(timeline.tracks), normalizeTrack)),
    markers: listOf(timeline.markers),
  })
  complete.add(normalized)
  return normalized
}

export function normalizeTrack(track: StoredTrack, position: number): TimelineTrack {
  if (complete.has(track)) return track as TimelineTrack
  // A nameless text track at position 2 becomes "Text 3". An empty name is kept, as only a missing
  // one is replaced.
  const normalized = withFields(track, {
    name: track.name ?? `${track.kind.charAt(0).toUpperCase()}${track.kind.slice(1)} ${position + 1}`,
    locked: Boolean(track.locked),
    hidden: Boolean(track.hidden),
    zIndex: finiteOr(track.zIndex, position),
    clips: sortClips(mapItems(listOf(track.clips), (clip) => normalizeClip(clip, track))),
  })
  complete.add(normalized)
  return normalized
}

export function normalizeClip(clip: StoredClip, track: { kind: TrackKind }): TimelineClip {
  const clipType = clip.clipType ?? (track.kind === 'text' ? 'text' : 'media')
  // Stands in for a missing, zero or negative duration: in 1 and out 4 give 3 s. The other way
  // round, a clip with only a duration of 5 gets in 0 and out 5. With neither, its length is 0.
  const usedLength = Math.max(0, finiteOr(clip.out, 0) - finiteOr(clip.in, 0))
  const duration = positiveOr(clip.duration, usedLength)
  // Text is completed on text tracks and for text or caption clips on other tracks; elsewhere it
  // stays as stored, even when absent.
  return withFields(clip, {
    clipType,
    in: finiteOr(clip.in, 0),
    out: finiteOr(clip.out, Math.max(0, finiteOr(clip.duration, 0))),
    start: Math.max(0, finiteOr(clip.start, 0)),
    duration,
    transform: withFields(clip.transform ?? {}, {
      opacity: clip.transform?.opacity ?? 1,
      fit: clip.transform?.fit ?? 'cover',
    }),
    effects: listOf(clip.effects),
    keyframes: listOf(clip.keyframes),
    text: (track.kind === 'text' || clipType === 'text' || clipType === 'caption'
      ? normalizeText(clip.text, duration)
      : clip.text) as ClipText | undefined,
  })
}

function normalizeText(text: StoredClip['text'], duration: number): ClipText {
  // Only these five style fields are filled in. Others, such as the shadow, stay as they are, and
  // `planText` has its own fallbacks for them.
  const stored = text?.style ?? {}
  return withFields(text ?? {}, {
    content: text?.content ?? '',
    style: withFields(stored, {
      fontFamily: stored.fontFamily ?? defaultTextStyle.fontFamily,
      fontSize: stored.fontSize ?? defaultTextStyle.fontSize,
      fontWeight: stored.fontWeight ?? defaultTextStyle.fontWeight,
      color: stored.color ?? defaultTextStyle.color,
      align: stored.align ?? defaultTextStyle.align,
    }),
    animation: normalizeFades(duration, text?.animation),
  })
}

/**
 * Zero and negative numbers count as missing, so a width of 0 becomes 1920.
 */
function positiveOr(value: number | undefined, otherwise: number): number {
  const number = finiteOr(value, 0)
  return number > 0 ? number : otherwise
}
