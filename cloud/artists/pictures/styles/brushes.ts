/*
 * Supplies the marks of a hand or a film as plain arithmetic over pixel arrays: smoothed colours,
 * drawn lines, paint relief and grain. Colour smoothing returns a new sheet, and the relief builds
 * on it, so that its strokes follow broad shapes. Line drawing judges colours, and distances and
 * folds too where the sheet has shapes, then weakens its own result where lines crowd. The two
 * grains need no sheet, only a position and a scale or seed.
 */
import { noise } from '../render/noise'
import { type Sheet, tones } from './sheet'

/** Smooths areas and keeps their edges, as a brush of that radius does: each point takes the calmest of four corners. */
export function brushed(sheet: Sheet, radius: number): Sheet {
  const { width, height, colours } = sheet
  const size = Math.max(1, Math.round(radius))
  // One extra row and column of zeros lets boxes at the top and left edges be summed like the
  // others.
  const across = width + 1
  // Sums of everything above and to the left make the mean of any box a matter of four numbers.
  const sums = new Float64Array(across * (height + 1) * 5)
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      const from = (y * width + x) * 3
      const red = colours[from]!
      const green = colours[from + 1]!
      const blue = colours[from + 2]!
      const tone = red * 0.3 + green * 0.59 + blue * 0.11
      const to = ((y + 1) * across + x + 1) * 5
      const above = to - across * 5
      for (let part = 0; part < 5; part++) {
        const value =
          part === 0 ? red : part === 1 ? green : part === 2 ? blue : part === 3 ? tone : tone * tone
        // The sums to the left and above both contain the part above and to the left, so it is
        // taken off once.
        sums[to + part] = value + sums[to - 5 + part]! + sums[above + part]! - sums[above - 5 + part]!
      }
    }
  }
  const result = new Float32Array(colours.length)
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      let calmest = Infinity
      let best = 0
      let second = 0
      let third = 0
      // Bit 0 of the corner picks left or right, bit 1 above or below. Each box includes the point
      // itself, so its count is at least 1 even at the picture's edge.
      for (let corner = 0; corner < 4; corner++) {
        const left = Math.max(0, corner & 1 ? x : x - size)
        const right = Math.min(width, corner & 1 ? x + size + 1 : x + 1)
        const top = Math.max(0, corner & 2 ? y : y - size)
        const bottom = Math.min(height, corner & 2 ? y + size + 1 : y + 1)
        const count = (right - left) * (bottom - top)
        const a = (top * across + left) * 5
        const b = (top * across + right) * 5
        const c = (bottom * across + left) * 5
        const d = (bottom * across + right) * 5
        const tone = (sums[d + 3]! - sums[b + 3]! - sums[c + 3]! + sums[a + 3]!) / count
        // Variance is the mean of the squares less the square of the mean: tones 10 and 20 give
        // 250 - 225 = 25.
        const unrest = (sums[d + 4]! - sums[b + 4]! - sums[c + 4]! + sums[a + 4]!) / count - tone * tone
        if (unrest >= calmest) continue
        calmest = unrest
        best = (sums[d]! - sums[b]! - sums[c]! + sums[a]!) / count
        second = (sums[d + 1]! - sums[b + 1]! - sums[c + 1]! + sums[a + 1]!) / count
        third = (sums[d + 2]! - sums[b + 2]! - sums[c + 2]! + sums[a + 2]!) / count
      }
      const place = (y * width + x) * 3
      result[place] = best
      result[place + 1] = second
      result[place + 2] = third
    }
  }
  return { ...sheet, colours: result }
}

/** Where somebody would draw a line, from 0 to 1: around things, along their folds, and between colours. */
export function outlines(sheet: Sheet, thickness: number, colourLines = 1): Float32Array {
  const { width, height, shapes } = sheet
  const tone = tones(sheet)
  const reach = Math.max(1, Math.round(thickness))
  const result = new Float32Array(width * height)
  // A margin as wide as the reach stays 0, because neighbours there would lie outside the picture.
  for (let y = reach; y < height - reach; y++) {
    for (let x = reach; x < width - reach; x++) {
      const index = y * width + x
      const right = index + reach
      const left = index - reach
      const below = index + reach * width
      const above = index - reach * width
      // With shapes and the usual weight, tone differences must add up to more than 0.2 / 1.5,
      // about 0.13, before a line shows.
      let line =
        (Math.abs(tone[right]! - tone[left]!) + Math.abs(tone[below]! - tone[above]!)) *
          colourLines *
          (shapes ? 1.5 : 2.6) -
        0.2
      if (shapes) {
        const { depth, normals } = shapes
        const here = depth[index]!
        // A slope changes its distance steadily; only a jump is an edge.
        const jump = Math.max(
          bend(depth[left]!, here, depth[right]!),
          bend(depth[above]!, here, depth[below]!),
        )
        const fold =
          Math.abs(normals[right * 3]! - normals[left * 3]!) +
          Math.abs(normals[right * 3 + 1]! - normals[left * 3 + 1]!) +
          Math.abs(normals[below * 3]! - normals[above * 3]!) +
          Math.abs(normals[below * 3 + 1]! - normals[above * 3 + 1]!)
        // Folds fade with distance, or far things would fill with lines: at a depth of 100 the
        // factor is 1 / 2.2, about 0.45.
        const near = here === Infinity ? 0 : 1 / (1 + here * 0.012)
        line = Math.max(line, (jump - 0.035) * 9, (fold - 0.75) * 0.8 * near)
      }
      result[index] = Math.max(0, Math.min(1, line))
    }
  }
  return thinned(result, width, height, Math.round(height / 70) + 2)
}

