import { repaint, type Sheet } from '../styles/sheet'

const toneOf = (red: number, green: number, blue: number) => red * 0.3 + green * 0.59 + blue * 0.11

/** How much a picture looks as if taken at night, from 0 to 1: most of it is dark and blue, wherever no lamp shines. */
export function nightIn({ colours }: Sheet): number {
  const step = 3 * 17
  let dark = 0
  for (let index = 0; index < colours.length; index += step) {
    const [red, green, blue] = [colours[index]!, colours[index + 1]!, colours[index + 2]!]
    if (blue > red * 1.2 && toneOf(red, green, blue) < 0.4) dark++
  }
  return Math.max(0, Math.min(1, ((dark * step) / colours.length - 0.35) / 0.2))
}

/** Gives a picture of the night the light of a clear day, as far as it is one. */
export function bringDay(sheet: Sheet, night: number): void {
  if (night === 0) return
  let unlit = 0
  let sum = 0
  repaint(sheet, (colour) => {
    const excess = Math.max(0, colour[2]! - colour[0]!) * night
    colour[0]! += excess * 0.26
    colour[1]! += excess * 0.16
    colour[2]! -= excess * 0.12
    if (excess === 0) return
    unlit++
    sum += colour[1]!
  })
  // Beyond that, the darkest parts would show nothing but grain.
  const lift = Math.max(0.4, Math.min(1, Math.log(0.64) / Math.log(Math.max(0.02, sum / Math.max(1, unlit)))))
  repaint(sheet, (colour) => {
    for (let part = 0; part < 3; part++) colour[part] = Math.min(1, Math.max(0, colour[part]!))
    // Where lamps shine, it is light already.
    const power = 1 + (lift - 1) * night * (1 - toneOf(colour[0]!, colour[1]!, colour[2]!) ** 2)
    for (let part = 0; part < 3; part++) colour[part] = colour[part]! ** power
    const tone = toneOf(colour[0]!, colour[1]!, colour[2]!)
    // What was lifted out of the dark is pale and flat.
    const hard = tone * tone * (3 - 2 * tone)
    for (let part = 0; part < 3; part++) {
      const vivid = hard + (colour[part]! - tone) * 1.35
      colour[part]! += (vivid - colour[part]!) * 0.8 * night
    }
  })
}
