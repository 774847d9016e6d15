import { dot, minus, type Vector } from '@/frontend/lib/space/vector'
import { endOf, type Joint } from './lay-skeleton'

/** How many joints may move one point. */
const most = 4

export interface Binding {
  /** Four for each point, by their place in the list. */
  joints: Uint8Array
  /** How much each of them moves it: 1 in all. */
  weights: Float32Array
}

/** Binds each point to what is nearest of the skeleton, and where two parts meet, to both. */
export function bindPoints(points: Float32Array, skeleton: readonly Joint[]): Binding {
  const bones = skeleton.map(({ place, breadth }, index) => {
    const way = minus(endOf(skeleton, index), place)
    return { place, way, length: dot(way, way) || 1, breadth }
  })
  const count = points.length / 3
  const joints = new Uint8Array(count * most)
  const weights = new Float32Array(count * most)
  for (let point = 0; point < count; point++) {
    const place: Vector = [points[point * 3]!, points[point * 3 + 1]!, points[point * 3 + 2]!]
    const distances = bones.map((bone) => distance(place, bone))
    const nearest = [...distances.keys()].toSorted((a, b) => distances[a]! - distances[b]!).slice(0, most)
    const least = Math.max(distances[nearest[0]!]!, Number.MIN_VALUE)
    // It falls so steeply that a bent arm keeps its form up to the elbow.
    const pulls = nearest.map((bone) => (least / Math.max(distances[bone]!, least)) ** 4)
    const all = pulls.reduce((sum, pull) => sum + pull, 0)
    nearest.forEach((bone, place) => {
      joints[point * most + place] = bone
      weights[point * most + place] = pulls[place]! / all
    })
  }
  return { joints, weights }
}

interface Bone extends Pick<Joint, 'place' | 'breadth'> {
  way: Vector
  length: number
}

/** Squared, to a line between two joints. What is thick reaches further: a coat goes with the legs, not the hand. */
function distance(point: Vector, { place, way, length, breadth }: Bone): number {
  const there = minus(point, place)
  const share = Math.min(1, Math.max(0, dot(there, way) / length))
  const [x, y, z] = there.map((value, axis) => value - share * way[axis]!) as [number, number, number]
  return (x * x + y * y + z * z) / breadth ** 2
}
