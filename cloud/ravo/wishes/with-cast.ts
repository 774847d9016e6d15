import type { Store } from '@/cloud/records/store'
import { knownRecords, namesIn } from '@/cloud/writing/known-records'
import { inWords } from '../in-words'
import type { Question } from '../question'
import { isQuoted } from './home-for'
import { isWork, type Wish } from './wish'

const titleAndCast = /^(.+?),? (?:with|about|starring|featuring) (\p{Lu}.*)$/u

/**
 * "Quarry with Mara and Oren" is Quarry, and tells of both if they are known. Several whom nobody knows are made by no
 * title; a single one may belong to it, as in "Dinner with Anna".
 */
export function withCast(wish: Wish, { text, universe }: Question, store: Store): Wish[] {
  if (wish.do !== 'create' || !isWork(wish.kind) || isQuoted(wish, text)) return [wish]
  const [, name = '', cast = ''] = titleAndCast.exec(wish.name) ?? []
  const names = cast.split(/,\s*(?:and\s+)?|\s+and\s+/).filter(Boolean)
  const known = knownRecords(universe, store)
  const strangers = names.filter((one) => namesIn(one, known).length === 0)
  if (names.length === 0 || (names.length === 1 && strangers.length === 1)) return [wish]
  const shown = names.filter((one) => !strangers.includes(one))
  const story = shown.length > 0 ? `A story about ${inWords(shown)}.` : ''
  return [
    { ...wish, name, lore: [story, wish.lore].filter(Boolean).join(' ') },
    ...(strangers.length > 0 ? [{ do: 'other' as const, said: inWords(strangers) }] : []),
  ]
}
