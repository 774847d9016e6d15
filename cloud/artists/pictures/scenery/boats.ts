/*
 * Builds the meshes of a fishing boat and of sailing boats with one or three masts, in metres,
 * with y up and the bow towards positive x. Both start from the same hull, whose waterline is at
 * height 0, and add cabin, masts, ropes or sails to it. The paint is set before the shapes it is
 * meant for, so the order of the calls decides how each part looks.
 */
import type { Random } from '@/cloud/artists/random'
import { unit, type Vector } from '@/frontend/lib/space/vector'
import { dimmed, light } from '../colour'
import { type Colour, Mesh, type Surface } from '../render/mesh'
import { block, box, face, tube, weave } from '../render/shapes'

const painted: Surface = { pattern: 'planks', gloss: 0.35 }
const canvas: Surface = { translucent: 0.7, gloss: 0.05 }
/**
 * Also used for wooden masts, yards and ropes; a change here shows on all of them.
 */
const iron: Surface = { gloss: 0.4 }

/** A hull that floats at height 0, its bow along the x axis. */
function hull(mesh: Mesh, length: number, width: number, high: number, colour: Colour, deck: Colour): void {
  const rows = 13
  const sections = Array.from({ length: rows }, (_, row) => {
    const share = row / (rows - 1)
    // The stern is at share 0 and the bow at 1. A hull of 6 m reaches from −2.52 to 3.48.
    const x = (share - 0.42) * length
    // About three quarters of the full width at the stern, full at a share of 0.36, and closed at
    // the bow. The sine must not fall below zero, as a broken power of it would be NaN.
    const broad = (width / 2) * Math.sin(Math.PI * (0.22 + share * 0.78)) ** 0.62
    // The rim is lowest a little behind the middle and rises to both ends: with a height of 0.85
    // it is 1.19 at the stern and 1.47 at the bow.
    const sheer = high * (1 + 0.55 * (share * 2 - 0.85) ** 2)
    return { x, broad, sheer }
  })
  for (const side of [-1, 1]) {
    mesh.paint(colour, painted)
    // Four lines from the keel to the rim, each given as a share of the half width and of the
    // rim's height. Negative heights are under water.
    const lines = sections.map(({ x, broad, sheer }) =>
      [
        [0.12, -0.45],
        [0.78, -0.05],
        [0.96, 0.55],
        [1.04, 1],
      ].map(([out, up]) => {
        // One direction for the whole side, not worked out from its curve.
        const normal = unit([0.15, -0.15, side])
        const point: Vector = [x, up! * sheer, side * broad * out!]
        return mesh.point(
          ...point,
          ...normal,
          up! > 0.9 ? dimmed(colour, 0.55) : up! < 0.1 ? light('#5b2a22') : colour,
        )
      }),
    )
    for (let row = 1; row < rows; row++) {
      for (let line = 1; line < 4; line++) {
        const [a, b, c, d] = [
          lines[row - 1]![line - 1]!,
          lines[row]![line - 1]!,
          lines[row]![line]!,
          lines[row - 1]![line]!,
        ]
        mesh.triangle(a, b, c)
        mesh.triangle(a, c, d)
      }
    }
  }
  // The stern is a flat board.
  const { x: stern, broad, sheer } = sections[0]!
  mesh.paint(dimmed(colour, 0.85), painted)
  // The same outline as that of the sides. Both must be changed together, or a gap opens at the
  // stern.
  const board: Vector[] = [
    [0.12, -0.45],
    [0.78, -0.05],
    [0.96, 0.55],
    [1.04, 1],
  ].map(([out, up]) => [stern, up! * sheer, broad * out!])
  // The mirrored half runs backwards, so that the eight corners form one closed ring.
  face(mesh, ...board, ...board.toReversed().map(([x, y, z]): Vector => [x, y, -z]))
  mesh.paint(deck, painted)
  // The deck lies below the rim. At 0.82 of its height the sides are 1.008 times the half width
  // apart from the middle, so the deck all but meets them.
  const edge = sections.map(({ x, broad, sheer }) => [
    mesh.point(x, sheer * 0.82, -broad, 0, 1, 0),
    mesh.point(x, sheer * 0.82, broad, 0, 1, 0),
  ])
  for (let row = 1; row < rows; row++) {
    mesh.triangle(edge[row - 1]![0]!, edge[row - 1]![1]!, edge[row]![1]!)
    mesh.triangle(edge[row - 1]![0]!, edge[row]![1]!, edge[row]![0]!)
  }
}

