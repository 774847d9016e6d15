/*
 * Turns an idea into outdoor places to rest, each a function that returns a mesh with its reach,
 * height and sometimes lamps. The trees and the tent are shaped in a mesh of their own first and
 * then added to a fresh one, which scales or turns them as a whole. Paint stays on a mesh until
 * the next call to paint, so its place among the shapes decides their colours. Lamps are given
 * beside the mesh and do not turn with it.
 */
import type { Random } from '@/cloud/artists/random'
import type { Vector } from '@/frontend/lib/space/vector'
import { dimmed, light } from '../colour'
import { type Colour, Mesh } from '../render/mesh'
import { ball, face, lathe, tube } from '../render/shapes'
import { lampAt, lampHeight, lamplight, lampPost } from '../scenery/houses'
import { isDark } from '../scenery/lighting'
import { rock } from '../scenery/terrain'
import { leafyTree } from '../scenery/trees'
import type { Build } from './built'

/** Red ones, all over the crown. */
function addApples(tree: Mesh, random: Random): void {
  tree.paint(light('#c2281f'), { gloss: 0.5 })
  // Counted before the first apple, so that a place drawn below is a point of the tree itself and
  // not of another apple.
  const leaves = tree.pointCount
  for (let apple = 0; apple < 90; apple++) {
    // Skips the first fifth of the points and steps by three numbers for each point. With 1000
    // points and a draw of 0.5 it takes point 600, whose x is at 1800.
    const place = Math.floor(leaves * (0.2 + random() * 0.8)) * 3
    const [x, y, z] = [tree.points[place]!, tree.points[place + 1]!, tree.points[place + 2]!]
    // Points at 2.6 or lower give no apple, so 90 is the upper limit.
    if (y > 2.6) ball(tree, [x * 1.04, y - 0.05, z * 1.04], [0.1, 0.1, 0.1], 8)
  }
}

/** A bent trunk with a tuft of long leaves that hang down at their ends. */
function palm(random: Random): Mesh {
  const mesh = new Mesh().paint(light('#8a6f52'), { pattern: 'bark' })
  const lean = 0.5 + random() * 0.5
  const top: Vector = [lean, 4.2, 0]
  tube(mesh, [[0, -0.1, 0], [lean * 0.2, 1.4, 0], [lean * 0.55, 2.9, 0], top], [0.2, 0.15, 0.12, 0.11], 10)
  for (let leaf = 0; leaf < 15; leaf++) {
    const turn = leaf * 2.4
    const [x, z] = [Math.cos(turn), Math.sin(turn)]
    // Leaves take turns at rises of 0.25, 0.55 and 0.85, which makes three layers.
    const rise = 0.25 + (leaf % 3) * 0.3
    // A point on the leaf, from 0 at the trunk to 1 at the tip. The squared term outweighs the
    // rise: with a rise of 0.25 the tip ends 1.05 below the top of the trunk.
    const at = (share: number, aside = 0, drop = 0): Vector => [
      top[0] + x * share * 1.9 - z * aside,
      top[1] + rise * share * 2 - share * share * (1.3 + rise) - drop,
      top[2] + z * share * 1.9 + x * aside,
    ]
    mesh.paint(light(leaf % 2 ? '#4f7f3a' : '#5f9044'), { gloss: 0.2, translucent: 0.5 })
    for (let part = 0; part < 16; part++) {
      // Each part fills only 0.8 of its step, which leaves gaps between the leaflets.
      const [from, to] = [part / 16, (part + 0.8) / 16]
      const wide = 0.42 * Math.sin(Math.PI * (0.12 + from * 0.85))
      for (const side of [-1, 1]) face(mesh, at(from), at(to), at(to + 0.1, side * wide, wide * 0.5))
    }
  }
  return mesh
}

