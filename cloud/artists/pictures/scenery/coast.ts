/*
 * Builds three open landscapes: water with a reef, a beach and a field of dunes. Each describes
 * its ground as a height function of x and z, hands that to `ground` for the mesh and bases the
 * returned `floor` on it, so whatever is placed later meets the surface that was drawn. Rocks and
 * dune grass use the same function.
 */
import type { Vector } from '@/frontend/lib/space/vector'
import { light, mixed } from '../colour'
import { Mesh } from '../render/mesh'
import { clouded } from '../render/noise'
import { ground, tube } from '../render/shapes'
import { ranges, rock, water, waterSurface } from './terrain'
import { grass } from './trees'
import type { Scenery } from './world'

/** Open water to the horizon. */
export const sea: Scenery = (idea) => {
  const { random, weather } = idea
  const mesh = new Mesh()
  water(mesh, 0, waterSurface(weather, 0.16), light('#0f3038'))
  if (random() > 0.45)
    ranges(mesh, random, { from: 620, high: 90, rough: 0.7, colour: light('#56655a'), snow: 0 })
  // Somebody who is out here needs something to stand on.
  const reef = (x: number, z: number) =>
    0.55 - Math.hypot(x * 0.8, z) * 0.24 + clouded(x * 1.1, z * 1.1, 0, 3) * 0.4
  mesh.paint(light('#6b655f'), { pattern: 'rock', gloss: 0.25 })
  if (idea.roles.length + idea.animals.length + idea.things.length > 0) ground(mesh, [-7, 7, -6, 6], 60, reef)
  return {
    mesh,
    // Clamped to the water level, so that a place beside the reef gives the surface and not the
    // slope below it.
    floor: (x, z) => Math.max(0, reef(x, z)),
    waterLevel: 0,
    lamps: [],
    view: { eye: [0, 2.6 + random() * 2, 12], target: [0, 3.6, -40], angle: 0.72 },
    landmark: { at: [(random() - 0.5) * 14, 0, -34], room: 17 },
  }
}

/** Sand, surf and dune grass. */
export const beach: Scenery = (idea) => {
  const { random, weather } = idea
  const mesh = new Mesh()
  const level = -0.9
  const sand = light('#d3b88c')
  const floor = (x: number, z: number) => {
    // The z at which sand and water meet, slanting with x and bent by noise.
    const shore = -9 + x * 0.35 + clouded(x * 0.08, 3, 0, 2) * 5
    // At the shore the slope gives -0.9, the same as `level`. It climbs 0.095 per unit until it
    // flattens about 11.6 units inland, and seawards it stops falling at -6. Changing `level`
    // alone would move the water away from this line.
    return Math.max(
      -6,
      Math.min(1.1, (z - shore) * 0.095) - 0.9 + (clouded(x * 0.25, z * 0.25, 0, 3) - 0.5) * 0.35,
    )
  }
  water(mesh, level, waterSurface(weather, 0.11), light('#1b5a5f'))
  mesh.paint(sand, { pattern: 'sand' })
  // Sand is darkest up to a height of -0.85 and fully dry from about -0.52, which leaves a wet
  // band along the water.
  ground(mesh, [-80, 80, -50, 18], 120, floor, (_x, y) =>
    mixed(light('#8f7a5c'), sand, Math.max(0, Math.min(1, (y + 0.85) * 3))),
  )
  // Foam where the waves run out.
  mesh.paint([0.9, 0.93, 0.95], { gloss: 0.3, translucent: 0.5 })
  // Repeats the shore formula from `floor`, and both have to change together or the foam leaves
  // the waterline. `shift` moves a line out to sea, and 0.02 lifts it clear of the water.
  const foam = (shift: number) =>
    Array.from({ length: 90 }, (_, index): Vector => {
      const x = (index - 45) * 1.2
      const shore = -9 + x * 0.35 + clouded(x * 0.08, 3, 0, 2) * 5
      return [x, level + 0.02, shore - shift - clouded(x * 0.6, shift, 0, 3) * 1.6]
    })
  for (const shift of [0.1, 2.6, 5.5]) tube(mesh, foam(shift), 0.055, 5)
  ranges(mesh, random, { from: 480, high: 95, rough: 0.5, colour: light('#5c6c56'), snow: 0 })
  for (let index = 0; index < 14; index++) {
    // Rocks keep at least 3 from the middle, so the view down to the sea stays open.
    const [x, z] = [(random() > 0.5 ? 1 : -1) * (3 + random() * 20), 4 - random() * 26]
    rock(mesh, random, [x, floor(x, z), z], 0.3 + random() * 1.2, light('#82776b'))
  }
  const place = () => [(random() > 0.5 ? 1 : -1) * (3.4 + random() ** 0.7 * 9), 8 - random() * 9] as const
  grass(mesh, random, place, floor, light('#a5a061'), 9000, 0.55)
  return {
    mesh,
    floor,
    waterLevel: level,
    lamps: [],
    view: { eye: [(random() - 0.5) * 4, 2.1, 10], target: [-3, 1.9, -30], angle: 0.8 },
    landmark: { at: [-30, -0.6, -64], room: 14 },
  }
}

/** Dunes with sharp crests. */
export const desert: Scenery = (idea) => {
  const { random } = idea
  const mesh = new Mesh()
  const red = idea.touches.includes('mars')
  const sand = light(red ? '#a9542f' : '#d9a566')
  // Moves the noise by a random amount, so dunes differ from picture to picture.
  const shift = random() * 40
  const floor = (x: number, z: number) => {
    // Zero up to z = -3 and one from z = -63, so the ground near the viewer stays almost level.
    const away = Math.max(0, Math.min(1, (-z - 3) / 60))
    const wave = (x * 0.5 + z + clouded(x * 0.018 + shift, z * 0.018, 0, 3) * 60) * 0.032
    const part = wave - Math.floor(wave)
    // Each wave climbs over 72 percent of its length and drops over the other 28. Both branches
    // give 1 at 0.72, so the crest has no gap.
    const crest = part < 0.72 ? part / 0.72 : (1 - part) / 0.28
    // Squaring hollows the slopes and sharpens the crest: halfway up, a full dune is 2.75 high,
    // not 5.5.
    return crest * crest * 11 * away + (clouded(x * 0.12, z * 0.12, 0, 2) - 0.5) * 0.5
  }
  mesh.paint(sand, { pattern: 'sand' })
  ground(mesh, [-260, 260, -420, 18], 260, floor)
  ranges(mesh, random, {
    from: 640,
    high: 130,
    rough: 0.8,
    colour: light(red ? '#8f4a30' : '#b98a5c'),
    snow: 0,
  })
  for (let index = 0; index < 9; index++) {
    const [x, z] = [(random() > 0.5 ? 1 : -1) * (2.5 + random() * 14), 4 - random() * 22]
    rock(mesh, random, [x, floor(x, z), z], 0.2 + random() * 0.8, light(red ? '#7c4632' : '#a97c52'))
  }
  return {
    mesh,
    floor,
    lamps: [],
    view: { eye: [(random() - 0.5) * 5, 2.4, 10], target: [3, 3.6, -40], angle: 0.8 },
    landmark: { at: [16, floor(16, -52), -52], room: 13 },
  }
}
