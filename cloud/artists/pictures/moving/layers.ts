/** A value between the points of a small map. */
export function softly(map: Uint8Array, width: number, height: number, x: number, y: number): number {
  // Values sit in the middle of their points, hence the half. The limit keeps a right and a lower
  // neighbour within the map: at width 4, x = 4 becomes 2.999, between columns 2 and 3. The map
  // needs at least two points each way.
  const px = Math.max(0, Math.min(width - 1.001, x - 0.5))
  const py = Math.max(0, Math.min(height - 1.001, y - 0.5))
  const at = (py | 0) * width + (px | 0)
  const right = px % 1
  const upper = map[at]! + (map[at + 1]! - map[at]!) * right
  const lower = map[at + width]! + (map[at + width + 1]! - map[at + width]!) * right
  return upper + (lower - upper) * (py % 1)
}

/** The background as it goes on behind the figure, with a distance that changes gently. */
export function filledBehind(
  colours: Uint8Array,
  nearness: Float32Array,
  cover: Float32Array,
  width: number,
  height: number,
): { background: Uint8Array; nearness: Float32Array } {
  // Five numbers for each point: three colours, the nearness, and how well these are known.
  const layer = new Float32Array(width * height * 5)
  for (let index = 0; index < cover.length; index++) {
    // A margin around the figure has its colours too.
    const near =
      cover[index]! + (cover[index + 4] ?? 0) + (cover[index - 4] ?? 0) + (cover[index - 4 * width] ?? 0)
    const known = near > 0.03 ? 0 : 1
    // `fill` expects values already multiplied by how well they are known, so a hole has to bring
    // zeros.
    for (let part = 0; part < 3; part++) layer[index * 5 + part] = colours[index * 3 + part]! * known
    layer[index * 5 + 3] = nearness[index]! * known
    layer[index * 5 + 4] = known
  }
  const filled = fill(layer, width, height)
  const background = new Uint8Array(width * height * 3)
  const distances = new Float32Array(width * height)
  for (let index = 0; index < cover.length; index++) {
    for (let part = 0; part < 3; part++) background[index * 3 + part] = filled[index * 5 + part]!
    distances[index] = filled[index * 5 + 3]!
  }
  // Only the distances are smoothed, the colours stay sharp. At a height of 720 the reach is 80.
  return { background, nearness: smoothed(distances, width, height, Math.round(height / 9)) }
}

/**
 * Holes take what lies around them: from ever coarser copies of the picture, as far as it must be. Each point has four
 * values and tells, from 0 to 1, how well they are known.
 */
export function fill(layer: Float32Array, width: number, height: number): Float32Array {
  // From 3 on, half the size rounded up is at least 2, so the coarse copy below has the neighbours
  // that blending reads.
  if (width < 3 || height < 3) return settled(layer)
  const [across, down] = [Math.ceil(width / 2), Math.ceil(height / 2)]
  const half = new Float32Array(across * down * 5)
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      // Up to four points add up in one coarse point; at an odd edge there are fewer.
      const to = ((y >> 1) * across + (x >> 1)) * 5
      for (let part = 0; part < 5; part++) half[to + part]! += layer[(y * width + x) * 5 + part]!
    }
  }
  for (let place = 0; place < half.length; place += 5) {
    // Dividing by the weight gives the mean of the known points alone: a 200 beside three holes
    // stays 200 and doesn't become 50. The weight is read beforehand, because the loop also
    // divides the fifth value, making it 1.
    const weight = half[place + 4]!
    // Still a hole, left for the next coarser copy.
    if (weight === 0) continue
    for (let part = 0; part < 5; part++) half[place + part]! /= weight
  }
  // Comes back without holes, so each point below finds something to take.
  const coarse = fill(half, across, down)
  const result = new Float32Array(layer.length)
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      const place = (y * width + x) * 5
      const known = layer[place + 4]!
      // The middle of a fine point, in coarse points: column 3 lies at 1.25, a quarter of the way
      // from 1 to 2.
      const column = Math.max(0, Math.min(across - 1.001, x / 2 - 0.25))
      const row = Math.max(0, Math.min(down - 1.001, y / 2 - 0.25))
      const at = ((row | 0) * across + (column | 0)) * 5
      const right = column % 1
      for (let part = 0; part < 4; part++) {
        const upper = coarse[at + part]! + (coarse[at + 5 + part]! - coarse[at + part]!) * right
        const below = at + across * 5
        const lower = coarse[below + part]! + (coarse[below + 5 + part]! - coarse[below + part]!) * right
        // The point's own value is already weighted, so only the coarse part is multiplied here.
        // Fully known points come out unchanged.
        result[place + part] = layer[place + part]! + (upper + (lower - upper) * (row % 1)) * (1 - known)
      }
      result[place + 4] = 1
    }
  }
  return result
}

/** In the coarsest copy, whatever is still unknown takes the mean. */
function settled(layer: Float32Array): Float32Array {
  // Sums at first; the fifth is the total weight that the others are divided by. If nothing at all
  // is known, the 1 avoids a division by zero and the result is 0.
  const mean = new Float32Array(5)
  for (let index = 0; index < layer.length; index++) mean[index % 5]! += layer[index]!
  return layer.map((value, index) => {
    const known = layer[index - (index % 5) + 4]!
    return known > 0 ? value : mean[index % 5]! / (mean[4]! || 1)
  })
}

/** Means of what lies up to `reach` pixels around each point. */
export function smoothed(values: Float32Array, width: number, height: number, reach: number): Float32Array {
  // `step` leads from one value to the next within a line, `stride` from one line to the next.
  // That way the same code runs along rows and columns.
  const pass = (from: Float32Array, step: number, length: number, stride: number, lines: number) => {
    const to = new Float32Array(from.length)
    for (let line = 0; line < lines; line++) {
      const start = line * stride
      // Beyond the ends the last value repeats, so the divisor can stay the same at the edges.
      const at = (place: number) => from[start + Math.max(0, Math.min(length - 1, place)) * step]!
      let sum = 0
      for (let place = -reach; place <= reach; place++) sum += at(place)
      for (let place = 0; place < length; place++) {
        to[start + place * step] = sum / (2 * reach + 1)
        // The sum moves along by one value in and one out, so a large reach costs hardly more.
        // With reach 1, the values 0, 3, 6 have the sums 3, 9, 15 and become 1, 3, 5.
        sum += at(place + reach + 1) - at(place - reach)
      }
    }
    return to
  }
  const round = (from: Float32Array) => pass(pass(from, 1, width, width, height), width, height, 1, width)
  // The second round softens the hard edges of a plain mean; values up to twice `reach` away then
  // still count a little.
  return round(round(values))
}
