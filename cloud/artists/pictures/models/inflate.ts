/*
 * Builds a two-sided body from a grid of mask values. `inflated` picks the cells that touch the
 * figure, pulls their outer corners onto the outline, and takes the depth of each corner from
 * `swelling`. It lays every point down twice, once in front and once behind, and the two skins
 * meet where the depth is zero. `mapped` then derives normals from the triangles and uses them to
 * choose which picture each point shows. The order of `views` has to match the order of the tiles
 * in the texture.
 */
import type { Surface } from './glb'

/** Which further pictures there are, in their order in the texture. */
type Views = Record<string, string | undefined>

/**
 * A body with the outline of a mask, thickest where it is widest. The mask has one value for each corner of `across` by
 * `down` cells. The body is one unit high and stands upright around the origin.
 */
export function inflated(
  mask: Uint8Array,
  across: number,
  down: number,
  shape: number,
  views: Views,
): Omit<Surface, 'texture'> {
  // Corners are one more than cells in each direction, so `mask` needs `(across + 1) * (down + 1)`
  // values.
  const columns = across + 1
  // Without the bounds, an `x` of -1 would read the last corner of the row above.
  const isInside = (x: number, y: number) =>
    x >= 0 && y >= 0 && x <= across && y <= down && mask[y * columns + x]! > 127
  const swell = swelling(mask, columns, down + 1)
  const points: number[] = []
  const corners: number[] = []
  // The front's points come first, then the same ones behind.
  const index = new Int32Array(columns * (down + 1)).fill(-1)
  // A cell is named by its upper left corner. One inside corner is enough, so the outline runs
  // within the chosen cells.
  const cells: number[] = []
  for (let y = 0; y < down; y++) {
    for (let x = 0; x < across; x++) {
      if (isInside(x, y) || isInside(x + 1, y) || isInside(x, y + 1) || isInside(x + 1, y + 1))
        cells.push(y * columns + x)
    }
  }
  const places: number[] = []
  const flat: [number, number][] = []
  for (const cell of cells) {
    for (const corner of [cell, cell + 1, cell + columns, cell + columns + 1]) {
      // Neighbouring cells share corners; each gets one number, its place in `flat`.
      if (index[corner]! >= 0) continue
      index[corner] = flat.length
      flat.push(onOutline(corner % columns, Math.floor(corner / columns), isInside, mask, columns))
    }
  }
  // Sorting by number puts the points in the order of `flat` on both sides, so the point behind
  // number n is n + `flat.length`.
  for (const side of [1, -1]) {
    for (const [at, corner] of [...index.entries()]
      .filter(([, at]) => at >= 0)
      .sort((a, b) => a[1] - b[1])
      .map(([corner, at]) => [at, corner] as const)) {
      const [x, y] = flat[at]!
      points.push((x / across - 0.5) * shape, 0.5 - y / down, side * swell[corner]! * 0.5)
      places.push(x / across, y / down)
    }
  }
  for (const cell of cells) {
    const [a, b, c, d] = [cell, cell + 1, cell + columns + 1, cell + columns].map(
      (corner) => index[corner]!,
    ) as [number, number, number, number]
    // Counterclockwise as seen from the front; the back turns the other way, so that its normals
    // point backwards.
    corners.push(a, d, c, a, c, b)
    const back = flat.length
    corners.push(a + back, c + back, d + back, a + back, b + back, c + back)
  }
  return mapped(new Float32Array(points), new Float32Array(places), new Uint32Array(corners), views)
}

/** Corners just outside move onto the outline, so that it has no steps. */
function onOutline(
  x: number,
  y: number,
  isInside: (x: number, y: number) => boolean,
  mask: Uint8Array,
  columns: number,
): [number, number] {
  if (isInside(x, y)) return [x, y]
  const own = mask[y * columns + x]!
  let [sumX, sumY, count] = [0, 0, 0]
  for (const [dx, dy] of [
    [-1, 0],
    [1, 0],
    [0, -1],
    [0, 1],
    [-1, -1],
    [1, -1],
    [-1, 1],
    [1, 1],
  ] as const) {
    if (!isInside(x + dx, y + dy)) continue
    const other = mask[(y + dy) * columns + x + dx]!
    // Where the mask would cross 127 on the way to that neighbour: from 27 to 227 it is 100 / 200,
    // half a cell. The mean of all inside neighbours decides.
    const share = (127 - own) / Math.max(1, other - own)
    sumX += dx * share
    sumY += dy * share
    count++
  }
  return count > 0 ? [x + sumX / count, y + sumY / count] : [x, y]
}

