/*
 * Builds two views with peaks behind them: a slope that falls away into a valley, and a lake with
 * a jetty. Both define a height function, lay the ground with it and set trees and grass by it.
 * The lake hands out a changed version of that function, because there one may also stand on the
 * jetty. Firs are built a few at a time and reused at many places.
 */
import { light, mixed } from '../colour'
import { Mesh } from '../render/mesh'
import { clouded } from '../render/noise'
import { block, ground } from '../render/shapes'
import { fishingBoat } from './boats'
import { isDark, isWhite } from './lighting'
import { grassy, ranges, rock, water, waterSurface } from './terrain'
import { fir, grass } from './trees'
import { hides, type Scenery, type World } from './world'

const meadowGreen = light('#6b7f45')

/** Peaks behind a slope with firs. */
export const mountains: Scenery = (idea) => {
  const { random } = idea
  const mesh = new Mesh()
  const floor = (x: number, z: number) => {
    // The slope begins at z -5 and falls by 0.16 per metre, from z -30 on by 0.36. At z -42, away
    // is 37, so the ground lies about 8.3 below the start, give or take the noise.
    const away = Math.max(0, -z - 5)
    return (
      (clouded(x * 0.05 + 7, z * 0.05, 0, 3) - 0.5) * (1 + away * 0.14) -
      away * 0.16 -
      Math.max(0, away - 25) * 0.2
    )
  }
  mesh.paint(meadowGreen, grassy)
  // The steeper the ground, the smaller up becomes, and below 0.93 stone shows through the green:
  // 0.85 gives a share of 0.48.
  ground(mesh, [-110, 110, -110, 20], 110, floor, (_x, _y, _z, up) =>
    mixed(meadowGreen, light('#837a70'), Math.max(0, (0.93 - up) * 6)),
  )
  mesh.paint(light('#5a6b49'), grassy)
  // The valley floor is coarse and lies far below; it starts at z -100, before the slope ends at
  // -110, so no gap opens between them.
  ground(mesh, [-1400, 1400, -1400, -100], 30, (x, z) => -42 + clouded(x * 0.01, z * 0.01) * 24)
  ranges(mesh, random, { from: 520, high: 330, colour: light('#5c6a4c'), snow: 0.42 })
  const kinds = [0, 1, 2].map((index) =>
    fir(random, { colour: light(index ? '#3a5a3c' : '#2f4c36'), count: 3600 }),
  )
  for (let index = 0; index < 80; index++) {
    const z = -6 - random() ** 0.7 * 90
    // No fir of this loop comes closer to the middle than 4.6, which leaves a lane for the view.
    // The lane's outer limit widens from 17.8 at z -6 to 80.8 at z -96.
    const x = (random() > 0.5 ? 1 : -1) * (4.6 + random() * (9 - z * 0.7))
    // The x and z given here are those of the landmark returned below; change both together.
    if (hides(idea, x, z, [9, 0, -42])) continue
    mesh.add(kinds[index % 3]!, {
      at: [x, floor(x, z) - 0.2, z],
      turn: random() * 6,
      scale: 0.55 + random() * 0.65,
    })
  }
  for (const [x, z, scale] of [
    [-8.5, -1, 1.15],
    [9.5, -4, 1.3],
    [-13, -8, 1.2],
  ] as const) {
    // These three stand at fixed places near the viewer and frame the picture, using the darker
    // kind, further dimmed by the tint.
    mesh.add(kinds[0]!, { at: [x, floor(x, z) - 0.2, z], turn: random() * 6, scale, tint: [0.85, 0.85, 0.9] })
  }
  for (let index = 0; index < 16; index++) {
    const [x, z] = [(random() - 0.5) * 26, 5 - random() * 30]
    if (Math.abs(x) > 1.8) rock(mesh, random, [x, floor(x, z), z], 0.25 + random() * 0.9)
  }
  if (!isWhite(idea)) {
    const place = () => [(random() - 0.5) * 22, 8 - random() ** 1.5 * 26] as const
    grass(mesh, random, place, floor, light('#7d8f48'), 24_000, 0.22, [
      light('#f3efe2'),
      light('#d9b13c'),
      light('#8a6fc0'),
    ])
  }
  // The noise reaches the viewer's place too, so the eye is set 2.1 above the floor found there,
  // not above 0.
  return {
    mesh,
    floor,
    lamps: [],
    view: {
      eye: [(random() - 0.5) * 4, floor(0, 9) + 2.1, 9],
      target: [(random() - 0.5) * 8, 6, -60],
      angle: 0.84,
    },
    landmark: { at: [9, floor(9, -42) - 0.4, -42], room: 11 },
  }
}