/** Where people rest outside. */
export const camps = {
  greatTree: ({ random, touches }) => {
    // Palms win over the other touches. Below, blossom wins over autumn and also keeps the apples
    // away.
    if (touches.includes('palms')) return { mesh: palm(random), reach: 2, height: 5 }
    const colour = touches.includes('blossom')
      ? light('#efb3c3')
      : touches.includes('autumn')
        ? light('#c9772a')
        : light('#5f8a3c')
    const tree = leafyTree(random, { colour, count: 34_000 })
    if (touches.includes('apples') && !touches.includes('blossom')) addApples(tree, random)
    // Scaled after the apples are on, so the limit of 2.6 in addApples counts in the small tree's
    // own measure.
    return { mesh: new Mesh().add(tree, { scale: 1.9 }), reach: 6, height: 13 }
  },
  campfire: ({ random }) => {
    const mesh = new Mesh()
    for (let index = 0; index < 9; index++) {
      const angle = (index / 9) * 6.283
      rock(mesh, random, [Math.cos(angle) * 0.55, 0, Math.sin(angle) * 0.55], 0.15, light('#77706a'))
    }
    mesh.paint(light('#4b3322'), { pattern: 'bark' })
    for (let log = 0; log < 5; log++) {
      // About a fifth of a turn, so the five logs stand evenly and meet at one point 0.42 up.
      const angle = log * 1.257
      tube(
        mesh,
        [
          [Math.cos(angle) * 0.42, 0.05, Math.sin(angle) * 0.42],
          [0, 0.42, 0],
        ],
        0.055,
        7,
      )
    }
    for (let flame = 0; flame < 12; flame++) {
      mesh.paint(light(flame % 3 ? '#ff9a30' : '#ffd25e'), { glow: 6, sheltered: true })
      const size = 0.6 + random() * 0.9
      lathe(
        mesh,
        [(random() - 0.5) * 0.36, 0.12, (random() - 0.5) * 0.36],
        [
          [0.02, 0],
          [0.085 * size, 0.14 * size],
          [0.04 * size, 0.42 * size],
          [0, 0.62 * size],
        ],
        9,
      )
    }
    return {
      mesh,
      reach: 0.7,
      height: 0.9,
      lamps: [{ at: [0, 0.7, 0.2], colour: dimmed(light('#ff8f3a'), 3.6), reach: 2.6 }],
    }
  },
  streetLamp: (idea) => ({
    mesh: lampPost(idea.hour !== 'day'),
    reach: 0.4,
    height: lampHeight,
    lamps: idea.hour === 'day' ? [] : [{ at: [0, lampAt, 0.3], colour: lamplight(idea), reach: 3.4 }],
  }),
  tent: (idea, colour) => {
    // A colour that was asked for leaves the random source untouched.
    const cloth: Colour =
      colour ?? light(['#c8823c', '#4f7a6a', '#b84a38', '#e0d2b2'][Math.floor(idea.random() * 4)]!)
    const mesh = new Mesh().paint(
      cloth,
      isDark(idea) ? { glow: 0.5, translucent: 0.7 } : { translucent: 0.7 },
    )
    for (const side of [-1, 1])
      face(mesh, [side * 1.5, 0, -1.7], [side * 1.5, 0, 1.7], [0, 1.9, 1.5], [0, 1.9, -1.5])
    mesh.paint(dimmed(cloth, 0.6), { translucent: 0.5 })
    // Two front flaps leave an opening 0.8 wide on the ground that closes at the ridge.
    face(mesh, [-1.5, 0, 1.7], [-0.4, 0, 1.75], [0, 1.9, 1.5])
    face(mesh, [0.4, 0, 1.75], [1.5, 0, 1.7], [0, 1.9, 1.5])
    return {
      mesh: new Mesh().add(mesh, { turn: 0.4 }),
      reach: 1.9,
      height: 1.9,
      lamps: isDark(idea) ? [{ at: [0, 0.8, 2.4], colour: light('#ffb056'), reach: 1.8 }] : [],
    }
  },
} satisfies Record<string, Build>
