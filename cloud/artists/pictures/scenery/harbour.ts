/*
 * Builds a quay along the z axis with houses on the left, lamp posts and crates on it, and boats
 * on the water to the right. Both house and boat rows walk away from the viewer, each step moving
 * z on by a partly random length. Houses come from `house`, which decides for itself which windows
 * are lit at the hour of the idea.
 */
import { light } from '../colour'
import type { Lamp } from '../render/light'
import { Mesh } from '../render/mesh'
import { block, cylinder, ground } from '../render/shapes'
import { fishingBoat, sailingBoat } from './boats'
import { house, lampAt, lamplight, lampPost } from './houses'
import { isDark } from './lighting'
import { ranges, water, waterSurface } from './terrain'
import type { Scenery } from './world'

const walls = ['#e9d8bd', '#d9a86c', '#c96f4e', '#e6e1d5', '#8fa9a6', '#d8b4a0', '#a85a48', '#c9c2a5']
const roofs = ['#8e3f2b', '#a2513a', '#5d4a48', '#7b3428']

/** A quay with a row of old houses at the left and boats at the right. */
export const harbour: Scenery = (idea) => {
  const { random } = idea
  const dark = isDark(idea)
  const mesh = new Mesh()
  const pick = (list: readonly string[]) => light(list[Math.floor(random() * list.length)]!)
  const lamps: Lamp[] = []
  water(mesh, -1.3, waterSurface(idea.weather, 0.09))
  ranges(mesh, random, { from: 330, high: 70, rough: 0.25, colour: light('#5f6b58'), snow: 0 })

  mesh.paint(light('#8b8075'), { pattern: 'stones', gloss: 0.12 })
  ground(mesh, [-26, 2.2, -120, 22], 24, () => 0)
  mesh.paint(light('#6d6259'), { pattern: 'bricks' })
  // The quay wall spans the same z range as the paving and covers its edge at x = 2.2. It reaches
  // down to -3, well below the water at -1.3, so its foot stays hidden.
  block(mesh, [1.9, -3, -49], [0.7, 3.06, 142])

  // `z` is the near end of the next house. The body moves it on by the width plus a sliver, or now
  // and then a 1.6 wide alley.
  for (let z = 6, index = 0; z > -115; index++) {
    const width = 5 + random() * 2.5
    const home = house(idea, {
      width,
      depth: 7,
      floors: 2 + Math.floor(random() * 2),
      wall: pick(walls),
      roof: pick(roofs),
      made: random() > 0.8 ? 'bricks' : 'plaster',
      // The share depends on the hour passed in, not on `dark`, because `lampBehind` compares two
      // hours.
      lit: (hour) => (isDark({ hour }) ? 0.6 : hour === 'dawn' ? 0.25 : 0.08),
    })
    // The quarter turn lays the width along the quay, which is why half the width is taken from
    // `z`.
    mesh.add(home, { at: [-11.5 - random() * 0.6, 0, z - width / 2], turn: Math.PI / 2 })
    z -= width + (random() > 0.75 ? 1.6 : 0.05)
  }
  for (let z = 2; z > -100; z -= 13) {
    // At dawn the glass still glows, but the post joins the light sources only when it is dark.
    mesh.add(lampPost(dark || idea.hour === 'dawn'), { at: [0.2, 0, z - 4] })
    if (dark) lamps.push({ at: [0.2, lampAt, z - 4], colour: lamplight(idea), reach: 3 })
    mesh.paint(light('#26282b'), { gloss: 0.5 })
    cylinder(mesh, [1.4, 0, z + 1], 0.16, 0.45, 12)
    cylinder(mesh, [1.4, 0.42, z + 1], 0.22, 0.09, 12)
  }
  for (const [x, z] of [
    [-5.5, -6],
    [-5, -7.2],
    [-6.2, -19],
    [-4.8, -31],
  ] as const) {
    mesh.paint(light('#8a6238'), { pattern: 'planks' })
    block(mesh, [x, 0, z], [0.9, 0.7 + random() * 0.3, 0.8])
  }

  for (let index = 0, z = -3; index < 9; index++) {
    const boat = random() > 0.35 ? fishingBoat(random, dark) : sailingBoat(random, 1)
    // Boats sit 0.02 above the water level of -1.3, nearly parallel to the quay, and both numbers
    // have to change together.
    mesh.add(boat, { at: [4.8 + random() * 0.7, -1.28, z], turn: Math.PI / 2 + (random() - 0.5) * 0.2 })
    z -= 8 + random() * 5
  }
  // Further boats lie scattered over the open water, pointing in random directions.
  for (let index = 0; index < 7; index++) {
    const boat = random() > 0.5 ? fishingBoat(random, dark) : sailingBoat(random, 1)
    mesh.add(boat, { at: [14 + random() * 50, -1.28, -22 - random() * 110], turn: random() * 6 })
  }
  return {
    mesh,
    floor: () => 0,
    waterLevel: -1.3,
    lamps,
    view: { eye: [6.5 + random() * 2, 2.3 + random() * 1.6, 10], target: [3.4, 1.7, -14], angle: 0.82 },
    landmark: { at: [46, -1, -125], room: 20 },
  }
}
