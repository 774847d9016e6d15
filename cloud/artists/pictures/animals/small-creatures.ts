/*
 * Builds whole animals from hand-placed numbers, with one function for each kind, in a space where
 * y is up, x is mirrored for left and right, and feet rest near y = 0. Rounded parts are gathered
 * in a Clay, each with its own colour, and are written into a Mesh by `into`, which gives that
 * whole Clay one finish. Eyes and flat faces go straight into the same Mesh. Nothing is shared
 * between calls except constants, so each call gives a new Mesh that its caller may change.
 */
import type { Vector } from '@/frontend/lib/space/vector'
import { dimmed, light, mixed } from '../colour'
import { Clay, egg, limb } from '../render/clay'
import { type Colour, Mesh } from '../render/mesh'
import { face } from '../render/shapes'
import type { Animal } from '../words/subjects'
import { eye, fur } from './eyes'

/**
 * Multiplied into x, so each part placed in such a loop appears once on either side of the plane x
 * = 0.
 */
const sides = [-1, 1] as const
const moist = { gloss: 0.5, translucent: 0.2 }

/** Animals that are built like no other. They look along the z axis, in their own colour or another one. */
export const smallCreatures = {
  frog: (colour = light('#5f9a3a')) => {
    const mesh = new Mesh()
    // Derived from the given colour, so the underside still suits a frog ordered in another one.
    const pale = mixed(colour, [0.85, 0.85, 0.6], 0.6)
    const clay = new Clay()
      .add(limb([0, 0.055, -0.06], [0, 0.095, 0.04], 0.058, 0.05), colour)
      .add(egg([0, 0.112, 0.07], [0.056, 0.034, 0.05]), colour, 0.02)
      .add(egg([0, 0.07, 0.05], [0.042, 0.04, 0.035]), pale, 0.03)
    for (const side of sides) {
      clay
        .add(egg([side * 0.034, 0.145, 0.06], 0.019), colour, 0.012)
        .add(limb([side * 0.045, 0.04, -0.07], [side * 0.095, 0.055, 0.01], 0.03, 0.02), colour, 0.01)
        .add(limb([side * 0.095, 0.05, 0.01], [side * 0.085, 0.012, -0.06], 0.017, 0.012), colour, 0.01)
        .add(egg([side * 0.1, 0.008, -0.03], [0.025, 0.008, 0.045]), colour, 0.01)
        .add(limb([side * 0.04, 0.07, 0.045], [side * 0.058, 0.01, 0.075], 0.015, 0.01), colour, 0.01)
        .add(egg([side * 0.062, 0.007, 0.09], [0.018, 0.007, 0.022]), colour, 0.008)
    }
    clay.into(mesh, 0.0032, moist)
    for (const side of sides) eye(mesh, [side * 0.038, 0.149, 0.073], 0.0125, light('#e0b034'))
    return mesh
  },
  turtle: (colour = light('#6f8a4a')) => {
    const mesh = new Mesh()
    const shell = light('#6b4a2a')
    const skin = new Clay()
      .add(limb([0, 0.07, 0.12], [0, 0.12, 0.21], 0.028, 0.026), colour)
      .add(egg([0, 0.13, 0.225], [0.034, 0.03, 0.042]), colour, 0.02)
      .add(limb([0, 0.045, -0.15], [0, 0.03, -0.21], 0.014, 0.004), colour, 0.01)
    for (const side of sides)
      for (const z of [-0.1, 0.1])
        skin.add(limb([side * 0.09, 0.06, z], [side * 0.14, 0.018, z * 1.25], 0.034, 0.024), colour, 0.01)
    skin.into(mesh, 0.004, { gloss: 0.2 })
    // The shell is a Clay of its own because it shines more than the skin, 0.45 against 0.2.
    const back = new Clay()
      .add(egg([0, 0.075, 0], [0.145, 0.105, 0.175]), shell)
      .add(egg([0, 0.06, 0], [0.16, 0.026, 0.19]), dimmed(shell, 0.7), 0.01)
    for (const [x, z, size] of [
      [0, 0, 0.05],
      [0, 0.095, 0.042],
      [0, -0.095, 0.042],
      [0.085, 0.045, 0.038],
      [-0.085, 0.045, 0.038],
      [0.085, -0.05, 0.038],
      [-0.085, -0.05, 0.038],
    ] as const) {
      // Solves the shell egg's equation for the height above x and z. With 0.1 in place of the
      // egg's 0.105, a plate's centre lies slightly under the surface and only its upper part
      // shows. For x = 0.085 and z = 0.045 the root is about 0.77, which gives y of about 0.152.
      // Max keeps the root from becoming NaN for a plate beyond the outline.
      const y = 0.075 + 0.1 * Math.sqrt(Math.max(0, 1 - (x / 0.145) ** 2 - (z / 0.175) ** 2))
      back.add(egg([x, y, z], [size, 0.014, size]), mixed(shell, light('#c9a25a'), 0.45), 0.006)
    }
    back.into(mesh, 0.0045, { gloss: 0.45 })
    for (const side of sides) eye(mesh, [side * 0.025, 0.139, 0.246], 0.008, light('#2a2018'))
    return mesh
  },
  snake: (colour = light('#5f8a3a')) => {
    const mesh = new Mesh()
    const clay = new Clay()
    // A spiral that narrows and climbs from the tail's tip: step 0 has radius 0.2 and height 0.03,
    // step 36 has about 0.085 and 0.109. At 0.42 radians a step, the 36 steps make about 2.4
    // turns.
    const at = (step: number): Vector => {
      const angle = step * 0.42
      const radius = 0.2 - step * 0.0032
      return [Math.cos(angle) * radius, 0.03 + step * 0.0022, Math.sin(angle) * radius]
    }
    for (let step = 0; step < 36; step++) {
      // Thickens from 0.006 at the tip and stays at 0.034 from step 13 on. The colour below
      // changes after every two pieces, which makes the bands.
      const thick = Math.min(0.034, 0.006 + step * 0.0022)
      clay.add(limb(at(step), at(step + 1), thick), step % 4 < 2 ? colour : dimmed(colour, 0.55), 0.004)
    }
    // The end of the loop's last piece. If the number of steps changes, this must change too, or
    // the neck starts away from the body.
    const neck = at(36)
    // The skull, tongue and eyes below have their own coordinates around this point and don't
    // follow when it moves.
    const head: Vector = [0.02, 0.3, 0.1]
    clay
      .add(limb(neck, [0, 0.2, 0.02], 0.034, 0.028), colour, 0.02)
      .add(limb([0, 0.2, 0.02], head, 0.028, 0.025), colour, 0.02)
      .add(egg([0.02, 0.305, 0.125], [0.034, 0.022, 0.05]), colour, 0.02)
      .add(limb([0.02, 0.297, 0.17], [0.022, 0.29, 0.21], 0.003, 0.002), light('#b3262b'), 0.001)
    clay.into(mesh, 0.005, { gloss: 0.5 })
    for (const side of sides) eye(mesh, [0.02 + side * 0.026, 0.314, 0.145], 0.008, light('#e0b034'))
    return mesh
  },
  hedgehog: (colour = light('#6a5138')) => {
    const mesh = new Mesh()
    const pale = light('#d8bf9c')
    const clay = new Clay()
      .add(egg([0, 0.085, 0.05], [0.07, 0.065, 0.09]), pale)
      .add(limb([0, 0.085, 0.11], [0, 0.07, 0.18], 0.04, 0.012), pale, 0.03)
      .add(egg([0, 0.095, -0.03], [0.095, 0.09, 0.115]), colour, 0.01)
    for (const side of sides) {
      clay.add(egg([side * 0.045, 0.12, 0.095], [0.016, 0.018, 0.009]), pale, 0.006)
      for (const z of [-0.07, 0.06])
        clay.add(egg([side * 0.045, 0.012, z], [0.016, 0.014, 0.024]), pale, 0.01)
    }
    clay.into(mesh, 0.0038, fur)
    // Spines, from the brow over the back.
    for (let spine = 0; spine < 620; spine++) {
      // Equal steps in the cosine spread the spines evenly over the upper half of a sphere; equal
      // steps in the angle would crowd them at the top. It runs from about 0.04 radians for the
      // first spine to almost a quarter turn for the last.
      const rise = Math.acos(1 - (spine + 0.5) / 620)
      // About 137.5 degrees further each time, so that neighbours don't line up in rows.
      const turn = spine * 2.39996
      const way: Vector = [Math.sin(rise) * Math.cos(turn), Math.cos(rise), Math.sin(rise) * Math.sin(turn)]
      // Roots lie on an egg slightly smaller than the coloured body above, so no gap shows beneath
      // them. Whoever resizes that body must resize this as well.
      const from: Vector = [way[0] * 0.093, 0.092 + way[1] * 0.086, -0.03 + way[2] * 0.11]
      // Outwards along `way`, then 0.024 towards the tail. Even a spine that points straight ahead
      // ends 0.006 behind its root.
      const tip: Vector = [
        from[0] + way[0] * 0.03,
        from[1] + way[1] * 0.032,
        from[2] + way[2] * 0.018 - 0.024,
      ]
      // Sets the finish for the face that follows, so it must come first. Every third spine is
      // light.
      mesh.paint(spine % 3 ? dimmed(colour, 0.8) : light('#c9ad84'), { gloss: 0.2 })
      // At right angles to the spine's heading, as the two multiply to zero. It gives the flat
      // triangle a base 0.0064 wide.
      const [dx, dz] = [Math.sin(turn) * 0.0032, -Math.cos(turn) * 0.0032]
      face(mesh, [from[0] - dx, from[1], from[2] - dz], [from[0] + dx, from[1], from[2] + dz], tip)
    }
    for (const side of sides) eye(mesh, [side * 0.028, 0.105, 0.135], 0.0085, light('#1c1410'))
    // The nose is made as one more eye, in the middle at the snout's end.
    eye(mesh, [0, 0.073, 0.19], 0.01, light('#14100e'))
    return mesh
  },
  butterfly: (colour = light('#e08a2a')) => {
    const mesh = new Mesh()
    const dark = light('#2a2020')
    // Draws one wing as a fan of triangles around the outline's first point, so seven points give
    // five triangles. That point must see the whole rim, or triangles would reach outside the
    // outline.
    const wing = (
      side: number,
      outline: readonly (readonly [number, number])[],
      tone: Colour,
      out: number,
    ) => {
      mesh.paint(tone, { translucent: 0.6, gloss: 0.2 })
      // Depth comes from x before it is mirrored, so both wings sweep back alike: at x = 0.2, z is
      // -0.07 plus `out`.
      const points = outline.map(([x, y]): Vector => [side * x, y, -x * 0.35 + out])
      const [root, ...rim] = points as [Vector, ...Vector[]]
      for (let index = 1; index < rim.length; index++) face(mesh, root, rim[index - 1]!, rim[index]!)
    }
    const upper = [
      [0.005, 0.16],
      [0.05, 0.28],
      [0.12, 0.33],
      [0.19, 0.32],
      [0.2, 0.25],
      [0.15, 0.18],
      [0.08, 0.15],
    ] as const
    const lower = [
      [0.005, 0.14],
      [0.09, 0.145],
      [0.14, 0.12],
      [0.14, 0.06],
      [0.09, 0.02],
      [0.04, 0.05],
    ] as const
    // Shrinks an outline to 0.8 around a given point, which leaves a dark border. Around (0.1,
    // 0.24), the corner (0.2, 0.25) moves to (0.18, 0.248).
    const inner = (outline: readonly (readonly [number, number])[], [x, y]: readonly [number, number]) =>
      outline.map(([ox, oy]) => [x + (ox - x) * 0.8, y + (oy - y) * 0.8] as const)
    for (const side of sides) {
      wing(side, upper, dark, 0)
      wing(side, lower, dark, 0)
      // Lies 0.004 in front of the dark wing; in the same plane, neither would clearly cover the
      // other.
      wing(side, inner(upper, [0.1, 0.24]), colour, 0.004)
      wing(side, inner(lower, [0.08, 0.09]), mixed(colour, [1, 0.9, 0.5], 0.35), 0.004)
    }
    const body = new Clay().add(limb([0, 0.06, 0.004], [0, 0.2, 0.006], 0.007, 0.012), dark)
    body.add(egg([0, 0.215, 0.008], 0.013), dark, 0.004)
    for (const side of sides) body.add(limb([0, 0.222, 0.01], [side * 0.04, 0.29, 0.03], 0.002), dark, 0.001)
    return body.into(mesh, 0.0025, fur)
  },
  spider: (colour = light('#3a302c')) => {
    const mesh = new Mesh()
    const clay = new Clay()
      .add(egg([0, 0.1, -0.07], [0.068, 0.06, 0.08]), colour)
      .add(egg([0, 0.09, 0.03], [0.042, 0.035, 0.045]), dimmed(colour, 0.8), 0.015)
    for (const side of sides)
      for (let leg = 0; leg < 4; leg++) {
        // Runs from -0.825 to 0.825 over the four legs. Root, knee and foot multiply it by 0.03,
        // 0.13 and 0.24, so the legs fan out from almost one spot.
        const way = (leg - 1.5) * 0.55
        // Higher than both the root and the foot, which gives the leg its bend. Both limbs use
        // this point and the same 0.007 there, so they join evenly.
        const knee: Vector = [side * 0.12, 0.17, 0.02 + way * 0.13]
        clay.add(limb([side * 0.03, 0.09, 0.03 + way * 0.03], knee, 0.009, 0.007), colour, 0.004)
        clay.add(limb(knee, [side * 0.2, 0.004, 0.02 + way * 0.24], 0.007, 0.003), colour, 0.004)
      }
    clay.into(mesh, 0.0035, fur)
    for (const side of sides) {
      eye(mesh, [side * 0.014, 0.105, 0.068], 0.0095, light('#1a1414'))
      eye(mesh, [side * 0.031, 0.11, 0.056], 0.006, light('#1a1414'))
    }
    return mesh
  },
} satisfies Partial<Record<Animal, (colour?: Colour) => Mesh>>
