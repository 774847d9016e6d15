/*
 * Builds the figure of an animal from its kind, and picks the builder by looking the kind up in
 * one table after the other. Dragons and four-legged animals are modelled elsewhere, sitting
 * birds, fish and whales here. These are formed in clay, turned into a mesh, given eyes, and at
 * last turned and scaled as a whole. The eyes and height of the result are measured after that
 * scaling.
 */
import { dimmed, light, mixed } from '../colour'
import type { Figure } from '../figures/person'
import { Clay, egg, limb, rippled } from '../render/clay'
import { type Colour, Mesh } from '../render/mesh'
import { ball } from '../render/shapes'
import { boundsOf } from '../subjects/subject'
import type { Animal } from '../words/subjects'
import { builds } from './builds'
import { dragon } from './dragon'
import { eye, fur } from './eyes'
import { flyingBird } from './flying-bird'
import { fourLegged, type Manner } from './four-legged'
import { smallCreatures } from './small-creatures'

/**
 * Whatever no other branch takes counts as a bird. A new animal without a build thus ends up here,
 * and the compiler then asks for its plumage.
 */
type Bird = Exclude<Animal, keyof typeof builds | keyof typeof smallCreatures | 'dragon' | 'whale' | 'fish'>

const plumage: Record<Bird, string> = { bird: '#d9d6cf', owl: '#8a6a48', raven: '#24242a' }

const isIn = <Table extends object>(table: Table, kind: PropertyKey): kind is keyof Table => kind in table

/** On the ground, turned a little aside, and looks to the viewer. Birds may fly. */
export function animal(
  kind: Animal,
  { own: colour, flies, ...manner }: Manner & { flies?: boolean } = {},
): Figure {
  // The order of these checks also narrows the type: once all have failed, the kind must be a bird
  // and plumage has a colour for it. Stance and sleep reach the four-legged ones only.
  if (isIn(builds, kind)) return fourLegged(kind, builds[kind], { own: colour, ...manner })
  if (isIn(smallCreatures, kind)) {
    const creature = smallCreatures[kind](colour)
    const { high: height } = boundsOf(creature)
    return { mesh: new Mesh().add(creature, { turn: 0.6 }), eyes: height * 0.8, height, hand: [0, height, 0] }
  }
  if (kind === 'dragon') return dragon(colour ?? light('#5d7f4a'))
  if (kind === 'whale' || kind === 'fish')
    return fish(kind === 'whale', colour ?? light(kind === 'whale' ? '#3d5568' : '#d9772f'))
  const feathers = colour ?? light(plumage[kind])
  // In flight the kind shows in the colour alone, as the flying bird isn't told whether it is an
  // owl.
  return flies ? flyingBird(feathers) : bird(kind, feathers)
}

