/*
 * Models houses and street lamps as meshes that stand at the origin, ready to be placed by a
 * scenery. `house` raises walls, roof and perhaps a chimney, then lets `windows` spread the
 * openings over front and sides, where `lampBehind` decides on the light and `addWindow` draws the
 * parts. The order of random draws is part of the result: a house uses up chance that the scenery
 * shares with all it builds later.
 */
import type { Random } from '@/cloud/artists/random'
import type { Vector } from '@/frontend/lib/space/vector'
import { dimmed, light } from '../colour'
import type { Idea } from '../idea'
import { type Colour, Mesh, type Surface } from '../render/mesh'
import { ball, block, box, face, lathe, tube } from '../render/shapes'
import type { Hour } from '../words/light'

const plaster: Surface = { gloss: 0.06 }
const wood: Surface = { pattern: 'planks', gloss: 0.1 }
const tiles: Surface = { pattern: 'tiles', gloss: 0.12 }
const brickwork: Surface = { pattern: 'bricks', gloss: 0.08 }
const pane: Surface = { gloss: 0.9, sheltered: true }
export const shining: Surface = { glow: 2, sheltered: true }

/**
 * `width` runs along x and `depth` along z. `floors` counts storeys of `floorHeight`, so two
 * floors give walls 5.7 high.
 */
export interface HouseLook {
  width: number
  depth: number
  floors: number
  wall: Colour
  roof: Colour
  made?: 'plaster' | 'wood' | 'bricks'
  /** Share of the windows behind which somebody is at that hour. */
  lit: (hour: Hour) => number
}

type Builder = Pick<Idea, 'random' | 'hour' | 'builtAt'>

const floorHeight = 2.7

/** A house with a pitched roof whose front looks along the z axis. Its middle stands at the origin. */
export function house(builder: Builder, look: HouseLook): Mesh {
  const { random } = builder
  const { width, depth, floors, wall, roof, made = 'plaster', lit } = look
  const mesh = new Mesh()
  const high = floors * floorHeight + 0.3
  mesh.paint(wall, made === 'wood' ? wood : made === 'bricks' ? brickwork : plaster)
  // The walls go down to -1, so a house on uneven ground shows no gap underneath.
  box(mesh, [-width / 2, -1, -depth / 2], [width / 2, high, depth / 2])
  const ridge = high + width * (0.42 + random() * 0.14)
  // Both gables.
  for (const side of [-1, 1]) {
    const z = (side * depth) / 2
    face(mesh, [-width / 2, high, z], [width / 2, high, z], [0, ridge, z])
  }
  mesh.paint(roof, tiles)
  const [over, end] = [width / 2 + 0.32, depth / 2 + 0.3]
  // How far the eaves hang below the wall top, so that the overhang continues the slope of the
  // roof. With a width of 6 and a rise of 3 it is 0.32.
  const drop = (0.32 / (width / 2)) * (ridge - high)
  for (const side of [-1, 1]) {
    const eaves = side * over
    face(
      mesh,
      [eaves, high - drop, -end],
      [eaves, high - drop, end],
      [0, ridge + 0.02, end],
      [0, ridge + 0.02, -end],
    )
    // The underside, 0.14 below the eaves. Without it the roof would be a sheet with no thickness.
    face(
      mesh,
      [eaves, high - drop - 0.14, -end],
      [eaves, high - drop - 0.14, end],
      [0, ridge - 0.14, end],
      [0, ridge - 0.14, -end],
    )
    // Closes the edge between both surfaces at the front gable.
    face(
      mesh,
      [eaves, high - drop, end],
      [eaves, high - drop - 0.14, end],
      [0, ridge - 0.14, end],
      [0, ridge + 0.02, end],
    )
  }
  if (random() > 0.35) {
    mesh.paint(dimmed(roof, 0.7), brickwork)
    // Starts above the wall top, inside the roof, and ends 0.9 above the ridge.
    block(mesh, [width * 0.24, high + 0.4, (random() - 0.5) * depth * 0.5], [0.55, ridge - high + 0.5, 0.55])
  }

  const frame = dimmed(wall, 0.45)
  // `place` turns a share of the wall and a height into a position, a direction along the wall and
  // one out of it. Shares sit in the middle of equal parts: three windows get 1/6, 1/2 and 5/6.
  const windows = (count: number, place: (share: number, y: number) => readonly [Vector, Vector, Vector]) => {
    for (let floor = 0; floor < floors; floor++) {
      for (let index = 0; index < count; index++) {
        const [at, across, out] = place((index + 0.5) / count, floor * floorHeight + 1.05)
        addWindow(mesh, at, across, out, frame, lampBehind(builder, lit, colourOfLamp))
      }
    }
  }
  // Roughly one window per 1.9 of width and 2.1 of depth, but at least two, so narrow houses have
  // no blind walls. The back gets none.
  const [front, along] = [Math.max(2, Math.round(width / 1.9)), Math.max(2, Math.round(depth / 2.1))]
  windows(front, (share, y) => [
    [(share - 0.5) * width, y, depth / 2],
    [1, 0, 0],
    [0, 0, 1],
  ])
  for (const side of [-1, 1]) {
    windows(along, (share, y) => [
      [(side * width) / 2, y, (share - 0.5) * depth],
      [0, 0, 1],
      [side, 0, 0],
    ])
  }
  mesh.paint(light(['#3c5a52', '#6a3327', '#2f4258', '#5a4630'][Math.floor(random() * 4)]!), wood)
  // Uses the same spacing as the front windows, so the door stands in line with one of their
  // columns.
  const door = (Math.floor(random() * front) + 0.5) / front - 0.5
  block(mesh, [door * width, 0, depth / 2], [0.95, 2.05, 0.16])
  return mesh
}

