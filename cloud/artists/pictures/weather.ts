/*
 * Paints rain, snow and mist straight into a picture's colours, three values to a pixel. Rain and
 * snow are strewn over grids in three layers: noise decides from column, row and seed which cells
 * hold a drop, and the seconds push them down, so nothing is kept between calls. Mist blends
 * towards a pale grey instead, more strongly where the caller's nearness is small.
 */
import { clouded, noise } from './render/noise'
import type { Sheet } from './styles/sheet'
import type { Weather } from './words/light'

/** What it falls before. */
interface View {
  width: number
  height: number
  colours: Float32Array | Uint8ClampedArray
  /** The value of full light. */
  white?: number
}

/** Rain or snow in the air before the scene: near drops are large and few, far ones small and many. */
export function letFall(sheet: View, weather: Weather, seed: number, seconds = 0): void {
  if (weather === 'snow' || weather === 'blizzard') snow(sheet, seed, seconds)
  if (weather === 'rain') rain(sheet, seed, 0.16, 1, seconds)
  if (weather === 'storm') rain(sheet, seed, 0.42, 1.4, seconds)
}

function rain(
  { width, height, colours, white = 1 }: View,
  seed: number,
  slant: number,
  strength: number,
  seconds: number,
): void {
  const layers = [
    { apart: 0.0042, long: 0.05, light: 0.1 },
    { apart: 0.009, long: 0.1, light: 0.13 },
    { apart: 0.021, long: 0.19, light: 0.1 },
  ]
  for (const [layer, { apart, long, light }] of layers.entries()) {
    // Columns stay at least 1.5 pixels apart: at a height of 300, the far layer would otherwise
    // get 1.26.
    const step = Math.max(1.5, apart * height)
    const length = long * height
    const fallen = seconds * 9
    // Whole rows fallen go into the noise and only the rest into the position, so a streak keeps
    // its chance while it moves, and the loop need not grow with time.
    const rows = Math.floor(fallen)
    // Streaks shift left on their way down, so extra columns beyond the right edge must fill the
    // lower corner.
    for (let column = 0; column <= (width + height * slant) / step; column++) {
      const start = noise(column, layer, seed)
      for (let row = -2; row <= height / length + 1; row++) {
        if (noise(column, row - rows, seed + layer + 1) < 0.78) continue
        const top = (row + start + fallen - rows) * length
        for (let y = Math.max(0, Math.ceil(top)); y < Math.min(height, top + length); y++) {
          const within = (y - top) / length
          const x = column * step - y * slant
          const left = Math.floor(x)
          // Nothing at both ends of a streak and full in its middle: 0.5 * 0.5 * 4 is 1.
          const shine = within * (1 - within) * 4 * light * strength
          for (let side = 0; side < 2; side++) {
            if (left + side < 0 || left + side >= width) continue
            const place = (y * width + left + side) * 3
            // Two neighbours share the light: at x = 10.25, pixel 10 gets 0.75 of it and pixel 11
            // gets 0.25.
            const share = shine * (side ? x - left : 1 - x + left) * (layer + 2) * 0.5
            for (let part = 0; part < 3; part++)
              colours[place + part]! += share * (0.55 + part * 0.08) * white
          }
        }
      }
    }
  }
}

function snow({ width, height, colours, white = 1 }: View, seed: number, seconds: number): void {
  for (const [layer, size] of [0.011, 0.022, 0.05].entries()) {
    const cell = size * height
    const most = cell * [0.14, 0.13, 0.12][layer]!
    const fallen = (seconds * [0.09, 0.15, 0.3][layer]! * height) / cell
    const rows = Math.floor(fallen)
    for (let row = -1; row <= height / cell + 1; row++) {
      for (let column = -1; column <= width / cell + 1; column++) {
        // Whole numbers give plain chance, without a pattern.
        const chance = noise(column, row - rows, seed + layer * 5)
        if (chance < 0.6) continue
        // Chance shifts the phase, so that flakes don't all sway together; none strays by more
        // than 0.3 of a cell.
        const drift = Math.sin(seconds * 0.9 + chance * 40) * 0.3
        const x = (column + noise(column, row - rows, seed + layer * 5 + 1) + drift) * cell
        const y = (row + noise(column, row - rows, seed + layer * 5 + 2) + fallen - rows) * cell
        const radius = most * (0.3 + chance * 0.7) + 0.5
        const soft = layer === 2 ? 0.38 : 0.8
        for (let py = Math.max(0, Math.floor(y - radius)); py <= Math.min(height - 1, y + radius); py++) {
          for (let px = Math.max(0, Math.floor(x - radius)); px <= Math.min(width - 1, x + radius); px++) {
            const far = Math.hypot(px - x, py - y) / radius
            const share = Math.max(0, Math.min(1, (1 - far) * 1.8)) * soft
            const place = (py * width + px) * 3
            for (let part = 0; part < 3; part++) {
              const flake = (0.9 + part * 0.03) * white
              // Only what is darker than the flake is raised, so snow before a bright sky adds no
              // glare.
              colours[place + part]! += Math.max(0, flake - colours[place + part]!) * share
            }
          }
        }
      }
    }
  }
}

/** Mist that lies over a given picture; thicker the further away things are. */
export function veil({ width, height, colours }: Sheet, nearness: (x: number, y: number) => number): void {
  for (let y = 0, index = 0; y < height; y++) {
    for (let x = 0; x < width; x++, index++) {
      const drift = clouded((x / height) * 3, (y / height) * 5, 4, 4) * 0.5 + 0.7
      // A nearness of 0.8 or more stays clear, and even the furthest keeps at least 0.07 of its
      // own colour.
      const thick = Math.max(0, Math.min(0.93, (1 - nearness(x, y) * 1.25) * drift))
      for (let part = 0; part < 3; part++) {
        const place = index * 3 + part
        colours[place]! += ([0.78, 0.8, 0.82][part]! - colours[place]!) * thick
      }
    }
  }
}
