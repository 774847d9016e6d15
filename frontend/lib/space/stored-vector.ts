import { numberIn } from '../values/stored-values'
import type { Vector } from './vector'

/** Three numbers, each of which may be missing. */
export function vectorIn(stored: unknown, otherwise: Vector): Vector {
  if (!Array.isArray(stored) || stored.length !== 3) return otherwise
  const [x, y, z] = otherwise
  return [numberIn(stored[0]) ?? x, numberIn(stored[1]) ?? y, numberIn(stored[2]) ?? z]
}