/** Height of a skin that air blows up within the outline. */
function swelling(mask: Uint8Array, width: number, height: number): Float32Array {
  let skin = new Float32Array(mask.length)
  // Divided by the square of the height, so that a finer grid doesn't make the same figure
  // thicker.
  const force = 4 / height ** 2
  for (let round = 0; round < 420; round++) {
    // Each round reads only the round before. Corners outside and at the edge of the grid stay 0,
    // which holds the skin down there.
    const next = new Float32Array(mask.length)
    for (let y = 1; y < height - 1; y++) {
      for (let x = 1; x < width - 1; x++) {
        const at = y * width + x
        if (mask[at]! <= 127) continue
        next[at] = (skin[at - 1]! + skin[at + 1]! + skin[at - width]! + skin[at + width]!) / 4 + force
      }
    }
    skin = next
  }
  // The root makes the skin rise steeply at the outline and flatten in the middle, as a round body
  // does.
  return skin.map((value) => Math.sqrt(value) * 0.62)
}

/** Works out the normals, and lays each side's picture onto what faces it. */
function mapped(
  points: Float32Array,
  places: Float32Array,
  corners: Uint32Array,
  views: Views,
): Omit<Surface, 'texture'> {
  const normals = new Float32Array(points.length)
  for (let triangle = 0; triangle < corners.length; triangle += 3) {
    const [a, b, c] = [corners[triangle]! * 3, corners[triangle + 1]! * 3, corners[triangle + 2]! * 3]
    const [ux, uy, uz] = [0, 1, 2].map((axis) => points[b + axis]! - points[a + axis]!) as [
      number,
      number,
      number,
    ]
    const [vx, vy, vz] = [0, 1, 2].map((axis) => points[c + axis]! - points[a + axis]!) as [
      number,
      number,
      number,
    ]
    // Left at its full length, twice the triangle's area, so large triangles count more in the
    // sum.
    const normal = [uy * vz - uz * vy, uz * vx - ux * vz, ux * vy - uy * vx]
    for (const corner of [a, b, c])
      for (let axis = 0; axis < 3; axis++) normals[corner + axis]! += normal[axis]!
  }
  // Tile 0 is the front. With `back` and `right` given, they are tiles 1 and 2 of 3.
  const given = Object.keys(views).filter((view) => views[view] !== undefined)
  const tiles = given.length + 1
  const tileOf = (view: string) => given.indexOf(view) + 1
  // At least 0.01, as a flat body would otherwise divide by zero below.
  const deep = points.reduce((most, value, index) => (index % 3 === 2 ? Math.max(most, value) : most), 0.01)
  for (let point = 0; point < points.length / 3; point++) {
    const at = point * 3
    const length = Math.hypot(normals[at]!, normals[at + 1]!, normals[at + 2]!) || 1
    for (let axis = 0; axis < 3; axis++) normals[at + axis]! /= length
    const [nx, nz] = [normals[at]!, normals[at + 2]!]
    // The figure looks at the viewer, so its left side is at positive x.
    const side = nx > 0 ? 'left' : 'right'
    const view =
      Math.abs(nx) > 0.86 && given.includes(side)
        ? side
        : nz < -0.05 && given.includes('back')
          ? 'back'
          : 'front'
    // Seen from behind, left and right are exchanged.
    const along =
      view === 'front'
        ? places[point * 2]!
        : view === 'back'
          ? 1 - places[point * 2]!
          : 0.5 + ((view === 'left' ? -1 : 1) * points[at + 2]!) / deep / 2
    // The limits keep a point off the neighbouring tile. With two tiles, a back point at 0.25
    // becomes 0.75 along, and (1 + 0.75) / 2 = 0.875 in the texture.
    places[point * 2] = (tileOf(view) + Math.max(0.01, Math.min(0.99, along))) / tiles
  }
  return { points, normals, places, corners }
}
