import { clamp } from '@/frontend/lib/values/clamp'

/** A fraction from 0 to 1. */
export const clampUnit = (value: unknown, fallback = 1) =>
  typeof value === 'number' && Number.isFinite(value) ? clamp(value, 0, 1) : fallback

/** Some stored tracks hold their volume in percent. */
export function normalizeTrackVolume(value: unknown, fallback = 1): number {
  return typeof value === 'number' && value > 2
    ? clampUnit(value / 100, fallback)
    : clampUnit(value, fallback)
}