function bird(kind: Animal, colour: Colour): Figure {
  const mesh = new Mesh()
  const clay = new Clay()
  const owl = kind === 'owl'
  // A raven's breast stays almost as dark as the rest.
  const pale = mixed(colour, [0.9, 0.85, 0.75], kind === 'raven' ? 0.06 : 0.6)
  const size = owl ? 1.25 : 1
  clay
    .add(egg([0, 0.17, 0], [0.085 * size, 0.12, 0.095 * size]), colour)
    .add(egg([0, 0.15, 0.035], [0.07 * size, 0.1, 0.07]), pale, 0.03)
  clay.add(egg([0, 0.31, 0.03], [0.062 * size, 0.06, 0.064 * size]), colour, 0.05)
  clay.add(limb([0, 0.12, -0.07], [0, 0.02, -0.22], 0.045, 0.025), dimmed(colour, 0.7), 0.04)
  for (const side of [-1, 1]) {
    const folded = egg([side * 0.079 * size, 0.17, -0.03], [0.022, 0.1, 0.1])
    clay.add(
      rippled(folded, (_x, y, z) => 0.003 * Math.sin(y * 190 + z * 90), 0.004),
      dimmed(colour, 0.78),
      0.012,
    )
    if (owl)
      clay
        .add(egg([side * 0.034, 0.315, 0.085], [0.036, 0.036, 0.014]), pale, 0.006)
        .add(limb([side * 0.045, 0.35, 0.04], [side * 0.065, 0.405, 0.035], 0.016, 0.004), colour, 0.01)
  }
  clay.into(mesh, 0.0042, fur)
  const beak = new Clay().add(
    limb(
      [0, owl ? 0.3 : 0.305, 0.085 * (owl ? 1.1 : 1)],
      [0, owl ? 0.275 : 0.295, owl ? 0.112 : 0.15],
      0.016,
      0.004,
    ),
    light(kind === 'raven' ? '#2b2a2c' : '#d9912f'),
  )
  // A surface holds for a whole piece of clay, so the glossy beak can't be part of the feathered
  // body.
  beak.into(mesh, 0.003, { gloss: 0.5 })
  for (const side of [-1, 1]) {
    eye(
      mesh,
      owl ? [side * 0.034, 0.317, 0.098] : [side * 0.047, 0.325, 0.062],
      owl ? 0.017 : 0.0105,
      light(owl ? '#f0a828' : '#3a2a1a'),
    )
    // An eye leaves the mesh painted in glowing white, so the colour of the legs has to be set
    // after it on each side.
    mesh.paint(light('#c98a3a'), { gloss: 0.3 })
    ball(mesh, [side * 0.032, 0.03, 0.02], [0.008, 0.045, 0.008], 8)
    ball(mesh, [side * 0.032, 0.004, 0.035], [0.016, 0.006, 0.03], 8)
  }
  // Both numbers include the scale: an owl's eyes at 0.317 come to 0.396, its ear tips at 0.405 to
  // 0.506.
  return {
    mesh: new Mesh().add(mesh, { turn: 0.45, scale: 1.25 }),
    eyes: 0.4,
    height: 0.5,
    hand: [0, 0.5, 0],
  }
}

function fish(whale: boolean, colour: Colour): Figure {
  const mesh = new Mesh()
  const clay = new Clay()
  const pale = mixed(colour, [0.9, 0.92, 0.92], 0.8)
  clay
    .add(egg([0, 0.5, 0], [0.3, whale ? 0.33 : 0.38, 1]), colour)
    .add(egg([0, 0.36, 0.12], [0.25, 0.24, 0.84]), pale, 0.12)
  clay.add(limb([0, 0.52, -0.7], [0, 0.6, -1.3], 0.16, 0.05), colour, 0.15)
  for (const side of [-1, 1]) {
    // The side means left and right for the flat flukes of a whale, but below and above for the
    // upright tail of a fish, whose halves lie at 0.4 and 0.8.
    clay.add(
      whale
        ? egg([side * 0.24, 0.66, -1.42], [0.26, 0.03, 0.13])
        : egg([0, 0.6 + side * 0.2, -1.4], [0.028, 0.22, 0.16]),
      colour,
      0.06,
    )
    clay.add(egg([side * 0.36, 0.32, 0.2], [0.22, 0.028, 0.11]), dimmed(colour, 0.8), 0.04)
  }
  clay.add(egg([0, 0.88, -0.2], [0.024, 0.14, whale ? 0.12 : 0.34]), dimmed(colour, 0.8), 0.05)
  clay.into(mesh, 0.022, { gloss: 0.55 })
  for (const side of [-1, 1]) eye(mesh, [side * 0.235, 0.5, 0.66], whale ? 0.022 : 0.06, light('#2a2018'))
  // Both are modelled at the same size, with the middle of the body at 0.5. A whale's eyes thus
  // come to 2.5 and those of a fish to 0.175.
  const scale = whale ? 5 : 0.35
  return {
    mesh: new Mesh().add(mesh, { turn: 0.95, scale }),
    eyes: 0.5 * scale,
    height: scale,
    hand: [0, scale, 0],
  }
}
