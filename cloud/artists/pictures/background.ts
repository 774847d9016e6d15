import { type ToldNoun } from './described'
import type { Known } from './known'
import { whatIsThere } from './site'
import { colourAt } from './words/colour-near'
import { plainText } from './words/find-words'
import { type Noun, nounsOf } from './words/nouns'
import type { Who } from './words/people'

/** What is told about the subject's world only fills what the wish leaves open, and never with other people. */
export function backgroundOf(
  kind: string,
  told: string,
  nouns: readonly Noun[],
  people: readonly Who[],
  mentioned: readonly Known[],
): ToldNoun[] {
  const names = (...kinds: Noun['kind'][]) => nouns.some((noun) => kinds.includes(noun.kind))
  const places = mentioned.filter((one) => one.kind === 'place')
  const items = mentioned
    .filter((one) => one.kind === 'item')
    .map((item) => plainText(`${item.name}. ${item.told}`))
  const settings = names('setting')
    ? []
    : places.length > 0
      ? places.flatMap(whatIsThere)
      : kind === 'place'
        ? nounsOf(told).filter(isOfPlace)
        : // Whatever happens in a scene happens where it is, but no ship sails through a room.
          nounsOf(kind === 'scene' && !names('landmark') ? told : '').filter(({ kind }) => kind === 'setting')
  const isOpen = people.length === 0 && !names('animal', 'thing', 'landmark')
  // A picture of an item shows it, wherever and with whomever, unless another one is asked for.
  const item = kind === 'item' && !names('thing') ? told : ''
  const possessions = items.join('\n') || item
  const things = nounsOf(possessions)
    .filter((noun) => noun.kind === 'thing')
    .map((noun) => ({ ...noun, colour: colourAt(possessions, noun) }))
  const world =
    isOpen && kind !== 'character' && kind !== 'item' && !names('setting') && settings.length === 0
      ? nounsOf(told).filter((noun) => noun.kind === 'setting')
      : []
  return [...settings, ...things.slice(0, 1), ...world]
}

const isOfPlace = ({ kind }: Noun) => kind === 'setting' || kind === 'landmark'
