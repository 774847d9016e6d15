import { clamp } from '@/frontend/lib/values/clamp'
import { momentsPerSecond, type SoundLoudness } from './sound-loudness'

/** The stretch of a sound that a clip plays, in seconds. */
export interface ClipRange {
  clipIn?: number
  clipOut?: number
  /** Of the whole sound. */
  originalDuration?: number
  clipDuration?: number
}

/** Stands for a waveform before any sound was read. */
export const PLACEHOLDER_WAVEFORM_BARS: readonly number[] = [
  0.28, 0.44, 0.62, 0.36, 0.74, 0.52, 0.31, 0.68, 0.82, 0.47, 0.39, 0.91, 0.58, 0.34, 0.7, 0.48, 0.25, 0.63,
  0.88, 0.56, 0.41, 0.77, 0.5, 0.32, 0.69, 0.86, 0.45, 0.37, 0.73, 0.59, 0.29, 0.66, 0.8, 0.53, 0.43, 0.94,
  0.61, 0.35, 0.71, 0.49, 0.27, 0.57, 0.83, 0.51, 0.38, 0.75, 0.54, 0.33, 0.65, 0.89, 0.46, 0.4, 0.79, 0.55,
  0.3, 0.6, 0.84, 0.5, 0.42, 0.72, 0.64, 0.36, 0.56, 0.26,
]

/** The bars of a whole sound, from 0.08 for its quietest stretch to 1 for its loudest. Silence is 0. */
export function soundWaveform({ powers }: SoundLoudness, count: number): number[] {
  const levels = bars(count, (bar) => {
    const start = Math.floor((bar / count) * powers.length)
    return levelBetween(powers, start, Math.max(start + 1, Math.floor(((bar + 1) / count) * powers.length)))
  })
  const { quietest, span } = rangeOf(levels)
  return levels.map((level) => {
    if (level === 0) return 0
    return span === 0 ? 0.5 : 0.08 + (0.92 * (level - quietest)) / span
  })
}

/** The bars of a clip, from 0.3 to 1. A clip without louder and quieter moments gets a pattern, or it would seem broken. */
export function clipWaveform(sound: SoundLoudness, clip: ClipRange & { numBars?: number }): number[] {
  const { clipIn = 0, originalDuration, clipOut, clipDuration } = clip
  const end = clipOut || originalDuration || sound.duration
  const length = clipDuration || end - clipIn
  if (!(length > 0)) return fallbackClipWaveform(clip)

  const count = clip.numBars || clamp(Math.floor(length * 100), 40, 120)
  const [first, last] = [momentAt(clipIn), momentAt(end)]
  const levels = bars(count, (bar) => {
    const moment = momentAt(clamp(clipIn + (bar / count) * length, clipIn, end))
    return levelBetween(sound.powers, Math.max(first, moment - 1), Math.min(last, moment + 2))
  })
  const { quietest, span } = rangeOf(levels.filter((level) => level > 0))
  if (!(span > 1e-10)) return bars(count, (bar) => gentleWave(bar / count))
  return levels.map((level) => (level > 0 ? 0.3 + (0.7 * (level - quietest)) / span : 0.3))
}

/** Bars for a clip whose sound can't be read; the same stretch always gives the same ones. */
export function fallbackClipWaveform({
  clipIn = 0,
  clipOut,
  originalDuration = 0,
  clipDuration,
}: ClipRange): number[] {
  const length = clipDuration || (clipOut || originalDuration) - clipIn || 5
  if (length < 0) return bars(100, (bar) => inventedLevel(bar / 20))
  const count = clamp(Math.floor(length * 100), 20, 120)
  return bars(count, (bar) => inventedLevel(clipIn + (bar / count) * length))
}

const bars = (count: number, height: (bar: number) => number) =>
  Array.from({ length: count }, (_, bar) => height(bar))

const momentAt = (time: number) => Math.max(0, Math.floor(time * momentsPerSecond))

/** The root mean square of the samples of some moments. */
function levelBetween(powers: Float32Array, start: number, end: number): number {
  const heard = powers.subarray(start, end)
  return heard.length > 0 ? Math.sqrt(heard.reduce((sum, power) => sum + power, 0) / heard.length) : 0
}

function rangeOf(levels: readonly number[]) {
  const quietest = Math.min(...levels)
  return { quietest, span: Math.max(...levels) - quietest }
}

function gentleWave(place: number) {
  const turn = place * 2 * Math.PI
  const height = 0.5 + 0.3 * Math.sin(2 * turn) + 0.2 * Math.cos(3 * turn) + 0.1 * Math.sin(turn)
  return clamp(height, 0.3, 1)
}

function inventedLevel(time: number) {
  const height =
    0.3 + 0.4 * Math.sin(2 * time) * Math.exp(-0.1 * time) + 0.2 * Math.sin(7 * time) * Math.cos(3 * time)
  return clamp(height, 0.15, 1)
}
