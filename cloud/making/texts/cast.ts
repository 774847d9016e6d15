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

/** Who and where a text is about: whom it names, else whom the world knows, and somebody new only where there is nobody. */
export function castOf({ texts, world, language, random }: CastOrder): Required<Pick<Cast, 'people'>> & Cast {
  const text = texts.join('\n')
  const named = mentionedIn(text, world.people, true).map(({ name }) => name)
  const guessed =
    world.people.length === 0 && language !== 'de' && language !== 'ja' ? guessedNames(text) : []
  const people = [...new Set([...named, ...guessed, ...world.people.map(({ name }) => name)])]
  const book = phrasebooks[language]
  while (people.length < 2) {
    const taken = new Set(people.flatMap((name) => name.split(' ')))
    people.push(newName(book, random, undefined, taken).split(' ')[0] ?? '')
  }
  const [place] = [...mentionedIn(text, world.places), ...world.places]
  return { people, place: place?.name }
}
