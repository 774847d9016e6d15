import cv from '@techstark/opencv-js'
import { bytesOfColour, type ColourName } from '../pictures/words/colours'
import { freeing } from './open-cv'
import type { Tones } from './tones'

/** Which pixels have a colour that people call by that name: 255 for those, 0 for all others. */
export function pixelsOfColour(name: ColourName, { values }: Tones): Uint8Array {
  const [light, ...wanted] = tonesOfName(name)
  const [green, yellow] = wanted as [number, number]
  const vivid = Math.hypot(green, yellow)
  return Uint8Array.from({ length: values.length / 3 }, (_, index) => {
    const [a, b] = [values[index * 3 + 1]! - 128, values[index * 3 + 2]! - 128]
    const own = Math.hypot(a, b)
    const isAsLight = Math.abs(values[index * 3]! - light!) < (vivid < 14 ? 45 : 70)
    const isAlike =
      vivid < 14
        ? own < 13
        : own > Math.max(12, vivid * 0.45) && (a * green + b * yellow) / (own * vivid) > Math.cos(0.45)
    return isAsLight && isAlike ? 255 : 0
  })
}

/** Lightness from 0 to 255, and how far from grey towards red and yellow. */
function tonesOfName(name: ColourName): number[] {
  return freeing((keep) => {
    const [colour, tones] = [keep(new cv.Mat(1, 1, cv.CV_8UC3)), keep(new cv.Mat())]
    colour.data.set(bytesOfColour(name))
    cv.cvtColor(colour, tones, cv.COLOR_RGB2Lab)
    const [light, a, b] = tones.data
    return [light!, a! - 128, b! - 128]
  })
}

/** The pixel that lies deepest within what has a colour: in the middle of its largest patch. */
export function deepestPixel(
  pixels: Uint8Array,
  { width, height }: Tones,
): { column: number; row: number } | undefined {
  return freeing((keep) => {
    const [patches, depth] = [keep(new cv.Mat(height, width, cv.CV_8UC1)), keep(new cv.Mat())]
    patches.data.set(pixels)
    cv.distanceTransform(patches, depth, cv.DIST_L2, 3)
    const depths = depth.data32F
    const deepest = depths.reduce((best, value, index) => (value > depths[best]! ? index : best), 0)
    if (depths[deepest]! < 1.5) return undefined
    return { column: deepest % width, row: Math.floor(deepest / width) }
  })
}
