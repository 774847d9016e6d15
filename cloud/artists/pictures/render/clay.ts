/*
 * Models solid shapes as distance functions and turns them into a coloured triangle mesh.
 * Functions such as `egg` and `limb` make forms, which `Clay` collects as an ordered list of
 * pieces that add or cut away material. `into` hands that list to a `Grid`, which samples the
 * joint distance at regular points and then lays a skin where the sign changes. `front` and
 * `layer` measure the same list earlier, so they know only what was added before them. Order
 * matters throughout, because each piece acts on the result of those before it.
 */
import type { Vector } from '@/frontend/lib/space/vector'
import type { Colour, Mesh, Surface } from './mesh'

/** How far a point lies outside a form; less than 0 within it. */
export interface Form {
  /**
   * The sign decides where the surface lies, while the size decides which pieces are skipped and
   * how far `front` moves, so a form that overstates its distance can lose parts.
   */
  distance: (x: number, y: number, z: number) => number
  /**
   * Opposite corners of a box round the form. The grid is sized from these boxes, so an added form
   * reaching well beyond its own may be cut off.
   */
  from: Vector
  to: Vector
}

interface Piece extends Form {
  colour: Colour
  /** Metres over which it flows into the others. */
  blend: number
  /**
   * If true, the piece takes away from what stands before it in the list; pieces added later can
   * fill the hole again.
   */
  carves: boolean
}

/**
 * An estimate for unequal radii, but exact for a ball: with radius 2 and a point 3 away, `near` is
 * 1.5 and `slope` 0.75, which gives 1. At the very centre the slope is 0, so the smallest radius
 * is used instead of dividing.
 */
export function egg([x, y, z]: Vector, radii: Vector | number): Form {
  const [a, b, c] = typeof radii === 'number' ? [radii, radii, radii] : radii
  return {
    distance: (px, py, pz) => {
      const u = (px - x) / a
      const v = (py - y) / b
      const w = (pz - z) / c
      const near = Math.sqrt(u * u + v * v + w * w)
      const slope = Math.sqrt((u / a) ** 2 + (v / b) ** 2 + (w / c) ** 2)
      return slope < 1e-9 ? -Math.min(a, b, c) : (near * (near - 1)) / slope
    },
    from: [x - a, y - b, z - c],
    to: [x + a, y + b, z + c],
  }
}

/** A round bar between two points whose thickness may change. */
export function limb(from: Vector, to: Vector, radius: number, radiusAtEnd = radius): Form {
  const [x, y, z] = from
  const dx = to[0] - x
  const dy = to[1] - y
  const dz = to[2] - z
  // If both ends coincide, the small number prevents 0 / 0 and the bar becomes a ball of the first
  // radius.
  const square = dx * dx + dy * dy + dz * dz || 1e-9
  const most = Math.max(radius, radiusAtEnd)
  return {
    distance: (px, py, pz) => {
      const ux = px - x
      const uy = py - y
      const uz = pz - z
      // The nearest place along the axis, held between 0 and 1 so that the ends are round. Halfway
      // along a bar from 0.1 to 0.05, the radius is 0.075.
      const share = Math.max(0, Math.min(1, (ux * dx + uy * dy + uz * dz) / square))
      const wx = ux - dx * share
      const wy = uy - dy * share
      const wz = uz - dz * share
      return Math.sqrt(wx * wx + wy * wy + wz * wz) - radius - (radiusAtEnd - radius) * share
    },
    from: [Math.min(x, to[0]) - most, Math.min(y, to[1]) - most, Math.min(z, to[2]) - most],
    to: [Math.max(x, to[0]) + most, Math.max(y, to[1]) + most, Math.max(z, to[2]) + most],
  }
}

/** A box with rounded edges, turned around the upright axis. */
export function brick([x, y, z]: Vector, [width, height, depth]: Vector, round: number, turn = 0): Form {
  // The inner box is smaller by `round` on every side, and taking `round` off the distance grows
  // it back to full size with rounded edges.
  const a = width / 2 - round
  const b = height / 2 - round
  const c = depth / 2 - round
  const cos = Math.cos(turn)
  const sin = Math.sin(turn)
  // Half the diagonal of the base, so the bounds hold for any turn: 0.6 by 0.8 gives 0.5.
  const wide = Math.hypot(width, depth) / 2
  return {
    distance: (px, py, pz) => {
      const ux = (px - x) * cos - (pz - z) * sin
      const uz = (px - x) * sin + (pz - z) * cos
      const ox = Math.abs(ux) - a
      const oy = Math.abs(py - y) - b
      const oz = Math.abs(uz) - c
      const outside = Math.sqrt(Math.max(0, ox) ** 2 + Math.max(0, oy) ** 2 + Math.max(0, oz) ** 2)
      return outside + Math.min(0, Math.max(ox, oy, oz)) - round
    },
    from: [x - wide, y - height / 2, z - wide],
    to: [x + wide, y + height / 2, z + wide],
  }
}

