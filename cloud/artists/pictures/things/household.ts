/*
 * Models things found about the house as meshes, in a given or default colour. As in the other
 * groups, hard parts go straight into the mesh under the paint set last, and soft ones pass
 * through Clay. Many small parts, such as keys, coins, boughs and dots, are placed by a formula in
 * a loop, often on the surface of a larger shape. Coins and the tree also draw on the random
 * function handed in, so their look depends on how many numbers were drawn from it before.
 */
import type { Vector } from '@/frontend/lib/space/vector'
import { dimmed, light, mixed } from '../colour'
import { brick, Clay, egg, limb, rippled } from '../render/clay'
import { Mesh } from '../render/mesh'
import { ball, block, box, cylinder, face, lathe, tube } from '../render/shapes'
import { brass, dull, gold, iron, type Make, wood } from './materials'

/** What stands and lies about at home. */
export const household = {
  screen: (colour = light('#2a2b30')) => {
    const mesh = new Mesh().paint(colour, { gloss: 0.5 })
    block(mesh, [0, 0, 0], [0.2, 0.014, 0.12])
    block(mesh, [0, 0.01, -0.02], [0.04, 0.07, 0.02])
    box(mesh, [-0.27, 0.07, -0.012], [0.27, 0.39, 0.012])
    mesh.paint(light('#7fb4d8'), { glow: 0.7, sheltered: true })
    // The picture starts at 0.012, right at the front of the case, and leaves a border of 0.015
    // around it.
    box(mesh, [-0.255, 0.085, 0.012], [0.255, 0.375, 0.0135])
    return mesh
  },
  hammer: (colour = iron) => {
    const mesh = new Mesh().paint(light('#9a6a3a'), wood)
    cylinder(mesh, [0, 0, 0], 0.016, 0.36, 14)
    const head = new Clay().add(brick([0.01, 0.36, 0], [0.17, 0.062, 0.062], 0.01), colour)
    // A thicker block at one end makes the striking face.
    head.add(brick([-0.085, 0.36, 0], [0.03, 0.076, 0.076], 0.008), colour, 0.004)
    return head.into(mesh, 0.004, { gloss: 0.65, metal: true })
  },
  mirror: (colour = brass) => {
    const mesh = new Mesh().paint(colour, gold)
    // Of the 49 points the last falls on the first, which closes both the frame and the fan of 48
    // triangles that fills it. The size scales the oval around its middle at 0.28.
    const oval = (size: number, z: number): Vector[] =>
      Array.from({ length: 49 }, (_, step) => {
        const angle = (step / 48) * Math.PI * 2
        return [Math.cos(angle) * 0.15 * size, 0.28 + Math.sin(angle) * 0.21 * size, z]
      })
    tube(mesh, oval(1, 0), 0.019, 10)
    cylinder(mesh, [0, 0.015, 0], 0.013, 0.06, 12)
    ball(mesh, [0, 0.015, 0], [0.1, 0.016, 0.07], 20)
    mesh.paint(light('#c6d6de'), { gloss: 0.97, metal: true })
    const glass = oval(1, 0.004)
    for (let step = 1; step < glass.length; step++)
      face(mesh, [0, 0.28, 0.004], glass[step - 1]!, glass[step]!)
    return mesh
  },
  piano: (colour = light('#1d1b1e')) => {
    const mesh = new Mesh().paint(colour, { gloss: 0.8 })
    block(mesh, [0, 0, -0.06], [0.62, 0.5, 0.14])
    block(mesh, [0, 0.23, 0.05], [0.62, 0.035, 0.14])
    for (const side of [-1, 1]) block(mesh, [side * 0.285, 0, 0.09], [0.03, 0.24, 0.03])
    mesh.paint(light('#f0ece0'), { gloss: 0.6 })
    // Counting from -13.5 to 13.5 centres the 28 white keys; 0.0185 of width in steps of 0.0205
    // leaves a gap of 0.002.
    for (let key = 0; key < 28; key++)
      block(mesh, [(key - 13.5) * 0.0205, 0.265, 0.065], [0.0185, 0.012, 0.09])
    mesh.paint(light('#121214'), { gloss: 0.6 })
    for (let key = 0; key < 27; key++)
      if (![2, 6].includes(key % 7)) block(mesh, [(key - 13) * 0.0205, 0.277, 0.045], [0.01, 0.01, 0.05])
    return mesh
  },
  coins: (colour = brass, random) => {
    // A darker heap lies underneath, so that gaps between the coins look like more coins in
    // shadow.
    const mesh = new Mesh().paint(dimmed(colour, 0.5), gold)
    ball(mesh, [0, 0, 0], [0.2, 0.12, 0.16], 24)
    for (let coin = 0; coin < 260; coin++) {
      // Without the root the coins would crowd in the middle; with it they spread evenly over the
      // disc.
      const away = Math.sqrt(random()) * 0.22
      const turn = random() * 6.283
      const one = cylinder(new Mesh().paint(colour, gold), [0, 0, 0], 0.024, 0.006, 18)
      // The height of the heap at that distance: 0.1 away gives 0.12 * sqrt(0.75), about 0.104.
      // Coins between 0.2 and 0.22 away lie on the ground, and the maximum keeps the root from
      // getting a negative number.
      const high = 0.12 * Math.sqrt(Math.max(0, 1 - (away / 0.2) ** 2))
      mesh.add(one, {
        at: [Math.cos(turn) * away, high, Math.sin(turn) * away * 0.8],
        turn,
        lean: (random() - 0.5) * 1.1,
      })
    }
    return mesh
  },
  christmasTree: (colour = light('#2f5f38'), random) => {
    const mesh = new Mesh().paint(light('#6a4a30'), wood)
    cylinder(mesh, [0, 0, 0], 0.018, 0.1, 10)
    // Boughs in rings that grow narrower, each a little lower at its end.
    for (let bough = 0; bough < 420; bough++) {
      // Goes from 0 at the lowest bough to nearly 1 at the top. Bough 210 gives about 0.574, hence
      // a reach of 0.097 and a height of 0.36.
      const high = (bough / 420) ** 0.8
      const reach = 0.2 * (1 - high) + 0.012
      // The golden angle, about 137.5 degrees: boughs that follow one another never line up in
      // columns.
      const angle = bough * 2.39996
      const [x, z] = [Math.cos(angle) * reach, Math.sin(angle) * reach]
      const y = 0.085 + high * 0.48
      // Has to be set anew for each bough, as baubles and candles further down change the paint.
      mesh.paint(dimmed(colour, 0.7 + random() * 0.6), dull)
      tube(
        mesh,
        [
          [0, y + 0.03, 0],
          [x * 0.6, y + 0.012, z * 0.6],
          [x, y - 0.012, z],
        ],
        [0.006, 0.016, 0.003],
        5,
      )
      // Boughs 3, 10, 17 and so on carry a bauble. Since seven is odd, they alternate between odd
      // and even and so between red and gold. The bare top leaves room for the star.
      if (bough % 7 === 3 && high < 0.9) {
        mesh.paint(light(bough % 2 ? '#c2282c' : '#d9a441'), { gloss: 0.85 })
        ball(mesh, [x, y - 0.028, z], [0.014, 0.014, 0.014], 12)
      }
      if (bough % 13 === 0 && high < 0.92) {
        mesh.paint(light('#ffd98a'), { glow: 3, sheltered: true })
        ball(mesh, [x, y + 0.012, z], [0.005, 0.011, 0.005], 8)
      }
    }
    mesh.paint(light('#ffd25e'), { glow: 1.4, sheltered: true })
    for (let ray = 0; ray < 5; ray++) {
      // The quarter turn of 1.571 points the first ray straight up. Neighbouring rays meet at
      // their inner corners, 0.628 to either side, and the middle stands 0.008 forward to give the
      // star its ridges.
      const turn = (ray / 5) * 6.283 + 1.571
      const at = (way: number, out: number): Vector => [Math.cos(way) * out, 0.6 + Math.sin(way) * out, 0]
      face(mesh, at(turn - 0.628, 0.014), at(turn, 0.036), at(turn + 0.628, 0.014), [0, 0.6, 0.008])
    }
    return mesh
  },
  cookies: (colour = light('#c68a4a')) => {
    const mesh = new Mesh().paint(light('#e8e4da'), { gloss: 0.7 })
    ball(mesh, [0, 0.008, 0], [0.19, 0.009, 0.19], 36)
    const baked = new Clay()
    // Three cookies lie on the plate and the fourth, at 0.058, on top of them.
    for (const [index, [x, y, z]] of [
      [-0.075, 0.028, 0.05],
      [0.075, 0.028, 0.055],
      [0, 0.028, -0.075],
      [0.01, 0.058, 0.012],
    ].entries() as ArrayIterator<[number, [number, number, number]]>) {
      baked.add(egg([x, y, z], [0.07, 0.017, 0.07]), colour, 0.002)
      for (let chip = 0; chip < 7; chip++) {
        // Chips wind outwards from 0.012 to 0.048, well within the cookie's 0.07. Adding the index
        // turns the pattern, so no two cookies look alike.
        const [angle, out] = [chip * 2.4 + index, 0.012 + chip * 0.006]
        const at: Vector = [x + Math.cos(angle) * out, y + 0.015, z + Math.sin(angle) * out]
        baked.add(egg(at, 0.0075), light('#3a2218'), 0.001)
      }
    }
    return baked.into(mesh, 0.0038, dull)
  },
  pumpkin: (colour = light('#d8741f')) => {
    const mesh = new Mesh()
    const ribbed = rippled(
      egg([0, 0.12, 0], [0.17, 0.125, 0.17]),
      (x, _y, z) => 0.011 * Math.abs(Math.cos(Math.atan2(x, z) * 5)),
      0.012,
    )
    new Clay().add(ribbed, colour).into(mesh, 0.0055, { gloss: 0.4 })
    const stalk = new Clay().add(limb([0, 0.225, 0], [0.02, 0.3, 0.01], 0.02, 0.014), light('#5f6f34'))
    return stalk.into(mesh, 0.004, dull)
  },
  mushroom: (colour = light('#bf2a22')) => {
    const mesh = new Mesh()
    const cap = new Clay()
      .add(egg([0, 0.19, 0], [0.15, 0.1, 0.15]), colour)
      .carve(egg([0, 0.11, 0], [0.16, 0.07, 0.16]), 0.01, light('#e9dcc2'))
    for (let dot = 0; dot < 16; dot++) {
      const [angle, out] = [dot * 2.4, 0.03 + (dot / 16) * 0.1]
      // Finds the cap's surface at that distance, so that the dots sit on it; they go out to about
      // 0.124 of its 0.15.
      const y = 0.19 + 0.1 * Math.sqrt(Math.max(0, 1 - (out / 0.15) ** 2))
      cap.add(
        egg([Math.cos(angle) * out, y, Math.sin(angle) * out], 0.012 + (dot % 3) * 0.003),
        light('#f4ecdc'),
        0.002,
      )
    }
    // The stem comes after the carving, because it runs right through the hollow.
    cap.add(limb([0, 0.02, 0], [0, 0.18, 0], 0.045, 0.032), light('#efe4cc'), 0.01)
    return cap.into(mesh, 0.0048, { gloss: 0.35 })
  },
  iceCream: (colour = light('#f0b7c0')) => {
    const mesh = new Mesh().paint(light('#cf9650'), { pattern: 'cloth', gloss: 0.1 })
    lathe(
      mesh,
      [0, 0, 0],
      [
        [0.004, 0],
        [0.062, 0.2],
        [0.066, 0.215],
        [0.05, 0.215],
      ],
      26,
    )
    // The lower scoops reach down to about 0.19, below the cone's rim at 0.215, so they sit in it.
    // Only one scoop has the full colour, the top one a paler mix of it.
    const balls = new Clay()
      .add(egg([-0.03, 0.24, 0.01], 0.05), light('#6b4028'))
      .add(egg([0.032, 0.243, 0.008], 0.05), colour, 0.004)
      .add(egg([0, 0.305, 0], 0.05), mixed(colour, [0.95, 0.9, 0.7], 0.75), 0.004)
      .add(egg([0.004, 0.36, 0], 0.014), light('#b3202c'), 0.002)
    return balls.into(mesh, 0.004, { gloss: 0.45 })
  },
  shoes: (colour = light('#7a4a2a')) => {
    const mesh = new Mesh()
    for (const side of [-1, 1]) {
      const x = side * 0.075
      // A Clay for each shoe keeps the two from melting together. Multiplying by side mirrors the
      // slant of toe and sole.
      new Clay()
        .add(limb([x, 0.05, 0.02], [x + side * 0.008, 0.036, 0.13], 0.043, 0.04), colour)
        .add(limb([x, 0.05, -0.035], [x, 0.21, -0.045], 0.045, 0.05), colour, 0.03)
        .carve(egg([x, 0.25, -0.045], [0.042, 0.07, 0.042]), 0.006, dimmed(colour, 0.3))
        .add(
          brick([x + side * 0.004, 0.008, 0.045], [0.086, 0.018, 0.25], 0.008),
          dimmed(colour, 0.35),
          0.003,
        )
        .into(mesh, 0.0045, { gloss: 0.4 })
    }
    return mesh
  },
  bag: (colour = light('#8a5a34')) => {
    const mesh = new Mesh()
    new Clay()
      .add(brick([0, 0.16, 0], [0.27, 0.31, 0.15], 0.055), colour)
      .add(brick([0, 0.1, 0.085], [0.19, 0.14, 0.05], 0.025), dimmed(colour, 0.85), 0.006)
      .add(brick([0, 0.265, 0.03], [0.26, 0.1, 0.12], 0.04), dimmed(colour, 0.75), 0.006)
      .into(mesh, 0.0055, { pattern: 'cloth', gloss: 0.15 })
    mesh.paint(dimmed(colour, 0.5), dull)
    tube(
      mesh,
      Array.from({ length: 13 }, (_, step): Vector => {
        const angle = (step / 12) * Math.PI
        // Half a circle whose ends, at 0.305, are hidden in the bag, which goes up to 0.315.
        return [Math.cos(angle) * 0.05, 0.305 + Math.sin(angle) * 0.055, 0]
      }),
      0.009,
      8,
    )
    mesh.paint(brass, gold)
    block(mesh, [0, 0.2, 0.092], [0.03, 0.035, 0.008])
    return mesh
  },
} satisfies Record<string, Make>
