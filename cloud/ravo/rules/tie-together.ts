/*
 * Turns a sentence about two named entities into a stored relationship. `readTie` tries the
 * sentence patterns in order and resolves both names through `theOneCalled`. The rule then looks
 * up the two records, orders the relationship and repeats it in words with links. Unless a pattern
 * gives two different entities, it returns undefined and stores nothing.
 */
import { capital } from '@/cloud/artists/texts/capital'
import type { Store, StoredRecord } from '@/cloud/records/store'
import { linkTo, nameOf } from '@/cloud/writing/studio-address'
import { tieInWords } from '@/cloud/writing/tie-in-words'
import type { ConnectedKind } from '@/frontend/lib/worlds/relationships/connected-entities'
import { relationshipTypeOptions } from '@/frontend/lib/worlds/relationships/relationship-types'
import type { Question } from '../question'
import type { Rule } from '../rule'
import { politely } from '../wishes/read-wishes'
import { onlyNames } from '../world/only-names'
import { whoIsMeant } from '../world/who-is-meant'

const kinds: ConnectedKind[] = ['character', 'place', 'item']

/** Who, what they are, and to whom. */
const told: readonly RegExp[] = [
  /^(?<source>.+?) is (?<target>.+?)['’]s? (?<type>[\p{L}-]+(?: [\p{L}-]+)?)[.!]*$/u,
  /^(?<source>.+?) is (?:the |an? )?(?<type>[\p{L}-]+(?: [\p{L}-]+)?) of (?<target>.+?)[.!]*$/u,
  /^(?<source>.+?) (?<type>lives in|works at|works for|knows|loves|hates|owns|leads|follows|protects|guards) (?<target>.+?)[.!]*$/u,
  /^(?:connect|tie|link) (?<source>.+?) (?:and|to|with) (?<target>.+?)(?: as (?:an? )?(?<type>.+?))?[.!]*$/iu,
]

/** "Corin is Ysolde’s brother": between two who have a page each, that is a relationship. */
export const tieTogether: Rule = async (question, hands) => {
  const { universe } = question
  const { store } = hands.call
  const sentence = question.text.replace(politely, '')
  // Questions are left to other rules, and so are long texts, in which the loose patterns would
  // fit by chance.
  if (!universe || sentence.length > 200 || sentence.endsWith('?')) return undefined
  const tie = hands.decide(() => readTie(sentence, question, store))
  const source = store.find(kinds, tie?.source ?? '')
  const target = store.find(kinds, tie?.target ?? '')
  if (!tie || !source || !target) return undefined
  const fields = {
    universe_id: universe.id,
    type: tie.type,
    source_type: source.kind,
    source_id: source.id,
    target_type: target.kind,
    target_id: target.id,
  }
  const label = `Tie ${nameOf(source)} to ${nameOf(target)}`
  await hands.use('create_relationship', fields, label)
  return { content: `I noted it: ${tieInWords(linkTo(source, store), tie.type, linkTo(target, store))}` }
}

function readTie(sentence: string, question: Question, store: Store) {
  // “Corin is Ysolde’s brother” gives Corin, Ysolde and “brother”; “Connect Corin and Ysolde”
  // names no type and becomes “Related”. A pattern that fits is not final: if its names don't lead
  // to two different entities, the next one is tried.
  for (const pattern of told) {
    const { source = '', type = 'Related', target = '' } = pattern.exec(sentence)?.groups ?? {}
    const [one, other] = [source, target].map((words) => theOneCalled(words, question, store))
    if (!one || !other || one.id === other.id) continue
    const known = relationshipTypeOptions(one.kind as ConnectedKind, other.kind as ConnectedKind)
    // A type known for these two kinds keeps its listed spelling, however it was typed. Other
    // words are accepted too.
    const usual = known.find((option) => option.toLowerCase() === type.toLowerCase())
    return { source: one.id, target: other.id, type: usual ?? capital(type) }
  }
  return undefined
}

function theOneCalled(words: string, question: Question, store: Store): StoredRecord | undefined {
  if (!words) return undefined
  // `mentioned` is emptied so that each side is judged by its own words, not by what the message
  // mentions as a whole.
  const found = whoIsMeant(words, { ...question, mentioned: [] }, store, kinds)
  // Two matches, or words beyond the name, give undefined, so an unclear side never becomes a tie.
  return found.length === 1 && onlyNames(words, found) ? found[0] : undefined
}
