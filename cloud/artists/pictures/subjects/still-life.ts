/*
 * Arranges the things of an idea into one subject for a picture. The wanted things are first
 * spread out into single pieces, then made, measured and set alternately right and left of the
 * first. The extents gathered on the way decide the table, the centring and the width that is
 * reported.
 */
import { light } from '../colour'
import type { Idea } from '../idea'
import { Mesh } from '../render/mesh'
import { block } from '../render/shapes'
import { makeThing } from '../things/all-things'
import { wood } from '../things/materials'
import { dyed } from '../words/colour-near'
import type { Thing } from '../words/subjects'
import { boundsOf, type Subject } from './subject'

/** Several already: a bunch, a bowl, a pair, a heap. */
const severalInOne = new Set<Thing>(['flower', 'fruit', 'shoes', 'coins', 'cookies'])

/** Nobody puts them on a table. */
const standing = new Set<Thing>(['barrel', 'chest', 'chair', 'snowman'])

/** Up to seven things, the first in front. In a place, they stand on a table. */
export function stillLife(idea: Idea): Subject {
  // Flowers stand in a vase already.
  const things = idea.things.filter((thing) => thing !== 'vase' || !idea.things.includes('flower'))
  // Only three kinds are taken, and the cut to seven pieces comes later: counts of 5, 4 and 1 give
  // five of the first, two of the second and none of the third.
  const shown = things.slice(0, 3).flatMap((thing) => {
    const { count = 1, colour } = idea.named[thing] ?? {}
    return Array.from({ length: severalInOne.has(thing) ? 1 : Math.min(count, 7) }, () => ({
      thing,
      colour,
    }))
  })
  const mesh = new Mesh()
  let height = 0
  let [left, right] = [0, 0]
  for (const [index, { thing, colour }] of shown.slice(0, 7).entries()) {
    const part = makeThing[thing](colour && dyed(colour), idea.random)
    const size = boundsOf(part)
    // The farther side counts for both, so a lopsided thing keeps its distance either way.
    const half = Math.max(size.right, -size.left)
    // With three things of half 0.2, x becomes 0, then 0.2 + 0.2 + 0.05 = 0.45, then -0.45.
    const x = index === 0 ? 0 : index % 2 ? right + half + 0.05 : left - half - 0.05
    mesh.add(part, { at: [x, 0, index === 0 ? 0 : -0.06 * ((index + 1) >> 1)], turn: 0.35 })
    right = Math.max(right, x + half)
    left = Math.min(left, x - half)
    height = Math.max(height, size.high, half * 1.24)
  }
  const isPlaced = idea.settings.length > 0 || idea.landmarks.length > 0
  // 0.74 is the table's height in addTable, 0.69 of leg and 0.05 of top, so the things at 0 stand
  // right on it.
  const lift = isPlaced && height < 0.7 && !standing.has(shown[0]!.thing) ? 0.74 : 0
  if (lift) addTable(mesh, Math.max(1.1, right - left + 0.5), -lift)
  const wide = right - left
  const centred = new Mesh().add(mesh, { at: [-(left + right) / 2, 0, 0] })
  return {
    mesh: centred,
    eyes: height * 0.55,
    height,
    wide: shown.length > 1 || wide > height * 1.2 ? wide : 0,
    kind: 'thing',
    turn: 0,
    lift,
  }
}

export function addTable(mesh: Mesh, wide: number, floor: number, z = 0): void {
  mesh.paint(light('#84572f'), wood)
  block(mesh, [0, floor + 0.69, z], [wide, 0.05, 0.75])
  for (const side of [-1, 1])
    for (const end of [-1, 1])
      block(mesh, [side * (wide / 2 - 0.07), floor, z + end * 0.3], [0.07, 0.69, 0.07])
}
