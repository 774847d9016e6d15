import { text } from '@/frontend/lib/language/text'
import { between, minus, plus, times, type Vector } from '@/frontend/lib/space/vector'
import * as names from './joint-names'
import { type Shape, shapeOf } from './shape'

export interface Joint {
  name: string
  /** The place of its parent in the list, before it; none for the first. */
  parent: number
  place: Vector
}

export interface Skeleton {
  /** How such a body is called. */
  anatomy: string
  joints: Joint[]
}

/** Lays joints into a model whose points are given: those of somebody upright, or of what stands on four legs. */
export function laySkeleton(points: Float32Array): Skeleton {
  const shape = shapeOf(points)
  const legs = shape.reach(0, 0.3)
  // Spread arms are wide, too, but the legs beneath them stand close together.
  const isLong = shape.length > 0.8 && legs.to - legs.from > 0.55 * shape.length
  const places = isLong ? onFourLegs(shape) : upright(shape)
  const order = Object.keys(places)
  const joints = Object.entries(places).map(([name, [parent, place]]) => ({
    name,
    parent: order.indexOf(parent),
    place: shape.inWorld(place),
  }))
  return { anatomy: isLong ? text('quadruped') : text('biped'), joints }
}

/** Each joint with the name of its parent. */
type Places = Record<string, [parent: string, place: Vector]>

function upright(shape: Shape): Places {
  const { middle } = shape
  const trunk = (height: number) => middle({ from: height - 0.04, to: height + 0.04, near: 0.12 })
  const [pelvis, ribs] = [trunk(0.52), trunk(0.72)]
  const places: Places = {
    [names.hips]: ['', pelvis],
    [names.spine]: [names.hips, trunk(0.62)],
    [names.chest]: [names.spine, ribs],
    [names.neck]: [names.chest, trunk(0.83)],
    [names.head]: [names.neck, trunk(0.89)],
  }
  for (const { side, ...arm } of names.arms) {
    const reach = shape.sideReach(0.35, side)
    const shoulder: Vector = [ribs[0] + side * Math.min(0.11, 0.6 * reach), 0.79, ribs[2]]
    // Arms that aren't spread hang down.
    const hand: Vector =
      reach > 0.3
        ? middle({ from: 0.35, to: 1, beyond: 0.92 * reach, side })
        : [pelvis[0] + side * 0.85 * shape.sideReach(0.4, side, 0.52), 0.46, pelvis[2]]
    places[arm.shoulder] = [names.chest, shoulder]
    places[arm.elbow] = [arm.shoulder, between(shoulder, hand, 0.5)]
    places[arm.hand] = [arm.elbow, hand]
  }
  for (const { side, ...leg } of names.legs) {
    const foot = middle({ from: 0, to: 0.07, beyond: 0, side })
    const hip: Vector = [pelvis[0] + 0.6 * (foot[0] - pelvis[0]), 0.5, pelvis[2]]
    places[leg.hip] = [names.hips, hip]
    places[leg.knee] = [leg.hip, between(hip, foot, 0.5)]
    places[leg.foot] = [leg.knee, foot]
  }
  return places
}

function onFourLegs(shape: Shape): Places {
  const { from, to } = shape.reach(0, 0.3)
  // The head is at the end that stands higher.
  const front = shape.highest(1) >= shape.highest(-1) ? 1 : -1
  const [hind, fore] = front > 0 ? [from, to] : [to, from]
  const back = (share: number): Vector => [hind + share * (fore - hind), 0.62, 0]
  const head = shape.middle({ from: 0.5, to: 1, beyond: 0.85 * shape.sideReach(0.5, front), side: front })
  const places: Places = {
    [names.hips]: ['', back(0.1)],
    [names.spine]: [names.hips, back(0.5)],
    [names.chest]: [names.spine, back(0.9)],
    [names.neck]: [names.chest, between(back(0.9), head, 0.4)],
    [names.head]: [names.neck, head],
  }
  const addLeg = (parent: string, along: number, { side, ...leg }: (typeof names.frontLegs)[number]) => {
    const away = -side * front * 0.3 * shape.depth
    const top: Vector = [along, 0.5, away]
    const foot: Vector = [along, 0.03, away]
    places[leg.leg] = [parent, top]
    places[leg.knee] = [leg.leg, between(top, foot, 0.5)]
    places[leg.foot] = [leg.knee, foot]
  }
  for (const leg of names.frontLegs) addLeg(names.chest, back(0.9)[0], leg)
  for (const leg of names.hindLegs) addLeg(names.hips, back(0.1)[0], leg)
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
