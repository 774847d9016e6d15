/*
 * Decides when two media entries mean the same file, joins media lists on that basis, and tells
 * which media a timeline uses or has lost. Merging compares normalised addresses but returns the
 * entries with the addresses they came with. The timeline helpers accept stored timelines, where
 * tracks and clips may be absent.
 */
import { defaultStudioOrigin } from '@/settings/addresses'
import type { StoredTimeline, TimelineClip, TimelineMedia, TrackKind } from './cut-types'

/** A relative path, its `/api` form and the same path on the Studio's web origin are one address. */
export function comparableMediaUrl(url: string): string {
  if (!URL.canParse(url, defaultStudioOrigin)) return url
  const address = new URL(url, defaultStudioOrigin)
  if (address.origin !== defaultStudioOrigin) return address.href
  // On the Studio's own origin the query and fragment are dropped; addresses elsewhere keep
  // theirs.
  return address.pathname.replace(/^\/api\/(images|videos|audios)\//, '/$1/')
}

/** The saved entries, completed by what the other list knows of them, then the rest of the other list. */
export function mergeCutMedia(
  saved: readonly TimelineMedia[] = [],
  other: readonly TimelineMedia[] = [],
): TimelineMedia[] {
  const known = other.map((media) => ({ media, url: comparableMediaUrl(media.url) }))
  const merged = new Map<string, TimelineMedia>()
  for (const entry of saved) {
    if (merged.has(entry.id)) continue
    const url = comparableMediaUrl(entry.url)
    // An entry with the same id takes precedence over one with the same file. If its address
    // differs, the saved entry stays as it is, and no second match by address is tried.
    const match =
      known.find(({ media }) => media.id === entry.id) ??
      known.find((candidate) => candidate.media.type === entry.type && candidate.url === url)
    merged.set(entry.id, match?.url === url ? completeEntry(entry, match.media) : entry)
  }
  for (const entry of other) {
    // Only ids are compared here, so one file may stay listed under two ids, and clips that refer
    // to either still find it.
    if (!merged.has(entry.id)) merged.set(entry.id, entry)
  }
  return [...merged.values()]
}

function completeEntry(entry: TimelineMedia, match: TimelineMedia): TimelineMedia {
  // Merged field by field, the saved value winning, so a saved thumbnail doesn't hide a waveform
  // that only the match has.
  const metadata = { ...match.metadata, ...entry.metadata }
  return {
    ...match,
    ...entry,
    sourceName: entry.sourceName || match.sourceName,
    ...(Object.keys(metadata).length > 0 && { metadata }),
  }
}

export const isGone = (media: TimelineMedia | undefined) => media?.sourceStatus === 'missing_source'

/** Nothing tells any more where its file was. */
export const isMediaMissingSource = (media: TimelineMedia) => isGone(media) && !media.url

export function isClipMediaMissing(
  clip: Pick<TimelineClip, 'mediaId'> & Partial<Pick<TimelineClip, 'clipType'>>,
  media: TimelineMedia | undefined,
  kind: TrackKind,
): boolean {
  const playsMedia = (kind === 'video' || kind === 'audio') && (clip.clipType ?? 'media') === 'media'
  // A clip that names no media isn't missing any, but one whose id has no entry is.
  return playsMedia && Boolean(clip.mediaId) && (!media || isGone(media))
}

export function countMissingSourceClips(timeline: StoredTimeline, media: readonly TimelineMedia[]): number {
  // Counts only media listed as gone; an id without an entry isn't counted here, unlike in
  // `isClipMediaMissing`.
  const gone = new Set(media.filter(isGone).map(({ id }) => id))
  return allClips(timeline).filter(({ mediaId }) => mediaId && gone.has(mediaId)).length
}

/** Also the videos from which clips took their sound. */
export function usedMediaIds(timeline: StoredTimeline): Set<string> {
  const ids = allClips(timeline).flatMap((clip) => [clip.mediaId, clip.extractedFromMediaId])
  return new Set(ids.filter((id): id is string => Boolean(id)))
}

const allClips = (timeline: StoredTimeline) => (timeline.tracks ?? []).flatMap((track) => track.clips ?? [])
