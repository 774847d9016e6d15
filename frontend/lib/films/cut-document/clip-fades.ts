/*
 * Fits the fades at both ends of a clip into its length. Each fade is first cut to the clip's
 * length, and if the two still overlap, both shrink by the same factor. Picture and text fades are
 * plain numbers, with 0 for none, while sound fades are objects that are dropped when they have no
 * length. `refitClipFades` applies this to all three kinds.
 */
import { clamp } from '@/frontend/lib/values/clamp'
import { finiteOr, withFields } from '@/frontend/lib/values/document-values'
import type { AudioFade, AudioFades, Fades } from './cut-types'
import { clampUnit } from './levels'

/** Fades scaled to fit may miss the clip's length by a rounding error; scaling them again would change them for ever. */
const roundingError = 1e-9

/** The factor that makes two fades share a clip of this length. */
function fadeScale(duration: number, fadeIn: number, fadeOut: number): number {
  // A clip of 4 seconds with fades of 3 and 3 gives 4 / 6, so each becomes 2. An empty clip
  // doesn't divide by zero, because its fades were already cut to 0.
  const sum = fadeIn + fadeOut
  return sum > duration + roundingError ? duration / sum : 1
}

export function normalizeFades<Given extends Partial<Fades>>(
  duration: number,
  fades: Given | undefined,
): Given & Fades {
  const longest = Math.max(0, finiteOr(duration, 0))
  const fadeIn = clamp(finiteOr(fades?.fadeIn, 0), 0, longest)
  const fadeOut = clamp(finiteOr(fades?.fadeOut, 0), 0, longest)
  const scale = fadeScale(longest, fadeIn, fadeOut)
  return withFields(fades ?? ({} as Given), { fadeIn: fadeIn * scale, fadeOut: fadeOut * scale })
}

export function normalizeVideoFades<Given extends Partial<Fades>>(
  duration: number,
  fades: Given | undefined,
): (Given & Fades) | undefined {
  // A clip without picture settings stays without them, where `normalizeFades` would make an
  // object with two zeros.
  return fades && normalizeFades(duration, fades)
}

export function normalizeAudioFade(fade: AudioFade | undefined): Required<AudioFade> | undefined {
  // Written as a negated test so that a duration of NaN is dropped too.
  if (!fade || !(fade.duration > 0)) return undefined
  return withFields(fade, { curve: fade.curve ?? 'linear', bend: clampUnit(fade.bend, 0.5) })
}

export interface FittedAudioFades {
  fadeIn?: Required<AudioFade>
  fadeOut?: Required<AudioFade>
}

/** Nothing when the clip has no sound fade. */
export function normalizeClipAudioFades(clip: {
  duration: number
  audio?: AudioFades
}): FittedAudioFades | undefined {
  const longest = Math.max(0, finiteOr(clip.duration, 0))
  if (longest === 0 || !clip.audio) return undefined
  // The stored fades are taken out of `carried`, or a fade that was just dropped would come back
  // with the spread below.
  const { fadeIn: storedIn, fadeOut: storedOut, ...carried } = clip.audio
  const fadeIn = normalizeAudioFade(storedIn)
  const fadeOut = normalizeAudioFade(storedOut)
  // Cutting comes before scaling: in a clip of 2 seconds, fades of 6 and 2 become 2 and 2, then 1
  // and 1. A missing fade counts as 0 and leaves the other the whole clip.
  const inLength = clamp(fadeIn?.duration ?? 0, 0, longest)
  const outLength = clamp(fadeOut?.duration ?? 0, 0, longest)
  const scale = fadeScale(longest, inLength, outLength)
  const fitted: FittedAudioFades = {
    ...carried,
    ...(fadeIn && { fadeIn: withFields(fadeIn, { duration: inLength * scale }) }),
    ...(fadeOut && { fadeOut: withFields(fadeOut, { duration: outLength * scale }) }),
  }
  return Object.keys(fitted).length > 0 ? fitted : undefined
}

/** Fits every fade of a clip whose length changed. */
export function refitClipFades<
  Clip extends { duration: number; video?: Partial<Fades>; audio?: AudioFades; text?: { animation: Fades } },
>(clip: Clip): Clip {
  return withFields(clip, {
    video: normalizeVideoFades(clip.duration, clip.video),
    audio: normalizeClipAudioFades(clip),
    text:
      clip.text && withFields(clip.text, { animation: normalizeFades(clip.duration, clip.text.animation) }),
  })
}
