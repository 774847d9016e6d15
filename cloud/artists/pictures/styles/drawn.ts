/*
 * Redraws a picture in one of six graphic styles. Apart from the pixel style, each one takes its
 * outlines from the source first, then smooths the colours, and lets repaint mix both point by
 * point. Stroke widths and spacings grow with the height, measured in thousandths of it, so a
 * style keeps its proportions at other sizes. Ink, pencil and pixels overwrite the sheet they are
 * given and return it; the others return the sheet that came from brushed.
 */
import { clouded, noise } from '../render/noise'
import { brushed, outlines, paper } from './brushes'
import { repaint, type Sheet, tones } from './sheet'

/** Parallel lines at an angle, from 0 to 1; darker places get thicker ones. */
function hatching(x: number, y: number, angle: number, apart: number, dark: number): number {
  const shake = (noise(x / (apart * 9), y / (apart * 9)) - 0.5) * apart * 1.6
  const across = (x * Math.cos(angle) + y * Math.sin(angle) + shake) / apart
  // 0 in the middle of a line and 1 halfway to the next one.
  const from = Math.abs(across - Math.floor(across) - 0.5) * 2
  // The factor 3.5 gives soft edges: with dark at 0.3 ink starts where from is below 0.3 and is
  // full only below about 0.014. At 0 or less nothing is drawn.
  return Math.max(0, Math.min(1, (dark - from) * 3.5))
}

/** Pen and a diluted wash on warm paper. */
export function ink(source: Sheet): Sheet {
  const scale = source.height / 1000
  const lines = outlines(source, scale * 1.7, 0.9)
  const tone = tones(brushed(source, 4 * scale + 1))
  repaint(source, (colour, x, y, index) => {
    const light = Math.min(1, tone[index]! * 1.12)
    const pool = clouded(x / (110 * scale), y / (110 * scale), 5, 4) - 0.5
    // Washes come in fifths, and pool shifts the border between two of them so that it wanders.
    // Light 0.5 with no pool gives round(2.5) / 5 = 0.6.
    const wash = Math.round((1 - light) * 5 + pool * 0.7) / 5
    const dark = 1 - light
    // One set of lines starts at a darkness of 0.42, a second, nearly square to it, at 0.66, so
    // only deep shadows are cross-hatched.
    const shading = Math.max(
      hatching(x, y, 0.8, 7 * scale + 1.4, (dark - 0.42) * 1.1),
      hatching(x, y, 2.3, 7 * scale + 1.4, (dark - 0.66) * 1.3),
    )
    const pen = Math.min(1, lines[index]! * 1.7 + shading * 0.8)
    const shade = Math.max(0, 1 - wash * 0.62 + paper(x, y, scale) * 0.05) * (1 - pen * 0.93)
    // Blank paper comes out near 1, 0.975 and 0.94, which is warm; the larger rest in blue turns
    // the deepest ink slightly cold.
    colour[0] = 0.965 * shade + 0.035
    colour[1] = 0.94 * shade + 0.035
    colour[2] = 0.885 * shade + 0.055
  })
  return source
}

/** Graphite on white paper. */
export function pencil(source: Sheet): Sheet {
  const scale = source.height / 1000
  const lines = outlines(source, scale * 1.5, 0.9)
  const tone = tones(brushed(source, 3 * scale + 1))
  repaint(source, (colour, x, y, index) => {
    // Tones above about 0.85 stay bare paper.
    const dark = Math.max(0, 1 - tone[index]! * 1.18)
    const tooth = 0.62 + noise(x / (1.5 * scale + 0.4), y / (1.5 * scale + 0.4)) * 0.76
    // The noise changes fast along one diagonal and slowly along the other, which draws the specks
    // out into slanting strokes.
    const stroke = 0.72 + 0.5 * noise((x + y * 0.8) / (2.4 * scale + 0.5), (x - y) / (70 * scale))
    const shading = dark * 0.78 * tooth * stroke
    const line = lines[index]! * (0.6 + 0.5 * noise(x / (14 * scale), y / (14 * scale))) * tooth
    const shade = Math.max(0.1, 1 - shading - line * 0.85)
    colour[0] = 0.97 * shade + 0.01
    colour[1] = 0.965 * shade + 0.012
    colour[2] = 0.945 * shade + 0.024
  })
  return source
}

