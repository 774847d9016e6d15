/*
 * Assembles a whole figure from a description. `person` builds body and head in full size, the
 * head in a mesh of its own so that it can turn and bow, then scales and lowers everything in one
 * last step. `addBody` lays out legs, boots, trunk, sleeves and hands from the joints in `limbs`,
 * and returns the place of the right hand before scaling, so `person` has to put that point
 * through the same change as the mesh. `wide`, derived from the build, ties shoulders, skirt, belt
 * and arms together.
 */
import { between, plus, type Vector } from '@/frontend/lib/space/vector'
import { dimmed, light, mixed } from '../colour'
import { brick, Clay, egg, limb, rippled, turned } from '../render/clay'
import { type Colour, Mesh, type Surface } from '../render/mesh'
import { addApron, addCape, addGlasses, addScarf, addTie, cloth } from './accessories'
import { addHair, type HairStyle } from './hair'
import { addHat, type Hat } from './hats'
import { addHead, type Expression } from './head'
import { armsOf, type Gesture, legOf, type Pose } from './limbs'
import { addRobotHead } from './robot-head'
import { addSkullHead } from './skull-head'

export type Garment = 'coat' | 'dress' | 'robe' | 'jacket' | 'armour' | 'shirt'

/** What is worn over or beside the clothes, each in a colour of its own. */
export type Accessory = 'scarf' | 'cape' | 'apron' | 'tie' | 'gloves' | 'shoes'

export const usualShoes = '#5a3620'

/**
 * A missing accessory isn't worn, with two exceptions: without `shoes` the boots take
 * `usualShoes`, and without `gloves` the hands show the skin.
 */
export interface Person extends Partial<Record<Accessory, Colour>> {
  /** Instead of a face with hair. */
  head?: 'robot' | 'skull'
  age: 'child' | 'adult' | 'old'
  /** Narrower or broader shoulders, from 0 to 1. */
  build: number
  skin: Colour
  hair: { style: HairStyle; colour: Colour }
  beard?: 'short' | 'long' | 'moustache'
  glasses?: boolean
  hat?: { kind: Hat; colour: Colour }
  garment: Garment
  cloth: Colour
  trousers: Colour
  expression: Expression
  eyes: Colour
  /** Radians: how far the head is turned and bowed. */
  look: number
  bow: number
  gesture: Gesture
  pose: Pose
}

/** How far a sitting body is lower than a standing one. */
const lowered: Record<Pose, number> = { stands: 0, walks: 0, sits: 0.4, rests: 0.7, rides: 0 }

/** Height of a seat for a grown person, and of the back on which somebody rides. */
export const seatHeight = 0.37
export const saddleHeight = 0.75

export interface Figure {
  mesh: Mesh
  /** Height of the eyes. */
  eyes: number
  /**
   * Follows from age and pose alone; a hat doesn't add to it.
   */
  height: number
  /** What the right hand holds stands here. */
  hand: Vector
  /** A child's is smaller than that of a grown person. */
  scale?: number
}

const leather: Surface = { gloss: 0.35 }
const steel: Surface = { gloss: 0.72, metal: true }
const skinSurface: Surface = { gloss: 0.2, translucent: 0.45, sheltered: true }

/** Hair shows through them. */
const isOpen = new Set<Hat>(['crown', 'horns'])

