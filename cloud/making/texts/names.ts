import type { Random } from '../random'
import { capital, type Facts, pick } from './request'

type Words = readonly [string, ...string[]]

const firstNames: Words = [
  'Mara',
  'Tobin',
  'Ines',
  'Corin',
  'Sela',
  'Anselm',
  'Juna',
  'Perrin',
  'Odile',
  'Rafe',
  'Liesel',
  'Bastian',
  'Neve',
  'Emeric',
  'Talia',
  'Joss',
  'Wren',
  'Hollis',
]
const lastNames: Words = [
  'Vale',
  'Marrow',
  'Ashdown',
  'Thorne',
  'Quill',
  'Harrow',
  'Lark',
  'Sorrel',
  'Winter',
  'Castellan',
  'Brandt',
  'Fenn',
  'Moor',
  'Halloran',
  'Pike',
  'Sable',
]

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
flavours['space-opera'] = flavours.scifi ?? usual
flavours.cyberpunk = flavours.scifi ?? usual
flavours.thriller = flavours.mystery ?? usual
flavours.crime = flavours.mystery ?? usual

export function personName(random: Random, taken: ReadonlySet<string> = new Set()): string {
  const free = firstNames.filter((name) => !taken.has(name))
  return `${free[Math.floor(random() * free.length)] ?? firstNames[0]} ${pick(random, lastNames)}`
}

/** Names of places and things in the manner of a genre. */
export function thingName(kind: 'place' | 'item', { random, genre, subjects }: Facts): string {
  const { qualities, things, endings } = flavours[genre] ?? usual
  const subject = capital(
    subjects[Math.floor(random() * Math.min(9, subjects.length))] ?? pick(random, things),
  )
  const noun = random() > 0.5 ? subject : pick(random, things)
  return kind === 'place' && random() > 0.4
    ? placeName(noun, pick(random, endings))
    : `The ${pick(random, qualities)} ${noun}`
}

/** A short name for what is asked about, with a word of its own world in it where there is one. */
export function nameFor(request: string, facts: Facts): string {
  const { random, subjects, people, places, genre } = facts
  const { qualities, things, endings } = flavours[genre] ?? usual
  const asked =
    /\b(title|universe|character|place|item|scene|movie|film|book|chapter|world|location|object)\b/i
      .exec(request)?.[1]
      ?.toLowerCase() ?? ''
  // The most telling words, but not always the same one.
  const subject = capital(
    subjects[Math.floor(random() * Math.min(4, subjects.length))] ?? pick(random, things),
  )
  if (asked === 'character') {
    const taken = new Set(people.flatMap((name) => name.split(' ')))
    return personName(random, taken)
  }
  if (asked === 'place' || asked === 'location') return placeName(subject, pick(random, endings))
  const described = `The ${pick(random, qualities)} ${subject}`
  if (asked === 'item' || asked === 'object') return described
  const [name] = people
  const [place] = places
  const forms: Words = [
    described,
    name ? `${name} and the ${subject}` : described,
    place ? `The ${subject} of ${place}` : described,
    `${pick(random, qualities)} ${pick(random, things)}`,
  ]
  return pick(random, forms)
}

/** "Lampmere", but "Lamplighter’s Mere": nobody could read more in one word. */
const placeName = (noun: string, ending: string) =>
  noun.length > 7 && !ending.startsWith(' ')
    ? `${noun}’s ${capital(ending)}`
    : `${noun.replace(/([^s])s$/, '$1')}${ending}`
