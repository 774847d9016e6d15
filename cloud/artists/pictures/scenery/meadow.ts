/*
 * Builds a hilly field whose parts hang on two local functions: one gives the height of the
 * ground, the other the course of the path. The ground is laid first, then trees, bushes, fence
 * and blades are set on it by asking the same height function, which is also handed to the caller.
 * Whoever changes the hills or the path therefore moves what stands on or beside them too.
 */
import type { Vector } from '@/frontend/lib/space/vector'
import { light, mixed } from '../colour'
import { Mesh } from '../render/mesh'
import { clouded } from '../render/noise'
import { block, ground } from '../render/shapes'
import { isWhite } from './lighting'
import { grassy, ranges } from './terrain'
import { bush, grass, leafyTree } from './trees'
import { hides, type Scenery } from './world'

/** Gentle hills with flowers, a path and a fence. */
export const meadow: Scenery = (idea) => {
  const { random } = idea
  const mesh = new Mesh()
  const autumn = idea.touches.includes('autumn')
  const wheat = idea.touches.includes('wheat')
  // Wheat wins over autumn for the ground, but the leaves below still follow autumn.
  const green = wheat ? light('#b9964a') : autumn ? light('#94823f') : light('#6f8d3f')
  const way = (z: number) => Math.sin(z * 0.055) * 4 + z * 0.05
  // The middle of the path lies at way(z) + 2.4. The result is 1 up to 0.625 from it and fades to
  // 0 at 1.25, so the edge is soft.
  const onPath = (x: number, z: number) => Math.max(0, Math.min(1, (1.25 - Math.abs(x - way(z) - 2.4)) * 1.6))
  const floor = (x: number, z: number) => {
    // The ground is flat at 0 up to z -4, where the viewer stands, and the hills grow from there.
    // At z -46, away is 42: the noise is scaled by 10.08 and the ground rises by 1.26.
    const away = Math.max(0, -z - 4)
    return (
      (clouded(x * 0.022 + 3, z * 0.022 + 8, 0, 3) - 0.5) * Math.min(11, away * 0.24) +
      Math.min(6, away * 0.03)
    )
  }
  mesh.paint(green, grassy)
  ground(mesh, [-170, 170, -230, 16], 150, floor, (x, _y, z) =>
    mixed(green, light('#a58a60'), onPath(x, z) * 0.9),
  )
  ranges(mesh, random, { from: 380, high: 80, rough: 0.35, colour: light('#5f7558'), snow: 0 })
  const leaf = autumn ? ['#b8641f', '#c79227', '#94501f'] : ['#56803a', '#658c3e', '#49743a']
  const landmark: Vector = [way(-46) - 9, floor(way(-46) - 9, -46), -46]
  // Three trees are built once and placed many times, since 7000 leaves for each place would be
  // costly.
  const kinds = leaf.map((colour) => leafyTree(random, { colour: light(colour), count: 7000 }))
  for (let index = 0; index < 60; index++) {
    // The exponent below 1 pushes trees towards the distance. The width grows with it: x stays
    // within 22.8 at z -12 and within 139.8 at z -192.
    const z = -12 - random() ** 0.8 * 180
    const x = (random() - 0.5) * (30 - z * 1.3)
    // Trees stay 4 away from the path's middle, and the foreground keeps a gap of 7 on both sides.
    // A skipped tree is not replaced, so fewer than 60 may stand.
    if (Math.abs(x - way(z) - 2.4) < 4 || (z > -30 && Math.abs(x) < 7)) continue
    if (hides(idea, x, z, landmark)) continue
    mesh.add(kinds[index % 3]!, {
      at: [x, floor(x, z) - 0.2, z],
      turn: random() * 6,
      scale: 0.75 + random() * 0.6,
    })
  }
  // The landmark lies on the left, near x -13.6, so the close tree moves to the right when there
  // is one.
  const near = idea.landmarks.length > 0 ? 8.5 : -7.5
  mesh.add(kinds[0]!, { at: [near, floor(near, -7), -7], turn: random() * 6, scale: 1.05 })
  const hedge = bush(random, { colour: light(leaf[1]!), count: 800 })
  for (let index = 0; index < 26; index++) {
    const z = -6 - random() * 60
    const x = way(z) + 2.4 + (random() > 0.5 ? 2.2 : -2.2) + random() * 2
    mesh.add(hedge, { at: [x, floor(x, z), z], turn: random() * 6, scale: 0.7 + random() * 0.7 })
  }
  mesh.paint(light('#8e7a62'), { pattern: 'bark' })
  for (let z = 4; z > -46; z -= 2.3) {
    const at = (step: number) => way(step) + 4.4
    block(mesh, [at(z), floor(at(z), z) - 0.1, z], [0.13, 1.1, 0.13])
    for (const high of [0.42, 0.82]) {
      // Rails are 2.34 long for posts 2.3 apart, so neighbours overlap slightly and leave no gap.
      block(mesh, [(at(z) + at(z - 2.3)) / 2, floor(at(z), z - 1.15) + high, z - 1.15], [0.06, 0.1, 2.34])
    }
  }
  if (!isWhite(idea)) {
    const place = () => {
      const z = 8 - random() ** 1.8 * 44
      const x = (random() - 0.5) * (16 - z * 0.7)
      // A blade that falls on the path moves 4 to the left instead of being dropped, which keeps
      // the count.
      return onPath(x, z) > 0.3 ? ([x - 4, z] as const) : ([x, z] as const)
    }
    const petals = [light('#e8583c'), light('#f5efe0'), light('#e9b93a'), light('#7f6fc9'), light('#d97a9c')]
    grass(
      mesh,
      random,
      place,
      floor,
      wheat ? light('#cfa754') : mixed(green, light('#9dae4d'), 0.35),
      44_000,
      wheat ? 0.62 : 0.3,
      wheat ? undefined : petals,
    )
  }
  return {
    mesh,
    floor,
    lamps: [],
    view: { eye: [(random() - 0.5) * 3, 1.9 + random(), 9], target: [1, 2.6, -22], angle: 0.82 },
    landmark: { at: landmark, room: 12 },
  }
}
