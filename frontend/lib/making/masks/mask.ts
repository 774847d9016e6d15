/** Which part of a picture is meant: one byte for each pixel, from 0 for not at all to 255 for wholly. */
export interface Mask {
  width: number
  height: number
  strengths: Uint8Array
}

export interface Rectangle {
  x: number
  y: number
  width: number
  height: number
}

export function emptyMask(width: number, height: number): Mask {
  return { width, height, strengths: new Uint8Array(width * height) }
}

/** How a picture tells its mask: by what is transparent, or by how bright it is. */
export type MaskKind = 'alpha' | 'luminance'

/** Reads a mask from pixels of four bytes, into `strengths` from `start` on. */
export function readStrengths(
  pixels: Uint8Array | Uint8ClampedArray,
  kind: MaskKind,
  strengths: Uint8Array,
  start = 0,
) {
  const count = pixels.length / 4
  for (let index = 0, place = 0; index < count; index++, place += 4) {
    const alpha = pixels[place + 3]!
    const brightness = (pixels[place]! + pixels[place + 1]! + pixels[place + 2]!) / 3
    strengths[start + index] = kind === 'alpha' ? alpha : Math.round((brightness * alpha) / 255)
  }
}

/** The smallest rectangle around all pixels that are stronger than `threshold`. */
export function boundsOf({ width, height, strengths }: Mask, threshold = 127): Rectangle | undefined {
  let [left, right, top, bottom] = [width, -1, height, -1]
  for (let y = 0; y < height; y++) {
    const row = y * width
    let first = 0
    while (first < width && strengths[row + first]! <= threshold) first++
    if (first === width) continue
    let last = width - 1
    while (strengths[row + last]! <= threshold) last--
    left = Math.min(left, first)
    right = Math.max(right, last)
    top = Math.min(top, y)
    bottom = y
  }
  return right < 0 ? undefined : { x: left, y: top, width: right - left + 1, height: bottom - top + 1 }
}
