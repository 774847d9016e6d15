/*
 * Builds the indoor scenes. Two of them start from the same shell, which adds walls, floor and
 * ceiling to the mesh and returns the rest of the scene: lamps, light, view and landmark.
 * Furniture is then added to the mesh, and whatever shines also adds to the lamps of that returned
 * object, so the shell has to come first. The backdrop stands apart and makes its own wall, floor
 * and light. Painting stays in force until the next call of paint, so helpers set their own before
 * they draw.
 */
import { unit } from '@/frontend/lib/space/vector'
import { dimmed, light, mixed } from '../colour'
import type { Idea } from '../idea'
import type { Lamp } from '../render/light'
import { type Colour, Mesh, type Surface } from '../render/mesh'
import { clouded } from '../render/noise'
import { block, box, cylinder, ground, lathe, weave } from '../render/shapes'
import { isDark } from './lighting'
import type { Scenery, World } from './world'

const wood: Surface = { pattern: 'planks', gloss: 0.22, sheltered: true }
const plain: Surface = { gloss: 0.06, sheltered: true }

/** Four walls with a window at the left through which the light falls. */
function shell(
  idea: Idea,
  mesh: Mesh,
  wall: Colour,
): Pick<World, 'floor' | 'indoors' | 'lamps' | 'view' | 'landmark'> {
  const { random } = idea
  const dark = isDark(idea)
  // The room reaches from the back wall to z 9 and has no front wall; the eye stands inside, at z
  // 5.6.
  const [half, back, high] = [4.1, -5.2, 3.5]
  mesh.paint(light('#7d5a3b'), wood)
  ground(mesh, [-half, half, back, 9], 6, () => 0)
  mesh.paint(wall, plain)
  box(mesh, [-half, 0, back - 0.2], [half, high, back])
  box(mesh, [half, 0, back], [half + 0.2, high, 9])
  // The wall at the left leaves room for two windows.
  const openings = [
    [-3.6, -2],
    [0.2, 1.8],
  ] as const
  // The left wall is put together from a strip below the windows, a strip above them and the
  // pieces between.
  box(mesh, [-half - 0.3, 0, back], [-half, 0.95, 9])
  box(mesh, [-half - 0.3, 2.75, back], [-half, high, 9])
  // From marks where the last opening ended. The pieces run from -5.2 to -3.6, from -2 to 0.2 and
  // from 1.8 to 9, which works only while the openings are in order of z and do not overlap.
  let from = back
  for (const [start, end] of openings) {
    box(mesh, [-half - 0.3, 0.95, from], [-half, 2.75, start])
    from = end
  }
  box(mesh, [-half - 0.3, 0.95, from], [-half, 2.75, 9])
  mesh.paint(light('#5c4028'), wood)
  box(mesh, [-half, high, back], [half, high + 0.2, 9])
  // Beams hang 0.24 below the ceiling and run across the room, 1.7 apart.
  for (let z = back + 0.8; z < 7; z += 1.7) box(mesh, [-half, high - 0.24, z], [half, high, z + 0.24])
  box(mesh, [-half, 0, back], [half, 0.16, back + 0.05])
  const outside = dark ? light('#27406e') : idea.hour === 'day' ? light('#dcecff') : light('#ffcf9a')
  for (const [start, end] of openings) {
    mesh.paint(light('#e8dfcf'), plain)
    const middle = (start + end) / 2
    box(mesh, [-half - 0.12, 0.95, middle - 0.03], [-half - 0.05, 2.75, middle + 0.03])
    box(mesh, [-half - 0.12, 1.88, start], [-half - 0.05, 1.94, end])
    // The sill ends at 0.95, where the opening begins, and juts 0.16 into the room.
    box(mesh, [-half - 0.3, 0.88, start - 0.1], [-half + 0.16, 0.95, end + 0.1])
  }
  // Both lamps belong to any room made with the shell, with or without a fire. They are strong in
  // the dark and weak otherwise: 2.6 against 0.7 for the first.
  const lamps: Lamp[] = [
    { at: [1.9, 2.1, -3.3], colour: dimmed(light('#ffae5e'), dark ? 2.6 : 0.7), reach: 3 },
    { at: [-1.8, 2.3, 1.5], colour: dimmed(light('#ffc488'), dark ? 1.5 : 0.25), reach: 3.4 },
  ]
  // The direction has a negative x because the windows are in the wall at -half; turned the other
  // way, the sun would meet the closed wall on the right. Its height and slant vary a little by
  // chance.
  return {
    floor: () => 0,
    lamps,
    indoors: {
      light: dark ? [0.075, 0.068, 0.075] : mixed([0.2, 0.17, 0.14], outside, 0.12),
      sun: dark ? [0.25, 0.36, 0.62] : idea.hour === 'day' ? [4.2, 3.8, 3.1] : [4.6, 2.6, 1.2],
      direction: unit([-1, 0.62 + random() * 0.2, 0.3 + random() * 0.25]),
    },
    view: { eye: [1.7, 1.65, 5.6], target: [-0.5, 1.25, -3], angle: 0.9 },
    landmark: { at: [0, 0, -3.2], room: 1.1 },
  }
}