/** A sail between three corners that the wind fills towards the side. */
function sail(mesh: Mesh, low: Vector, high: Vector, out: Vector, colour: Colour, belly: number): void {
  mesh.paint(colour, canvas)
  const steps = 9
  const rows = Array.from({ length: steps + 1 }, (_, row) => {
    const up = row / steps
    return Array.from({ length: steps + 1 }, (_, column) => {
      // Each row is shorter than the one below, until the top row shrinks to the upper corner.
      // That makes a triangle out of a square grid.
      const aside = (column / steps) * (1 - up)
      // Flat along the edge between low and high, and again from 0.83 of the way out. The lower
      // edge is already curved, as its sine starts at 0.15 of a half turn.
      const fill =
        belly * Math.sin(Math.PI * Math.min(1, aside * 1.2)) * Math.sin(Math.PI * (0.15 + up * 0.8))
      const part = (axis: 0 | 1 | 2) =>
        low[axis] + (high[axis] - low[axis]) * up + (out[axis] - low[axis]) * aside
      return mesh.point(part(0), part(1), part(2) + fill, ...unit([0.5 * (aside - 0.4), -0.12, 1]))
    })
  })
  weave(mesh, rows)
}

const hullColours = ['#b8432f', '#2f5d7c', '#e8e0d0', '#3f7a5a', '#d99a35', '#1f2f45']

/** A fishing boat 6 m long. */
export function fishingBoat(random: Random, lit: boolean, own?: Colour): Mesh {
  const mesh = new Mesh()
  // Draws a random number only when no colour is given, so a given one shifts whatever is drawn
  // afterwards.
  const colour = own ?? light(hullColours[Math.floor(random() * hullColours.length)]!)
  hull(mesh, 6, 2.1, 0.85, colour, light('#b08a5c'))
  mesh.paint(light('#ece5d6'), painted)
  block(mesh, [-0.9, 0.6, 0], [1.5, 1.5, 1.25])
  mesh.paint(colour, painted)
  // The roof starts at 2.1, where the cabin of 1.5 on a foot of 0.6 ends.
  block(mesh, [-0.9, 2.1, 0], [1.8, 0.12, 1.5])
  mesh.paint(light(lit ? '#ffc36b' : '#31475a'), lit ? { glow: 3, sheltered: true } : { gloss: 0.9 })
  // The panes stand out a little from the walls, which would hide them otherwise.
  box(mesh, [-0.2, 1.35, -0.5], [-0.13, 1.85, 0.5])
  for (const side of [-1, 1]) box(mesh, [-1.45, 1.35, side * 0.6], [-0.4, 1.85, side * 0.64])
  mesh.paint(light('#4a3524'), iron)
  tube(
    mesh,
    [
      [0.7, 0.5, 0],
      [0.7, 4.6, 0],
    ],
    [0.07, 0.04],
    6,
  )
  tube(
    mesh,
    [
      [0.7, 1.6, 0],
      [2.6, 3.2, 0],
    ],
    0.035,
    5,
  )
  // Ropes from near the top of the mast to both ends, just inside the hull.
  for (const end of [
    [3.2, 1.3, 0],
    [-2.3, 1, 0],
  ] as Vector[])
    tube(mesh, [[0.7, 4.5, 0], end], 0.012, 3)
  return mesh
}

