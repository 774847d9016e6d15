import { cross, dot, minus, plus, times, unit, type Vector } from './vector'

/** A rotation as a unit quaternion. */
export type Rotation = readonly [x: number, y: number, z: number, w: number]

export const up: Vector = [0, 1, 0]

export function rotate(vector: Vector, [x, y, z, w]: Rotation): Vector {
  const axis: Vector = [x, y, z]
  const aside = times(cross(axis, vector), 2)
  return plus(plus(vector, times(aside, w)), cross(axis, aside))
}

/** Of a camera with y up that looks along its own −z. */
export function lookingAt(from: Vector, target: Vector): Rotation {
  const back = unit(minus(from, target))
  const isVertical = Math.abs(dot(back, up)) > 0.999999
  const right: Vector = isVertical ? [1, 0, 0] : unit(cross(up, back))
  return rotationTo(right, cross(back, right), back)
}

/** The rotation that leaves the axes x, y and z there. */
export function rotationTo(x: Vector, y: Vector, z: Vector): Rotation {
  // Dividing by the largest component keeps the others exact.
  const sizes = [
    1 + x[0] - y[1] - z[2],
    1 + y[1] - x[0] - z[2],
    1 + z[2] - x[0] - y[1],
    1 + x[0] + y[1] + z[2],
  ] as const
  const size = 2 * Math.sqrt(Math.max(...sizes))
  const largest = size / 4
  const [yx, zx, zy] = [(y[0] + x[1]) / size, (z[0] + x[2]) / size, (z[1] + y[2]) / size]
  const [aroundX, aroundY, aroundZ] = [(y[2] - z[1]) / size, (z[0] - x[2]) / size, (x[1] - y[0]) / size]
  const rotations: readonly Rotation[] = [
    [largest, yx, zx, aroundX],
    [yx, largest, zy, aroundY],
    [zx, zy, largest, aroundZ],
  ]
  return rotations[sizes.indexOf(Math.max(...sizes))] ?? [aroundX, aroundY, aroundZ, largest]
}
