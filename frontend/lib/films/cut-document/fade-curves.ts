import { clamp } from '@/frontend/lib/values/clamp'
import { type FittedAudioFades, normalizeClipAudioFades, normalizeVideoFades } from './clip-fades'
import type { AudioFade, AudioFades, FadeCurve, Fades } from './cut-types'
import { clampUnit } from './levels'

/** The gain of a rising curve. The preview and the renderer both shape their fades with it. */
export function fadeCurveGain(position: number, duration: number, curve: FadeCurve, bend: number): number {
  if (!(duration > 0)) return 1
  const x = clamp(position / duration, 0, 1)
  const b = clamp(bend, 0, 1)
  if (curve === 'exponential') return x ** (1 + 2 * b)
  if (curve === 'logarithmic') return x ** Math.max(0.25, 1 - 0.75 * b)
  if (curve === 'sCurve') return (Math.tanh((2 * x - 1) * (4 + 8 * b)) + 1) / 2
  return x + (x * x - x) * (b - 0.5) * 2
}

const gainAt = (position: number, { duration, curve = 'linear', bend = 0.5 }: AudioFade) =>
  fadeCurveGain(position, duration, curve, bend)

/** At a time from the clip's start. */
export function fadeInGainAt(time: number, fade: AudioFade): number {
  return !(fade.duration > 0) || time >= fade.duration ? 1 : gainAt(time, fade)
}

/** A fade-out falls as the fade-in of the same curve rises. */
export function fadeOutGainAt(time: number, clipDuration: number, fade: AudioFade): number {
  const begin = clipDuration - fade.duration
  return !(fade.duration > 0) || time <= begin ? 1 : 1 - gainAt(time - begin, fade)
}

interface FadedClip {
  duration: number
  audio?: AudioFades
}

const fittedGainAt = ({ fadeIn, fadeOut }: FittedAudioFades, duration: number, time: number) =>
  (fadeIn ? fadeInGainAt(time, fadeIn) : 1) * (fadeOut ? fadeOutGainAt(time, duration, fadeOut) : 1)

export function clipAudioGainAt(clip: FadedClip, time: number, volume: number): number {
  const level = clampUnit(volume)
  const fades = normalizeClipAudioFades(clip)
  if (!fades) return level
  return clampUnit(level * fittedGainAt(fades, clip.duration, clamp(time, 0, clip.duration)))
}

export const audioFadeGainAt = (duration: number, audio: AudioFades | undefined, time: number) =>
  clipAudioGainAt({ duration, audio }, time, 1)

/** The gain over a clip's length, both from 0 to 1. */
export function audioFadeEnvelope(
  duration: number,
  audio: AudioFades | undefined,
  samples = 64,
): { x: number; y: number }[] {
  const fades = normalizeClipAudioFades({ duration, audio })
  if (!fades) {
    return [
      { x: 0, y: 1 },
      { x: 1, y: 1 },
    ]
  }
  const count = Math.max(2, samples)
  return Array.from({ length: count }, (_, index) => {
    const x = index / (count - 1)
    return { x, y: clampUnit(fittedGainAt(fades, duration, duration * x)) }
  })
}

/** The envelope as an SVG path. */
export function audioFadeEnvelopeLine(
  duration: number,
  audio: AudioFades | undefined,
  width: number,
  height: number,
  samples = 64,
): string {
  if (!(width > 0) || !(height > 0) || !(duration > 0)) return ''
  const points = audioFadeEnvelope(duration, audio, samples).map(
    ({ x, y }) => `${x * width} ${height - y * height}`,
  )
  return `M ${points.join(' L ')}`
}

/** The area under it. */
export function audioFadeEnvelopePath(...envelope: Parameters<typeof audioFadeEnvelopeLine>): string {
  const [, , width, height] = envelope
  const line = audioFadeEnvelopeLine(...envelope)
  return line && `${line} L ${width} ${height} L 0 ${height} Z`
}

/** Where the handles of a clip's sound fades stand. */
export function audioFadeGeometry(duration: number, audio: AudioFades | undefined) {
  const { fadeIn, fadeOut } = normalizeClipAudioFades({ duration, audio }) ?? {}
  return {
    fadeInEnd: fadeIn?.duration ?? 0,
    fadeOutStart: Math.max(0, duration - (fadeOut?.duration ?? 0)),
    fadeIn,
    fadeOut,
  }
}

/** The gain in the middle of a fade, where its bend handle is drawn. */
export function fadeHandleLevel(fade: AudioFade, isFadeIn: boolean): number {
  const middle = fade.duration / 2
  return isFadeIn ? fadeInGainAt(middle, fade) : 1 - gainAt(middle, fade)
}

/** Picture fades are straight lines. */
export function videoFadeOpacityAt(clip: { duration: number; video?: Partial<Fades> }, time: number): number {
  if (!(clip.duration > 0)) return 1
  const { fadeIn, fadeOut } = normalizeVideoFades(clip.duration, clip.video) ?? { fadeIn: 0, fadeOut: 0 }
  const at = clamp(time, 0, clip.duration)
  const rising = fadeIn > 0 ? clamp(at / fadeIn, 0, 1) : 1
  const falling = fadeOut > 0 ? clamp((clip.duration - at) / fadeOut, 0, 1) : 1
  return Math.min(rising, falling)
}
