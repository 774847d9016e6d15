/*
 * Builds a tree, a campfire, a street lamp and a tent, each returned as a mesh with its reach, its
 * height and, where it shines, its lamps. Paint is set before the shapes that are to wear it, so
 * those calls can't be swapped freely. Sizes and places draw on the random of the idea, and one
 * draw more or less shifts the later ones.
 */
import type { Random } from '@/cloud/making/random'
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
  // Counted before the first apple, so that apples hang on the tree and not on each other.
  const leaves = tree.pointCount
  for (let apple = 0; apple < 90; apple++) {
    // Points lie flat as x, y, z, hence the 3. The first fifth is passed over: of 1000 points, a
    // draw of 0.5 takes point 600, at index 1800.
    const place = Math.floor(leaves * (0.2 + random() * 0.8)) * 3
    const [x, y, z] = [tree.points[place]!, tree.points[place + 1]!, tree.points[place + 2]!]
    // A low point is dropped without another draw, so there may be fewer than 90 apples.
    if (y > 2.6) ball(tree, [x * 1.04, y - 0.05, z * 1.04], [0.1, 0.1, 0.1], 8)
  }
}

/** Where people rest outside. */
export const camps = {
  greatTree: ({ random, touches }) => {
    const colour = touches.includes('blossom')
      ? light('#efb3c3')
      : touches.includes('autumn')
        ? light('#c9772a')
        : light('#5f8a3c')
    const tree = leafyTree(random, { colour, count: 34_000 })
    // Blossom wins over apples, as it does over autumn above.
    if (touches.includes('apples') && !touches.includes('blossom')) addApples(tree, random)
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
      // A fifth of a full turn, so the five logs stand evenly and meet at the top.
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
      // Flames 0, 3, 6 and 9 are yellow, the other eight orange.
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
    // A random number is drawn only if no colour was given.
    const cloth: Colour =
      colour ?? light(['#c8823c', '#4f7a6a', '#b84a38', '#e0d2b2'][Math.floor(idea.random() * 4)]!)
    const mesh = new Mesh().paint(
      cloth,
      isDark(idea) ? { glow: 0.5, translucent: 0.7 } : { translucent: 0.7 },
    )
    for (const side of [-1, 1])
      face(mesh, [side * 1.5, 0, -1.7], [side * 1.5, 0, 1.7], [0, 1.9, 1.5], [0, 1.9, -1.5])
    mesh.paint(dimmed(cloth, 0.6), { translucent: 0.5 })
    // The two front cloths leave a gap 0.8 wide on the ground that closes at the ridge.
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