/** Stands on the ground and faces the viewer. `fine` is for close-ups. */
export function person(look: Person, fine: boolean): Figure {
  const mesh = new Mesh()
  const step = fine ? 0.0055 : 0.011
  // Half the width of the shoulders, from 0.165 at build 0 to 0.215 at build 1.
  const wide = 0.165 + look.build * 0.05
  const { garment } = look
  const hand = addBody(mesh, look, wide, fine ? 0.009 : 0.014)

  // Whatever goes into this mesh turns and bows with the head. Hat and glasses are therefore added
  // before it joins the body, and they fit robots and skulls too.
  const head = new Mesh()
  if (look.head === 'robot') addRobotHead(head, look.cloth, step)
  else if (look.head === 'skull') addSkullHead(head, step)
  else {
    addHead(head, look, step * 0.8)
    addHair(head, look.hair, look.beard, step, look.hat !== undefined && !isOpen.has(look.hat.kind))
  }
  if (look.hat) addHat(head, look.hat.kind, look.hat.colour, step)
  if (look.glasses) addGlasses(head)
  // The body's scale comes on top of this one. A child's head ends at 1.46 × 0.68 ≈ 0.99 against
  // 1.17 for an adult, so it is large for its body.
  const size = look.age === 'child' ? 1.46 : 1.17
  mesh.add(head, { at: [0, 1.56, 0.012], turn: look.look, lean: look.bow * 0.4, scale: size })

  const neck = new Clay()
  neck.add(limb([0, 1.3, -0.012], [0, 1.46, 0.004], 0.052, 0.047), look.skin)
  neck.into(mesh, step * 1.5, skinSurface)
  if (look.scarf) addScarf(mesh, look.scarf, step)
  const isUpright = look.pose === 'stands' || look.pose === 'walks'
  if (look.cape && isUpright) addCape(mesh, look.cape, wide)
  if (look.tie) addTie(mesh, look.tie, wide)
  if (garment === 'armour') {
    const plates = new Clay()
    for (const side of [-1, 1])
      plates.add(egg([side * (wide + 0.03), 1.335, 0], [0.085, 0.07, 0.09]), look.cloth)
    plates.into(mesh, 0.012, steel)
  }

  const scale = look.age === 'child' ? 0.68 : look.age === 'old' ? 0.95 : 1
  const drop = lowered[look.pose]
  // The drop is scaled as well, because the mesh shrinks before it moves. `eyes`, `height` and
  // `hand` repeat this sum: the eyes of a sitting child lie at (1.565 - 0.4) × 0.68 ≈ 0.79.
  const figure = new Mesh().add(mesh, { scale, at: [0, -drop * scale, 0] })
  return {
    mesh: figure,
    eyes: (1.565 - drop) * scale,
    height: (1.74 - drop) * scale,
    hand: [hand[0] * scale, (hand[1] - drop) * scale, hand[2] * scale],
    scale,
  }
}

