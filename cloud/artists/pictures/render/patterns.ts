/*
 * Gives each named pattern a function that returns a brightness factor, by which a surface's
 * colour is multiplied. Masonry, tiles and planks are laid out by `laid` in the two directions of
 * the surface, while rock, sand, grass, cloth and snow take their noise from the place in space
 * and so run on across corners.
 */
import type { Surface } from './mesh'
import { clouded, noise } from './noise'

/** How much lighter or darker a pattern makes a place; 1 leaves it. */
type Shade = (along: number, up: number, x: number, y: number, z: number) => number

/** A joint between pieces that are laid in rows, every other row shifted. */
function laid(along: number, up: number, length: number, height: number, joint: number): number {
  const row = Math.floor(up / height)
  const place = along / length + (row % 2) * 0.5
  const piece = Math.floor(place)
  const inPiece = (place - piece) * length
  const inRow = up - row * height
  // Distance to the nearest side of the piece. Within the joint the tone falls evenly to 0.62 of
  // its value at the very edge.
  const edge = Math.min(inPiece, length - inPiece, inRow, height - inRow)
  const tone = 0.86 + 0.26 * noise(piece * 3.7 + 0.5, row * 5.3 + 0.5)
  return edge < joint ? tone * (0.62 + 0.38 * (edge / joint)) : tone
}

export const shades: Record<NonNullable<Surface['pattern']>, Shade> = {
  stones: (along, up) => laid(along, up, 0.9, 0.55, 0.035) * (0.93 + 0.14 * clouded(along * 5, up * 5, 0, 3)),
  cobbles: (along, up) =>
    laid(along, up, 0.26, 0.19, 0.035) * (0.9 + 0.2 * clouded(along * 0.7, up * 0.7, 0, 3)),
  bricks: (along, up) => laid(along, up, 0.42, 0.16, 0.014),
  tiles: (along, up) => {
    const row = up / 0.28
    // From 0 at the lower edge of a row to 1 at the upper, which shades each tile as if it sloped.
    const fall = row - Math.floor(row)
    return laid(along, up, 0.24, 0.28, 0.012) * (0.82 + 0.22 * fall)
  },
  // The directions are swapped, so that boards 0.2 wide run upwards, each about 2.6 long (0.9 /
  // 0.35). The board's number serves as z, which gives each its own grain.
  planks: (along, up) =>
    laid(up * 0.35, along, 0.9, 0.2, 0.01) *
    (0.88 + 0.24 * noise(along * 24, up * 1.4, Math.floor(along / 0.2))),
  rock: (_along, _up, x, y, z) => 0.66 + 0.68 * clouded(x * 0.9, y * 1.9, z * 0.9, 5),
  sand: (_along, _up, x, _y, z) =>
    0.9 +
    0.14 * clouded(x * 2.5, z * 2.5, 0, 3) +
    0.05 * Math.sin(x * 2.2 + z * 7 + 5 * noise(x * 0.6, z * 0.6)),
  grass: (_along, _up, x, _y, z) => 0.68 + 0.62 * clouded(x * 1.1, z * 1.1, 0, 5),
  cloth: (_along, _up, x, y, z) => 0.94 + 0.12 * clouded(x * 18, y * 18, z * 18, 2),
  bark: (along, up) => 0.62 + 0.7 * noise(along * 17, up * 2.6),
  snow: (_along, _up, x, _y, z) => 0.95 + 0.08 * clouded(x * 1.3, z * 1.3, 0, 4),
}
