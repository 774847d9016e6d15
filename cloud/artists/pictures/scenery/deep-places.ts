/*
 * Builds two places that bring their own kind of light: a cave lit by crystals and a moon without
 * air. The cave is a tube of point rings woven together, and its walls, crystals, rocks and camera
 * all follow the same winding centre line. The moon's ground comes from noise plus a list of
 * craters, and its planet is shaped and coloured in a mesh of its own before it is set in the sky.
 */
import { unit } from '@/frontend/lib/space/vector'
import { dimmed, light, mixed } from '../colour'
import type { Lamp } from '../render/light'
import { Mesh } from '../render/mesh'
import { clouded, noise } from '../render/noise'
import { ball, ground, lathe, weave } from '../render/shapes'
import { rock, water, waterSurface } from './terrain'
import type { Scenery } from './world'

/** A cavern with glowing crystals, open at its far end. */
export const cave: Scenery = (idea) => {
  const { random } = idea
  const mesh = new Mesh()
  const shift = random() * 30
  const stone = light('#6a625f')
  // Sideways position of the passage at a given z. The swing grows from nothing at z = 0 to its
  // full 3.2 from z = -12 on.
  const way = (z: number) => Math.sin(z * 0.07 + shift) * 3.2 * Math.min(1, -z / 12)
  const around = 44
  const rows = Array.from({ length: 74 }, (_, row) => {
    const z = 14 - row * 1.05
    // One point more than `around`, so the last lies on the first and the ring closes.
    return Array.from({ length: around + 1 }, (_, step) => {
      const angle = (step / around) * Math.PI * 2
      const [cos, sin] = [Math.cos(angle), Math.sin(angle)]
      // Sampling by cosine and sine gives the same noise at both ends of the ring. Sampling by the
      // angle would leave a visible seam.
      const rough = clouded(cos * 1.6 + shift, sin * 1.6 + z * 0.22, z * 0.2, 5)
      const radius = 3.2 + rough * 4.2 + Math.max(0, -z - 50) * 0.1
      const y = sin * radius * 0.95 + 2.2
      // Below 0.1 the round wall is pressed to 7 percent of its depth and becomes a floor. A point
      // at -3 with `rough` 0.5 lands at about -0.09, above the water at -0.12, while `rough` 0.3
      // gives about -0.14 and a puddle.
      const flat = y < 0.1 ? 0.1 + (y - 0.1) * 0.07 + rough * 0.25 - 0.1 : y
      const tone = 0.65 + 0.6 * noise(cos * 4, sin * 4 + z, 2)
      // The direction passed along points into the cave, because the tube is seen from inside, and
      // leans upwards on the floor.
      return mesh.point(
        way(z) + cos * radius * 1.25,
        flat,
        z,
        ...unit([-cos, -sin * 0.9 + (y < 0.1 ? 1.4 : 0), rough - 0.4]),
        dimmed(stone, tone),
      )
    })
  })
  mesh.paint(stone, { pattern: 'rock', gloss: 0.3 })
  weave(mesh, rows)
  water(mesh, -0.12, waterSurface('clear', 0.03))
  const glow = light(
    idea.moods.includes('warm') ? '#ff9d3f' : ['#3fd0e0', '#8f6bff', '#4de0a0'][Math.floor(random() * 3)]!,
  )
  const lamps: Lamp[] = []
  for (let cluster = 0; cluster < 9; cluster++) {
    const z = 1 - cluster * 3.6 - random() * 2
    // Clusters alternate between the two sides and stay at least 2.5 from the centre line, which
    // leaves the way through free.
    const x = way(z) + (cluster % 2 ? 1 : -1) * (2.5 + random() * 1.6)
    for (let spike = 0; spike < 7; spike++) {
      mesh.paint(mixed(glow, [1, 1, 1], random() * 0.25), { glow: 1.1, gloss: 0.9, translucent: 0.5 })
      // Each spike is made upright at the origin, so that leaning, turning and scaling work around
      // its foot. The outline starts at -0.1 to keep a leaning spike in the ground.
      const part = lathe(
        new Mesh().paint(glow, { glow: 1.1, gloss: 0.9 }),
        [0, 0, 0],
        [
          [0.06, -0.1],
          [0.1, 0.35],
          [0, 0.62],
        ],
        6,
      )
      mesh.add(part, {
        at: [x + (random() - 0.5) * 0.7, 0, z + (random() - 0.5) * 0.7],
        lean: (random() - 0.5) * 1.1,
        turn: random() * 6,
        scale: 0.5 + random() * 1.3,
      })
    }
    // The last two clusters glow without casting light. The factor 0.9 draws the lamp in from the
    // wall.
    if (cluster < 7) lamps.push({ at: [x * 0.9, 0.7, z], colour: dimmed(glow, 3.2), reach: 3.4 })
  }
  for (let index = 0; index < 16; index++) {
    const z = 2 - random() * 34
    rock(
      mesh,
      random,
      [way(z) + (random() > 0.5 ? 1 : -1) * (1.9 + random() * 2.5), 0, z],
      0.2 + random() * 0.6,
      stone,
    )
  }
  return {
    mesh,
    floor: () => 0.02,
    waterLevel: -0.12,
    lamps,
    indoors: { light: [0.1, 0.105, 0.135], sun: [2.4, 2.2, 1.9], direction: unit([0.1, 0.35, -1]) },
    view: { eye: [way(7), 1.7, 8], target: [way(-12) * 0.6, 1.9, -16], angle: 0.95 },
    landmark: { at: [way(-14), 0, -14], room: 2.4 },
  }
}