/** Gives the place of the right hand. */
function addBody(mesh: Mesh, look: Person, wide: number, step: number): Vector {
  const { garment, cloth: colour, trousers, skin } = look
  const dark = dimmed(colour, 0.55)

  const legs = new Clay()
  const boots = new Clay()
  const isUpright = look.pose === 'stands' || look.pose === 'walks'
  for (const side of [-1, 1]) {
    const { hip, knee, foot } = legOf(look.pose, side)
    legs.add(limb(hip, knee, 0.092, 0.068), trousers, 0.05).add(limb(knee, foot, 0.066, 0.05), trousers, 0.05)
    const leatherColour = look.shoes ?? light(usualShoes)
    const [x, y, z] = foot
    // The shaft of the boot begins a little over halfway up the shin and is thicker than the leg,
    // so it covers the end of the trousers.
    boots.add(limb(between(foot, knee, 0.54), foot, 0.07, 0.062), leatherColour, 0.03)
    boots.add(
      limb([x, y - 0.045, z - 0.02], [x * 1.15, y - 0.055, z + 0.13], 0.055, 0.045),
      leatherColour,
      0.04,
    )
  }
  // Under a dress or a robe the legs would stay hidden, so they are left out; the boots are still
  // drawn.
  if (garment !== 'dress' && garment !== 'robe') legs.into(mesh, step * 1.3, cloth)
  boots.into(mesh, step * 1.3, leather)

  const trunk = new Clay()
  trunk.add(
    turned(
      [0, 0, 0],
      [
        [wide * 0.88, 0.84],
        [wide * 0.82, 1.02],
        [wide * 0.98, 1.2],
        [wide * 0.84, 1.32],
        [0.064, 1.395],
      ],
      0.7,
    ),
    colour,
    0.05,
  )
  for (const side of [-1, 1]) {
    trunk.add(
      limb([side * 0.03, 1.365, -0.008], [side * wide * 0.96, 1.3, -0.008], 0.05, 0.056),
      colour,
      0.08,
    )
  }
  // Height of the lower edge, and in `flare` its width as a multiple of `wide`. A dress at build
  // 0.5 (`wide` 0.19) is 0.39 in radius at 0.05 above the ground. A new garment needs an entry in
  // both.
  const hem = { coat: 0.46, dress: 0.05, robe: 0.03, jacket: 0.76, armour: 0.62, shirt: 0.78 }[garment]
  const flare = { coat: 1.42, dress: 2.05, robe: 1.75, jacket: 1.02, armour: 1.28, shirt: 0.98 }[garment]
  const skirt = turned(
    [0, 0, 0],
    [
      [wide * flare, hem],
      [wide * (flare * 0.55 + 0.42), (hem + 0.95) / 2],
      [wide * 0.84, 1.02],
    ],
    0.74,
  )
  const isLong = garment === 'dress' || garment === 'robe'
  const folds = isLong ? 0.016 : 0.006
  if (isUpright) {
    trunk.add(
      rippled(skirt, (x, y, z) => folds * Math.sin(Math.atan2(z, x) * 13) * Math.max(0, (1 - y) * 1.2), 0.02),
      colour,
      0.1,
    )
  } else {
    // Somebody who sits or rides gets no hanging skirt, which would pass through the seat; a
    // rounded lap closes the trunk instead.
    trunk.add(egg([0, 0.87, 0], [wide * 0.95, 0.12, wide * 0.8]), colour, 0.05)
    if (isLong || garment === 'coat') addLap(trunk, look.pose, isLong, colour)
  }
  // At this point the trunk has neither sleeves nor the opening of a coat. Moving the call would
  // hand the apron another shape.
  if (look.apron) addApron(mesh, look.apron, trunk, wide, isUpright ? hem : 0)
  const arms = armsOf(look, wide)
  const sleeve = garment === 'robe' ? 1.5 : 1
  for (const { shoulder, elbow, wrist } of arms) {
    trunk.add(limb(shoulder, elbow, 0.055, 0.048), colour, 0.05)
    // The sleeve ends at 90 percent of the forearm and the hand starts at 85, so no gap shows
    // between them.
    trunk.add(limb(elbow, between(elbow, wrist, 0.9), 0.048, 0.042 * sleeve), colour, 0.045)
  }
  if (garment === 'coat' || garment === 'jacket') {
    // The opening, and its collar.
    trunk.carve(brick([0, 0.9, 0.2], [0.007, 0.92, 0.3], 0.002), 0.012, dark)
    trunk.add(
      rippled(
        turned(
          [0, 0, 0],
          [
            [0.085, 1.36],
            [0.082, 1.43],
          ],
          0.95,
        ),
        () => 0.004,
        0.01,
      ),
      mixed(colour, dark, 0.25),
      0.02,
    )
  }
  trunk.into(mesh, step, garment === 'armour' ? steel : cloth)

  const hasBelt = !look.apron && ['coat', 'robe', 'dress', 'armour'].includes(garment)
  if (hasBelt) {
    const belt = new Clay()
    belt.add(
      turned(
        [0, 0, 0],
        [
          [wide * 0.955, 0.965],
          [wide * 0.95, 1.005],
        ],
        0.75,
      ),
      light('#6b3a1c'),
      0.01,
    )
    belt.add(brick([0, 0.985, wide * 0.71], [0.05, 0.046, 0.016], 0.006), light('#c9a04a'), 0.004)
    belt.into(mesh, 0.008, leather)
  }
  const hands = new Clay()
  const palm = look.gloves ?? skin
  for (const { elbow, wrist } of arms) {
    // Carries the forearm on past the wrist by 28 percent of its length, so the hand points where
    // the arm does.
    const tip = plus(
      wrist,
      between([0, 0, 0], [wrist[0] - elbow[0], wrist[1] - elbow[1], wrist[2] - elbow[2]], 0.28),
    )
    hands.add(limb(between(elbow, wrist, 0.85), wrist, 0.03, 0.031), palm, 0.02)
    hands.add(limb(wrist, tip, 0.038, 0.03), palm, 0.03)
    // The thumb. It points towards the middle of the body: a wrist at negative x gets +0.03.
    hands.add(
      limb(wrist, plus(between(wrist, tip, 0.7), [wrist[0] > 0 ? -0.03 : 0.03, 0.005, 0.02]), 0.016, 0.014),
      palm,
      0.015,
    )
  }
  hands.into(mesh, step * 0.8, look.gloves ? cloth : skinSurface)
  const [right] = arms
  // A little below and in front of the wrist, where a held thing belongs.
  return plus(right.wrist, [0, -0.02, 0.035])
}

/** Cloth that lies over the legs of somebody who sits. */
function addLap(trunk: Clay, pose: Pose, isLong: boolean, colour: Colour): void {
  // Uses the same joints as the legs, with 0.12 against their 0.092 at the hip, so the cloth wraps
  // them. A coat ends at the knee; dress and robe go on down 80 percent of the shin.
  for (const side of [-1, 1]) {
    const { hip, knee, foot } = legOf(pose, side)
    trunk.add(limb(hip, knee, 0.12, isLong ? 0.1 : 0.09), colour, 0.09)
    if (isLong) trunk.add(limb(knee, between(knee, foot, 0.8), 0.1, 0.115), colour, 0.09)
  }
}
