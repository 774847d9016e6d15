/*
 * Models any four-legged animal from the measures of its build and the joints of its stance.
 * Trunk, legs, neck and tail are formed in one clay, a horse gets its mane, and the head comes
 * ready-made and is set on top of the neck. Sizes are shares of the build's measures, so one code
 * serves small and large animals.
 */
import { between, plus } from '@/frontend/lib/space/vector'
import { dimmed, light, mixed } from '../colour'
import type { Figure } from '../figures/person'
import { Clay, egg, limb } from '../render/clay'
import { type Colour, Mesh } from '../render/mesh'
import type { Animal } from '../words/subjects'
import type { Build } from './builds'
import { fur } from './eyes'
import { furryHead } from './heads'
import { jointsOf, type Stance } from './stances'

/** How one of them differs from the others of its kind. */
export interface Manner {
  own?: Colour
  stance?: Stance
  asleep?: boolean
}

/** On the ground, turned a little aside. */
export function fourLegged(
  kind: Animal,
  build: Build,
  { own, stance = 'stands', asleep = false }: Manner,
): Figure {
  const { high, long, thick, legs, tail } = build
  const coat = own ?? light(build.colour)
  // The belly colour of a build suits only its usual coat, so a coat of another colour gets a
  // paler tone of itself.
  const pale = own ? mixed(own, [0.85, 0.8, 0.72], 0.55) : light(build.belly)
  const dark = kind === 'fox' ? light('#2c1f1a') : dimmed(coat, 0.72)
  const mesh = new Mesh()
  const clay = new Clay()
  const { hips, chest, top, legs: limbs, tail: curve } = jointsOf(stance, build, asleep)
  clay.add(limb(hips, chest, thick * 0.96, thick), coat, thick * 0.5)
  const [, low, middle] = between(hips, chest, 0.5)
  // The belly hangs below the middle of the trunk, and is left out where the animal doesn't stand.
  if (stance === 'stands') {
    clay.add(
      egg([0, low - thick * 0.26, middle], [thick * 0.86, thick * 0.9, long * 0.4]),
      mixed(coat, pale, 0.5),
      thick * 0.6,
    )
  }
  for (const { from, middle, to, thick: upper } of limbs) {
    clay.add(limb(from, middle, upper, legs * 1.08), coat, thick * 0.4)
    clay.add(limb(middle, to, legs * 1.08, legs * 0.9), dark, legs)
    // Paws rest on the ground whatever the height of the joint, and sink into it by 0.05 of a
    // leg's thickness.
    clay.add(
      egg([to[0], legs * 0.75, to[2] + legs * 0.6], [legs * 1.15, legs * 0.8, legs * 1.5]),
      dark,
      legs * 0.6,
    )
  }
  clay.add(limb(plus(chest, [0, thick * 0.13, 0]), top, thick * 0.78, build.head * 0.74), coat, thick * 0.45)
  const width = { thin: legs * 0.55, bushy: thick * 0.62, short: thick * 0.3, hair: thick * 0.28 }[tail]
  for (let index = 1; index < curve.length; index++) {
    clay.add(
      limb(
        curve[index - 1]!,
        curve[index]!,
        width * (tail === 'bushy' && index === 1 ? 0.5 : 1),
        width * 0.8,
      ),
      tail === 'bushy' && index === 2 ? pale : coat,
      width,
    )
  }
  // The step grows with the body, so that large animals aren't formed in far more detail than
  // small ones.
  clay.into(mesh, Math.max(high, long) / 85, fur)
  if (kind === 'horse') {
    const mane = new Clay()
    for (let lock = 0; lock < 9; lock++) {
      const share = lock / 8
      // The thickness cancels out in part: the first lock starts 0.58 of it above the chest, the
      // last one 0.35 above the top of the neck.
      const y = chest[1] + thick * 0.58 + (top[1] - chest[1] - thick * 0.23) * share
      const z = chest[2] - thick * 0.45 + (top[2] - chest[2] - thick * 0.1) * share
      mane.add(
        limb([0, y, z], [thick * 0.42, y - thick * 0.55, z + thick * 0.06], thick * 0.15, thick * 0.06),
        light('#2b1a12'),
        0.03,
      )
    }
    mane.into(mesh, 0.018, { gloss: 0.25 })
  }
  // The head turns back against the body, so a standing animal turned by 0.78 faces only 0.36
  // aside.
  mesh.add(furryHead(kind, build, { coat, pale, asleep }), { at: top, turn: asleep ? -0.75 : -0.42 })
  const whole = new Mesh().add(mesh, { turn: stance === 'lies' ? 1.15 : 0.78 })
  const height = top[1] + build.head * 1.6
  return { mesh: whole, eyes: top[1], height, hand: [0, high + thick * 0.1, 0] }
}