/** Where lines crowd, as in leaves and grass, a hand would draw only some of them. */
function thinned(lines: Float32Array, width: number, height: number, reach: number): Float32Array {
  // A pass along the rows and then one down the columns give the mean of a square.
  const crowd = averaged(averaged(lines, 1, width, width, height, reach), width, height, 1, width, reach)
  for (let index = 0; index < lines.length; index++) {
    // Lines keep their strength up to a mean of about 0.15; a mean of 0.3 leaves 0.48 of it, and a
    // tenth always remains.
    lines[index]! *= Math.max(0.1, Math.min(1, 1.5 - crowd[index]! * 3.4))
  }
  return lines
}

/**
 * Keeps a running sum, so the cost doesn't grow with the reach. With a reach of 1, place 3 adds
 * value 3, drops value 0 and writes the mean of 1 to 3 at 2. Beyond the ends everything counts as
 * 0, which lowers the means near the edges.
 */
function averaged(
  from: Float32Array,
  step: number,
  length: number,
  stride: number,
  rows: number,
  reach: number,
): Float32Array {
  const to = new Float32Array(from.length)
  for (let row = 0; row < rows; row++) {
    const start = row * stride
    let sum = 0
    for (let place = 0; place < length + reach; place++) {
      if (place < length) sum += from[start + place * step]!
      if (place > 2 * reach) sum -= from[start + (place - 2 * reach - 1) * step]!
      if (place >= reach) to[start + (place - reach) * step] = sum / (2 * reach + 1)
    }
  }
  return to
}

/**
 * Compares a distance with its two neighbours, relative to itself: 10, 11, 12 gives 0, but 10, 10,
 * 12 gives 0.2. Infinite distances are settled first, since subtracting them would give NaN.
 */
function bend(before: number, here: number, after: number): number {
  if (here === Infinity) return before === after ? 0 : 1
  if (before === Infinity || after === Infinity) return 1
  return Math.abs(before + after - 2 * here) / here
}

/** The grain of paper or canvas, around 0. `scale` is the picture's height by 1000. */
export const paper = (x: number, y: number, scale: number): number =>
  (noise(x / (1.7 * scale), y / (1.7 * scale)) - 0.5) * 0.6 +
  (noise(x / (5 * scale) + 40, y / (5 * scale)) - 0.5) * 0.4

/** The grain of a film: finer than noise on paper, and new at every point. */
export function grain(x: number, y: number, seed: number): number {
  let mixed = Math.imul(x + 1, 374_761_393) ^ Math.imul(y + 1, 668_265_263) ^ Math.imul(seed, 9973)
  mixed = Math.imul(mixed ^ (mixed >>> 15), 2_246_822_519)
  mixed = Math.imul(mixed ^ (mixed >>> 13), 3_266_489_917)
  mixed ^= mixed >>> 16
  // Two halves of the mixed bits are added, so results lie from -1 to 1 and gather around 0.
  const first = (mixed & 0xffff) / 65_535
  const second = ((mixed >>> 16) & 0xffff) / 65_535
  return first + second - 1
}

/** Height of the paint where strokes follow the shapes of a picture, from 0 to 1. */
export function strokes(sheet: Sheet, length: number, wide: number): Float32Array {
  const { width, height } = sheet
  const tone = tones(brushed(sheet, wide * 2))
  const result = new Float32Array(width * height)
  const step = Math.max(1, wide * 0.8)
  for (let y = 0, index = 0; y < height; y++) {
    for (let x = 0; x < width; x++, index++) {
      let sum = 0
      // Walks from the point both ways along the stroke; averaging noise on that path makes points
      // of one stroke alike.
      for (let way = -1; way <= 1; way += 2) {
        let px = x
        let py = y
        for (let along = 0; along < length; along++) {
          // The slope is read two pixels to each side, so the place is held that far inside the
          // picture.
          const column = Math.max(2, Math.min(width - 3, px | 0))
          const row = Math.max(2, Math.min(height - 3, py | 0))
          const at = row * width + column
          const dx = tone[at + 2]! - tone[at - 2]!
          const dy = tone[at + 2 * width]! - tone[at - 2 * width]!
          // Calm areas are painted in gentle curves.
          const calm = 0.01
          const angle = noise(px / (wide * 70), py / (wide * 70)) * 7
          // A quarter turn from the slope of the tone runs along an edge: where tone rises to the
          // right, the stroke goes down.
          const u = -dy + Math.cos(angle) * calm
          const v = dx + Math.sin(angle) * calm
          const norm = Math.sqrt(u * u + v * v) || 1
          px += (u / norm) * step * way
          py += (v / norm) * step * way
          sum += noise(px / wide, py / wide)
        }
      }
      result[index] = sum / (length * 2)
    }
  }
  return result
}