/** Something turned on a lathe that flares or narrows smoothly: skirts, coats, vases. */
export function turned(
  [x, y, z]: Vector,
  outline: readonly (readonly [radius: number, height: number])[],
  flat = 1,
): Form {
  // The outline needs at least two points, ordered from bottom to top, since its first and last
  // heights become the flat ends.
  const most = Math.max(...outline.map(([radius]) => radius))
  const low = outline[0]![1]
  const high = outline.at(-1)![1]
  const radiusAt = (height: number): number => {
    let index = 1
    while (index < outline.length - 1 && outline[index]![1] < height) index++
    const below = outline[index - 1]!
    const above = outline[index]!
    const share = Math.max(0, Math.min(1, (height - below[1]) / (above[1] - below[1])))
    // Eases between two outline points, so the profile has no kink where sections meet: a quarter
    // of the way up, only about 0.16 of the change in radius has happened.
    return below[0] + (above[0] - below[0]) * share * share * (3 - 2 * share)
  }
  return {
    distance: (px, py, pz) => {
      const height = py - y
      const away = Math.sqrt((px - x) ** 2 + ((pz - z) / flat) ** 2)
      // The side distance is scaled down because flaring and flattening would otherwise make it
      // too large. The other two terms cut the form off at the bottom and top.
      return Math.max((away - radiusAt(height)) * 0.8 * Math.min(1, flat), low - height, height - high)
    },
    from: [x - most, y + low, z - most * flat],
    to: [x + most, y + high, z + most * flat],
  }
}

/** Ripples in a form: knitted folds, waves of hair. */
export function rippled(form: Form, ripple: (x: number, y: number, z: number) => number, most: number): Form {
  // `most` must be the largest value `ripple` gives, as it also widens the bounds. Beyond four
  // times that, the ripple can't bring the surface here and isn't worked out.
  return {
    distance: (x, y, z) => {
      const distance = form.distance(x, y, z)
      return distance > most * 4 ? distance : distance - ripple(x, y, z)
    },
    from: [form.from[0] - most, form.from[1] - most, form.from[2] - most],
    to: [form.to[0] + most, form.to[1] + most, form.to[2] + most],
  }
}

/** Forms that flow into each other, as if modelled by hand. */
export class Clay {
  private readonly pieces: Piece[] = []

  add(form: Form, colour: Colour, blend = 0.02): this {
    this.pieces.push({ ...form, colour, blend, carves: false })
    return this
  }

  /**
   * The default black means that the cut has no colour of its own, so its walls take the colours
   * of the pieces around; see `colourAt`.
   */
  carve(form: Form, blend = 0.01, colour: Colour = [0, 0, 0]): this {
    this.pieces.push({ ...form, colour, blend, carves: true })
    return this
  }

  /** Where its front lies at a place: features of a face are laid onto it. */
  front(x: number, y: number): number {
    // Starts just in front of every piece and walks towards smaller z by nine tenths of the gap
    // each time. A line that meets nothing still returns a z, somewhere behind, after 60 steps.
    let z = Math.max(...this.pieces.map(({ to }) => to[2])) + 0.01
    for (let step = 0; step < 60; step++) {
      const gap = distance(this.pieces, x, y, z)
      if (gap < 0.0001) break
      z -= gap * 0.9
    }
    return z
  }

  /** Cloth that lies on all that is there so far, within another form. */
  layer(thick: number, within: Form): Form {
    // The copy is needed: once the layer is added to this same clay, a live list would contain the
    // layer itself and its distance would call itself without end.
    const below = [...this.pieces]
    return {
      ...within,
      distance: (x, y, z) => Math.max(distance(below, x, y, z) - thick, within.distance(x, y, z)),
    }
  }

