/*
 * Decides whether a stored cut can be turned into a film that matches its preview. The timeline is
 * normalized first, then the clips that actually play are paired with their media, and that list
 * goes through a row of independent checks. A check gives one finding or nothing, so the result
 * has at most one entry per kind, in a fixed order. Errors block the film, while warnings only
 * point at a difference.
 */
import { text } from '@/frontend/lib/language/text'
import type { StoredTimeline, TimelineClip, TimelineMedia, TimelineTrack } from './cut-types'
import { clipEnd } from './edit-result'
import { hasUnrenderedLook, playedTracks, visibleClips } from './film-content'
import { startsBeforeEnd } from './frame-edges'
import { normalizeTimeline } from './normalize-timeline'

type ExportCheckCode =
  | 'no_video'
  | 'video_overlap'
  | 'missing_source'
  | 'source_range'
  | 'take_review'
  | 'speed'
  | 'visual_effect'

/** Something that keeps a film from showing what the preview shows. */
export interface ExportCheck {
  /** No film is made while there is an error. */
  level: 'error' | 'warning'
  code: ExportCheckCode
  message: string
  /** The clip to look at, and where it begins. */
  clipId?: string
  time?: number
}

/**
 * Without a source the clip needs no file, as with text. A source whose media is undefined means
 * that a file is needed but not in the list.
 */
interface PlayedClip {
  track: TimelineTrack
  clip: TimelineClip
  /** Of clips that play a file. */
  source?: { media: TimelineMedia | undefined }
}

/**
 * In seconds. It absorbs rounding to milliseconds at the edges of a reviewed range.
 */
const reviewRoom = 0.001
/** Lengths of files are often a frame off. */
const lengthRoom = 0.05

/** What stands in the way of a film, each kind once. */
export function validateCutForExport(
  stored: StoredTimeline,
  mediaList: readonly TimelineMedia[],
): ExportCheck[] {
  const timeline = normalizeTimeline(stored)
  const media = new Map(mediaList.map((entry) => [entry.id, entry]))
  // Muted clips drop out on audio tracks only; elsewhere a muted clip still shows its picture.
  const played = playedTracks(timeline).flatMap((track) =>
    visibleClips(track)
      .filter((clip) => track.kind !== 'audio' || !clip.muted)
      .map((clip): PlayedClip => {
        const playsFile = track.kind === 'video' || track.kind === 'audio'
        return { track, clip, ...(playsFile && { source: { media: media.get(clip.mediaId ?? '') } }) }
      }),
  )
  const pictures = played.filter(({ track }) => track.kind === 'video').map(({ clip }) => clip)
  const checks = [
    checkPictures(pictures),
    checkOverlaps(pictures),
    played.some(isMissing) && error('missing_source', text('Some visible clips have missing source media.')),
    played.some(isBeyondSource) &&
      error('source_range', text('A clip extends beyond its source media. Shorten its Out point.')),
    checkReviews(played),
    checkSpeed(played.map(({ clip }) => clip)),
    checkEffects(pictures),
  ]
  // Checks that found nothing leave false or undefined behind.
  return checks.filter((check) => typeof check === 'object')
}

function error(code: ExportCheckCode, message: string, clip?: TimelineClip): ExportCheck {
  return { level: 'error', code, message, ...(clip && { clipId: clip.id, time: clip.start }) }
}

const checkPictures = (pictures: readonly TimelineClip[]) =>
  pictures.length === 0 && error('no_video', text('Add a visible video clip before exporting.'))

/**
 * Takes the pictures of all tracks together. After sorting, comparing neighbours is enough: with
 * 0-10, 2-3 and 4-5, the clip at 2 is reported against the first.
 */
function checkOverlaps(pictures: readonly TimelineClip[]) {
  const inOrder = [...pictures].sort((one, other) => one.start - other.start)
  const late = inOrder.find((clip, index) => {
    const before = inOrder[index - 1]
    return before && startsBeforeEnd(clip.start, clipEnd(before))
  })
  const message = text('Visible video clips overlap. Move or hide one before exporting.')
  return late && error('video_overlap', message, late)
}

const isMissing = ({ source }: PlayedClip) =>
  source !== undefined && (!source.media?.url || source.media.sourceStatus === 'missing_source')

/**
 * An unknown or zero length skips the check. For a file of 10 seconds, an end at 10.04 passes and
 * one at 10.06 does not.
 */
function isBeyondSource({ clip, source }: PlayedClip): boolean {
  const length = source?.media?.duration
  return Boolean(length) && (clip.in < -0.001 || clip.out > (length ?? 0) + lengthRoom)
}

/**
 * Leaving the reviewed range takes precedence over a take that needs changes, so only one of the
 * two messages appears. The warning names no clip.
 */
function checkReviews(played: readonly PlayedClip[]): ExportCheck | undefined {
  const reviewed = played.flatMap(({ clip, source }) => {
    const review = source?.media?.metadata?.takeReview
    return review ? [{ clip, review }] : []
  })
  const isOutside = reviewed.some(({ clip, review: { source_range: range } }) => {
    return range && (clip.in < range.in - reviewRoom || clip.out > range.out + reviewRoom)
  })
  if (!isOutside && !reviewed.some(({ review }) => review.decision === 'needs_changes')) return undefined
  const message = isOutside
    ? text(
        'A clip uses frames outside its reviewed source range. Review its In and Out points before exporting.',
      )
    : text('A clip uses a Take flagged as needing changes. Review it before exporting.')
  return { level: 'warning', code: 'take_review', message }
}

function checkSpeed(clips: readonly TimelineClip[]) {
  // A clip without a speed counts as 1. Sound and text clips are checked here too, not just
  // pictures.
  const changed = clips.find(({ speed = 1 }) => speed !== 1)
  const message = text('Clip speed is not rendered yet. Set clip speeds to 1× before exporting.')
  return changed && error('speed', message, changed)
}

function checkEffects(pictures: readonly TimelineClip[]): ExportCheck | undefined {
  const changed = pictures.find(hasUnrenderedLook)
  const message = text('Some opacity or visual effects appear in preview but are not applied in export.')
  // The level comes after the spread so that it replaces the "error" set by the helper.
  return changed && { ...error('visual_effect', message, changed), level: 'warning' }
}
