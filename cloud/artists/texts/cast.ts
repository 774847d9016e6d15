import type { LanguageCode } from '@/frontend/lib/language/languages'
import type { Random } from '../random'
import { guessedNames } from './guessed-names'
import { type KnownWorld, mentionedIn } from './known-world'
import { phrasebooks } from './phrases/all-phrasebooks'
import { type Cast, newName } from './teller'

interface CastOrder {
  /** The texts that tell who is there, the most telling first. */
  texts: readonly string[]
  world: KnownWorld
  language: LanguageCode
  random: Random
}

export interface WorldCast extends Cast {
  /** Who isn't there, and may be called in when somebody is needed. */
  others: readonly string[]
}

/** Who and where a text is about: whom it names, else whom its world begins with, and somebody new only where there is nobody. */
export function castOf({ texts, world, language, random }: CastOrder): WorldCast {
  const text = texts.join('\n')
  const known = world.people.map(({ name }) => name)
  const named = mentionedIn(text, world.people, true).map(({ name }) => name)
  const things = [world, ...world.places, ...world.items].map(({ name }) => name).join()
  const canGuess = named.length === 0 && language !== 'de' && language !== 'ja'
  const guessed = canGuess ? guessedNames(text).filter((name) => !things.includes(name)) : []
  const present = [...named, ...guessed]
  const others = known.filter((name) => !named.includes(name))
  while (present.length + others.length < 2) {
    const taken = new Set([...present, ...others].flatMap((name) => name.split(' ')))
    others.push(newName(phrasebooks[language], random, undefined, taken).split(' ')[0] ?? '')
  }
  const people = present.length > 0 ? present : others.splice(0, 1)
  const [place] = [...mentionedIn(text, world.places), ...world.places]
  return { people, others, place: place?.name }
}

/** With a second person, where two are needed. */
export const withPartner = ({ people, others, ...cast }: WorldCast): Cast => ({
  ...cast,
  people: people.length > 1 ? people : [...people, ...others].slice(0, 2),
})
