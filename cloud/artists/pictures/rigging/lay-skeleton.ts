import { text } from '@/frontend/lib/language/text'
import { between, cross, minus, plus, times, unit, type Vector } from '@/frontend/lib/space/vector'
import * as names from './joint-names'
import { type Shape, shapeOf, withoutTip } from './shape'

export interface Joint {
  name: string
  /** The place of its parent in the list, before it; none for the first. */
  parent: number
  place: Vector
  /** The axis around which it bends, as that of a knee lies across the leg. */
  hinge: Vector
  /** How thick the body is there, compared with an arm. */
  breadth: number
}

export interface Skeleton {
  /** How such a body is called. */
  anatomy: string
  joints: Joint[]
}

/** Lays joints into a model whose points are given: those of somebody upright, or of what stands on four legs. */
export function laySkeleton(points: Float32Array): Skeleton {
  const shape = shapeOf(withoutTip(points))
  const hasFourLegs = standsOnFourLegs(shape)
  const places = hasFourLegs ? onFourLegs(shape) : upright(shape)
  const order = Object.keys(places)
  const joints = Object.entries(places).map(([name, { parent, place, hinge, breadth }]) => ({
    name,
    parent: order.indexOf(parent),
    place: shape.inWorld(place),
    hinge: unit(minus(shape.inWorld(plus(place, hinge)), shape.inWorld(place))),
    breadth,
  }))
  return { anatomy: hasFourLegs ? text('quadruped') : text('biped'), joints }
}

function standsOnFourLegs({ length, reach }: Shape): boolean {
  const legs = reach(0, 0.3)
  // Spread arms are wide, too, but the legs beneath them stand close together.
  if (length < 0.5 || legs.to - legs.from < 0.55 * length) return false
  // Somebody on a bench has one head above the middle, an animal a whole back, or the head at one end.
  const top = reach(0.9, 1)
  const isHeadAside = Math.abs(top.from + top.to) > 0.4 * length
  return isHeadAside || (length > 0.8 && top.to - top.from > 0.45 * length)
}

/** Whoever was made of a portrait has no legs, and is broad down to the ground. */
function endsAtHips({ edge }: Shape, shoulders: number): boolean {
  const widthAt = (height: number) => edge(height, 1) + edge(height, -1)
  return shoulders < 0.72 && widthAt(0.02) > 0.75 * widthAt(shoulders / 2)
}

/** Each joint with the name of its parent. */
type Places = Record<string, Pick<Joint, 'place' | 'hinge' | 'breadth'> & { parent: string }>

function upright(whole: Shape): Places {
  // Whatever somebody holds out to one side, the body is below the head.
  const axis = whole.middle({ from: 0.9, to: 1 })[0]
  const shape = whole.around(axis)
  const { middle } = shape
  const shoulders = shape.shoulders()
  const isCut = endsAtHips(shape, shoulders)
  // Below large heads, bodies are short.
  const hips = isCut ? Math.max(0.08, shoulders - 1.2 * (1 - shoulders)) : 0.63 * shoulders
  const trunk = (share: number) => {
    const height = hips + share * (shoulders - hips)
    return middle({ from: height - 0.04, to: height + 0.04, near: 0.12 })
  }
  const [pelvis, ribs] = [trunk(0), trunk(0.68)]
  const places: Places = {}
  const add = (name: string, parent: string, [x, y, z]: Vector, hinge: Vector, breadth: number) => {
    places[name] = { parent, place: [x + axis, y, z], hinge, breadth }
  }
  const ahead: Vector = [0, 0, 1]
  const aside: Vector = [1, 0, 0]
  add(names.hips, '', pelvis, ahead, 2)
  add(names.spine, names.hips, trunk(0.35), ahead, 2)
  add(names.chest, names.spine, ribs, ahead, 2)
  add(names.neck, names.chest, [ribs[0], shoulders + 0.01, ribs[2]], ahead, 1.5)
  add(names.head, names.neck, [0, shoulders + 0.4 * (1 - shoulders), ribs[2]], ahead, 2)
  for (const { side, ...arm } of names.arms) {
    const reach = shape.sideReach(0.7 * hips, side)
    const besideHips = shape.edge(0.89 * hips, side)
    const isSpread = reach > 0.3 && reach > 1.3 * besideHips
    const across = isSpread ? 0.11 : Math.min(0.22, 0.75 * shape.edge(shoulders - 0.05, side))
    const shoulder: Vector = [side * across, shoulders - 0.035, ribs[2]]
    const hand: Vector = isSpread
      ? middle({ from: 0.7 * hips, to: 1, beyond: 0.92 * reach, side })
      : [side * 0.85 * besideHips, 0.89 * hips, pelvis[2]]
    // Forearms bend to the front.
    const elbow = unit(cross(minus(hand, shoulder), ahead))
    add(arm.shoulder, names.chest, shoulder, [0, 0, side], 1)
    add(arm.elbow, arm.shoulder, between(shoulder, hand, 0.5), elbow, 1)
    add(arm.hand, arm.elbow, hand, elbow, 1)
  }
  for (const { side, ...leg } of isCut ? [] : names.legs) {
    const foot = middle({ from: 0, to: 0.07, beyond: 0, side })
    const hip: Vector = [pelvis[0] + 0.6 * (foot[0] - pelvis[0]), 0.97 * hips, pelvis[2]]
    add(leg.hip, names.hips, hip, times(aside, -1), 2)
    add(leg.knee, leg.hip, between(hip, foot, 0.5), aside, 2)
    add(leg.foot, leg.knee, foot, times(aside, -1), 2)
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
  const places: Places = {}
  const add = (name: string, parent: string, place: Vector, breadth: number) => {
    places[name] = { parent, place, hinge: [0, 0, front], breadth }
  }
  add(names.hips, '', back(0.1), 2)
  add(names.spine, names.hips, back(0.5), 2)
  add(names.chest, names.spine, back(0.9), 2)
  add(names.neck, names.chest, between(back(0.9), head, 0.4), 1.5)
  add(names.head, names.neck, head, 1.5)
  const addLeg = (parent: string, along: number, { side, ...leg }: (typeof names.frontLegs)[number]) => {
    const away = -side * front * 0.3 * shape.depth
    const top: Vector = [along, 0.5, away]
    const foot: Vector = [along, 0.03, away]
    add(leg.leg, parent, top, 1)
    add(leg.knee, leg.leg, between(top, foot, 0.5), 1)
    add(leg.foot, leg.knee, foot, 1)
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
  return before ? plus(place, times(minus(place, before.place), 0.3)) : place
}