/** The dust of a moon, with a planet above it. */
export const space: Scenery = (idea) => {
  const { random } = idea
  const mesh = new Mesh()
  const craters = Array.from({ length: 70 }, () => {
    // The exponent below one sends more craters into the distance, and the cube in the next line
    // keeps most of them small.
    const z = 4 - random() ** 0.7 * 150
    return { x: (random() - 0.5) * (30 - z * 1.4), z, size: 1 + random() ** 3 * 10 }
  })
  const floor = (x: number, z: number) => {
    let y = (clouded(x * 0.06, z * 0.06, 0, 5) - 0.5) * (1 + Math.max(0, -z) * 0.045)
    for (const crater of craters) {
      const far = Math.hypot(x - crater.x, z - crater.z) / crater.size
      // Distance is counted in crater radii. The profile is -0.75 in the middle, 0.25 at the rim
      // and back to 0 at 1.6, so it joins the plain without a step. A crater of size 10 is 1.2
      // deep with a rim 0.4 high. Overlapping craters add up.
      if (far < 1.6)
        y += crater.size * 0.16 * (far < 1 ? far * far - 0.75 : 0.25 * (1 - (far - 1) / 0.6) ** 2)
    }
    return y
  }
  mesh.paint(light('#8f8a88'), { pattern: 'rock', gloss: 0.05 })
  ground(mesh, [-170, 170, -240, 16], 210, floor)
  const palettes = [
    ['#c9784a', '#f0c98f', '#8f4a35'],
    ['#3f7fae', '#dfeaf0', '#2d5c46'],
    ['#8a6bb0', '#e3b6c9', '#4b3f86'],
    ['#4fa39a', '#e9e2c0', '#2f6a78'],
  ]
  const [main, pale, deep] = palettes[Math.floor(random() * 4)]!.map((colour) => light(colour))
  const [x, y, size] = [
    (random() > 0.5 ? 1 : -1) * (230 + random() * 160),
    330 + random() * 110,
    210 + random() * 70,
  ]
  const globe = new Mesh().paint(main!, { gloss: 0.1, sheltered: true })
  // A ball of radius 1 at the origin lets the point coordinates serve directly as noise input and
  // as latitude.
  ball(globe, [0, 0, 0], [1, 1, 1], 110)
  const banded = random() > 0.45
  // Overwrites the painted colour, three numbers per point. This has to run before the rings join
  // the mesh, or they would be coloured as planet too.
  for (let index = 0; index < globe.pointCount; index++) {
    const [px, py, pz] = [
      globe.points[index * 3]!,
      globe.points[index * 3 + 1]!,
      globe.points[index * 3 + 2]!,
    ]
    // Stretching the noise ninefold along y squeezes it into belts around the planet.
    const swirl = clouded(px * 2.2 + 5, py * (banded ? 9 : 2.4), pz * 2.2, 5)
    const spot = Math.max(0, Math.min(1, (swirl - 0.42) * 5))
    // The pale caps begin at 0.82 of the way to a pole and are complete at about 0.99.
    const cap = Math.max(0, (Math.abs(py) - 0.82) * 6)
    const colour = mixed(mixed(deep!, main!, spot), pale!, Math.min(1, Math.max(0, (swirl - 0.6) * 6) + cap))
    for (let part = 0; part < 3; part++) globe.colours[index * 3 + part] = colour[part]!
  }
  if (banded) {
    for (let ring = 0; ring < 14; ring++) {
      // Rings are 0.05 wide and 0.055 apart, so thin gaps stay between them.
      const radius = 1.35 + ring * 0.055
      globe.paint(dimmed(pale!, 0.4 + 0.6 * noise(ring * 1.7, 3)), { sheltered: true, translucent: 0.8 })
      lathe(
        globe,
        [0, 0, 0],
        [
          [radius, 0],
          [radius + 0.05, 0.001],
        ],
        90,
      )
    }
  }
  mesh.add(globe, { at: [x, y, -1150], lean: 0.35 + random() * 0.3, scale: size })
  return {
    mesh,
    floor,
    airless: true,
    lamps: [],
    view: { eye: [0, floor(0, 10) + 2, 10], target: [x * 0.02, 11, -40], angle: 0.92 },
    landmark: { at: [-12, floor(-12, -30), -30], room: 9 },
  }
}