/**
 * The pile in the library takes the first five by index, so keep at least that many.
 */
const spines = ['#7a2f28', '#2f4a5e', '#3f5c40', '#8a6a34', '#4c3358', '#a8845a', '#26323f', '#93523a']

function books(mesh: Mesh, idea: Idea, from: number, to: number, y: number, z: number, deep: number): void {
  const { random } = idea
  // The header has no step: x must grow in both branches, or the loop would not end. The last book
  // starts before to - 0.05 and is at most 0.06 wide, so it passes to by less than 0.01 and still
  // clears the side board.
  for (let x = from; x < to - 0.05;) {
    // Now and then a gap of 0.1 to 0.26 takes the place of a book.
    if (random() > 0.93) {
      x += 0.1 + random() * 0.16
      continue
    }
    // At most 0.3 high, so books fit under the next board, which leaves 0.365 free.
    const [wide, high] = [0.025 + random() * 0.035, 0.2 + random() * 0.1]
    mesh.paint(dimmed(light(spines[Math.floor(random() * spines.length)]!), 0.75 + random() * 0.5), {
      gloss: 0.25,
      sheltered: true,
    })
    box(mesh, [x, y, z], [x + wide, y + high, z + deep * (0.7 + random() * 0.25)])
    x += wide + 0.003
  }
}

function shelf(mesh: Mesh, idea: Idea, x: number, width: number, high: number, z: number): void {
  mesh.paint(light('#5d3d26'), wood)
  box(mesh, [x - width / 2, 0, z], [x + width / 2, high, z + 0.04])
  for (const side of [-1, 1])
    box(mesh, [x + (side * width) / 2 - 0.03, 0, z], [x + (side * width) / 2 + 0.03, high, z + 0.32])
  // With high at 2.5 the boards lie at 0.08, 0.48 and so on up to 2.48. Six of the seven carry
  // books; the top one has no room above it.
  for (let y = 0.08; y < high; y += 0.4) {
    // The books leave their own paint behind, so the wood is set again for each board.
    mesh.paint(light('#5d3d26'), wood)
    box(mesh, [x - width / 2, y, z], [x + width / 2, y + 0.035, z + 0.33])
    if (y + 0.35 < high)
      books(mesh, idea, x - width / 2 + 0.05, x + width / 2 - 0.05, y + 0.035, z + 0.04, 0.24)
  }
}

function table(mesh: Mesh, x: number, z: number, width: number, depth: number): void {
  mesh.paint(light('#84572f'), wood)
  // The top ends at 0.78, the height at which things on a table are placed by the callers. The
  // legs are 0.73 high and reach slightly into it.
  block(mesh, [x, 0.72, z], [width, 0.06, depth])
  for (const [dx, dz] of [
    [-1, -1],
    [1, -1],
    [-1, 1],
    [1, 1],
  ] as const) {
    block(mesh, [x + dx * (width / 2 - 0.08), 0, z + dz * (depth / 2 - 0.08)], [0.08, 0.73, 0.08])
  }
}

