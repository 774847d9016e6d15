/*
 * Trims a clip to another range of its source and nudges clips or cuts by whole frames. The edits
 * look up the clip in a normalized timeline, build changed clips with withFields and return them
 * through edited; when an edit is refused, the timeline comes back as it was given. nudgeEdit
 * picks a function from nudgers by mode, and roll and slide share moveEdit, which shifts time from
 * one clip to another. trimByFrameAvailability makes similar neighbour checks beforehand, so that
 * a caller can tell which modes are worth offering.
 */
import { text } from '@/frontend/lib/language/text'
import { withFields } from '@/frontend/lib/values/document-values'
import { normalizeFades, normalizeVideoFades, refitClipFades } from './clip-fades'
import type { Timeline, TimelineClip, TimelineTrack } from './cut-types'
import {
  clipEnd,
  type CutEditResult,
  edited,
  findClip,
  findEditableClip,
  findTrack,
  replaceClips,
  replaceTrack,
  unchanged,
} from './edit-result'
import { frameToSeconds, roundToMillisecond, secondsToFrame, snapToFrame } from './frame-times'
import { normalizeTimeline } from './normalize-timeline'

/** A range of the source on whole frames, at least one frame long. */
export function snapRangeToFrames(rangeIn: number, rangeOut: number, fps: number) {
  const start = snapToFrame(rangeIn, fps)
  // An empty or reversed range still gives one frame: from 1 to 1 at 25 fps, the start is frame
  // 25, so the end becomes frame 26 at 1.04 and the duration 0.04.
  const end = Math.max(frameToSeconds(secondsToFrame(start, fps) + 1, fps), snapToFrame(rangeOut, fps))
  return { in: start, out: end, duration: roundToMillisecond(end - start) }
}

/**
 * The clip keeps its start on the timeline even when its front is trimmed, and the clips after it
 * don't move. No source length is known here, so the caller has to keep rangeOut within the file.
 */
export function trimClipRange(
  timeline: Timeline,
  trackId: string,
  clipId: string,
  rangeIn: number,
  rangeOut: number,
): CutEditResult {
  const current = normalizeTimeline(timeline)
  const track = findTrack(current, trackId)
  const clip = findEditableClip(track, clipId)
  if (!track || !clip) return unchanged(timeline)

  const range = snapRangeToFrames(rangeIn, rangeOut, current.fps)
  // The fades of picture and text are normalized against the new duration, because a fade that
  // suited the longer clip may not fit the trimmed one.
  const trimmed = withFields(clip, {
    ...range,
    video: normalizeVideoFades(range.duration, clip.video),
    text:
      clip.text && withFields(clip.text, { animation: normalizeFades(range.duration, clip.text.animation) }),
  })
  return edited(replaceTrack(current, replaceClips(track, trimmed)), [clipId], 'Trimmed clip')
}

/** "slip" shows another part of the source, "roll" moves the edit to the next clip, "slide" moves the clip between its neighbours. */
export type NudgeMode = 'slip' | 'roll' | 'slide'

const nudgeMessages: Record<NudgeMode, string> = {
  slip: text('Slipped clip by one frame'),
  roll: text('Rolled edit by one frame'),
  slide: text('Slid clip by one frame'),
}

/**
 * In seconds. Times are stored in whole milliseconds, so a shift of less than half of one would be
 * lost in rounding and counts as no move.
 */
const smallestNudge = 0.0005
/**
 * In seconds. An out point rounded to milliseconds may land just past the exact source length, and
 * this keeps the last frame within reach.
 */
const sourceTolerance = 0.001

/**
 * Speed has to be 1 because a nudge adds the same delta to source times and timeline times, which
 * run alike at no other speed. Undefined is accepted so that a neighbour that doesn't exist simply
 * fails the test.
 */
const isNudgeableClip = (clip: TimelineClip | undefined): clip is TimelineClip =>
  clip !== undefined &&
  !clip.locked &&
  (clip.speed ?? 1) === 1 &&
  clip.clipType !== 'text' &&
  clip.clipType !== 'caption'

function areClipsAdjacent(clip: TimelineClip, next: TimelineClip, fps: number): boolean {
  // A small gap or overlap still counts as touching: 0.0015 seconds at 25 fps, where a tenth of a
  // frame would be 0.004, but 0.001 at 100 fps, where the tenth is smaller.
  return Math.abs(clipEnd(clip) - next.start) <= Math.min(0.0015, 0.1 / fps)
}

/** Which edges of a clip can be moved by frames, as far as its neighbours decide it. */
export function trimByFrameAvailability(
  track: TimelineTrack,
  clipId: string,
  fps: number,
  sourceLengths: ReadonlyMap<string, number>,
): Record<NudgeMode, boolean> {
  const [previous, clip, next] = neighbours(track, clipId)
  const hasLength = (one: TimelineClip) => (sourceLengths.get(one.mediaId ?? '') ?? 0) > 0
  // Each mode builds on the one before, so slide implies roll and roll implies slip. Direction and
  // room for the step aren't looked at, so nudgeEdit can still refuse a mode that is true here.
  const slip = !track.locked && !track.hidden && isNudgeableClip(clip) && hasLength(clip)
  const roll = slip && isNudgeableClip(next) && areClipsAdjacent(clip, next, fps)
  const slide =
    roll && isNudgeableClip(previous) && areClipsAdjacent(previous, clip, fps) && hasLength(previous)
  return { slip, roll, slide }
}

/**
 * A positive number of frames moves later, a negative one earlier. The result names each clip that
 * was rebuilt: one for slip, two for roll, three for slide.
 */
