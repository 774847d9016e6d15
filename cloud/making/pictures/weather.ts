/*
 * Draws rain, snow and mist straight into the colours of a sheet, which hold three numbers for
 * each pixel, row by row. Rain and snow divide the picture into cells in three layers, and noise
 * taken from the cell's numbers and the seed decides where something falls, so no list of drops is
 * kept. Sizes follow the height of the picture, which keeps the look the same at other
 * resolutions. Rain adds light, whereas snow and mist blend towards a pale tone.
 */
import { clouded, noise } from './render/noise'
import type { Sheet } from './styles/sheet'
import type { Weather } from './words/light'

/** Rain or snow in the air before the scene: near drops are large and few, far ones small and many. */
export function letFall(sheet: Sheet, weather: Weather, seed: number): void {
  if (weather === 'snow') snow(sheet, seed)
  if (weather === 'rain') rain(sheet, seed, 0.16, 1)
  if (weather === 'storm') rain(sheet, seed, 0.42, 1.4)
}

function rain({ width, height, colours }: Sheet, seed: number, slant: number, strength: number): void {
  const layers = [
    { apart: 0.0042, long: 0.05, light: 0.1 },
    { apart: 0.009, long: 0.1, light: 0.13 },
    { apart: 0.021, long: 0.19, light: 0.1 },
  ]
  for (const [layer, { apart, long, light }] of layers.entries()) {
    // At a height of 1000 the columns are 4.2, 9 and 21 pixels wide. The minimum keeps the finest
    // layer from falling between pixels in small pictures.
    const [step, length] = [Math.max(1.5, apart * height), long * height]
    for (let y = 0, index = 0; y < height; y++) {
      for (let x = 0; x < width; x++, index++) {
        // Shifting by the row makes the columns lean; nearer layers lean slightly more.
        const across = (x + y * slant * (1 + layer * 0.08)) / step
        const column = Math.floor(across)
        // Every column starts at its own offset, otherwise the drops would line up in rows.
        const start = noise(column * 7.13 + seed, layer * 9.7 + 0.5) * 9
        const along = y / length + start
        const drop = Math.floor(along)
        if (noise(column * 3.7 + 0.5, drop * 5.9 + seed * 3 + 0.5) < 0.66) continue
        const within = along - drop
        // Full in the middle of a column and gone about 0.31 of its width to either side. Along
        // the drop, the product below is 0 at both ends and 1 halfway.
        const thin = Math.max(0, 1 - Math.abs(across - column - 0.5) * 3.2)
        const shine = thin * within * (1 - within) * 4 * light * strength
        for (let part = 0; part < 3; part++) colours[index * 3 + part]! += shine * (0.55 + part * 0.08)
      }
    }
  }
}

function snow({ width, height, colours }: Sheet, seed: number): void {
  for (const [layer, size] of [0.011, 0.022, 0.05].entries()) {
    const cell = size * height
    const most = cell * [0.14, 0.13, 0.12][layer]!
    // Flakes are moved by up to a cell to the right and down, so cells before the edge have to be
    // visited too, or the top and left would stay bare.
    for (let row = -1; row <= height / cell + 1; row++) {
      for (let column = -1; column <= width / cell + 1; column++) {
        // One number decides both whether there is a flake and how large it is.
        const chance = noise(column * 5.3 + seed + 0.5, row * 7.7 + layer * 13 + 0.5)
        if (chance < 0.52) continue
        const x = (column + noise(column * 9.1 + 0.5, row * 3.3 + seed)) * cell
        const y = (row + noise(column * 2.9 + seed, row * 8.7 + 0.5)) * cell
        const radius = most * (0.55 + chance * 0.7) + 0.5
        const soft = layer === 2 ? 0.38 : 0.8
        // The limits keep flakes at the border from writing into neighbouring rows or past the
        // end.
        for (let py = Math.max(0, Math.floor(y - radius)); py <= Math.min(height - 1, y + radius); py++) {
          for (let px = Math.max(0, Math.floor(x - radius)); px <= Math.min(width - 1, x + radius); px++) {
            const far = Math.hypot(px - x, py - y) / radius
            const share = Math.max(0, Math.min(1, (1 - far) * 1.8)) * soft
            const place = (py * width + px) * 3
            for (let part = 0; part < 3; part++) {
              const white = 0.9 + part * 0.03
              // Only lightens: a value of 0.4 under white of 0.9 and a share of 0.8 becomes 0.8,
              // and whatever is brighter than the flake stays.
              colours[place + part]! += Math.max(0, white - colours[place + part]!) * share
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
      // Both directions are divided by the height, so that the drifts aren't stretched in wide
      // pictures.
      const drift = clouded((x / height) * 3, (y / height) * 5, 4, 4) * 0.5 + 0.7
      // From a nearness of 0.8 there is no mist at all. The limit of 0.93 lets a trace of the
      // furthest things through.
      const thick = Math.max(0, Math.min(0.93, (1 - nearness(x, y) * 1.25) * drift))
      for (let part = 0; part < 3; part++) {
        const place = index * 3 + part
        colours[place]! += ([0.78, 0.8, 0.82][part]! - colours[place]!) * thick
      }
    }
  }
}
