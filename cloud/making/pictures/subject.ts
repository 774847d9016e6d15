/*
 * Turns an idea into the mesh of what the picture is about, with the measures needed to place it.
 * The first role wins over animals, and animals win over things, so the same animal is the subject
 * in one picture and a companion in another. People, animals and still lifes are each put together
 * by a function of their own, which adds its parts to a fresh mesh around the origin. Colours come
 * from the words of the text first, and random choices fill in where the text says nothing.
 */
import { dimmed, light } from './colour'
import { animal } from './animals/all-animals'
import { cast, holdingOf } from './figures/cast'
import { type Figure, person } from './figures/person'
import { makeThing } from './things/all-things'
import { anybody, type Idea } from './idea'
import type { Lamp } from './render/light'
import { type Colour, Mesh } from './render/mesh'
import type { Vector } from './render/vector'
import { colourNear } from './words/colour-near'
import { colourOf } from './words/colours'
import { findAll, patternOf } from './words/find-words'
import { type Animal, type Role, roles, type Thing, things } from './words/subjects'

/** Who or what a picture is about. */
export interface Subject extends Pick<Figure, 'mesh' | 'eyes' | 'height'> {
  kind: 'person' | 'animal' | 'thing'
  turn: number
  /** Metres above the ground. */
  lift: number
  /** Metres to the right at which somebody else stands. */
  beside?: number
  /** Height of whatever stands there highest. */
  tall?: number
  /** How far a hat stands out above the head. */
  hat?: number
  /** Light that it carries. */
  lamps?: Lamp[]
}

/** Without a word about it, people are shown to the waist, and small in a place that was described. */
export function framingOf(idea: Idea, { kind }: Pick<Subject, 'kind'>): NonNullable<Idea['framing']> {
  if (idea.framing) return idea.framing
  if (kind !== 'person') return 'full'
  return idea.settings.length > 0 || idea.landmarks.length > 0 ? 'full' : 'medium'
}

/**
 * The result is undefined if nothing was named, and also if things come with a landmark, or with a
 * setting unless the framing is close. A mug in a described kitchen is therefore no subject by
 * itself.
 */
export function subjectOf(idea: Idea): Subject | undefined {
  const { animals, things: shown, landmarks, settings, framing } = idea
  const [role] = idea.roles
  if (role) return people(idea, role)
  if (animals[0]) return beast(idea, animals[0])
  const isStill = landmarks.length === 0 && (settings.length === 0 || framing === 'close')
  return shown.length > 0 && isStill ? still(idea, shown) : undefined
}

/**
 * The lookarounds stop a word from matching inside a longer one. Japanese has no spaces between
 * words, so its words stand outside them. There is no flag for capitals: the text has to be in
 * lower case.
 */
const several =
  /(?<![a-z])(two|couple|friends|together|both|each other|zwei|paar|freunde|deux|amis|dos|amigos|due|amici|dois|duas)(?![a-z])|二人|友達/

/** "A knight and a king" are two, "a pirate captain" is one. */
function companionOf({ text }: Idea, role: Role): Role | undefined {
  // Roles in `anybody` are dropped here, so a person with such a role has no `own` match and can
  // get company only through the words in `several`.
  const found = findAll(roles, text).filter(({ meaning }) => !anybody.has(meaning))
  const own = found.find(({ meaning }) => meaning === role)
  const other = found.find(({ meaning }) => meaning !== role)
  // The stretch runs from the start of one word to the start of the other, whichever comes first.
  // "knight and a " contains a link, "pirate " doesn't.
  const link = own && other && text.slice(Math.min(own.at, other.at), Math.max(own.at, other.at))
  if (link && /(?<![a-z])(and|with|meets|und|mit|trifft|et|avec|y|con|e|com|incontra)(?![a-z])|と/.test(link))
    return other.meaning
  // "Two knights" gives a second knight, whereas a role in `anybody` gives a plain person.
  return several.test(text) ? (anybody.has(role) ? 'person' : role) : undefined
}