/** A sailing boat 9 m long, or with three masts a ship of 28 m. */
export function sailingBoat(random: Random, masts: 1 | 3, own?: Colour): Mesh {
  const sails = light('#efe6d2')
  const mesh = new Mesh()
  const size = masts === 3 ? 28 : 9
  const dark = own ?? light(masts === 3 ? '#5a3a24' : hullColours[Math.floor(random() * hullColours.length)]!)
  hull(mesh, size, size * 0.27, size * (masts === 3 ? 0.12 : 0.1), dark, light('#a98455'))
  const wood = light('#6a4a30')
  const places = masts === 3 ? [-0.25, 0.03, 0.3] : [0.05]
  for (const [index, place] of places.entries()) {
    // Of three masts the middle one is the highest, 21.84 m against 19.6 m. A single one on 9 m of
    // hull is 10.62 m high.
    const [x, high] = [place * size, size * (masts === 3 ? 0.78 - Math.abs(index - 1) * 0.08 : 1.18)]
    mesh.paint(wood, iron)
    tube(
      mesh,
      [
        [x, 0, 0],
        [x, high, 0],
      ],
      [size * 0.011, size * 0.005],
      7,
    )
    if (masts === 1) {
      // One sail reaches back from the mast and the other forward, 4.86 m towards a bow that ends
      // at 5.22 m.
      sail(mesh, [x - 0.1, 1.9, 0], [x - 0.1, high * 0.96, 0], [-size * 0.4, 1.8, 0], sails, 0.7)
      sail(mesh, [x + 0.15, 1.6, 0], [x + 0.12, high * 0.82, 0], [size * 0.54, 1.5, 0], sails, 0.5)
      continue
    }
    // The sails of a mast begin at 0.24, 0.49 and 0.74 of its height and are 0.22 high, so 0.03
    // stays free between them. Each is narrower than the one below.
    for (let yard = 0; yard < 3; yard++) {
      const [low, top] = [high * (0.24 + yard * 0.25), high * (0.46 + yard * 0.25)]
      const half = size * (0.17 - yard * 0.03)
      squareSail(mesh, x, low, top, half, sails, size * 0.05)
      // The sail has left its canvas as the paint, so the wood is set again for the yard.
      mesh.paint(wood, iron)
      tube(
        mesh,
        [
          [x, top, -half],
          [x, top, half],
        ],
        size * 0.005,
        5,
      )
    }
    for (const side of [-1, 1]) {
      mesh.paint(dark, iron)
      // Three ropes on each side, spread along the hull and ending 3.5 m from the middle, within
      // its half width of 3.78 m.
      for (const shift of [-1.6, 0, 1.6])
        tube(
          mesh,
          [
            [x, high * 0.7, 0],
            [x + shift, size * 0.12, side * size * 0.125],
          ],
          0.03,
          3,
        )
    }
  }
  mesh.paint(wood, iron)
  // The spar at the bow: the hull ends at 0.58 of the size, so 0.14 of it stands out in front.
  tube(
    mesh,
    [
      [size * 0.5, size * 0.13, 0],
      [size * 0.72, size * 0.22, 0],
    ],
    size * 0.007,
    6,
  )
  return mesh
}

/**
 * Hangs across the boat, unlike the other sail, and fills towards the bow.
 */
function squareSail(
  mesh: Mesh,
  x: number,
  low: number,
  high: number,
  half: number,
  colour: Colour,
  belly: number,
): void {
  mesh.paint(colour, canvas)
  const steps = 8
  const rows = Array.from({ length: steps + 1 }, (_, row) =>
    Array.from({ length: steps + 1 }, (_, column) => {
      const [up, aside] = [row / steps, (column / steps) * 2 - 1]
      // Nothing at the two side edges and most in the middle. The upper and lower edges keep some
      // of the curve.
      const fill = belly * (1 - aside * aside) * Math.sin(Math.PI * (0.12 + up * 0.82))
      // From 1.1 of the half width at the foot to 0.92 at the top, so the yard shows at both ends.
      const wide = half * (1.1 - up * 0.18)
      return mesh.point(
        x + fill,
        low + (high - low) * up,
        aside * wide,
        ...unit([1, 0.2 - up * 0.5, aside * 0.5]),
      )
    }),
  )
  weave(mesh, rows)
}
