import { emptyMask, type Mask } from './mask'

/** Draws a mask in another size, with soft steps between its pixels. */
export function stretchMask(mask: Mask, width: number, height: number): Mask {
  if (mask.width === width && mask.height === height) return mask
  const stretched = emptyMask(width, height)
  const scale = { x: width / mask.width, y: height / mask.height }
  eachStretchedLine(mask, stretched, scale, (line, start) => stretched.strengths.set(line, start))
  return stretched
}

/**
 * Gives line after line of a larger copy, with the place where it begins in the whole; the line is used again for the next
 * one, and empty lines are left out. Whoever joins masks needs no whole copy, which would take as long again.
 */
export function eachStretchedLine(
  mask: Mask,
  { width, height }: Pick<Mask, 'width' | 'height'>,
  scale: { x: number; y: number },
  take: (line: Uint8Array, start: number) => void,
) {
  const { strengths } = mask
  const columns = neighbours(width, scale.x, mask.width)
  const rows = neighbours(height, scale.y, mask.height)
  const { places, shares } = columns
  const blended = new Uint16Array(mask.width + 1)
  const line = new Uint8Array(width)
  for (let y = 0; y < height; y++) {
    const above = rows.places[y]! * mask.width
    const below = Math.min(mask.height - 1, rows.places[y]! + 1) * mask.width
    const share = rows.shares[y]!
    let isEmpty = true
    for (let x = 0; x < mask.width; x++) {
      const value = strengths[above + x]! * (128 - share) + strengths[below + x]! * share
      blended[x] = value
      if (value > 0) isEmpty = false
    }
    if (isEmpty) continue
    blended[mask.width] = blended[mask.width - 1]!
    for (let x = 0; x < width; x++) {
      const place = places[x]!
      const left = blended[place]!
      line[x] = (left * 128 + (blended[place + 1]! - left) * shares[x]! + 8192) >> 14
    }
    take(line, y * width)
  }
}

/** For each new pixel, the first of the two between whose middles it lies, and how much the second counts, of 128. */
function neighbours(count: number, scale: number, most: number) {
  const places = new Int32Array(count)
  const shares = new Uint8Array(count)
  for (let index = 0; index < count; index++) {
    const middle = Math.min(most - 1, Math.max(0, (index + 0.5) / scale - 0.5))
    places[index] = Math.floor(middle)
    shares[index] = Math.round((middle - Math.floor(middle)) * 128)
  }
  return { places, shares }
}
