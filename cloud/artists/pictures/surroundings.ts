import { findFirst } from './words/find-words'
import type { Noun, NounKind } from './words/nouns'
import { phraseBefore } from './words/phrases'
import { buildings, type Setting } from './words/settings'

/** Each thing, place or animal once, in the order in which they were named. */
export const whatOf = <Kind extends NounKind>(named: readonly Noun[], wanted: Kind) =>
  [...new Set(named.filter(({ kind }) => kind === wanted).map(({ what }) => what))] as Extract<
    Noun,
    { kind: Kind }
  >['what'][]

const beside =
  /(?<![a-z])(?:outside|in front|behind|beside|next to|near|opposite|vor|hinter|neben|ausserhalb|devant|derriere|a cote|pres|delante|detras|frente|junto|fuera|davanti|dietro|accanto|fuori|em frente|atras|ao lado|fora)(?: [a-z]{1,4}'?){0,2}[ ']$/

/** "In front of a school" is outside, but in front of its blackboard or "outside the window" isn't. */
export const isBesideBuilding = (text: string, { at, end }: Noun): boolean =>
  findFirst(buildings, text.slice(at, end)) !== undefined &&
  (beside.test(text.slice(0, phraseBefore(text, at))) || /^の(?:前|外|裏|隣|横|そば)/.test(text.slice(end)))

interface Situation {
  named: readonly Noun[]
  /** Nobody is there who could hold anything. */
  isAlone: boolean
  isOutside: (noun: Noun) => boolean
  isOne: (noun: Noun) => boolean
}

/** What nobody sees of a house from outside. */
const rooms: ReadonlySet<Noun['what']> = new Set<Setting>(['room', 'library'])

const streets: ReadonlySet<Noun['what']> = new Set<Setting>(['town', 'city', 'harbour'])

/** Where nobody holds it, a lamp in a street is one that stands there. */
function streetLampAmong(named: readonly Noun[], isHeld: boolean): Noun | undefined {
  const isInStreet = !isHeld && named.some(({ what }) => streets.has(what))
  return named.find(({ what }) => what === 'streetLamp' || (isInStreet && what === 'lantern'))
}

/** Things, large things and places. Where they stand tells which of them a word means. */
export function surroundings({ named, isAlone, isOutside, isOne }: Situation) {
  const places = whatOf(named, 'setting')
  const lamp = streetLampAmong(named, !isAlone)
  // Where nobody holds it, a balloon in a landscape is one that carries people.
  const isCarrying = isAlone && places.length > 0
  const things = whatOf(named, 'thing').filter(
    (thing): boolean => (!isCarrying || thing !== 'balloon') && thing !== lamp?.what,
  )
  const landmarks = whatOf(named, 'landmark').filter((one): boolean => one !== 'streetLamp')
  const inside = named.find(({ what }) => rooms.has(what))
  const settings = places.filter((setting) => !rooms.has(setting) || !inside || !isOutside(inside))
  if (settings.length < places.length && landmarks.length === 0) {
    // Whoever is outside a house stands in its street.
    const isAboutHouse = isAlone && !named.some(({ kind }) => kind === 'animal' || kind === 'thing')
    if (isAboutHouse) landmarks.push('cabin')
    else if (settings.length === 0) settings.push('town')
  }
  if (isCarrying && whatOf(named, 'thing').includes('balloon')) landmarks.push('balloon')
  // One stands for itself; several are those that every street has.
  if (lamp && isOne(lamp)) landmarks.push('streetLamp')
  else if (lamp && settings.length === 0) settings.push('town')
  return { things, landmarks, settings }
}
