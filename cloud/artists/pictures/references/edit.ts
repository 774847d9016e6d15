import sharp from 'sharp'
import type { Idea } from '../idea'
import type { Colour } from '../render/mesh'
import { noise } from '../render/noise'
import { repaint, type Sheet, sheetOf } from '../styles/sheet'
import { letFall, veil } from '../weather'
import { findFirst } from '../words/find-words'
import { type Hour, hours, weathers } from '../words/light'
import { bringDay, nightIn } from './daylight'
import { readShapes } from './kept-shapes'
import { retouch } from './retouch'

/** A given picture in the ordered shape; what draws the eye stays in it. */
export async function openPicture(path: string, width: number, height: number): Promise<Sheet> {
  const { data } = await sharp(path)
    .autoOrient()
    .flatten({ background: '#d9d4cb' })
    .resize(width, height, { fit: 'cover', position: 'attention' })
    .toColourspace('srgb')
    .raw()
    .toBuffer({ resolveWithObject: true })
  return sheetOf(data, width, height)
}

/** What another hour does to a photograph: its dimming, its tint in the shadows and in the lights. */
const tints: Record<Hour, { dim: number; dark: Colour; light: Colour }> = {
  dawn: { dim: 0.98, dark: [0.98, 0.92, 1.08], light: [1.1, 0.97, 0.9] },
  day: { dim: 1.16, dark: [0.98, 1, 1.04], light: [1.02, 1.01, 0.98] },
  sunset: { dim: 0.94, dark: [1, 0.84, 0.98], light: [1.24, 0.95, 0.66] },
  dusk: { dim: 0.62, dark: [0.72, 0.78, 1.3], light: [1.08, 0.86, 0.98] },
  night: { dim: 0.36, dark: [0.5, 0.72, 1.45], light: [0.86, 0.95, 1.25] },
}

/** Changes the hour, the weather and the colours of a picture as the wish says, and nothing that it doesn't mention. */
export async function relight(sheet: Sheet, idea: Idea, path?: string, seconds = 0): Promise<void> {
  const { wish, palette, moods, random } = idea
  const hour = findFirst(hours, wish)
  const weather = findFirst(weathers, wish)
  const { width, height } = sheet
  if (hour) {
    const { dim, dark, light } = tints[hour]
    const lamps = dim < 0.7
    // The tints are those of pictures by day. One of the night needs no other.
    const night = nightIn(sheet)
    const strength = hour === 'night' ? 1 - night : 1
    if (hour !== 'night') bringDay(sheet, night)
    repaint(sheet, (colour) => {
      const tone = colour[0]! * 0.3 + colour[1]! * 0.59 + colour[2]! * 0.11
      // Lamps and lit windows are warm and bright; they stay so when all else gets dark.
      const lamp = lamps
        ? Math.max(0, Math.min(1, (tone - 0.7) * 5)) *
          Math.max(0, Math.min(1, (colour[0]! - colour[2]! - 0.34) * 8))
        : 0
      for (let part = 0; part < 3; part++) {
        const changed = colour[part]! * dim * (dark[part]! + (light[part]! - dark[part]!) * tone)
        const lit = changed + (colour[part]! * 1.08 - changed) * lamp
        colour[part]! += (lit - colour[part]!) * strength
      }
    })
  }
  if (weather === 'fog') {
    const shapes = path === undefined ? undefined : await readShapes(path)
    veil(sheet, (x, y) => {
      if (!shapes) return 0.25 + (y / height) * 0.75
      const column = Math.min(shapes.width - 1, Math.floor((x / width) * shapes.width))
      const row = Math.min(shapes.height - 1, Math.floor((y / height) * shapes.height))
      return (shapes.nearness[row * shapes.width + column]! / 255) ** 0.5
    })
  }
  if (weather && weather !== 'fog' && weather !== 'clear') {
    const isWhite = weather === 'snow' || weather === 'blizzard'
    const grey = isWhite ? 0.35 : 0.5
    repaint(sheet, (colour, x, y) => {
      const tone = colour[0]! * 0.3 + colour[1]! * 0.59 + colour[2]! * 0.11
      const lying = isWhite ? Math.max(0, tone - 0.42) * (0.5 + 0.5 * noise(x / 9, y / 5)) : 0
      for (let part = 0; part < 3; part++) {
        colour[part] =
          (colour[part]! + (tone - colour[part]!) * grey) * (weather === 'storm' ? 0.72 : 0.9) + lying * 0.6
      }
    })
    letFall(sheet, weather, Math.floor(random() * 1000), seconds)
  }
  await retouch(sheet, wish, hour !== undefined || moods.includes('dark'))
  const [tint] = palette
  const lively = moods.includes('joyful') ? 1.25 : moods.includes('dark') ? 0.72 : 1
  const dim = moods.includes('dark') && !hour ? 0.74 : 1
  // Another take is another print of the same negative.
  const warmth = (random() - 0.5) * 0.05
  repaint(sheet, (colour) => {
    const tone = colour[0]! * 0.3 + colour[1]! * 0.59 + colour[2]! * 0.11
    for (let part = 0; part < 3; part++) {
      let value =
        (tone + (colour[part]! - tone) * lively) *
        dim *
        (1 + (part === 0 ? warmth : part === 2 ? -warmth : 0))
      if (tint) value += (tint[part]! ** 0.45 * (0.35 + tone) - value) * 0.24
      colour[part] = value
    }
  })
}