/** Still water between firs and peaks, with a jetty. */
export const lake: Scenery = (idea): World => {
  const { random } = idea
  const mesh = new Mesh()
  // Water, boat and the returned waterLevel share this height, and the bed below is built around
  // the same -0.75.
  const level = -0.75
  const floor = (x: number, z: number) => {
    // At z equal to shore the bed is at water level apart from the small noise, and it sinks by
    // 0.16 per metre beyond, down to -5 at most. The shore recedes to the sides: at x 20 it lies
    // 2.8 further back.
    const shore = 2.4 - clouded(x * 0.12 + 3, 1, 0, 3) * 3.2 - Math.abs(x) * 0.14
    return Math.max(-5, (z - shore) * 0.16 - 0.75 + clouded(x * 0.3, z * 0.3, 0, 3) * 0.3)
  }
  water(mesh, level, waterSurface(idea.weather, 0.045))
  mesh.paint(meadowGreen, grassy)
  // Sand up to a height of -0.62, just above the water, then a blend into full green at -0.37.
  ground(mesh, [-80, 80, -60, 16], 100, floor, (_x, y) =>
    mixed(light('#a39173'), meadowGreen, Math.max(0, Math.min(1, (y + 0.62) * 4))),
  )
  ranges(mesh, random, { from: 420, high: 240, colour: light('#51634a'), snow: 0.5 })
  const kinds = [0, 1].map(() => fir(random, { colour: light('#30503a'), count: 3200 }))
  const banks = Array.from({ length: 130 }, (_, index) => {
    const side = index % 2 ? 1 : -1
    // The trees' inner limit, 34 - z * 0.24, runs 3 outside the line from which the banks below
    // rise, so both must keep the same slope.
    const z = -30 - random() * 240
    return [side * (34 - z * 0.24 + random() * 60), z] as const
  })
  mesh.paint(light('#4d6143'), grassy)
  for (const side of [-1, 1]) {
    ground(mesh, [side > 0 ? 20 : -190, side > 0 ? 190 : -20, -320, -20], 40, (x, z) => {
      // Negative inland values put the ground under water. Without the noise terms it surfaces at
      // about 2.8, since 2.8 * 0.16 - 1.2 is roughly -0.75.
      const inland = Math.abs(x) - (31 - z * 0.24) + clouded(x * 0.05, z * 0.05) * 16 - 8
      return Math.min(14, inland * 0.16) - 1.2
    })
  }
  for (const [x, z] of banks) {
    mesh.add(kinds[Math.floor(random() * 2)]!, {
      at: [x, 0.1, z],
      turn: random() * 6,
      scale: 0.8 + random() * 0.8,
    })
  }
  for (let index = 0; index < 5; index++) {
    const x = (index % 2 ? 1 : -1) * (7 + random() * 8)
    const z = 3 - random() * 7
    mesh.add(kinds[index % 2]!, {
      at: [x, floor(x, z) - 0.1, z],
      turn: random() * 6,
      scale: 0.6 + random() * 0.5,
    })
  }
  mesh.paint(light('#8d7355'), { pattern: 'planks', gloss: 0.1 })
  // Planks are 0.29 deep at steps of 0.32, which leaves narrow gaps. Their tops lie between -0.04
  // and -0.02.
  for (let z = 3; z > -15; z -= 0.32) block(mesh, [0, -0.1 - random() * 0.02, z], [1.9, 0.08, 0.29])
  for (let z = 2; z > -15; z -= 4) for (const x of [-0.95, 0.95]) block(mesh, [x, -3, z], [0.15, 3.3, 0.15])
  mesh.add(fishingBoat(random, isDark(idea)), { at: [3.1, level, -11], turn: 1.3, scale: 0.8 })
  // Blades start 1.3 from the middle, clear of the jetty, which is 0.95 wide on either side.
  const place = () => [(random() > 0.5 ? 1 : -1) * (1.3 + random() * 12), 8 - random() * 12] as const
  grass(mesh, random, place, floor, light('#7c8c4c'), 16_000, 0.3)
  return {
    mesh,
    // On the jetty the floor is the top of the planks; without this case, whatever stands there
    // would sink to the bed of the lake.
    floor: (x, z) => (Math.abs(x) < 1.1 && z < 3.2 && z > -15 ? -0.02 : floor(x, z)),
    waterLevel: level,
    lamps: [],
    view: { eye: [(random() - 0.5) * 5, 2.7, 9.5], target: [0, 2.6, -30], angle: 0.82 },
    landmark: { at: [-38, 1.4, -92], room: 12 },
  }
}
