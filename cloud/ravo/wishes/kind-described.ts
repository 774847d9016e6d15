import { likeCallings } from '@/cloud/artists/pictures/words/callings'
import { findAll, type Vocabulary } from '@/cloud/artists/pictures/words/find-words'
import { landmarks, settings } from '@/cloud/artists/pictures/words/settings'
import { animals, roles, things } from '@/cloud/artists/pictures/words/subjects'
import { creating, nameAndLore } from './read-creation'
import { kindNamed, type Wish, type WishedKind } from './wish'

const vocabularies: readonly (readonly [WishedKind, Vocabulary<string>])[] = [
  ['character', roles],
  ['character', animals],
  ['place', settings],
  ['place', landmarks],
  ['item', things],
]
const details = /,|\b(?:who|whose|that|which|where|with|of|in|on|at|from|for)\b/i
const calling = /\b[\p{L}-]*(?:er|or|ist|ian|man|woman|girl|boy|smith|friend|brother|sister|mother|father)$/iu

/** "A young dragon of the north" is somebody, "a tower in the fog" a place. The last noun before the details counts. */
function kindDescribed(told: string): WishedKind | undefined {
  if (/^(?:who|whose)\b|^[^,]*\bwho(?:se)?\b/i.test(told)) return 'character'
  if (/^[^,]*\bwhere\b/i.test(told)) return 'place'
  const [noun = ''] = told.split(details)
  const found = vocabularies.flatMap(([kind, words]) =>
    findAll(words, noun).map(({ end }) => ({ kind, end })),
  )
  const [last] = found.toSorted((one, other) => other.end - one.end)
  const [somebody] = calling.exec(noun.trim().toLowerCase()) ?? []
  return last?.kind ?? (somebody && !likeCallings.has(somebody) ? 'character' : undefined)
}

const pointing =
  /^(?:(?:it|s?he|that|they|i|probably|maybe|mean|meant|think|would say)(?:['’]s| is| are|['’]d say)?,? )*(?:(?:an?|the|some|more of an?) )*/i

/** "It's a place", "an item, I think", "a sword" */
export function kindMeant(said: string): WishedKind | undefined {
  const [noun = ''] = said.replace(pointing, '').split(/[,.!]| please\b/)
  return kindNamed(noun) ?? (/^(?:.{1,20} )?an? \S+(?: \S+)?$/i.test(said) ? kindDescribed(noun) : undefined)
}

const word = "\\p{Lu}[\\p{L}’'-]*"
const named = new RegExp(
  `^(?:${creating})\\s+(?<name>(?:[Tt]he\\s+)?${word}(?:\\s+(?:(?:of|the)\\s+)*${word})*)(?:,\\s+|\\s+(?=who|where))(?<told>(?:an?|the|who|whose|where|her|his|their)\\s.+)$`,
  'u',
)

/** Of "Add Dawn, a gift", nobody can tell what Dawn is. */
export const nameWithoutKind = (clause: string) => readNamedWords(clause)?.name

const readNamedWords = (clause: string) =>
  named.exec(clause.charAt(0).toLowerCase() + clause.slice(1))?.groups

/** "Add Ember, a dragon who is afraid of fire": what it is tells where it belongs. */
export function readNamed(clause: string): Wish[] | undefined {
  const { name = '', told = '' } = readNamedWords(clause) ?? {}
  const kind = name && kindDescribed(told)
  return kind ? [{ do: 'create', kind, ...nameAndLore(`${name}, ${told}`) }] : undefined
}
