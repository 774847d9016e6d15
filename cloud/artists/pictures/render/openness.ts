/*
 * Estimates from depth and normals alone how much of the sky nearby surfaces hide from each point.
 * Every second column and row is tested by looking at a spiral of neighbours, the grainy result is
 * softened along rows and then columns, and `enlarged` brings it back to full size. The distances
 * kept for the small grid guide both later steps, so that values don't leak from one thing to
 * another behind it. `depth` and `normals` must be filled before the call.
 */
import type { Camera } from './camera'
import type { Render } from './scene'

const taps = 9
const reachInMetres = 0.9

/**
 * How freely the sky's light reaches each point, from 0 to 1: corners and folds get less. It changes softly, so every
 * other point of every other row is enough to work it out.
 */
export function openness(picture: Render, { reach }: Camera): Float32Array {
  const { width, height, depth, normals } = picture
  const across = Math.ceil(width / 2)
  const down = Math.ceil(height / 2)
  const open = new Float32Array(across * down).fill(1)
  const distances = new Float32Array(across * down)
  // Pixels that one metre takes up at a distance of one metre; dividing by the depth gives the
  // size farther away.
  const unit = height / 2 / reach
  for (let y = 0, index = 0; y < down; y++) {
    for (let x = 0; x < across; x++, index++) {
      const place = y * 2 * width + x * 2
      const far = depth[place]!
      distances[index] = far
      if (far === Infinity) continue
      // Far away corners are wider, so that forests and towns keep their depth.
      const range = reachInMetres * (0.35 + far * 0.06)
      const radius = Math.min(height * 0.16, (range * unit) / far)
      // Within so few pixels the taps would land on the point itself or right beside it, so it
      // stays fully open.
      if (radius < 1.5) continue
      const nx = normals[place * 3]!
      const ny = normals[place * 3 + 1]!
      const nz = normals[place * 3 + 2]!
      const px = ((x * 2 + 0.5 - width / 2) * far) / unit
      const py = ((height / 2 - y * 2 - 0.5) * far) / unit
      // Turns the spiral differently for neighbouring points. Nine taps would otherwise show as
      // bands; this way they become grain, which the softening removes.
      const turn = ((x * 5 + y * 3) % 7) * 0.9 + ((x ^ y) & 3) * 0.4
      let hidden = 0
      for (let tap = 0; tap < taps; tap++) {
        const distance = radius * ((tap + 0.6) / taps)
        const angle = turn + tap * 2.4
        const column = Math.round(x * 2 + Math.cos(angle) * distance)
        const row = Math.round(y * 2 + Math.sin(angle) * distance)
        if (column < 0 || row < 0 || column >= width || row >= height) continue
        const other = depth[row * width + column]!
        if (other === Infinity) continue
        const vx = ((column + 0.5 - width / 2) * other) / unit - px
        const vy = ((height / 2 - row - 0.5) * other) / unit - py
        const vz = far - other
        const square = vx * vx + vy * vy + vz * vz
        // How far the other point rises above this one's plane. The small allowance, 2.5 cm at 10
        // m, keeps a flat surface from hiding itself through rounding.
        const above = vx * nx + vy * ny + vz * nz - far * 0.0025
        if (above > 0)
          hidden += (above * range) / (square + range * range * 0.06) / (1 + square / (range * range))
      }
      open[index] = Math.max(0.12, 1 - (hidden / taps) * 0.62)
    }
  }
  // Rows first, then columns by swapping step and stride: two passes of five reads reach as far as
  // a square of 25.
  const rows = softened(open, distances, 1, across, across, down)
  return enlarged(softened(rows, distances, across, down, 1, across), distances, across, down, picture)
}

/** Takes the grain out along one direction, without crossing the edges of things. */
function softened(
  from: Float32Array,
  depth: Float32Array,
  step: number,
  length: number,
  stride: number,
  lines: number,
): Float32Array {
  // A separate array, since later points must still read values that aren't softened.
  const to = new Float32Array(from.length)
  for (let line = 0; line < lines; line++) {
    for (let place = 0; place < length; place++) {
      const index = line * stride + place * step
      const far = depth[index]!
      let sum = from[index]!
      let weight = 1
      for (let shift = -2; shift <= 2; shift++) {
        const other = place + shift
        if (shift === 0 || other < 0 || other >= length) continue
        const at = index + shift * step
        // At 10 m, a neighbour more than 0.3 m nearer or farther counts as another thing.
        if (Math.abs(depth[at]! - far) > far * 0.03) continue
        sum += from[at]!
        weight++
      }
      to[index] = sum / weight
    }
  }
  return to
}

/** Takes of the four nearest values those that lie at the same distance. */
function enlarged(
  small: Float32Array,
  distances: Float32Array,
  across: number,
  down: number,
  { width, height, depth }: Render,
): Float32Array {
  const large = new Float32Array(width * height)
  for (let y = 0, index = 0; y < height; y++) {
    for (let x = 0; x < width; x++, index++) {
      const far = depth[index]!
      let sum = 0
      let weight = 0
      for (let corner = 0; corner < 4; corner++) {
        // An even x lies right on a small column, so both choices are the same; an odd one lies
        // between two. For x = 5 they are 2 and 3, which were measured at 4 and 6. Rows work
        // alike.
        const column = Math.min(across - 1, (x >> 1) + (corner & 1 & x))
        const row = Math.min(down - 1, (y >> 1) + ((corner >> 1) & y & 1))
        const at = row * across + column
        // A corner at the same depth weighs 10000, one that is a tenth off only about 10. For a
        // solid point, a corner in the sky gets 0 and is skipped below.
        const near = far === Infinity ? 1 : 1 / (0.0001 + Math.abs(distances[at]! - far) / far)
        if (near === 0) continue
        sum += small[at]! * near
        weight += near
      }
      large[index] = weight > 0 ? sum / weight : 1
    }
  }
  return large
}
