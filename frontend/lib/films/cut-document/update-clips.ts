/*
 * Applies a patch to one clip of a timeline. updateClip finds the clip and checks the locks,
 * patchClip merges the patch and keeps just the fields whose values differ, and fitClip puts the
 * times in order if one of them changed. A patch that brings nothing new returns the given
 * timeline, which rests on withFields handing back the same clip when it gets no fields.
 */
import { givenFields, sameValue, withFields } from '@/frontend/lib/values/document-values'
import { normalizeClipAudioFades, normalizeVideoFades } from './clip-fades'
import type { AudioFades, ClipText, ClipTransform, Fades, Timeline, TimelineClip } from './cut-types'
import { type CutEditResult, edited, findClip, replaceClips, replaceTrack, unchanged } from './edit-result'
import { roundToMillisecond } from './frame-times'
import { normalizeTimeline } from './normalize-timeline'

/**
 * In seconds; fitClip stretches a shorter range to this length.
 */
const shortestClip = 0.05
const times = ['start', 'in', 'out', 'duration'] as const

/**
 * The nested parts can be given in pieces and are merged with what the clip has, while the other
 * fields replace the old value whole.
 */
export type ClipPatch = Partial<Omit<TimelineClip, 'text' | 'transform' | 'audio' | 'video'>> & {
  transform?: Partial<ClipTransform>
  text?: { content?: string; style?: Partial<ClipText['style']>; animation?: Partial<Fades> }
  /** Named without a value, it takes the sound fades away. */
  audio?: AudioFades
  video?: Partial<Fades>
}

export function updateClip(
  timeline: Timeline,
  clipId: string,
  patch: ClipPatch,
  { allowLockedTrackMutation = false, allowLockedClipMutation = false } = {},
): CutEditResult {
  const current = normalizeTimeline(timeline)
  // A locked track is passed over in the search, so a clip on it counts as not found unless the
  // caller allows it.
  const track = current.tracks.find(
    (other) => (!other.locked || allowLockedTrackMutation) && findClip(other, clipId),
  )
  const clip = findClip(track, clipId)
  if (!track || !clip || (clip.locked && !allowLockedClipMutation)) return unchanged(timeline)
  const patched = patchClip(clip, patch)
  if (patched === clip) return unchanged(timeline)
  // A patch that leaves the times alone, such as one for the volume, must not round or stretch
  // times that are already stored.
  const keepsTimes = times.every((time) => patched[time] === clip[time])
  const updated = keepsTimes ? patched : fitClip(patched)
  return edited(replaceTrack(current, replaceClips(track, updated)), [clipId], 'Updated clip')
}

/** The clip itself when the patch says nothing new. */
function patchClip(clip: TimelineClip, patch: ClipPatch): TimelineClip {
  const { text, transform, audio, video, ...fields } = patch
  /** The fades that are not given go; what else is stored with them stays. */
  const noFades = { fadeIn: undefined, fadeOut: undefined }
  const next: Partial<TimelineClip> = {
    ...givenFields(fields),
    ...(text && { text: patchText(clip.text, text) }),
    ...(transform && { transform: { ...clip.transform, ...givenFields(transform) } }),
    ...(video && { video: normalizeVideoFades(clip.duration, { ...clip.video, ...noFades, ...video }) }),
    ...('audio' in patch && {
      audio: normalizeClipAudioFades({
        duration: clip.duration,
        audio: { ...clip.audio, ...noFades, ...audio },
      }),
    }),
  }
  // Values are compared by content, because the merged text, transform and fades are new objects
  // even when they say the same as before.
  const news = Object.entries(next).filter(
    ([key, value]) => !sameValue(clip[key as keyof TimelineClip], value),
  )
  return withFields(clip, Object.fromEntries(news))
}

/**
 * A patch with just a style keeps the words and the animation. Content falls back to an empty
 * string for a clip that had no text yet.
 */
function patchText(text: ClipText | undefined, patch: NonNullable<ClipPatch['text']>): ClipText {
  return {
    ...text,
    ...patch,
    content: patch.content ?? text?.content ?? '',
    style: { ...text?.style, ...patch.style } as ClipText['style'],
    animation: { ...text?.animation, ...patch.animation } as ClipText['animation'],
  }
}

/** Keeps the length equal to the used range of the source, and the picture's fades within it. */
function fitClip(clip: TimelineClip): TimelineClip {
  const rangeIn = Math.max(0, roundToMillisecond(clip.in))
  // The out point gives way, not the in point: in 2 and out 2.01 become 2 and 2.05. The duration
  // is then worked out from both, so a duration given in a patch doesn't last.
  const out = Math.max(roundToMillisecond(rangeIn + shortestClip), roundToMillisecond(clip.out))
  const duration = Math.max(shortestClip, roundToMillisecond(out - rangeIn))
  return withFields(clip, {
    start: Math.max(0, roundToMillisecond(clip.start)),
    in: rangeIn,
    out,
    duration,
    video: normalizeVideoFades(duration, clip.video),
  })
}