  /** Adds the whole to a mesh. `step` is the size of its finest details in metres. */
  into(mesh: Mesh, step: number, surface: Surface = {}): Mesh {
    // Under a hat, the hair of bald people is only cut away.
    if (this.pieces.every(({ carves }) => carves)) return mesh
    const grid = new Grid(this.pieces, step)
    mesh.paint([1, 1, 1], surface)
    grid.skin(mesh)
    return mesh
  }
}

/**
 * Samples along the edge of one block that `fill` handles or skips as a whole.
 */
const side = 8

class Grid {
  private readonly origin: Vector
  private readonly counts: readonly [number, number, number]
  private readonly values: Float32Array
  private readonly hue = new Float32Array(3)

  constructor(
    private readonly pieces: readonly Piece[],
    private readonly step: number,
  ) {
    // Only added pieces set the size, since a cut can't reach beyond them. Two steps of margin
    // leave room for the skin to close.
    const added = pieces.filter(({ carves }) => !carves)
    const low = [0, 1, 2].map((axis) => Math.min(...added.map(({ from }) => from[axis]!)) - step * 2)
    const high = [0, 1, 2].map((axis) => Math.max(...added.map(({ to }) => to[axis]!)) + step * 2)
    this.origin = [low[0]!, low[1]!, low[2]!]
    // Rounds up to whole blocks plus one closing sample: an extent of 20 steps gives 3 blocks, so
    // 25 samples.
    const count = (axis: number) => Math.ceil((high[axis]! - low[axis]!) / step / side) * side + 1
    this.counts = [count(0), count(1), count(2)]
    // Everything starts as outside, which is what skipped blocks keep.
    this.values = new Float32Array(this.counts[0] * this.counts[1] * this.counts[2]).fill(1)
    this.fill()
  }

  /** Works out the distances, leaving out whole blocks and pieces that are too far away to matter. */
  private fill(): void {
    const { counts, origin, step, values } = this
    // Half the diagonal of a block, so every sample of it lies within this distance of its middle.
    // The factor 1.3 below allows for distances that are only estimates.
    const reach = (side * step * Math.sqrt(3)) / 2
    for (let z = 0; z < counts[2]; z += side) {
      for (let y = 0; y < counts[1]; y += side) {
        for (let x = 0; x < counts[0]; x += side) {
          const middle: Vector = [
            origin[0] + (x + side / 2) * step,
            origin[1] + (y + side / 2) * step,
            origin[2] + (z + side / 2) * step,
          ]
          const near = this.near(middle, reach * 1.3)
          if (near.length === 0) continue
          const endX = Math.min(counts[0], x + side)
          const endY = Math.min(counts[1], y + side)
          const endZ = Math.min(counts[2], z + side)
          for (let k = z; k < endZ; k++) {
            for (let j = y; j < endY; j++) {
              for (let i = x; i < endX; i++) {
                values[(k * counts[1] + j) * counts[0] + i] = distance(
                  near,
                  origin[0] + i * step,
                  origin[1] + j * step,
                  origin[2] + k * step,
                )
              }
            }
          }
        }
      }
    }
  }

  /**
   * Keeps the order of the pieces, on which `distance` depends. Cuts alone leave nothing to see,
   * so they count as no pieces at all.
   */
  private near([x, y, z]: Vector, reach: number): Piece[] {
    const near = this.pieces.filter((piece) => piece.distance(x, y, z) < reach + piece.blend * 2)
    return near.some(({ carves }) => !carves) ? near : []
  }