export function nudgeEdit(
  timeline: Timeline,
  clipId: string,
  mode: NudgeMode,
  frames: number,
  sourceLengths: ReadonlyMap<string, number>,
): CutEditResult {
  if (!Number.isInteger(frames) || frames === 0) return unchanged(timeline)
  const current = normalizeTimeline(timeline)
  const track = current.tracks.find((candidate) => findClip(candidate, clipId))
  if (!track || track.locked || track.hidden) return unchanged(timeline)

  // The nudgers work in seconds, so one frame at 25 fps is passed on as a step of 0.04.
  const nudged = nudgers[mode](track, clipId, frames / current.fps, current.fps, sourceLengths)
  if (!nudged) return unchanged(timeline)
  const ids = nudged.map((clip) => clip.id)
  return edited(replaceTrack(current, replaceClips(track, ...nudged)), ids, nudgeMessages[mode])
}

/** Gives the clips in their new form, or nothing when the edit can't move that far. */
type Nudger = (
  track: TimelineTrack,
  clipId: string,
  step: number,
  fps: number,
  sourceLengths: ReadonlyMap<string, number>,
) => TimelineClip[] | undefined

/** How far a time moves by a step when it stays on frames. */
function snappedStep(time: number, step: number, fps: number): number | undefined {
  // The delta is measured from the time as it is, so a time that lies off the frames is pulled
  // onto one: if 1.01 plus 0.04 snaps to 1.04, the delta is 0.03.
  const delta = snapToFrame(time + step, fps) - time
  return Math.abs(delta) < smallestNudge ? undefined : delta
}

function neighbours(track: TimelineTrack, clipId: string) {
  // Neighbours are taken in array order. An unknown id gives index -1, which leaves the clip
  // undefined but makes the track's first clip the "next" one, so callers must test the clip
  // itself before they use its neighbour.
  const index = track.clips.findIndex((clip) => clip.id === clipId)
  return [track.clips[index - 1], track.clips[index], track.clips[index + 1]] as const
}

function fitsSource(clip: TimelineClip, out: number, sourceLengths: ReadonlyMap<string, number>): boolean {
  // A source without a known length counts as 0 and is refused, as its end can't be checked.
  const length = sourceLengths.get(clip.mediaId ?? '') ?? 0
  return Number.isFinite(length) && length > 0 && out <= length + sourceTolerance
}

/** Moves the edit between two adjacent clips, when both stay at least a frame long and within their sources. */
function moveEdit(
  before: TimelineClip,
  after: TimelineClip,
  delta: number,
  fps: number,
  sourceLengths: ReadonlyMap<string, number>,
): [TimelineClip, TimelineClip] | undefined {
  // One millisecond less than a frame, because durations are rounded: at 30 fps a single frame is
  // stored as 0.033, which is below 1/30 but above this limit.
  const shortest = 1 / fps - 0.001
  const longer = withFields(before, {
    out: roundToMillisecond(before.out + delta),
    duration: roundToMillisecond(before.duration + delta),
  })
  // The start and the in point move together, so the pictures that remain keep their time on the
  // timeline, and the clip's end stays where it was.
  const shorter = withFields(after, {
    start: roundToMillisecond(after.start + delta),
    in: roundToMillisecond(after.in + delta),
    duration: roundToMillisecond(after.duration - delta),
  })
  // A move to the left needs unused source in front of the second clip, hence the test of its in
  // point. Its out point doesn't change, so just the first clip is checked against a source
  // length.
  const possible =
    Math.min(longer.duration, shorter.duration) >= shortest &&
    shorter.in >= 0 &&
    shorter.in < shorter.out &&
    fitsSource(before, longer.out, sourceLengths)
  return possible ? [refitClipFades(longer), refitClipFades(shorter)] : undefined
}

const nudgers: Record<NudgeMode, Nudger> = {
  slip(track, clipId, step, fps, sourceLengths) {
    const [, clip] = neighbours(track, clipId)
    if (!isNudgeableClip(clip)) return undefined
    const delta = snappedStep(clip.in, step, fps)
    if (delta === undefined) return undefined
    const out = roundToMillisecond(clip.out + delta)
    if (!fitsSource(clip, out, sourceLengths)) return undefined
    // In and out move by the same delta, so start and duration hold and no neighbour is touched.
    return [withFields(clip, { in: roundToMillisecond(clip.in + delta), out })]
  },

  roll(track, clipId, step, fps, sourceLengths) {
    const [, clip, next] = neighbours(track, clipId)
    if (!isNudgeableClip(clip) || !isNudgeableClip(next) || !areClipsAdjacent(clip, next, fps))
      return undefined
    const delta = snappedStep(clip.out, step, fps)
    return delta === undefined ? undefined : moveEdit(clip, next, delta, fps, sourceLengths)
  },

  slide(track, clipId, step, fps, sourceLengths) {
    const [previous, clip, next] = neighbours(track, clipId)
    if (!isNudgeableClip(previous) || !isNudgeableClip(clip) || !isNudgeableClip(next)) return undefined
    if (!areClipsAdjacent(previous, clip, fps) || !areClipsAdjacent(clip, next, fps)) return undefined
    const delta = snappedStep(clip.start, step, fps)
    // The two outer clips are treated as if they shared one edit. With a delta of 0.04 the
    // previous clip grows by 0.04, this clip starts 0.04 later with its source range unchanged,
    // and the next one loses 0.04 at its front.
    const moved = delta === undefined ? undefined : moveEdit(previous, next, delta, fps, sourceLengths)
    if (!moved || delta === undefined) return undefined
    return [moved[0], withFields(clip, { start: roundToMillisecond(clip.start + delta) }), moved[1]]
  },
}
