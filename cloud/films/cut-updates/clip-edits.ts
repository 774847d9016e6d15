import { isDeepStrictEqual } from 'node:util'
import type { ManualOverride } from '@/frontend/lib/films/compositions/composition-update'
import { refitClipFades } from '@/frontend/lib/films/cut-document/clip-fades'
import type { TimelineClip } from '@/frontend/lib/films/cut-document/cut-types'
import { frameMiss, roundToMillisecond } from '@/frontend/lib/films/cut-document/frame-times'

/** One way in which a person can have edited a clip of the composition. */
export interface EditKind {
  class: string
  counter: ManualOverride
  /** Where the edit stands in the clip itself. */
  fields: readonly (keyof TimelineClip)[]
}

const kind = (name: string, counter: ManualOverride, ...fields: (keyof TimelineClip)[]): EditKind => ({
  class: name,
  counter,
  fields,
})

export const trim = kind('trim', 'trims', 'in', 'out', 'duration', 'speed')
export const replacement = kind('media_replacement', 'media_replacements', 'mediaId')
/** Away from the clip before it, or on another track. */
export const position = kind('position', 'positions')
export const order = kind('order', 'orders')
/** Its sound was taken out and lies on a track of its own. */
export const ownSound = kind('audio_offset', 'audio_offsets')

/** A clip takes up what the composition changed, kind by kind, unless the person has edited just that. */
const kindsWithin: readonly EditKind[] = [
  trim,
  replacement,
  kind('mix', 'mix', 'volume', 'muted', 'audio'),
  kind('effect', 'effects', 'effects', 'keyframes'),
  kind('effect', 'effects', 'video'),
  kind('transform', 'transforms', 'transform', 'crop_position'),
  kind('visibility', 'visibility', 'hidden'),
]

/** Switching something on and off again is no edit. */
const usual: Partial<TimelineClip> = {
  speed: 1,
  volume: 1,
  muted: false,
  hidden: false,
  video: { fadeIn: 0, fadeOut: 0 },
}

/** The editor puts times back on their frames that missed them by roundings. That is no edit either. */
function differs(one: TimelineClip, other: TimelineClip, field: keyof TimelineClip): boolean {
  const [before, after] = [one[field] ?? usual[field], other[field] ?? usual[field]]
  return typeof before === 'number' && typeof after === 'number'
    ? Math.abs(after - before) >= frameMiss
    : !isDeepStrictEqual(before, after)
}

export const editsWithin = (before: TimelineClip, after: TimelineClip): EditKind[] =>
  kindsWithin.filter(({ fields }) => fields.some((field) => differs(before, after, field)))

/** The person's clip with what the composition now says of everything else. */
export function mergeClip(
  mine: TimelineClip,
  compiled: TimelineClip,
  kept: readonly EditKind[],
): TimelineClip {
  const taken = kindsWithin.filter((kind) => !kept.includes(kind)).flatMap(({ fields }) => fields)
  const { sourceName } = kept.includes(replacement) ? mine : compiled
  return refitClipFades({
    ...mine,
    ...Object.fromEntries(taken.map((field) => [field, compiled[field]])),
    sourceName,
  })
}

/** Plays the same stretch of another file, as far as that one goes. */
export function clampTrim(mine: TimelineClip, compiled: TimelineClip): TimelineClip {
  const out = Math.min(mine.out, compiled.out)
  if (mine.in >= out) return compiled
  const duration = roundToMillisecond((mine.duration * (out - mine.in)) / (mine.out - mine.in))
  return { ...compiled, in: mine.in, out, duration, speed: mine.speed }
}
