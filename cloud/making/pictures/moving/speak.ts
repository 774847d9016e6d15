import { figureMask } from '../references/cut-out'

/** Where a face is likely to be, in points of the picture. */
export interface Face {
  x: number
  mouth: number
  size: number
}

/** The upper end of the figure is its head; whoever has none gets no mouth. */
export async function findFace(colours: Buffer, width: number, height: number): Promise<Face> {
  return faceOf(colours, await figureMask(colours, width, height), width, height)
}

/** The mask is 255 where the figure is. */
export function faceOf(colours: Uint8Array, mask: Uint8Array, width: number, height: number): Face {
  const rows = Array.from({ length: height }, (_, y) => {
    let [count, sum] = [0, 0]
    for (let x = 0; x < width; x++) {
      if (mask[y * width + x]! < 128) continue
      count++
      sum += x
    }
    return { count, x: count > 0 ? sum / count : 0 }
  })
  const top = rows.findIndex(({ count }) => count > width * 0.015)
  if (top < 0) return { x: 0, mouth: 0, size: 0 }
  // A head widens, then narrows towards the neck; shoulders are wider than both.
  let widest = 0
  let at = top
  for (let y = top; y < Math.min(height, top + height * 0.5); y++) {
    const { count } = rows[y]!
    if (count > widest * 1.7 && widest > 0 && y - top > widest * 0.8) break
    if (count > widest) [widest, at] = [count, y]
  }
  if (widest > width * 0.6) return { x: 0, mouth: 0, size: 0 }
  return { ...lipsNear(colours, width, height, rows[at]!.x, top, widest), size: widest }
}

/** Lips are the line in the lower half of a head that is darker than what lies above and below it. */
function lipsNear(
  colours: Uint8Array,
  width: number,
  height: number,
  middle: number,
  top: number,
  size: number,
) {
  const half = Math.max(2, Math.round(size * 0.1))
  const apart = Math.max(2, Math.round(size * 0.05))
  const lightness = (x: number, y: number) => {
    const place = (Math.min(height - 1, y) * width + x) * 3
    return colours[place]! * 0.3 + colours[place + 1]! * 0.6 + colours[place + 2]! * 0.1
  }
  let best = { x: middle, mouth: top + size * 0.98, score: 0 }
  for (let y = Math.round(top + size * 0.8); y < Math.min(height - apart, top + size * 1.15); y++) {
    for (let x = Math.round(middle - size * 0.2); x <= middle + size * 0.2; x += 2) {
      if (x < half || x >= width - half) continue
      let score = 0
      for (let px = x - half; px <= x + half; px += 2) {
        const own = lightness(px, y)
        score += Math.min(lightness(px, y - apart), lightness(px, y + apart)) - own
      }
      if (score > best.score) best = { x, mouth: y, score }
    }
  }
  return { x: best.x, mouth: best.mouth }
}

/** Lets the jaw drop: what lies below the mouth moves down a little, and darkness shows between the lips. */
export function speak(
  colours: Uint8Array,
  width: number,
  height: number,
  { x, mouth, size }: Face,
  open: number,
): Uint8Array {
  if (size === 0 || open < 0.03) return colours
  const result = new Uint8Array(colours)
  const drop = size * 0.075 * open
  const [wide, deep] = [size * 0.34, size * 0.42]
  for (let py = Math.max(0, Math.floor(mouth)); py < Math.min(height, mouth + deep); py++) {
    for (let px = Math.max(0, Math.floor(x - wide)); px < Math.min(width, x + wide); px++) {
      const across = (px - x) / wide
      const down = (py - mouth) / deep
      const soft = Math.max(0, 1 - across * across) * Math.max(0, 1 - down) ** 1.5
      const from = Math.max(mouth, py - drop * soft)
      const inside =
        Math.max(0, 1 - ((px - x) / (size * 0.13)) ** 2) * Math.max(0, 1 - (py - mouth) / (drop * 1.1))
      const place = (py * width + px) * 3
      const source = (Math.min(height - 1, Math.round(from)) * width + px) * 3
      for (let part = 0; part < 3; part++) {
        result[place + part] =
          colours[source + part]! * (1 - inside * 0.78) + inside * [46, 16, 14][part]! * 0.78
      }
    }
  }
  return result
}
