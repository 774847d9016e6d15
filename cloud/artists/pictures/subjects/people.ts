import { animal } from '../animals/all-animals'
import { dimmed, light } from '../colour'
import { cast, holdingOf } from '../figures/cast'
import { type Figure, person, type Person, saddleHeight } from '../figures/person'
import type { Idea } from '../idea'
import { brick, Clay, egg } from '../render/clay'
import type { Lamp } from '../render/light'
import { Mesh, type Placement } from '../render/mesh'
import { makeThing } from '../things/all-things'
import { dyed } from '../words/colour-near'
import { findFirst } from '../words/find-words'
import type { Who } from '../words/people'
import { type Landmark, settings } from '../words/settings'
import type { Animal, Thing } from '../words/subjects'
import { coatOf } from './animals'
import type { Member } from './row'

/** How far below the hand a thing ends that is held. */
const held: Partial<Record<Thing, number>> = { lantern: 0.36, umbrella: 0.12, sword: 0.1, staff: 0.95 }

const glows: Partial<Record<Thing, string>> = { lantern: '#ffb45e', candle: '#ffae52', staff: '#7fd8f0' }

/** What stands beside people, and how much larger it is than on a table. */
export const standing: Partial<Record<Thing, number>> = {
  snowman: 2.1,
  christmasTree: 3.4,
  piano: 1.9,
  chest: 1.3,
  barrel: 1.8,
  mirror: 2.2,
  pumpkin: 1.3,
  mushroom: 1.2,
  coins: 1.6,
}

/** What is worn, or only lies about, is in nobody's hand. */
const notHeld = new Set<Thing>(['hat', 'scarf', 'crown', 'chair', 'screen', 'shoes'])

/** What those whom the picture shows have in their hands. */
export function heldBy(idea: Idea, { callings }: Who, isFirst: boolean): Thing | undefined {
  const named = idea.things.find((thing) => !notHeld.has(thing) && !standing[thing])
  // "Two knights with swords" have one each.
  if (named && (isFirst || (idea.named[named]?.count ?? 1) > 1)) return named
  return isFirst && idea.touches.includes('reads') ? 'book' : holdingOf(callings[0]!)
}

export interface Posed extends Member {
  figure: Figure
  look: Person
}

interface Manner {
  /** Which one of several who are alike. */
  number?: number
  /** For close-ups. */
  fine: boolean
  /** What is in the right hand. */
  thing?: Thing
  onGround?: boolean
}

/** Somebody, with what they hold. */
export function somebody(idea: Idea, who: Who, { number = 0, fine, thing, onGround }: Manner): Posed {
  const look = cast(who, idea, number)
  idea.drawn.push(look)
  const { pose } = who
  if (pose === 'walks' || pose === 'runs') look.pose = 'walks'
  if (pose === 'raises' || pose === 'spreads') look.gesture = pose
  if (pose === 'sits') look.pose = onGround ? 'rests' : 'sits'
  if (pose === 'rides') look.pose = 'rides'
  if (thing) look.gesture = thing === 'lantern' ? 'shows' : thing === 'guitar' ? 'plays' : 'holds'
  const figure = person(look, fine)
  const mesh = new Mesh().add(figure.mesh)
  const lamps: Lamp[] = []
  if (thing) {
    const [x, y, z] = figure.hand
    const colour = idea.named[thing]?.colour
    const isLong = thing === 'staff' || thing === 'sword' || thing === 'umbrella'
    // An instrument lies across the chest.
    const placement: Placement =
      thing === 'guitar'
        ? { at: [x * 0.75, y - 0.1, 0.2], lean: -1.05, scale: 1.75 * (figure.scale ?? 1) }
        : { at: [x, y - (held[thing] ?? 0.02), z + 0.02], scale: isLong ? 1 : 0.8 }
    mesh.add(makeThing[thing](colour && dyed(colour), idea.random), placement)
    const glow = glows[thing]
    if (glow) {
      lamps.push({
        at: [x * 0.8, thing === 'staff' ? y + 0.45 : y - 0.1, z + 0.35],
        colour: dimmed(light(glow), 1.5),
        reach: 0.9,
      })
    }
  }
  const above = { umbrella: 1.2, balloon: 1.3 }[thing as string] ?? 1
  const tall = figure.height * above
  return { mesh, height: tall, lamps, figure, look }
}

