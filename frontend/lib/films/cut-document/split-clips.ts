import { text } from '@/frontend/lib/language/text'
import { mapItems, withFields } from '@/frontend/lib/values/document-values'
import { refitClipFades } from './clip-fades'
import type { Timeline, TimelineClip, TimelineTrack } from './cut-types'
import {
  changeTracks,
  clipEnd,
  counted,
  type CutEditResult,
  edited,
  unchanged,
  withClips,
} from './edit-result'
import { roundToMillisecond, snapToFrame } from './frame-times'
import { normalizeTimeline } from './normalize-timeline'
import { randomId } from './text-clips'

/** The two parts of a clip cut at a time on the timeline. The left one keeps the clip's id. */
export function splitClipAt(clip: TimelineClip, time: number, newId = randomId) {
  const length = roundToMillisecond(time - clip.start)
  const cut = roundToMillisecond(clip.in + length)
  const { video, audio, text } = clip
  const left = withFields(clip, {
    out: cut,
    duration: length,
    video: video && { ...video, fadeOut: 0 },
    audio: audio && withFields(audio, { fadeOut: undefined }),
    text: text && { ...text, animation: { ...text.animation, fadeOut: 0 } },
  })
  const right = withFields(clip, {
    id: newId(),
    start: time,
    in: cut,
    duration: roundToMillisecond(clipEnd(clip) - time),
    video: video && { ...video, fadeIn: 0 },
    audio: audio && withFields(audio, { fadeIn: undefined }),
    text: text && { ...text, animation: { ...text.animation, fadeIn: 0 } },
  })
  return { left: refitClipFades(left), right: refitClipFades(right) }
}

/** Sound that was taken out of a split clip belongs to the part that it now lies under. */
export function followSplits(
  timeline: Timeline,
  laterParts: ReadonlyMap<string, string>,
  from: number,
): Timeline {
  const follow = (clip: TimelineClip) => {
    const source = laterParts.get(clip.extractedFromClipId ?? '')
    return source && clip.start >= from && !clip.locked
      ? withFields(clip, { extractedFromClipId: source })
      : clip
  }
  return changeTracks(timeline, (track) =>
    track.locked ? track : withFields(track, { clips: mapItems(track.clips, follow) }),
  )
}

/** Both parts must be at least a frame long, and the cut must lie within the source range. */
function canSplit(clip: TimelineClip, time: number, frame: number): boolean {
  if (clip.locked) return false
  const left = time - clip.start
  const cut = clip.in + left
  return left > frame && clipEnd(clip) - time > frame && cut > clip.in && cut < clip.out
}

/** Cuts the listed clips, or all of them, at the playhead. */
export function splitClipsAt(
  timeline: Timeline,
  time: number,
  clipIds: readonly string[] = [],
  newId = randomId,
): CutEditResult {
  const current = normalizeTimeline(timeline)
  const at = snapToFrame(time, current.fps)
  const wanted = new Set(clipIds)
  /** By the id of the clip that was split. */
  const laterParts = new Map<string, string>()

  const split = (track: TimelineTrack) =>
    track.clips.flatMap((clip) => {
      if ((wanted.size > 0 && !wanted.has(clip.id)) || !canSplit(clip, at, 1 / current.fps)) return clip
      const { left, right } = splitClipAt(clip, at, newId)
      laterParts.set(clip.id, right.id)
      return [left, withFields(right, { origin: undefined })]
    })
  const next = changeTracks(current, (track) => (track.locked ? track : withClips(track, split(track))))
  if (laterParts.size === 0) return unchanged(timeline)
  const added = [...laterParts.values()]
  return edited(
    followSplits(next, laterParts, at),
    added,
    counted(text('Split {0} clip'), text('Split {0} clips'), added.length),
  )
}