/** How far below the hand a thing ends that is held. */
const held: Partial<Record<Thing, number>> = { lantern: 0.36, umbrella: 0.12, sword: 0.1, staff: 0.95 }

/** Somebody, with what they hold, and whoever is with them. */
function people(idea: Idea, role: Role): Subject {
  const { animals, things: shown, random, angle } = idea
  const fine = framingOf(idea, { kind: 'person' }) !== 'wide'
  const look = cast(idea, role)
  const thing = shown[0] ?? holdingOf(role)
  // Has to be set before the figure is built, since the place of the hand is read from the
  // finished figure.
  if (thing) look.gesture = 'holds'
  const figure = person(look, fine)
  // A separate mesh, because `figure.mesh` is measured at the end to find the hat. With an
  // umbrella or a companion in it, the hat would come out too large.
  const mesh = new Mesh().add(figure.mesh)
  const lamps: Lamp[] = []
  if (thing) {
    const [x, y, z] = figure.hand
    const isLong = thing === 'staff' || thing === 'sword' || thing === 'umbrella'
    // Lowers the thing so that the hand meets it at the right height: a lantern starts 0.36 below
    // the hand, a thing without an entry 0.02.
    const at: Vector = [x, y - (held[thing] ?? 0.02), z + 0.02]
    mesh.add(makeThing[thing](colourOfThing(idea, thing), random), { at, scale: isLong ? 1 : 0.8 })
    const glow = { lantern: '#ffb45e', candle: '#ffae52', staff: '#7fd8f0' }[thing as string]
    // A staff glows 0.45 above the hand, a lantern or candle 0.1 below it. The lamp stands forward
    // of the hand, so that it reaches the front of the figure.
    if (glow)
      lamps.push({
        at: [x * 0.8, thing === 'staff' ? y + 0.45 : y - 0.1, z + 0.35],
        colour: dimmed(light(glow), 1.5),
        reach: 0.9,
      })
  }
  const other = companionOf(idea, role)
  let beside = 0
  let tall = thing === 'umbrella' ? figure.height * 1.2 : figure.height
  // An animal takes the place at the side before a second person can. One of height 1 stands at
  // 0.42 + 0.45 = 0.87, so larger animals keep a greater distance.
  if (animals[0]) {
    const companion = animal(animals[0], coatOf(idea, animals[0]))
    beside = 0.42 + companion.height * 0.45
    tall = Math.max(tall, companion.height)
    mesh.add(companion.mesh, { at: [beside, 0, 0.1 + companion.height * 0.2], turn: -1.1 })
  } else if (other) {
    const companion = person(cast({ ...idea, things: [] }, other), fine)
    beside = 0.78
    mesh.add(companion.mesh, { at: [beside, 0, -0.06], turn: -0.35 })
  }
  // A named angle decides first. With company the turn is a fixed 0.15; somebody alone gets a
  // random one of at most a quarter radian either way.
  const turn = angle === 'behind' ? Math.PI : angle === 'side' ? 1.35 : beside ? 0.15 : (random() - 0.5) * 0.5
  return {
    ...figure,
    mesh,
    kind: 'person',
    turn,
    lift: 0,
    beside,
    tall,
    hat: Math.max(0, sizeOf(figure.mesh).high - figure.height),
    lamps,
  }
}

/**
 * Picked from at random if the text gives no colour. Animals without an entry are built with no
 * colour passed on.
 */
const coats: Partial<Record<Animal, readonly string[]>> = {
  cat: ['#c0783a', '#4a4a50', '#d9d2c6', '#6a4f38', '#2a292c'],
  dog: ['#b07c46', '#3a3230', '#d8c6a6', '#7a5638'],
  horse: ['#6f432a', '#2f2622', '#cfc6b8', '#a06a3a'],
  rabbit: ['#a08a70', '#e5ded2', '#6f6660'],
}

