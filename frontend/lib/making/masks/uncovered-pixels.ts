import type { Mask, Rectangle } from './mask'

/** The part of a picture that a canvas shows: where it begins, and how large a pixel of the picture becomes, 1 at most. */
export interface View {
  x: number
  y: number
  scale: number
}

/** Fills black pixels of four bytes for an area of the canvas: opaque where the mask is not. */
export function fillUncovered(pixels: Uint8ClampedArray, mask: Mask, view: View, area: Rectangle) {
  const { strengths, width } = mask
  // Where many pixels of the mask become one, some of them are asked.
  const samples = Math.min(4, Math.ceil(1 / view.scale))
  const columns = samplePlaces(area.x, area.width, samples, view.x, view.scale, width)
  const rows = samplePlaces(area.y, area.height, samples, view.y, view.scale, mask.height)
  const sums = new Uint16Array(area.width)
  for (let line = 0, place = 3; line < area.height; line++) {
    if (samples === 1) {
      const row = rows[line]! * width
      for (let x = 0; x < area.width; x++, place += 4) pixels[place] = 255 - strengths[row + columns[x]!]!
      continue
    }
    sums.fill(0)
    for (let sample = 0; sample < samples; sample++) {
      const row = rows[line * samples + sample]! * width
      for (let at = 0; at < columns.length; at++) sums[(at / samples) | 0]! += strengths[row + columns[at]!]!
    }
    for (let x = 0; x < area.width; x++, place += 4) pixels[place] = 255 - sums[x]! / samples ** 2
  }
}

function samplePlaces(
  start: number,
  length: number,
  samples: number,
  origin: number,
  scale: number,
  side: number,
) {
  const places = new Int32Array(length * samples)
  for (let index = 0; index < places.length; index++) {
    places[index] = Math.min(side - 1, Math.floor(origin + (start + (index + 0.5) / samples) / scale))
  }
  return places
}
