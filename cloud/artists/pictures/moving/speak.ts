/** Where a face is likely to be, in points of the picture. */
export interface Face {
  x: number
  mouth: number
  size: number
}

/** Lips are the line in the lower half of a head, between two rows, that is darker than what lies above and below it. */
export function findLips(
  colours: Uint8Array,
  width: number,
  height: number,
  { middle, from, to, size }: { middle: number; from: number; to: number; size: number },
): Omit<Face, 'size'> | undefined {
  const half = Math.max(2, Math.round(size * 0.1))
  const apart = Math.max(2, Math.round(size * 0.05))
  const lightness = (x: number, y: number) => {
    const place = (Math.min(height - 1, y) * width + x) * 3
    return colours[place]! * 0.3 + colours[place + 1]! * 0.6 + colours[place + 2]! * 0.1
  }
  let best: (Omit<Face, 'size'> & { score: number }) | undefined
  for (let y = Math.max(apart, Math.round(from)); y < Math.min(height - apart, to); y++) {
    for (let x = Math.round(middle - size * 0.2); x <= middle + size * 0.2; x += 2) {
      if (x < half || x >= width - half) continue
      let score = 0
      for (let px = x - half; px <= x + half; px += 2) {
        const own = lightness(px, y)
        score += Math.min(lightness(px, y - apart), lightness(px, y + apart)) - own
      }
      if (score > (best?.score ?? 0)) best = { x, mouth: y, score }
    }
  }
  return best && { x: best.x, mouth: best.mouth }
}

/** Opens the lips: darkness shows between them, and what lies below is pressed together towards the chin. */
export function speak(
  colours: Uint8Array,
  width: number,
  height: number,
  { x, mouth, size }: Face,
  open: number,
): Uint8Array {
  if (size === 0 || open < 0.03) return colours
  const result = new Uint8Array(colours)
  const [wide, deep] = [size * 0.15, size * 0.42]
  const top = Math.max(0, Math.floor(mouth))
  for (let px = Math.max(0, Math.ceil(x - wide)); px < Math.min(width, x + wide); px++) {
    const gap = size * 0.11 * open * Math.sqrt(1 - ((px - x) / wide) ** 2)
    for (let py = top; py < Math.min(height, mouth + deep); py++) {
      const below = Math.max(0, (py - mouth - gap) / (deep - gap))
      const row = Math.min(height - 1, Math.round(mouth + below * deep))
      const dark = 0.86 * Math.max(0, Math.min(1, mouth + gap - py, py - mouth + 1))
      const [place, source] = [(py * width + px) * 3, (row * width + px) * 3]
      for (let part = 0; part < 3; part++) {
        result[place + part] = colours[source + part]! * (1 - dark) + throat[part]! * dark
      }
    }
  }
  return result
}

const throat = [46, 16, 14]
