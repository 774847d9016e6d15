/*
 * Makes up names for people, places, things and titles that don't repeat what the world already
 * has. newNames draws one candidate after another, from newName for characters and from nameOf for
 * the rest, and keeps those that are new. English names join a word of the text with words that
 * suit the genre, while other languages use the word lists of their phrasebook.
 */
import type { Random } from '../random'
import { capital } from './capital'
import type { Phrasebook } from './phrases/phrasebook'
import { newName } from './teller'

/**
 * At least one entry, so that pick has something to choose.
 */
type Words = readonly [string, ...string[]]

/**
 * An ending that begins with a space stays a word of its own, as in "Ember Station"; others are
 * joined to the noun, as in "Lampmere". placeName relies on that space.
 */
interface Flavour {
  qualities: Words
  things: Words
  endings: Words
}

const usual: Flavour = {
  qualities: ['Quiet', 'Last', 'Hidden', 'Golden', 'Distant', 'Broken', 'Patient', 'Borrowed'],
  things: ['Harbour', 'Lantern', 'Winter', 'Promise', 'Horizon', 'Garden', 'Letter', 'Threshold'],
  endings: ['mere', 'haven', 'fold', 'gate', 'reach', 'brook', 'hollow', 'wick'],
}

const flavours: Record<string, Flavour> = {
  fantasy: {
    qualities: ['Silver', 'Sleeping', 'Thorned', 'Elder', 'Woven', 'Moonlit'],
    things: ['Crown', 'Oath', 'Wildwood', 'Rune', 'Ember', 'Tide'],
    endings: ['wyn', 'mere', 'thorn', 'dell', 'spire', 'hollow'],
  },
  scifi: {
    qualities: ['Silent', 'Outer', 'Cold', 'Infinite', 'Drifting', 'Ninth'],
    things: ['Orbit', 'Signal', 'Meridian', 'Array', 'Vector', 'Dawn'],
    endings: [' Station', ' Prime', ' Relay', ' IX', 'fall', ' Reach'],
  },
  horror: {
    qualities: ['Hollow', 'Unlit', 'Crooked', 'Breathing', 'Buried', 'Pale'],
    things: ['House', 'Hour', 'Cellar', 'Hymn', 'Tooth', 'Visitor'],
    endings: ['moor', 'grave', 'barrow', 'marsh', 'hill', 'well'],
  },
  mystery: {
    qualities: ['Missing', 'Third', 'Locked', 'False', 'Unsigned', 'Borrowed'],
    things: ['Witness', 'Key', 'Alibi', 'Letter', 'Portrait', 'Tenant'],
    endings: [' Court', ' Row', ' Lane', 'wick', 'gate', ' Square'],
  },
}
// These share one object with the genre they borrow from, so a change to its words reaches them
// too.
flavours['space-opera'] = flavours.scifi ?? usual
flavours.cyberpunk = flavours.scifi ?? usual
flavours.thriller = flavours.mystery ?? usual
flavours.crime = flavours.mystery ?? usual

export interface NameOrder {
  kind: 'character' | 'place' | 'item' | 'title'
  count: number
  /** English ones are made of what the text tells of, in the manner of its genre. */
  subjects: readonly string[]
  /**
   * A key of flavours; any other genre gets the usual words. It matters for English names only.
   */
  genre: string
  isEnglish: boolean
  /** "The Golden Tide": inns and ships are called like things. */
  isCalledLikeAnInn?: boolean
  book: Phrasebook
  gender?: string
  /** Of the same world: none of them is given again, and titles may speak of them. */
  people: readonly string[]
  /**
   * These bar only the same full name, whereas the single parts of people's names are kept from
   * newName as well.
   */
  known: readonly string[]
  random: Random
}

/** Different names, none of which the world has already. */
export function newNames(order: NameOrder): string[] {
  const { count, kind, known, people } = order
  const taken = new Set([...known, ...people])
  const parts = new Set(people.flatMap((name) => name.split(' ')))
  const names = new Set<string>()
  // The word lists may hold fewer names than are wanted, so the search ends after 30 tries for
  // each: five names get 150. The result can therefore be shorter than count.
  for (let tries = 0; names.size < count && tries < count * 30; tries++) {
    const name = kind === 'character' ? newName(order.book, order.random, order.gender, parts) : nameOf(order)
    // Two people of one list don't share a name either.
    if (kind === 'character') name.split(' ').forEach((part) => parts.add(part))
    if (!taken.has(name)) names.add(name)
  }
  return [...names]
}

const pick = (random: Random, values: readonly string[]): string =>
  values[Math.floor(random() * values.length)] ?? ''

function nameOf({
  kind,
  subjects,
  isCalledLikeAnInn,
  genre,
  isEnglish,
  book,
  people,
  random,
}: NameOrder): string {
  const { qualities, things, endings } = flavours[genre] ?? usual
  if (!isEnglish) {
    // Each entry holds alternatives parted by "|"; one is picked from each, and they are joined in
    // order.
    if (kind === 'place') return book.places.map((halves) => pick(random, halves.split('|'))).join('')
    // Taken from one shuffled list, so the two things in a title come from different entries.
    const [one = '', ...others] = [...book.things].sort(() => random() - 0.5)
    if (kind === 'item') return random() > 0.5 ? pick(random, book.items) : capital(one)
    const first = people[0] && random() > 0.6 ? people[0] : capital(one)
    return `${first}${book.and}${others[0]}`
  }
  // The most telling words, but not always the same one.
  const ofText = subjects.length > 0 && (kind !== 'title' || random() > 0.4)
  // Without subjects, the noun comes from the genre.
  const subject = capital(ofText ? pick(random, subjects.slice(0, 5)) : pick(random, things))
  if (kind === 'place' && !isCalledLikeAnInn) return placeName(subject, pick(random, endings))
  const described = `The ${pick(random, qualities)} ${subject}`
  if (kind !== 'title') return described
  const [name] = people
  // Without people, the described form stands here twice and is the likelier for it. With "Ada
  // Lund", the second is "Ada and the Tide". The last one can draw the same noun twice, and "The
  // Tide and the Tide" is then cut to "The Tide".
  return pick(random, [
    described,
    name ? `${name.split(' ')[0]} and the ${subject}` : described,
    `${pick(random, qualities)} ${pick(random, things)}`,
    `The ${pick(random, things)} and the ${subject}`.replace(/The (\S+) and the \1/, 'The $1'),
  ])
}

/** "Lampmere", but "Lamplighter’s Mere": nobody could read more in one word. */
const placeName = (noun: string, ending: string) =>
  noun.length > 7 && !ending.startsWith(' ')
    ? `${noun}’s ${capital(ending)}`
    : `${noun.replace(/([^s])s$/, '$1')}${ending}`
