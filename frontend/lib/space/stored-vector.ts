import type { Vector } from './vector'

/** Other clients also store numbers as texts. */
export function numberIn(stored: unknown): number | undefined {
  const isText = typeof stored === 'string' && stored.trim() !== ''
  const value = isText || typeof stored === 'number' ? Number(stored) : Number.NaN
  return Number.isFinite(value) ? value : undefined
}

/** Three numbers, each of which may be missing. */
export function vectorIn(stored: unknown, otherwise: Vector): Vector {
  if (!Array.isArray(stored) || stored.length !== 3) return otherwise
  const [x, y, z] = otherwise
  return [numberIn(stored[0]) ?? x, numberIn(stored[1]) ?? y, numberIn(stored[2]) ?? z]
}