/**
 * The colour of the lamp behind a window, if one shines there. Chance is asked as often as at the hour at which the place
 * was first built, or all that is built afterwards would change with the hour.
 */
export function lampBehind(
  { random, hour, builtAt = hour }: Builder,
  lit: HouseLook['lit'],
  colourOf: (random: Random) => Colour,
): Colour | undefined {
  // One draw answers for both hours. Take 0.3 with shares of 0.08 when built and 0.6 now: the
  // colour is picked with zeros, which costs no further chance, and the window is lit in the first
  // colour of the list. In the opposite case a colour is drawn and then dropped, again to keep the
  // count.
  const chance = random()
  const colour = colourOf(chance < lit(builtAt) ? random : () => 0)
  return chance < lit(hour) ? colour : undefined
}

const colourOfLamp = (random: Random) => light(['#ffb454', '#ffc978', '#ff9d4a'][Math.floor(random() * 3)]!)

/**
 * `at` is the middle of the pane's lower edge on the wall. `across` and `out` must be horizontal,
 * since only their x and z are used.
 */
function addWindow(
  mesh: Mesh,
  at: Vector,
  across: Vector,
  out: Vector,
  frame: Colour,
  lamp: Colour | undefined,
): void {
  const put = (left: number, right: number, low: number, high: number, deep: number) => {
    const corner = (u: number, v: number, w: number): Vector => [
      at[0] + across[0] * u + out[0] * w,
      at[1] + v,
      at[2] + across[2] * u + out[2] * w,
    ]
    // Every part begins 0.04 inside the wall, so none of them floats.
    box(mesh, corner(left, low, -0.04), corner(right, high, deep))
  }
  mesh.paint(frame, plaster)
  // The parts reach out in steps, frame 0.05, glass 0.06, bars 0.08 and sill 0.14, so each shows
  // in front of the one before and no two faces share a plane.
  put(-0.46, 0.46, -0.07, 1.32, 0.05)
  if (lamp) mesh.paint(lamp, shining)
  else mesh.paint(light('#2b3a48'), pane)
  put(-0.38, 0.38, 0, 1.25, 0.06)
  mesh.paint(frame, plaster)
  put(-0.025, 0.025, 0, 1.25, 0.08)
  put(-0.38, 0.38, 0.72, 0.77, 0.08)
  put(-0.52, 0.52, -0.13, -0.06, 0.14)
}

/** A lamp on an iron post. Its light hangs at `lampAt` above its foot. */
export const lampAt = 3.14
/** Bright enough for a pool of light on the ground. At night, eyes and films are open wider. */
export const lamplight = ({ hour }: Idea, colour = light('#ffab52')): Colour =>
  dimmed(colour, hour === 'night' ? 2.6 : 5)
/**
 * Equals the last height in the outline of the lamp's roof, and has to follow it.
 */
export const lampHeight = 3.8
/**
 * Built from the ground up as post, crossbar, cap, struts and glass. The outlines `post` and
 * `roof` are constants declared further down, so this can't be called while the module is still
 * loading.
 */
export function lampPost(lit: boolean, colour?: Colour): Mesh {
  const mesh = new Mesh().paint(light('#1f2226'), { gloss: 0.45 })
  lathe(mesh, [0, 0, 0], post, 12)
  tube(
    mesh,
    [
      [-0.3, 2.5, 0],
      [0.3, 2.5, 0],
    ],
    0.016,
    6,
  )
  for (const side of [-1, 1]) ball(mesh, [side * 0.3, 2.5, 0], [0.03, 0.03, 0.03], 8)
  lathe(mesh, [0, 0, 0], roof, 6)
  const corners = Array.from({ length: 6 }, (_, corner) => (corner / 6) * Math.PI * 2)
  // Six struts for the six sides of the glass. They run just outside it, 0.125 against 0.12 at the
  // bottom and 0.205 against 0.198 at the top.
  for (const angle of corners) {
    const [cos, sin] = [Math.cos(angle), Math.sin(angle)]
    tube(
      mesh,
      [
        [cos * 0.125, 2.9, sin * 0.125],
        [cos * 0.205, 3.38, sin * 0.205],
      ],
      0.011,
      5,
    )
  }
  // The flame stands low in the glass.
  for (const [index, tone] of ['#ffd08a', '#ffc67a', '#ffb866', '#f5a552'].entries()) {
    // When lit, the glow fades upwards from 7 through 5.6 and 4.2 to 2.8.
    mesh.paint(colour ?? light(tone), lit ? { glow: 7 - index * 1.4, sheltered: true } : { gloss: 0.8 })
    // Neighbouring bands share a ring, so the glass has no gaps. Four steps of 0.12 take it from
    // 2.9 to 3.38, with `lampAt` halfway.
    const ring = (step: number) => [0.12 + step * 0.0195, 2.9 + step * 0.12] as const
    lathe(mesh, [0, 0, 0], [ring(index), ring(index + 1)], 6)
  }
  return mesh
}

/**
 * Pairs of radius and height from the foot upwards. The last height, 2.9, is where the glass
 * begins.
 */
const post = [
  [0.21, 0],
  [0.21, 0.12],
  [0.14, 0.2],
  [0.13, 0.5],
  [0.075, 0.62],
  [0.055, 0.8],
  [0.042, 2.62],
  [0.075, 2.66],
  [0.042, 2.72],
  [0.06, 2.8],
  [0.14, 2.9],
] as const

/**
 * Starts at 3.36, just under the upper edge of the glass, and is wider than it. The final radius
 * of 0 closes the top.
 */
const roof = [
  [0.25, 3.36],
  [0.24, 3.4],
  [0.11, 3.55],
  [0.11, 3.6],
  [0.04, 3.66],
  [0.03, 3.74],
  [0, 3.8],
] as const