/** On the side, with the face to the viewer; in a bed, under a blanket. */
export function lyingPerson(
  idea: Idea,
  who: Who,
  { number, fine, inBed }: Manner & { inBed: boolean },
): Member {
  const look = cast(who, idea, number)
  if (who.pose === 'sleeps') look.expression = 'asleep'
  Object.assign(look, { gesture: 'down', look: 0, bow: 0, cape: undefined })
  // A wide skirt wouldn't stay under the blanket.
  if (inBed) Object.assign(look, { hat: undefined, garment: 'shirt' })
  const { mesh: upright, height, scale = 1 } = person(look, fine)
  const half = 0.25 * scale
  const mesh = new Mesh().add(upright, { lean: Math.PI / 2, at: [height / 2, half, 0] })
  const head = height / 2 - height * 0.9
  const soft = new Clay().add(egg([head, 0.05, -0.02], [0.26, 0.1, 0.34]), light('#f2ede2'))
  if (inBed) {
    const [from, to] = [head + 0.36 * scale, height / 2 + 0.06]
    const cover = brick([(from + to) / 2, half * 0.9, 0], [to - from, half * 2.25, 0.86], 0.13)
    soft.add(cover, light(idea.random() > 0.5 ? '#4f6f8c' : '#a8564a'))
  }
  if (inBed || idea.seat === 'sofa') soft.into(mesh, 0.014, { pattern: 'cloth' })
  return { mesh, height: half * 2 }
}

const mounts = new Set<Animal>(['horse', 'dragon', 'elephant', 'lion', 'bear', 'wolf', 'deer', 'whale'])

const vehicles = new Set<Landmark>([
  'bicycle',
  'motorbike',
  'car',
  'train',
  'boat',
  'ship',
  'plane',
  'balloon',
  'spaceship',
] as const)

const ridden =
  /(?<![a-z])(?:rid(?:es?|ing)|reite[tn]d?|chevauch\w*|monta\w*|cavalca\w*|cavalga\w*)( (?:on|auf|sur|en|su|em))? (?:an?|the|his|her|their|eine?[mnr]?|seine?[mnr]?|ihre?[mnr]?|une?|una|uma?|el|la|le|il|o) ([^,.;\n]*)/

/** "Rides a skateboard" and "rides on a broom" need no horse, but "rides on the beach" does. */
function isOnVehicle({ landmarks }: Idea, { told }: Who): boolean {
  const [, on, what = ''] = ridden.exec(told) ?? []
  return landmarks.some((one) => vehicles.has(one)) || (what !== '' && !(on && findFirst(settings, what)))
}

/** Somebody on the back of an animal, if there is one that carries people. */
export function rider(idea: Idea, who: Who, fine: boolean): Member | undefined {
  const kind =
    idea.animals.find((name) => mounts.has(name)) ??
    (idea.animals.length === 0 && !isOnVehicle(idea, who) ? 'horse' : undefined)
  if (!kind) return undefined
  const mount = animal(kind, { own: coatOf(idea, kind) })
  const { figure, look } = somebody(idea, { ...who, pose: 'rides' }, { fine })
  const turn = kind === 'dragon' ? 0.4 : 0.78
  const up = mount.hand[1] - saddleHeight * (figure.scale ?? 1)
  const mesh = new Mesh().add(mount.mesh).add(figure.mesh, { at: [0, up, 0], turn: turn - look.look * 0.2 })
  return { mesh, height: Math.max(mount.height, up + figure.height) }
}