function hearth(mesh: Mesh, lamps: Lamp[], x: number, z: number): void {
  mesh.paint(light('#8d7f74'), { pattern: 'bricks', sheltered: true })
  for (const side of [-1, 1])
    box(mesh, [x + side * 0.62 - 0.17, 0, z], [x + side * 0.62 + 0.17, 1.25, z + 0.5])
  box(mesh, [x - 0.8, 1.05, z], [x + 0.8, 3.5, z + 0.42])
  mesh.paint(light('#5c3b22'), wood)
  box(mesh, [x - 0.95, 1.25, z], [x + 0.95, 1.36, z + 0.62])
  mesh.paint(light('#1c1512'), plain)
  box(mesh, [x - 0.46, 0, z], [x + 0.46, 1.05, z + 0.06])
  // The flames differ in height without chance: (flame * 7) % 5 gives 0, 2, 4, 1, 3 and so on, so
  // the tips lie between 0.34 and 0.54 above their base.
  for (let flame = 0; flame < 9; flame++) {
    mesh.paint(light(flame % 2 ? '#ff9a2e' : '#ff5a1e'), { glow: 5, sheltered: true })
    const at = [x + (flame - 4) * 0.075, 0.1, z + 0.22 + (flame % 3) * 0.05] as const
    lathe(
      mesh,
      at,
      [
        [0.03, 0],
        [0.055, 0.09],
        [0.02, 0.26 + ((flame * 7) % 5) * 0.045],
        [0, 0.34 + ((flame * 7) % 5) * 0.05],
      ],
      8,
    )
  }
  mesh.paint(light('#4a2f1e'), { pattern: 'bark' })
  box(mesh, [x - 0.36, 0.02, z + 0.18], [x + 0.36, 0.12, z + 0.3])
  // The light goes into the caller's list and stands 0.75 before the back, in front of the bricks,
  // which end at 0.5; inside them it would be shut in.
  lamps.push({ at: [x, 0.55, z + 0.75], colour: dimmed(light('#ff8a3a'), 3.2), reach: 1.7 })
}

/** A living place: hearth, shelf, table with things on it. */
export const room: Scenery = (idea) => {
  const { random } = idea
  const mesh = new Mesh()
  const walls = ['#c9b18c', '#8ea08f', '#b98d73', '#7f93a3', '#d5c8ae']
  const place = shell(idea, mesh, light(walls[Math.floor(random() * walls.length)]!))
  // The hearth shares its x with the first lamp of the shell. The shelf ends at -1.6 and the
  // mantel begins at 0.95, which leaves the wall between them for the two pictures.
  hearth(mesh, place.lamps, 1.9, -5.2)
  shelf(mesh, idea, -2.5, 1.8, 2.5, -5.2)
  table(mesh, 2.6, -1.2, 1.3, 0.9)
  mesh.paint(light('#9a3b30'), { pattern: 'cloth', sheltered: true })
  ground(mesh, [-1.9, 1.9, -3.2, 1.2], 2, () => 0.012)
  mesh.paint(light('#d8b27a'), { pattern: 'cloth', sheltered: true })
  // The inner cloth lies 0.004 above the outer one and leaves a border of 0.25 all round. At equal
  // heights the two would fight for the same pixels.
  ground(mesh, [-1.65, 1.65, -2.95, 0.95], 2, () => 0.016)
  mesh.paint(light('#e6e0d2'), { gloss: 0.6, sheltered: true })
  lathe(
    mesh,
    [2.4, 0.78, -1.3],
    [
      [0.03, 0],
      [0.075, 0.06],
      [0.06, 0.15],
      [0.035, 0.2],
    ],
    16,
  )
  lathe(
    mesh,
    [2.85, 0.78, -1],
    [
      [0.03, 0],
      [0.04, 0.08],
      [0.042, 0.08],
    ],
    14,
  )
  mesh.paint(light('#6b4426'), wood)
  // Frames first; the canvases follow 0.03 further forward and 0.1 smaller each way, so a rim of
  // 0.05 shows.
  for (const [x, z] of [
    [0.2, -5.13],
    [-0.7, -5.13],
  ] as const) {
    block(mesh, [x, 1.5, z], [0.62, 0.8, 0.05])
  }
  mesh.paint(light(random() > 0.5 ? '#3f6d70' : '#7b5a8a'), plain)
  block(mesh, [0.2, 1.55, -5.1], [0.52, 0.7, 0.05])
  mesh.paint(light('#c98a4a'), plain)
  block(mesh, [-0.7, 1.55, -5.1], [0.52, 0.7, 0.05])
  return { mesh, ...place }
}

