import { clouded, noise } from '../render/noise'
import { brushed, outlines, paper, strokes } from './brushes'
import { repaint, type Sheet, tones } from './sheet'

/** Washes on rough paper whose pigment gathers at their edges; the paper stays white around them. */
export function watercolour(source: Sheet): Sheet {
  const { width, height } = source
  const scale = height / 1000
  const lines = outlines(source, scale * 1.6, 0.7)
  const sheet = brushed(brushed(source, 6 * scale + 1), 3 * scale + 1)
  const soft = tones(brushed(sheet, 9 * scale + 1))
  const sharp = tones(sheet)
  repaint(sheet, (colour, x, y, index) => {
    const fibre = paper(x, y, scale)
    const pool = clouded(x / (150 * scale), y / (150 * scale), 3, 4) - 0.5
    const gathered = Math.min(0.16, Math.abs(sharp[index]! - soft[index]!) * 1.3)
    // Pigment takes light away from the paper, so all is worked out in what it swallows.
    const strength = 0.94 + pool * 0.55 + gathered * 1.6 + fibre * 0.34
    const grey = (colour[0]! + colour[1]! + colour[2]!) / 3
    const margin = Math.min(x, y, width - 1 - x, height - 1 - y) / height
    const ragged = 0.028 + 0.03 * clouded(x / (60 * scale), y / (60 * scale), 9, 4)
    const wet = Math.max(0, Math.min(1, (margin - ragged) * 130))
    const rim = margin > ragged && margin < ragged + 0.006 ? 1.18 : 1
    const pencil = lines[index]! * 0.42 * wet * (0.5 + noise(x / (9 * scale), y / (9 * scale)))
    for (let part = 0; part < 3; part++) {
      const lively = grey + (colour[part]! - grey) * 1.22
      const swallowed = (1 - Math.min(1, lively * 0.86 + 0.2)) * strength * wet * rim
      const white = [0.985, 0.972, 0.945][part]!
      colour[part] = (white - swallowed) * (1 - pencil * (part === 2 ? 0.85 : 1)) + fibre * 0.018
    }
  })
  return sheet
}

/** Thick strokes that follow the shapes, on canvas. */
export function oil(source: Sheet): Sheet {
  const scale = source.height / 1000
  const sheet = brushed(brushed(source, 5 * scale + 1), 3 * scale + 1)
  const relief = strokes(sheet, 9, 2.2 * scale + 0.5)
  const { width } = sheet
  repaint(sheet, (colour, x, y, index) => {
    const height = relief[index]!
    // Light from the upper left runs over the ridges of paint.
    const ridge = height - (relief[index - 2 * width - 2] ?? height)
    const body = (height - 0.5) * 0.3
    const weave = Math.sin(x / (1.1 * scale + 0.4)) * Math.sin(y / (1.1 * scale + 0.4)) * 0.008
    const grey = (colour[0]! + colour[1]! + colour[2]!) / 3
    for (let part = 0; part < 3; part++) {
      const lively = grey + (colour[part]! - grey) * 1.3
      colour[part] = lively * (1 + body) + ridge * 0.34 + weave
    }
  })
  return sheet
}

/** Loose painting over a drawing, as film designers do it. */
export function concept(source: Sheet): Sheet {
  const scale = source.height / 1000
  const lines = outlines(source, scale * 1.3, 0.5)
  const sheet = brushed(source, 5 * scale + 1)
  const relief = strokes(sheet, 7, 4 * scale + 0.6)
  repaint(sheet, (colour, x, y, index) => {
    const loose = 1 + (relief[index]! - 0.5) * 0.3
    const line = lines[index]! * 0.5
    for (let part = 0; part < 3; part++)
      colour[part] = colour[part]! * loose * (1 - line) + line * 0.1 + paper(x, y, scale) * 0.02
  })
  return sheet
}
