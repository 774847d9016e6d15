/**
 * Three numbers, as a point or a direction; the arithmetic on them returns new triples and leaves
 * its inputs as they are.
 */
export type Vector = readonly [x: number, y: number, z: number]

export const plus = (a: Vector, b: Vector): Vector => [a[0] + b[0], a[1] + b[1], a[2] + b[2]]
export const minus = (a: Vector, b: Vector): Vector => [a[0] - b[0], a[1] - b[1], a[2] - b[2]]
export const times = (a: Vector, by: number): Vector => [a[0] * by, a[1] * by, a[2] * by]
export const dot = (a: Vector, b: Vector): number => a[0] * b[0] + a[1] * b[1] + a[2] * b[2]
/**
 * The order matters: x cross y gives z, and y cross x gives −z.
 */
export const cross = (a: Vector, b: Vector): Vector => [
  a[1] * b[2] - a[2] * b[1],
  a[2] * b[0] - a[0] * b[2],
  a[0] * b[1] - a[1] * b[0],
]
/**
 * A vector of length 0 is divided by 1, so it stays zero instead of becoming NaN.
 */
export const unit = (a: Vector): Vector => times(a, 1 / (Math.hypot(...a) || 1))
/** The point that far, from 0 to 1, on the way from a to b. */
export const between = (a: Vector, b: Vector, share: number): Vector => plus(a, times(minus(b, a), share))
