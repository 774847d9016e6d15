import type { Mask } from '@/frontend/lib/making/masks/mask'
import type { Look } from './look'
import { type Guess, hardly, likely, surely, surelyNot } from './refine'
import { contrast, type Tones, waysFrom } from './tones'

/** A thing as far as its colours tell. */
export interface Thing {
  /** Below 1 where a pixel belongs to it, and the smaller the surer that is. */
  shape: Float32Array
  /** How well it stands out from what lies around it. */
  clearness: number
}

/** How far around its point a thing may reach, in parts of the longest side. */
const reaches = [0.07, 0.11, 0.17, 0.26, 0.4, 0.6]

/** The thing that lies at a pixel: of all that it could be, the one with the clearest outline. */
export function thingAt(column: number, row: number, tones: Tones): Thing {
  const { width, height } = tones
  const near = waysFrom([row * width + column], tones)
  const shapes = reaches.map((reach) => {
    const far = waysFrom(pixelsBeyond(reach * Math.max(width, height), column, row, tones), tones)
    return near.map((way, index) => way / (far[index]! + 1e-6))
  })
  for (const border of steepestPlaces(near)) shapes.push(near.map((way) => way / border))
  const things = shapes.map((shape) => ({ shape, clearness: clearnessOf(shape, tones) }))
  return things.reduce((best, thing) => (thing.clearness > best.clearness ? thing : best))
}

function pixelsBeyond(reach: number, column: number, row: number, { width, height }: Tones): number[] {
  const beyond: number[] = []
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      if (Math.max(Math.abs(x - column), Math.abs(y - row)) >= reach) beyond.push(y * width + x)
    }
  }
  return beyond.length > 0 ? beyond : Array.from({ length: width }, (_, x) => x)
}

/**
 * Ways at which a thing may end. While the way grows, so does the area that it reaches: fast within a surface, hardly at
 * all at an outline that is hard to cross.
 */
function steepestPlaces(ways: Float32Array): number[] {
  const sorted = ways.slice().sort()
  const places: { gap: number; border: number }[] = []
  let index = Math.ceil(sorted.length * 0.002)
  while (index < sorted.length * 0.6) {
    const next = Math.ceil(index * 1.12)
    const [way, wider] = [sorted[index]!, sorted[next]!]
    places.push({ gap: (wider - way) / (way + 12), border: (way + wider) / 2 })
    index = next
  }
  return places
    .sort((a, b) => b.gap - a.gap)
    .slice(0, 5)
    .map(({ border }) => border)
}

/** How much the colours on both sides of the outline differ. What fills the picture is rather its background. */
function clearnessOf(shape: Float32Array, { width, height, values }: Tones): number {
  let [sum, outline, area] = [0, 0, 0]
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      const place = y * width + x
      if (shape[place]! >= 1) continue
      area++
      if (x < 2 || y < 2 || x >= width - 2 || y >= height - 2) {
        // Things seldom end where the picture does; walls and the sky do.
        if (x === 0 || y === 0 || x === width - 1 || y === height - 1) outline += 0.7
        continue
      }
      for (const step of [-1, 1, -width, width]) {
        if (shape[place + step]! < 1) continue
        sum += Math.min(60, contrast(values, place - step, place + step * 2))
        outline++
      }
    }
  }
  const share = area / shape.length
  return outline === 0 ? 0 : (sum / outline) * share ** 0.12 * (1 - share)
}

export const maskOfThing = ({ shape }: Thing, { width, height }: Tones): Mask => ({
  width,
  height,
  strengths: Uint8Array.from(shape, (way) => (way < 1 ? 255 : 0)),
})

export function guessThing({ shape }: Thing, { width, height }: Tones, look: Look): Guess {
  const guess = new Uint8Array(look.width * look.height)
  for (let row = 0, place = 0; row < look.height; row++) {
    const line = Math.floor((row / look.height) * height) * width
    for (let column = 0; column < look.width; column++, place++) {
      const way = shape[line + Math.floor((column / look.width) * width)]!
      guess[place] = way < 0.6 ? surely : way < 1 ? likely : way < 1.3 ? hardly : surelyNot
    }
  }
  return guess
}
