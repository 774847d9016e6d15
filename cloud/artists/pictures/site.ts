import type { ToldNoun } from './described'
import { nameNear } from './words/colour-near'
import { type ColourName, colourNames } from './words/colours'
import { findAll, plainText } from './words/find-words'
import { type Hour, hours, type Weather } from './words/light'
import { type Noun, nounsOf, wordsFor } from './words/nouns'
import { type Landmark, landmarks, type Setting, settings } from './words/settings'
import { type Touch, touches } from './words/touches'

/** What a place keeps from one picture to the next, unlike its hour and its weather. */
export interface Site {
  /** What stands there, and around it. */
  nouns: ToldNoun[]
  touches: Touch[]
  /** Where chance stood when each of them was built: from there, all that nobody has described is built alike. */
  built: Partial<Record<Landmark | Setting, number>>
  builtAt: Hour
  /** The colour in which its street lamps shine, where it was told. */
  lamps?: ColourName
}

/** A place of which only words are known. */
interface Told {
  name: string
  told: string
}

export function toldSite(place: Told): Site {
  const text = plainText(place.told)
  const nouns = whatIsThere(place).map((noun) => ({ ...noun, colour: nameNear(text, wordsFor(noun)) }))
  return {
    nouns,
    touches: lasting(findAll(touches, text).map(({ meaning }) => meaning)),
    built: {},
    builtAt: 'day',
  }
}

/** A name says what stands there: the "white tower" of Orrin Point Lighthouse is no other one. */
export function whatIsThere({ name, told }: Told): Noun[] {
  const standing = nounsOf(plainText(name)).filter(isLandmark)
  const around = nounsOf(plainText(told)).filter(
    (noun) => isSetting(noun) || (isLandmark(noun) && standing.length === 0),
  )
  return [...standing, ...around]
}

const rooms = new Set<string | undefined>(['room', 'library', 'cave'])
const isSetting = ({ kind }: Noun) => kind === 'setting'
const isLandmark = ({ kind }: Noun) => kind === 'landmark'

/** What is seen of a wish at a place, and of the place: all of it outside, and nothing from within one of its rooms. */
export function nounsAt({ nouns: there }: Site, named: readonly Noun[]): [named: Noun[], there: ToldNoun[]] {
  const own = there.find(isSetting)
  if (!rooms.has(own?.what) && named.some(({ what }) => rooms.has(what))) {
    return [named.filter((noun) => !isSetting(noun) || rooms.has(noun.what)), []]
  }
  return [own ? named.filter((noun) => !isSetting(noun)) : [...named], there]
}

const seasons: readonly Touch[] = ['snow', 'blossom', 'summer', 'autumn']
const kept = new Set<Touch>([
  ...seasons,
  'wheat',
  'conifers',
  'mushrooms',
  'apples',
  'market',
  'mars',
  'future',
  'palms',
])
export const lasting = (found: readonly Touch[]) => [...new Set(found)].filter((touch) => kept.has(touch))

/** A season that the words name comes before the place's own, and no snow outlasts the rain. */
export function touchesOf(site: Pick<Site, 'touches'>, wanted: readonly Touch[], weather?: Weather): Touch[] {
  const isOther = weather === 'rain' || weather === 'storm' || wanted.some((touch) => seasons.includes(touch))
  return isOther ? site.touches.filter((touch) => !seasons.includes(touch)) : site.touches
}

const isColour = (name?: ColourName) => name === undefined || Object.hasOwn(colourNames, name)

/** The site that a file tells. Somebody else's file may tell anything, and then tells none. */
export function readSite(told: string): Site | undefined {
  try {
    const site = JSON.parse(told) as Site
    const isWhole =
      site.touches.every((touch) => kept.has(touch)) &&
      Object.values(site.built).every(Number.isInteger) &&
      Object.hasOwn(hours, site.builtAt) &&
      site.nouns.every(
        ({ kind, what, colour }) =>
          Object.hasOwn(kind === 'landmark' ? landmarks : settings, what) && isColour(colour),
      ) &&
      isColour(site.lamps)
    return isWhole ? site : undefined
  } catch {
    return undefined
  }
}
