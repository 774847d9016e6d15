/*
 * Builds a wood around a winding path. `way` gives the middle of the path, and the ground, trees,
 * bushes, grass, mushrooms and camera are placed by it, so changing it moves them all together. A
 * few trees are modelled once and then added many times with different turn, size and tone.
 * Season, weather and mood choose the kind of tree and what grows below.
 */
import { light, mixed } from '../colour'
import { Mesh } from '../render/mesh'
import { clouded } from '../render/noise'
import { ground, lathe } from '../render/shapes'
import { isWhite } from './lighting'
import { grassy, rock } from './terrain'
import { bareTree, bush, fir, grass, leafyTree } from './trees'
import type { Scenery } from './world'

/** A path that leads into the wood. */
export const forest: Scenery = (idea) => {
  const { random, moods } = idea
  const mesh = new Mesh()
  const autumn = idea.touches.includes('autumn')
  // Chance is drawn only if neither the touches nor snow have settled the matter. Bare trees,
  // chosen next, take precedence over firs.
  const firs = idea.touches.includes('conifers') || isWhite(idea) || random() > 0.55
  const bare = moods.includes('dark') && random() > 0.35
  const greens = autumn
    ? ['#b5541c', '#c98a22', '#8f3a1c', '#a87a25']
    : ['#4d7a35', '#5f8a3c', '#3c6a3a', '#6f8f3f']
  const pick = () => light(greens[Math.floor(random() * greens.length)]!)
  const way = (z: number) => Math.sin(z * 0.09 + 0.4) * 1.5 * Math.min(1, -z / 14 + 0.2)
  // One in the middle of the path, falling to zero at an edge that noise makes uneven.
  const onPath = (x: number, z: number) => Math.max(0, 1 - Math.abs(x - way(z)) / (1.5 + clouded(x, z) * 0.7))
  // Hills flatten towards the path and reach full height 8 units from it, and the path itself is
  // trodden 0.12 deep.
  const floor = (x: number, z: number) =>
    (clouded(x * 0.09 + 4, z * 0.09, 0, 3) - 0.5) * 2.6 * Math.min(1, Math.abs(x - way(z)) / 8) -
    onPath(x, z) * 0.12
  const soil = light('#6d5338')
  const moss = autumn ? light('#7a5a2a') : light('#4b6434')
  mesh.paint(moss, grassy)
  // The factor 1.9 gives bare soil over roughly the inner half of the path and blends to moss
  // outside it.
  ground(mesh, [-60, 60, -90, 16], 120, floor, (x, _y, z) =>
    mixed(moss, soil, Math.min(1, onPath(x, z) * 1.9)),
  )

  // The first four trees are detailed ones for the foreground, the other three coarser ones for
  // the distance. The choice by `near` below relies on this order.
  const kinds = Array.from({ length: 7 }, (_, index) => {
    const detail = index < 4 ? 7500 : 2200
    if (bare) return bareTree(random)
    return firs
      ? fir(random, { colour: light(index % 2 ? '#2f5138' : '#3b5f3c'), count: detail })
      : leafyTree(random, { colour: pick(), count: detail })
  })
  const spots: [number, number][] = []
  // The limit on tries ends the loop even when too few free spots are left for 150 trees.
  for (let tries = 0; tries < 900 && spots.length < 150; tries++) {
    const z = 7 - random() ** 0.8 * 85
    const x = (random() - 0.5) * (22 - z * 1.1)
    // The free strip widens with distance, from 2.7 at z = 0 to 3.3 at z = -50. Close to the
    // camera trees must also keep 4.4 from the middle, or a trunk could fill the picture.
    const clear = Math.abs(x - way(z)) > 2.7 - z * 0.012 && (z < 1.5 || Math.abs(x) > 4.4)
    // Trunks stand at least 2.3 apart.
    if (!clear || spots.some(([ox, oz]) => Math.hypot(x - ox, z - oz) < 2.3)) continue
    spots.push([x, z])
    const near = z > -24
    const tree = kinds[near ? Math.floor(random() * 4) : 4 + Math.floor(random() * 3)]!
    // The same factor for red, green and blue changes the brightness of a tree and not its hue.
    const tone = 0.8 + random() * 0.35
    mesh.add(tree, {
      at: [x, floor(x, z), z],
      turn: random() * 6,
      scale: 0.85 + random() * 0.6,
      tint: [tone, tone, tone],
    })
  }
  const shrub = bush(random, { colour: pick(), count: 900 })
  for (let index = 0; index < 34; index++) {
    const z = 4 - random() * 40
    const x = way(z) + (random() > 0.5 ? 1 : -1) * (2.2 + random() * 7)
    mesh.add(shrub, { at: [x, floor(x, z), z], turn: random() * 6, scale: 0.6 + random() * 0.8 })
  }
  for (let index = 0; index < 9; index++) {
    const z = 3 - random() * 26
    const x = way(z) + (random() > 0.5 ? 1 : -1) * (1.9 + random() * 4)
    rock(mesh, random, [x, floor(x, z), z], 0.25 + random() * 0.6, light('#6f7468'))
  }
  if (!isWhite(idea)) {
    const blades = () => {
      // The exponent above one crowds the blades towards the viewer, where single ones can be
      // seen.
      const z = 7 - random() ** 1.6 * 34
      return [way(z) + (random() > 0.5 ? 1 : -1) * (1.15 + random() ** 1.4 * 9), z] as const
    }
    grass(mesh, random, blades, floor, autumn ? light('#8a7136') : light('#5f7f39'), 26_000, 0.24)
  }
  if (moods.includes('dreamy') || idea.touches.includes('mushrooms')) {
    for (let index = 0; index < 26; index++) {
      const z = 3 - random() * 12
      const [x, size] = [way(z) + (random() > 0.5 ? 1 : -1) * (1.2 + random() * 2.4), 0.5 + random()]
      const at = [x, floor(x, z), z] as const
      mesh.paint(light('#efe3cc'), { translucent: 0.5 })
      lathe(
        mesh,
        at,
        [
          [0.03 * size, 0],
          [0.022 * size, 0.15 * size],
        ],
        8,
      )
      mesh.paint(
        light(moods.includes('dreamy') ? '#58d0c8' : '#b8392b'),
        moods.includes('dreamy') ? { glow: 1.6 } : { gloss: 0.4 },
      )
      // The cap starts at 0.13, below the stem's top at 0.15, so no gap shows between them.
      lathe(
        mesh,
        at,
        [
          [0.1 * size, 0.13 * size],
          [0.085 * size, 0.18 * size],
          [0, 0.225 * size],
        ],
        14,
      )
    }
  }
  return {
    mesh,
    floor,
    lamps: [],
    view: {
      eye: [way(8) + (random() - 0.5), floor(0, 8) + 1.5, 8.5],
      target: [way(-9), 2.4, -14],
      angle: 0.86,
    },
    landmark: { at: [way(-34) + 2, floor(way(-34) + 2, -34), -34], room: 5 },
  }
}