/** Shelves up to the ceiling and a desk with a lamp. */
export const library: Scenery = (idea) => {
  const mesh = new Mesh()
  const place = shell(idea, mesh, light('#6d5a45'))
  for (const x of [-3, -1, 1, 3]) shelf(mesh, idea, x, 1.96, 3.3, -5.2)
  for (let z = -4; z < 5; z += 2.05) {
    // A shelf can only be drawn along the x axis, so each of these gets a mesh of its own at the
    // origin and is turned a quarter onto the right wall.
    const side = new Mesh()
    shelf(side, idea, 0, 2, 3.3, 0)
    mesh.add(side, { at: [4.1, 0, z], turn: -Math.PI / 2 })
  }
  // The shelves at the back reach forward to z -4.87, so the hearth starts at -4.8, in front of
  // them.
  if (idea.touches.includes('fire')) hearth(mesh, place.lamps, -0.4, -4.8)
  table(mesh, 1.9, -2.1, 1.5, 0.8)
  mesh.paint(light('#2f5a45'), { gloss: 0.6, sheltered: true })
  cylinder(mesh, [2.3, 0.78, -2.2], 0.08, 0.03)
  cylinder(mesh, [2.3, 0.78, -2.2], 0.014, 0.34, 8)
  mesh.paint(light('#ffc36f'), { glow: 2.4, sheltered: true })
  lathe(
    mesh,
    [2.3, 1.08, -2.2],
    [
      [0.15, 0],
      [0.07, 0.13],
    ],
    18,
  )
  // The light stands 0.3 before the lamp and just below its shade, which has a radius of 0.15, so
  // the shade does not enclose it.
  place.lamps.push({ at: [2.3, 1.05, -1.9], colour: dimmed(light('#ffb765'), 1.6), reach: 1.4 })
  for (let pile = 0; pile < 5; pile++) {
    mesh.paint(light(spines[pile]!), { gloss: 0.2, sheltered: true })
    // Each book lies 0.045 higher than the one below, is 0.02 narrower and slightly shifted.
    block(mesh, [1.55 + pile * 0.012, 0.78 + pile * 0.045, -2.1], [0.3 - pile * 0.02, 0.042, 0.22])
  }
  return { mesh, ...place }
}

/** A table or floor before a painted wall: for portraits and still lifes. */
export const backdrop: Scenery = (idea) => {
  const { random, people } = idea
  const mesh = new Mesh()
  const tones = ['#7f8f8a', '#a88f78', '#6a7f92', '#9a7f86', '#b09a6a', '#5f6a63']
  // The first colour of the palette sets the mood; chance decides only where there is none.
  const tone = idea.palette[0] ?? light(tones[Math.floor(random() * tones.length)]!)
  // Without people the ground plane is a table top that ends at z -0.9; with people it is a floor
  // that runs up to the wall at -3.
  const table = people.length === 0
  mesh.paint(table ? light('#7d5537') : dimmed(tone, 0.8), table ? wood : plain)
  ground(mesh, [-7, 7, table ? -0.9 : -3, 9], 4, () => 0)
  mesh.paint(tone, plain)
  const depth = table ? -2.6 : -3
  const wall = new Mesh().paint(tone, plain)
  const steps = 40
  const rows = Array.from({ length: steps + 1 }, (_, row) =>
    Array.from({ length: steps + 1 }, (_, column) => {
      // The wall starts at -1.5, below the table top, so no empty space shows beyond the table's
      // far edge.
      const [x, y] = [(column / steps - 0.5) * 16, (row / steps) * 8 - 1.5]
      // The length of the text shifts the clouds, so texts of different lengths get different
      // walls.
      const cloud = 0.72 + 0.5 * clouded(x * 0.35 + 9, y * 0.4, idea.text.length, 4)
      return wall.point(x, y, depth, 0, 0.1, 1, dimmed(tone, cloud))
    }),
  )
  weave(wall, rows)
  mesh.add(wall)
  const dark = isDark(idea)
  return {
    mesh,
    floor: () => 0,
    lamps: [{ at: [1.9, 2.1, -1.6], colour: dimmed(light('#ffb070'), dark ? 1.6 : 0.8), reach: 1.6 }],
    view: { eye: [0, 1.5, 4], target: [0, 1.2, 0], angle: 0.5 },
    landmark: { at: [0, 0, -2], room: 1 },
    indoors: {
      light: dark ? [0.05, 0.06, 0.1] : [0.24, 0.22, 0.2],
      sun: dark ? [0.9, 0.75, 0.75] : [2.5, 2, 1.5],
      direction: unit([-0.75, 0.6, 0.75]),
    },
  }
}