function beast(idea: Idea, kind: Animal): Subject {
  const { random, text, animals } = idea
  const usual = coats[kind]
  const figure = animal(
    kind,
    coatOf(idea, kind) ?? (usual && light(usual[Math.floor(random() * usual.length)]!)),
  )
  const flies =
    kind === 'dragon' &&
    /above|over |fly|flies|flieg|uber |vole|au-dessus|vuel|sobre|vola|sopra|voa|飛|上空/.test(text)
  const swims = kind === 'whale' || kind === 'fish'
  // Swimmers hang a tenth of their own height above the ground.
  const lift = flies ? 3.4 : swims ? figure.height * 0.1 : 0
  const [, second] = animals
  if (!second) return { ...figure, kind: 'animal', turn: (random() - 0.5) * 0.5, lift }
  const friend = animal(second, coatOf(idea, second))
  // Heights of 1 and 0.6 give 0.85 + 0.3 = 1.15 between the two.
  const beside = figure.height * 0.85 + friend.height * 0.5
  const mesh = new Mesh()
    .add(figure.mesh)
    .add(friend.mesh, { at: [beside, 0, figure.height * 0.35], turn: -1.2 })
  return {
    ...figure,
    mesh,
    kind: 'animal',
    turn: 0,
    lift,
    beside,
    tall: Math.max(figure.height, friend.height),
  }
}

/** Up to three things, the first in front. */
function still(idea: Idea, shown: readonly Thing[]): Subject {
  const mesh = new Mesh()
  let height = 0
  // The furthest reach so far on either side. With widths of 0.2, 0.1 and 0.1, the second thing
  // stands at 0.1 + 0.05 + 0.05 = 0.2 and moves this to 0.25; the third then goes to -0.35.
  // Nothing overlaps, whatever the widths.
  let right = 0
  for (const [index, thing] of shown.slice(0, 3).entries()) {
    const part = makeThing[thing](colourOfThing(idea, thing), idea.random)
    const size = sizeOf(part)
    const side = index % 2 ? 1 : -1
    const x = index === 0 ? 0 : side * (right + size.wide / 2 + 0.05)
    mesh.add(part, { at: [x, 0, index === 0 ? 0 : -0.12], turn: 0.35 })
    right = Math.max(right, Math.abs(x) + size.wide / 2)
    // Wide, flat things count as taller than they are: one that is 1 wide and 0.1 high counts as
    // 0.62, which leaves room for its width.
    height = Math.max(height, size.high, size.wide * 0.62)
  }
  return { mesh, eyes: height * 0.55, height, kind: 'thing', turn: 0, lift: 0 }
}

/**
 * Measures from the origin, not from edge to edge: points between 0 and 0.1 across count as 0.2
 * wide. Anything below the ground is ignored, and an empty mesh gives zeros.
 */
function sizeOf(mesh: Mesh): { wide: number; high: number } {
  let [wide, high] = [0, 0]
  for (let place = 0; place < mesh.pointCount * 3; place += 3) {
    wide = Math.max(wide, Math.abs(mesh.points[place]!) * 2)
    high = Math.max(high, mesh.points[place + 1]!)
  }
  return { wide, high }
}

/** "A red umbrella" has its own colour; a single thing also takes one that stands elsewhere. */
function colourOfThing({ text, colours, things: shown, roles }: Idea, thing: Thing): Colour | undefined {
  const own = colourNear(text, patternOf(things[thing]))
  return own ?? (shown.length === 1 && roles.length === 0 && colours[0] ? colourOf(colours[0]) : undefined)
}

/** "A red fox" has the colour that foxes have. */
function coatOf({ colours, text }: Idea, beast: Animal): Colour | undefined {
  const [colour] = colours
  // A usual colour counts as none, so the animal keeps its own shade instead of a flat red or
  // grey. The same goes if eyes, sky or background come up early in the text, as the colour may
  // belong to them: "a cat with green eyes" doesn't become green.
  const usual = { fox: /red|orange/, bear: /brown/, elephant: /grey/, lion: /gold|yellow/ }[beast as string]
  return colour && !usual?.test(colour) && !/eyes|sky|background/.test(text.slice(0, 90))
    ? colourOf(colour)
    : undefined
}
