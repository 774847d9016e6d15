/*
 * Lays out a street that runs away from the viewer and bends in the distance. Houses and lamps are
 * set along both sides by one function for the middle of the street and one value for half its
 * width, so they follow the same curve. A market makes the street wider to give the stalls room.
 * Life, a crate and a barrel come last.
 */
import { light } from '../colour'
import type { Lamp } from '../render/light'
import { Mesh } from '../render/mesh'
import { block, ground, lathe } from '../render/shapes'
import { glowOf } from '../words/colours'
import { house, lampAt, lamplight, lampPost } from './houses'
import { isDark } from './lighting'
import { addLife } from './market'
import { ranges } from './terrain'
import type { Scenery } from './world'

const walls = ['#e7d6bd', '#d8bf9c', '#cfa58a', '#e3ddd0', '#b9b6a2', '#d3a06a', '#c4b3a6']
const roofs = ['#a4492e', '#b0573a', '#8d3d2a', '#6d4238']

/** A paved street between old houses, with a row of lamps on each side. */
export const town: Scenery = (idea) => {
  const { random } = idea
  const dark = isDark(idea)
  const mesh = new Mesh()
  const lamps: Lamp[] = []
  const { colour } = idea.named.streetLamp ?? idea.named.lantern ?? {}
  // Stays undefined if the words give no colour to a street lamp or lantern.
  const shine = colour && glowOf(colour)
  const isSquare = idea.touches.includes('market')
  const half = (isSquare ? 6.6 : 4.2) + random() * 1.2
  const bend = (random() - 0.5) * 0.012
  // Straight in front of the viewer and curved only for negative z. The shift grows with the
  // square of the distance and reaches at most about 11.8 at z -75.
  const middle = (z: number) => bend * z * z * 0.35 * (z < 0 ? 1 : 0)

  mesh.paint(light('#7a706b'), { pattern: 'cobbles', gloss: 0.2 })
  ground(mesh, [-70, 70, -150, 30], 30, () => 0)
  ranges(mesh, random, { from: 330, high: 85, rough: 0.3, colour: light('#667060'), snow: 0 })
  for (const side of [-1, 1]) {
    // The loop moves on by the width of each house, as no two need be alike, and 0.04 keeps
    // neighbours from touching.
    for (let z = 16; z > -110;) {
      const width = 5 + random() * 2.8
      const home = house(idea, {
        width,
        depth: 8,
        floors: 2 + Number(random() > 0.7),
        wall: light(walls[Math.floor(random() * walls.length)]!),
        roof: light(roofs[Math.floor(random() * roofs.length)]!),
        made: random() > 0.85 ? 'bricks' : 'plaster',
        lit: (hour) => (isDark({ hour }) ? 0.65 : hour === 'day' ? 0.06 : 0.3),
      })
      // Houses are 8 deep and turned a quarter, so with their centres at least 4.2 beyond half,
      // their fronts stay 0.2 or more behind the edge of the street.
      const x = middle(z - width / 2) + side * (half + 4.2 + random() * 0.5)
      mesh.add(home, { at: [x, 0, z - width / 2], turn: -side * (Math.PI / 2) })
      z -= width + 0.04
    }
    // A lamp that the picture is about stands alone.
    const last = idea.landmarks.includes('streetLamp') ? 5 : -90
    // When last is 5 the loop does not run at all; otherwise eleven posts stand on each side, from
    // z 5 to -85.
    for (let z = 5; z > last; z -= 9) {
      const x = middle(z) + side * (half - 1.1)
      mesh.add(lampPost(idea.hour !== 'day', shine), { at: [x, 0, z] })
      // Posts are told to shine at any hour but day, yet they add light to the scene only in the
      // dark.
      if (dark) lamps.push({ at: [x, lampAt, z], colour: lamplight(idea, shine), reach: 2.6 })
    }
  }
  addLife(idea, mesh, half)
  mesh.paint(light('#8a5a30'), { pattern: 'planks' })
  block(mesh, [-half + 1, 0, -5.5], [0.9, 0.75, 0.8])
  mesh.paint(light('#b98a3c'), { pattern: 'planks' })
  // The last pair closes the top of the barrel at the height of its rim.
  lathe(
    mesh,
    [half - 0.9, 0, -3.4],
    [
      [0.3, 0],
      [0.39, 0.45],
      [0.3, 0.92],
      [0, 0.92],
    ],
    18,
  )
  return {
    mesh,
    floor: () => 0,
    lamps,
    view: { eye: [(random() - 0.5) * 3, 1.7 + random() * 1.4, 11], target: [0, 3.7, -14], angle: 0.85 },
    landmark: { at: [middle(-75), 0, -88], room: 9 },
  }
}
