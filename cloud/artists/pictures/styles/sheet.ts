import type { Render } from '../render/scene'

/** A picture on its way to paper: red, green and blue from 0 to 1. */
export interface Sheet {
  width: number
  height: number
  colours: Float32Array
  /** What is known of the things in it. A given photograph has none. */
  shapes?: Pick<Render, 'depth' | 'normals'>
}

export function sheetOf(bytes: Uint8Array, width: number, height: number, shapes?: Sheet['shapes']): Sheet {
  const colours = new Float32Array(bytes.length)
  for (let index = 0; index < bytes.length; index++) colours[index] = bytes[index]! / 255
  return { width, height, colours, shapes }
}

export function bytesOf({ colours }: Sheet): Uint8Array {
  // This kind of array rounds, and keeps to 0 and 255 by itself.
  const bytes = new Uint8ClampedArray(colours.length)
  for (let index = 0; index < bytes.length; index++) bytes[index] = colours[index]! * 255
  return new Uint8Array(bytes.buffer)
}

/** How light each point looks, from 0 to 1. */
export function tones({ colours, width, height }: Sheet): Float32Array {
  const result = new Float32Array(width * height)
  for (let index = 0; index < result.length; index++) {
    result[index] =
      colours[index * 3]! * 0.3 + colours[index * 3 + 1]! * 0.59 + colours[index * 3 + 2]! * 0.11
  }
  return result
}

/** Makes each point anew: gets its place and its colour, and changes the colour. */
export function repaint(
  sheet: Sheet,
  paint: (colour: Float32Array, x: number, y: number, index: number) => void,
): void {
  const { width, height, colours } = sheet
  const colour = new Float32Array(3)
  for (let y = 0, index = 0; y < height; y++) {
    for (let x = 0; x < width; x++, index++) {
      const place = index * 3
      colour[0] = colours[place]!
      colour[1] = colours[place + 1]!
      colour[2] = colours[place + 2]!
      paint(colour, x, y, index)
      colours[place] = colour[0]
      colours[place + 1] = colour[1]
      colours[place + 2] = colour[2]
    }
  }
}

/** Paper needs light: pictures of the night get half of what they lack. */
export function lightened(sheet: Sheet): Sheet {
  const { colours } = sheet
  let sum = 0
  for (let index = 1; index < colours.length; index += 30) sum += colours[index]!
  const mean = (sum * 30) / colours.length
  if (mean > 0.42) return sheet
  const lift = 1 + (Math.log(0.42) / Math.log(Math.max(0.02, mean)) - 1) * 0.75
  for (let index = 0; index < colours.length; index++) colours[index] = Math.max(0, colours[index]!) ** lift
  return sheet
}
