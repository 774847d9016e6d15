import { between, minus, plus, times, type Vector } from '@/frontend/lib/space/vector'
import { type Shape, shapeOf } from './shape'

export interface Joint {
  name: string
  /** The place of its parent in the list, before it; none for the first. */
  parent: number
  place: Vector
}

export interface Skeleton {
  anatomy: 'biped' | 'quadruped'
  joints: Joint[]
}

/** Lays joints into a model whose points are given: those of somebody upright, or of what stands on four legs. */
export function laySkeleton(points: Float32Array): Skeleton {
  const shape = shapeOf(points)
  const legs = shape.reach(0, 0.3)
  // Spread arms are wide, too, but the legs beneath them stand close together.
  const isLong = shape.length > 0.8 && legs.to - legs.from > 0.55 * shape.length
  const places = isLong ? onFourLegs(shape) : upright(shape)
  const names = Object.keys(places)
  const joints = Object.entries(places).map(([name, [parent, place]]) => ({
    name,
    parent: names.indexOf(parent),
    place: shape.inWorld(place),
  }))
  return { anatomy: isLong ? 'quadruped' : 'biped', joints }
}

/** Each joint with the name of its parent. */
type Places = Record<string, [parent: string, place: Vector]>

function upright(shape: Shape): Places {
  const { middle } = shape
  const trunk = (height: number) => middle({ from: height - 0.04, to: height + 0.04, near: 0.12 })
  const hips = trunk(0.52)
  const chest = trunk(0.72)
  const places: Places = {
    Hips: ['', hips],
    Spine: ['Hips', trunk(0.62)],
    Chest: ['Spine', chest],
    Neck: ['Chest', trunk(0.83)],
    Head: ['Neck', trunk(0.89)],
  }
  for (const [name, side] of [
    ['Left', 1],
    ['Right', -1],
  ] as const) {
    const reach = shape.sideReach(0.35, side)
    const shoulder: Vector = [chest[0] + side * Math.min(0.11, 0.6 * reach), 0.79, chest[2]]
    const hand: Vector =
      reach > 0.3
        ? middle({ from: 0.35, to: 1, beyond: 0.92 * reach, side })
        : [hips[0] + side * 0.85 * shape.sideReach(0.4, side, 0.52), 0.46, hips[2]]
    const foot = middle({ from: 0, to: 0.07, beyond: 0, side })
    const hip: Vector = [hips[0] + 0.6 * (foot[0] - hips[0]), 0.5, hips[2]]
    places[`${name} shoulder`] = ['Chest', shoulder]
    places[`${name} elbow`] = [`${name} shoulder`, between(shoulder, hand, 0.5)]
    places[`${name} hand`] = [`${name} elbow`, hand]
    places[`${name} hip`] = ['Hips', hip]
    places[`${name} knee`] = [`${name} hip`, between(hip, foot, 0.5)]
    places[`${name} foot`] = [`${name} knee`, foot]
  }
  return places
}

function onFourLegs(shape: Shape): Places {
  const { from, to } = shape.reach(0, 0.3)
  // The head is what stands highest at one of the ends.
  const front = shape.highest(1) >= shape.highest(-1) ? 1 : -1
  const [hind, fore] = front > 0 ? [from, to] : [to, from]
  const legLength = 0.5
  const back = (share: number): Vector => [hind + share * (fore - hind), 0.62, shape.middleDepth]
  const head = shape.middle({ from: 0.5, to: 1, beyond: 0.85 * shape.sideReach(0.5, front), side: front })
  const places: Places = {
    Hips: ['', back(0.1)],
    Spine: ['Hips', back(0.5)],
    Chest: ['Spine', back(0.9)],
    Neck: ['Chest', between(back(0.9), head, 0.4)],
    Head: ['Neck', head],
  }
  for (const [name, parent, along] of [
    ['Front', 'Chest', fore - 0.1 * (fore - hind)],
    ['Hind', 'Hips', hind + 0.1 * (fore - hind)],
  ] as const) {
    for (const [side, away] of [
      ['left', 1],
      ['right', -1],
    ] as const) {
      const top: Vector = [along, legLength, shape.middleDepth + away * front * 0.3 * shape.depth]
      const foot = minus(top, [0, legLength - 0.03, 0])
      places[`${name} ${side} leg`] = [parent, top]
      places[`${name} ${side} knee`] = [`${name} ${side} leg`, between(top, foot, 0.5)]
      places[`${name} ${side} foot`] = [`${name} ${side} knee`, foot]
    }
  }
  return places
}

/** Where what a joint moves ends: at the first joint that hangs on it, or a little further on than it came. */
export function endOf(joints: readonly Joint[], index: number): Vector {
  const { place, parent } = joints[index]!
  const next = joints.find((joint) => joint.parent === index)
  if (next) return next.place
  const before = joints[parent]
  return before ? plus(place, times(minus(place, before.place), 0.5)) : place
}
