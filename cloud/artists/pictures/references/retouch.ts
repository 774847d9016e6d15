/*
 * Finds the retouches that a wish names and applies them to the sheet one after another, in place,
 * so each works on what the former left. Light and colour changes go pixel by pixel through
 * `paints`; softness and detail need neighbouring pixels and therefore go through `blurred`.
 */
import sharp from 'sharp'
import { bytesOf, repaint, type Sheet, sheetOf, tones } from '../styles/sheet'
import { type Retouch, retouches } from '../words/edits'
import { findAll } from '../words/find-words'

type Paint = (colour: Float32Array, tone: number) => void

const balance =
  (...parts: readonly number[]): Paint =>
  (colour) => {
    for (let part = 0; part < 3; part++) colour[part]! *= parts[part]!
  }

const gamma =
  (power: number): Paint =>
  (colour) => {
    // Between 0 and 1 a power above 1 darkens: 0.25 becomes 0.125 at 1.5. Negative values are cut
    // first, as a fractional power of them is NaN.
    for (let part = 0; part < 3; part++) colour[part] = Math.max(0, colour[part]!) ** power
  }

const saturate =
  (strength: number): Paint =>
  (colour, tone) => {
    for (let part = 0; part < 3; part++) colour[part] = tone + (colour[part]! - tone) * strength
  }

const paints: Partial<Record<Retouch, Paint>> = {
  darker: gamma(1.5),
  brighter: gamma(0.72),
  warmer: balance(1.12, 1.01, 0.8),
  cooler: balance(0.86, 0.99, 1.16),
  vivid: saturate(1.45),
  dramatic(colour, tone) {
    const light = Math.max(0.02, Math.min(1, tone))
    // An S-curve: tone 0.25 falls to 0.16 and 0.75 rises to 0.84, which deepens shadows and lifts
    // lights. The lower bound of 0.02 keeps the division below from reaching zero.
    const hard = light * light * (3 - 2 * light)
    const change = (light * 0.15 + hard * 0.85) / light
    for (let part = 0; part < 3; part++) colour[part] = (tone + (colour[part]! - tone) * 1.12) * change * 0.94
  },
}

/** Does to a picture what a wish asks of its light, its colours and its sharpness. */
export async function retouch(sheet: Sheet, wish: string, isLit: boolean): Promise<void> {
  const { width, height } = sheet
  for (const { meaning } of findAll(retouches, wish)) {
    // "A dark night" is a night, and needs no other darkness.
    if (isLit && (meaning === 'darker' || meaning === 'brighter')) continue
    const paint = paints[meaning]
    if (paint) {
      repaint(sheet, (colour) => paint(colour, colour[0]! * 0.3 + colour[1]! * 0.59 + colour[2]! * 0.11))
    }
    if (meaning === 'soft')
      sheet.colours.set((await blurred(sheet, 3 + Math.max(width, height) / 100)).colours)
    if (meaning === 'detailed') {
      // Both blurs are taken before any pixel changes. What differs from the narrow one is fine
      // texture, from the broad one local contrast; adding the same amount to all three parts
      // keeps their differences, so colours don't shift apart.
      const fine = tones(await blurred(sheet, 1.2))
      const broad = tones(await blurred(sheet, Math.max(width, height) / 60))
      repaint(sheet, (colour, _x, _y, index) => {
        const tone = colour[0]! * 0.3 + colour[1]! * 0.59 + colour[2]! * 0.11
        const change = (tone - fine[index]!) * 0.9 + (tone - broad[index]!) * 0.3
        for (let part = 0; part < 3; part++) colour[part]! += change
      })
    }
  }
}

async function blurred(sheet: Sheet, reach: number): Promise<Sheet> {
  const { width, height } = sheet
  const picture = sharp(bytesOf(sheet), { raw: { width, height, channels: 3 } })
  return sheetOf(await picture.blur(Math.max(0.4, reach)).raw().toBuffer(), width, height)
}
