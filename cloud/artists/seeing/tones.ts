import cv from '@techstark/opencv-js'
import type { Look } from './look'
import { freeing } from './open-cv'

/** The colours of a look as people tell them apart, on a small copy without grain. */
export interface Tones {
  width: number
  height: number
  /** Lightness and two colours for each pixel. */
  values: Uint8Array
}

/** `side` is the longest one of the copy. */
export function tonesOf({ width, height, colours }: Look, side: number): Tones {
  return freeing((keep) => {
    const picture = keep(new cv.Mat(height, width, cv.CV_8UC3))
    picture.data.set(colours)
    const scale = side / Math.max(width, height)
    const size = new cv.Size(Math.max(8, Math.round(width * scale)), Math.max(8, Math.round(height * scale)))
    const [small, soft, tones] = [keep(new cv.Mat()), keep(new cv.Mat()), keep(new cv.Mat())]
    cv.resize(picture, small, size, 0, 0, cv.INTER_AREA)
    // Keeps edges, unlike a mere blur.
    cv.bilateralFilter(small, soft, 7, 30, 4, cv.BORDER_DEFAULT)
    cv.cvtColor(soft, tones, cv.COLOR_RGB2Lab)
    return { width: size.width, height: size.height, values: Uint8Array.from(tones.data) }
  })
}

/** How different two pixels look. */
export function contrast(values: Uint8Array, one: number, other: number): number {
  let sum = 0
  for (let part = 0; part < 3; part++) sum += (values[one * 3 + part]! - values[other * 3 + part]!) ** 2
  return Math.sqrt(sum)
}

/** The hardest single step. */
const steepest = 900

/** How much the colour changes on the easiest way from some pixels to each other one. */
export function waysFrom(start: readonly number[], { width, height, values }: Tones): Float32Array {
  const ways = new Float32Array(width * height).fill(Infinity)
  for (const index of start) ways[index] = 0
  // Pixels wait in the order of their ways, so that each is left only once.
  const waiting: number[][] = Array.from({ length: steepest + 2 }, () => [])
  waiting[0] = [...start]
  for (let way = 0, empty = 0; empty < waiting.length; way++) {
    const turn = way % waiting.length
    const open = waiting[turn]!
    empty = open.length === 0 ? empty + 1 : 0
    if (open.length > 0) waiting[turn] = []
    for (const index of open) {
      if (ways[index] !== way) continue
      const x = index % width
      const around = [x > 0 ? index - 1 : -1, x < width - 1 ? index + 1 : -1, index - width, index + width]
      for (const other of around) {
        if (other < 0 || other >= ways.length) continue
        const step = 1 + Math.round(2 * contrast(values, index, other) ** 1.5)
        const next = way + Math.min(steepest, step)
        if (next >= ways[other]!) continue
        ways[other] = next
        waiting[next % waiting.length]!.push(other)
      }
    }
  }
  return ways
}