  /** Lays one point into each cell that the surface crosses, and joins neighbours. */
  skin(mesh: Mesh): void {
    const { counts, origin, step, values, hue } = this
    const [across, down] = counts
    const points = new Int32Array(values.length).fill(-1)
    // The three bits of a corner's number say whether it lies one step on in x, y and z, so corner
    // 5 is one across and one deep.
    const offsets = [
      0,
      1,
      across,
      across + 1,
      across * down,
      across * down + 1,
      across * down + across,
      across * down + across + 1,
    ]
    for (let z = 0; z < counts[2] - 1; z++) {
      for (let y = 0; y < down - 1; y++) {
        for (let x = 0; x < across - 1; x++) {
          const at = (z * down + y) * across + x
          let inside = 0
          for (let corner = 0; corner < 8; corner++) if (values[at + offsets[corner]!]! < 0) inside++
          if (inside === 0 || inside === 8) continue
          let sumX = 0
          let sumY = 0
          let sumZ = 0
          let crossings = 0
          for (let corner = 0; corner < 8; corner++) {
            const from = values[at + offsets[corner]!]!
            for (let axis = 1; axis <= 4; axis *= 2) {
              // Starting only from corners without this bit visits each of the cell's 12 edges
              // once.
              if (corner & axis) continue
              const to = values[at + offsets[corner | axis]!]!
              if (from < 0 === to < 0) continue
              // Where the distance passes 0 along the edge: from -0.01 to 0.03 that is a quarter
              // of the way. The cell's point is the mean of all such crossings.
              const share = from / (from - to)
              sumX += (corner & 1) + (axis === 1 ? share : 0)
              sumY += ((corner >> 1) & 1) + (axis === 2 ? share : 0)
              sumZ += ((corner >> 2) & 1) + (axis === 4 ? share : 0)
              crossings++
            }
          }
          const px = origin[0] + (x + sumX / crossings) * step
          const py = origin[1] + (y + sumY / crossings) * step
          const pz = origin[2] + (z + sumZ / crossings) * step
          const near = this.near([px, py, pz], step * 3)
          const small = step * 0.7
          // The distance grows fastest straight out of the surface, so differences on both sides
          // of the point give its normal.
          const nx = distance(near, px + small, py, pz) - distance(near, px - small, py, pz)
          const ny = distance(near, px, py + small, pz) - distance(near, px, py - small, pz)
          const nz = distance(near, px, py, pz + small) - distance(near, px, py, pz - small)
          const length = Math.hypot(nx, ny, nz) || 1
          colourAt(near, px, py, pz, step, hue)
          points[at] = mesh.point(px, py, pz, nx / length, ny / length, nz / length, [
            hue[0]!,
            hue[1]!,
            hue[2]!,
          ])
        }
      }
    }
    const strides = [1, across, across * down]
    for (let at = 0; at < values.length; at++) {
      const here = values[at]! < 0
      for (let axis = 0; axis < 3; axis++) {
        const next = values[at + strides[axis]!]
        // An edge between two samples of different sign pierces the surface. The four cells around
        // that edge each hold a point, and these form a square of two triangles.
        if (next === undefined || next < 0 === here) continue
        const u = strides[(axis + 1) % 3]!
        const v = strides[(axis + 2) % 3]!
        const a = points[at]
        const b = points[at - u]
        const c = points[at - u - v]
        const d = points[at - v]
        if (a === undefined || b === undefined || c === undefined || d === undefined) continue
        // Cells without a crossing still hold -1 and can't be joined.
        if (a < 0 || b < 0 || c < 0 || d < 0) continue
        mesh.triangle(a, b, c)
        mesh.triangle(a, c, d)
      }
    }
  }
}

/**
 * Joins the pieces in order, starting from far outside. Where two distances differ by less than
 * `blend`, the seam is filled by up to a quarter of it: two pieces both 0.01 away with a blend of
 * 0.02 give 0.005. A cut uses its distance reversed, so a point 0.005 inside it ends up at least
 * 0.005 outside the clay.
 */
function distance(pieces: readonly Piece[], x: number, y: number, z: number): number {
  let sum = 1e3
  for (let index = 0; index < pieces.length; index++) {
    const piece = pieces[index]!
    const own = piece.distance(x, y, z)
    const { blend } = piece
    if (piece.carves) {
      const share = Math.max(0, 1 - Math.abs(sum + own) / blend)
      sum = Math.max(sum, -own) + share * share * blend * 0.25
    } else {
      const share = Math.max(0, 1 - Math.abs(sum - own) / blend)
      sum = Math.min(sum, own) - share * share * blend * 0.25
    }
  }
  return sum
}

function colourAt(
  pieces: readonly Piece[],
  x: number,
  y: number,
  z: number,
  step: number,
  into: Float32Array,
): void {
  let total = 0
  into.fill(0)
  for (const piece of pieces) {
    const own = Math.abs(piece.distance(x, y, z))
    if (piece.carves && piece.colour[0] + piece.colour[1] + piece.colour[2] === 0) continue
    // The fifth power lets the nearest piece dominate while borders still mix: a piece at distance
    // 0 weighs 32 times as much as one a quarter step away. That quarter step also prevents
    // dividing by 0.
    const weight = 1 / (own + step * 0.25) ** 5
    total += weight
    for (let part = 0; part < 3; part++) into[part]! += piece.colour[part]! * weight
  }
  for (let part = 0; part < 3; part++) into[part]! /= total || 1
}
