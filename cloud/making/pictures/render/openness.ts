/*
 * Estimates from depth and normals how much each visible point is shaded by what stands near it.
 * For each point it looks up to nine neighbours on a spiral, turns pixels back into places in
 * space and adds up how far those rise above the point's surface. The spiral's turn varies from
 * pixel to pixel, which leaves grain, so a last step averages neighbours of like depth.
 */
import type { Camera } from './camera'
import type { Render } from './render'

const taps = 9
const reachInMetres = 0.9

/** How freely the sky's light reaches each point: corners and folds get less. From 0 to 1. */
export function openness({ width, height, depth, normals }: Render, { reach }: Camera): Float32Array {
  const open = new Float32Array(width * height).fill(1)
  // Pixels that one metre takes up at a depth of one; dividing by the depth gives them further
  // off.
  const unit = height / 2 / reach
  for (let y = 0, index = 0; y < height; y++) {
    for (let x = 0; x < width; x++, index++) {
      const far = depth[index]!
      if (far === Infinity) continue
      // Far away corners are wider, so that forests and towns keep their depth.
      const range = reachInMetres * (0.35 + far * 0.06)
      const radius = Math.min(height * 0.16, (range * unit) / far)
      // Within so few pixels the taps would land on the point itself or right beside it.
      if (radius < 1.5) continue
      const [nx, ny, nz] = [normals[index * 3]!, normals[index * 3 + 1]!, normals[index * 3 + 2]!]
      const [px, py] = [((x + 0.5 - width / 2) * far) / unit, ((height / 2 - y - 0.5) * far) / unit]
      const turn = ((x * 5 + y * 3) % 7) * 0.9 + ((x ^ y) & 3) * 0.4
      let hidden = 0
      for (let tap = 0; tap < taps; tap++) {
        const distance = radius * ((tap + 0.6) / taps)
        const angle = turn + tap * 2.4
        const column = Math.round(x + Math.cos(angle) * distance)
        const row = Math.round(y + Math.sin(angle) * distance)
        if (column < 0 || row < 0 || column >= width || row >= height) continue
        const other = depth[row * width + column]!
        if (other === Infinity) continue
        const vx = ((column + 0.5 - width / 2) * other) / unit - px
        const vy = ((height / 2 - row - 0.5) * other) / unit - py
        const vz = far - other
        const square = vx * vx + vy * vy + vz * vz
        // The small allowance, 0.025 at a depth of 10, keeps a flat surface from shading itself
        // through rounding.
        const above = vx * nx + vy * ny + vz * nz - 0.01 * far * 0.25
        if (above > 0)
          hidden += (above * range) / (square + range * range * 0.06) / (1 + square / (range * range))
      }
      open[index] = Math.max(0.12, 1 - (hidden / taps) * 0.62)
    }
  }
  return softened(open, depth, width, height)
}

/** Takes the grain out of it, without crossing the edges of things. */
function softened(values: Float32Array, depth: Float32Array, width: number, height: number): Float32Array {
  const pass = (from: Float32Array, step: number, length: number, stride: number, lines: number) => {
    const to = new Float32Array(from.length)
    for (let line = 0; line < lines; line++) {
      for (let place = 0; place < length; place++) {
        const index = line * stride + place * step
        const far = depth[index]!
        let [sum, weight] = [from[index]!, 1]
        for (let shift = -3; shift <= 3; shift++) {
          const other = place + shift
          if (shift === 0 || other < 0 || other >= length) continue
          const at = index + shift * step
          // A step in depth over 3% marks an edge: at a depth of 10, neighbours more than 0.3
          // nearer or further are left out.
          if (Math.abs(depth[at]! - far) > far * 0.03) continue
          sum += from[at]!
          weight++
        }
        to[index] = sum / weight
      }
    }
    return to
  }
  // Along the rows first, then down the columns, where neighbours lie a whole width apart and
  // lines start one pixel apart.
  return pass(pass(values, 1, width, width, height), width, height, 1, width)
}
