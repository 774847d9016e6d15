import { clamp } from '@/frontend/lib/values/clamp'
import type { KlingShotPrompt } from './video-settings'

const longestClip = 15
const usualShot = 5

/** In seconds. */
export const KLING_SHOT_DURATION_OPTIONS = Array.from({ length: longestClip }, (_, index) =>
  String(index + 1),
)

/** How long one shot lasts, in seconds. */
export function parseKlingShotDuration(duration: number | string | undefined): number {
  const seconds = typeof duration === 'number' ? duration : Number.parseInt(duration || String(usualShot), 10)
  return clamp(Number.isNaN(seconds) ? usualShot : seconds, 1, longestClip)
}

export function totalKlingShotDuration(shots: readonly KlingShotPrompt[]): number {
  return shots.reduce((total, { duration }) => total + parseKlingShotDuration(duration), 0)
}

/** What is left for the shot at the given place, or for a new one. */
export function remainingKlingShotDuration(shots: readonly KlingShotPrompt[], place?: number): number {
  const others = shots.filter((_, index) => index !== place)
  return Math.max(0, longestClip - totalKlingShotDuration(others))
}

export function clampKlingShotDuration(duration: number | string | undefined, limit: number): string {
  return String(clamp(parseKlingShotDuration(duration), 1, Math.max(1, limit)))
}