/** Flat bright colours, heavy lines and printed dots. */
export function comic(source: Sheet): Sheet {
  const scale = source.height / 1000
  const lines = outlines(source, scale * 2.4, 0.75)
  const sheet = brushed(source, 5 * scale + 1)
  const apart = 6.5 * scale + 1.5
  repaint(sheet, (colour, x, y, index) => {
    const tone = colour[0]! * 0.3 + colour[1]! * 0.59 + colour[2]! * 0.11
    // Four flat levels; 0.999 keeps the brightest from opening a fifth. Tone 0.5 gives floor(2.24)
    // = 2, so 2.75 / 4.4 = 0.625.
    const flat = (Math.floor(Math.min(0.999, tone * 1.12) * 4) + 0.75) / 4.4
    const [u, v] = [(x + y) / apart, (x - y) / apart]
    const far = Math.hypot(u - Math.floor(u) - 0.5, v - Math.floor(v) - 0.5)
    // Dots appear only below tone 0.62 and grow with the dark: at 0.37 the radius is 0.3 of a
    // cell.
    const dot = far < Math.sqrt(Math.max(0, 0.62 - tone)) * 0.6 ? 0.78 : 1
    const inked = Math.min(1, lines[index]! * 2.1) + (tone < 0.085 ? 1 : 0)
    for (let part = 0; part < 3; part++) {
      // Dividing by tone and multiplying by flat swaps the brightness but keeps the hue; the 0.04
      // stops near-black points from blowing up.
      const lively = tone + (colour[part]! - tone) * 1.75
      colour[part] =
        Math.max(0, (lively / Math.max(0.04, tone)) * flat) * dot * (1 - Math.min(1, inked)) + 0.015
    }
  })
  return sheet
}

/** Clean lines, two or three steps of light, clear colours. */
export function anime(source: Sheet): Sheet {
  const scale = source.height / 1000
  const lines = outlines(source, scale * 1.3, 0.35)
  const sheet = brushed(source, 3 * scale + 1)
  repaint(sheet, (colour, _x, _y, index) => {
    const tone = colour[0]! * 0.3 + colour[1]! * 0.59 + colour[2]! * 0.11
    const step = tone * 5
    const within = step - Math.floor(step)
    // A short ramp joins neighbouring steps without a jump: tone 0.5 is step 2.5, edge 0.48, flat
    // 0.496.
    const edge = Math.max(0, Math.min(1, (within - 0.42) * 6))
    const flat = (Math.floor(step) + edge) / 5
    const target = tone * 0.35 + flat * 0.65 + 0.055
    const line = Math.min(1, lines[index]! * 1.6) * 0.82
    for (let part = 0; part < 3; part++) {
      const lively = (tone + (colour[part]! - tone) * 1.18) * (target / Math.max(0.03, tone))
      // Lines keep 18 percent of the point's own colour, so they are a dark tint and not black.
      colour[part] = lively * (1 - line) + line * colour[part]! * 0.18
    }
  })
  return sheet
}

/** Cut in wood and printed with three inks. */
export function woodcut(source: Sheet): Sheet {
  const scale = source.height / 1000
  const lines = outlines(source, scale * 2, 0.8)
  const sheet = brushed(source, 6 * scale + 1)
  const inks = [
    [0.1, 0.12, 0.2],
    [0.24, 0.4, 0.5],
    [0.83, 0.48, 0.32],
    [0.95, 0.88, 0.74],
  ] as const
  repaint(sheet, (colour, x, y, index) => {
    const tone = colour[0]! * 0.3 + colour[1]! * 0.59 + colour[2]! * 0.11
    const warm = colour[0]! - colour[2]!
    const gouge =
      Math.sin((y + noise(x / (40 * scale), y / (40 * scale)) * 30 * scale) / (2.6 * scale + 0.5)) * 0.085
    const value = tone * 1.1 + gouge
    const chosen =
      value < 0.24 ? 0 : value < 0.5 ? (warm > 0.16 ? 2 : 1) : value < 0.7 ? (warm > 0.03 ? 2 : 1) : 3
    const ink = inks[lines[index]! > 0.35 ? 0 : chosen]
    const print = 1 + paper(x, y, scale) * 0.16
    for (let part = 0; part < 3; part++) colour[part] = ink[part]! * print
  })
  return sheet
}

/** Few large points in few colours. */
export function pixels(source: Sheet): Sheet {
  const { width, height, colours } = source
  const size = Math.max(2, Math.round(height / 135))
  // Repaint writes into the same array, so without this copy later points of a block would read
  // colours already changed.
  const from = colours.slice()
  repaint(source, (colour, x, y) => {
    const [column, row] = [Math.floor(x / size), Math.floor(y / size)]
    // Each block takes the colour at its middle, held inside the picture for blocks cut off at the
    // right or bottom.
    const place =
      (Math.min(height - 1, row * size + (size >> 1)) * width +
        Math.min(width - 1, column * size + (size >> 1))) *
      3
    // Four neighbouring blocks get offsets that add up to 0. A value of 0.5 becomes 4/7 in some
    // and 3/7 in others, which hints at the shade between.
    const dither = ((((column & 1) * 2 + (row & 1) * 3) & 3) / 4 - 0.375) * 0.05
    for (let part = 0; part < 3; part++) colour[part] = Math.round((from[place + part]! + dither) * 7) / 7
  })
  return source
}
