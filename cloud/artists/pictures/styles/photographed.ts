import { clouded } from '../render/noise'
import { grain } from './brushes'
import { repaint, type Sheet } from './sheet'

/** The fine grain that keeps a picture from looking made by a machine. */
export function film(sheet: Sheet, strength = 0.022): Sheet {
  repaint(sheet, (colour, x, y) => {
    const tone = colour[0]! * 0.3 + colour[1]! * 0.59 + colour[2]! * 0.11
    // Films are most restless in the middle tones.
    const speck = grain(x, y, 1) * strength * (0.45 + 2.2 * tone * (1 - tone))
    for (let part = 0; part < 3; part++) colour[part]! += speck
  })
  return sheet
}

/** A sensitive film: coarse grain, soft blacks. */
export function photo(sheet: Sheet): Sheet {
  repaint(sheet, (colour) => {
    const tone = colour[0]! * 0.3 + colour[1]! * 0.59 + colour[2]! * 0.11
    for (let part = 0; part < 3; part++) colour[part] = 0.022 + (tone + (colour[part]! - tone) * 0.88) * 0.965
  })
  return film(sheet, 0.075)
}

export function noir(sheet: Sheet): Sheet {
  repaint(sheet, (colour) => {
    const tone = colour[0]! * 0.42 + colour[1]! * 0.48 + colour[2]! * 0.1
    const hard = Math.max(0, Math.min(1, (tone - 0.07) * 1.16))
    const shade = hard * hard * (3 - 2 * hard) * 0.72 + hard * 0.28
    colour[0] = shade
    colour[1] = shade * 0.995
    colour[2] = shade * 0.985
  })
  return film(sheet, 0.085)
}

/** Faded colours, a light leak and worn edges. */
export function vintage(sheet: Sheet): Sheet {
  const { width, height } = sheet
  repaint(sheet, (colour, x, y) => {
    const tone = colour[0]! * 0.3 + colour[1]! * 0.59 + colour[2]! * 0.11
    const leak =
      Math.max(0, clouded(x / width, y / height, 7, 2) - 0.52) * Math.max(0, x / width - 0.55) * 1.6
    colour[0] = 0.1 + (tone * 0.62 + colour[0]! * 0.38) * 0.89 + leak
    colour[1] = 0.075 + (tone * 0.6 + colour[1]! * 0.4) * 0.83 + leak * 0.45
    colour[2] = 0.08 + (tone * 0.58 + colour[2]! * 0.42) * 0.67 + leak * 0.15
  })
  return film(sheet, 0.06)
}
