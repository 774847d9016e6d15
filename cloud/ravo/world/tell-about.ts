import { languageOf, mayShareWords, tellingWords } from '@/cloud/artists/talk/languages'
import { nearest } from '@/cloud/artists/talk/nearest'
import { inOtherWords } from '@/cloud/artists/talk/other-words'
import type { Store, StoredRecord } from '@/cloud/records/store'
import { readWorld } from '@/cloud/writing/read-world'
import { speaksOf } from '@/cloud/writing/speaks-of'
import { linkTo, nameOf } from '@/cloud/writing/studio-address'
import { type Told, toldOfWorld } from '@/cloud/writing/told-of-world'
import type { Question } from '../question'
import type { Reply } from '../rule'
import { whoIsMeant } from './who-is-meant'

const mostSentences = 3
const mostCompared = 2000
const entities = ['character', 'place', 'item']
const works = ['movie', 'book', 'scene', 'chapter']

/** What stands in the universe about some words, with links to the places. What the person has before them is left out. */
export function tellAbout(words: string, question: Question, store: Store, known = ''): Reply | undefined {
  const { universe } = question
  if (!universe) return undefined
  const subjects = /\bthis (?:universe|world)\b/i.test(words)
    ? []
    : [entities, works].flatMap((kinds) => whoIsMeant(words, question, store, kinds))
  const [subject] = subjects
  const told = toldOfWorld(readWorld(universe, store)).filter(({ text }) => !known.includes(text))
  const wanted = wordsOf(asWritten(words).replace(generally, ''), nameOf(subject ?? universe))
  const people = subjects.filter(({ kind }) => entities.includes(kind))
  const ofAll = people.length > 1 ? told.filter((one) => people.every((each) => isAbout(one, each))) : []
  if (ofAll.length > 0) {
    const closest = nearest(ofAll, words, wanted)
    return { content: quoted((closest.length > 0 ? closest : ofAll).slice(0, mostSentences), store) }
  }
  if (wanted.size === 0) {
    // "Who are you?" is about neither.
    const isOfAll = /\b(?:universe|world|story)\b/i.test(words) || words.includes(nameOf(universe))
    return subject || isOfAll ? introduce(subject ?? universe, told, store) : undefined
  }
  const found = nearestTold(words, wanted, told, subject)
  if (found.length > 0) return { content: quoted(found, store) }
  return subject && { content: `I found nothing about that in what is written of ${linkTo(subject, store)}.` }
}

const wordsOf = (words: string, name = '') => tellingWords(inOtherWords(words), name, languageOf(words))

/** "What happens in this scene?" asks for all of it. */
const generally =
  /\b(?:universe|world|character|place|item|movie|film|book|scene|chapter|story|about|happens?|going on|describe|explain|summari[sz]e|compare|related?|connected|between)\b/gi
const amount = /\bhow (?:many|much|often|long|far)\b/i

/** What people ask by one word, and the details of a record by another. */
const details: readonly (readonly [asked: RegExp, written: string])[] = [
  [/\bwants?\b/i, 'want motivation'],
  [/\bafraid\b/i, 'afraid fear'],
  [/\bhow old\b/i, 'age'],
  [/\btakes? place\b/i, 'era time'],
  [/\blives?\b/i, 'live home'],
  [/\b(?:job|living)\b/i, 'occupation work'],
  [/\b(?:speaks?|talks?)\b/i, 'speech speak'],
  [/\bmade of\b/i, 'material'],
  [/\blooks? like\b/i, 'hair eyes clothing'],
]

const asWritten = (question: string) =>
  details.reduce((text, [asked, written]) => text.replace(asked, written), question.replace(amount, ''))

/** A detail is only about its own record, whomever it names. */
const isAbout = ({ record, text, detail }: Told, subject: StoredRecord) =>
  record.id === subject.id || (!detail && speaksOf(text, { kind: subject.kind, name: nameOf(subject) }))

/** Of somebody named, only what speaks of them counts: "she" is none of the words that are looked for. */
function nearestTold(
  words: string,
  wanted: ReadonlySet<string>,
  told: readonly Told[],
  subject: StoredRecord | undefined,
): Told[] {
  const language = languageOf(words)
  // Words of two languages may look alike: French "faire" isn't "fair".
  const isReadable = ({ text }: Told) => language === 'en' || languageOf(text) === language
  const own = told.filter((one) => (subject ? isAbout(one, subject) : isReadable(one)))
  const likely = mostLikely(own, wanted).map((told) => ({
    ...told,
    text: [told.detail, told.text].filter(Boolean).join(' '),
    told,
  }))
  return nearest(likely, words, wanted)
    .slice(0, mostSentences)
    .map(({ told }) => told)
}

/** In a large world, thousands of sentences share a usual word. Those that may share most of them are enough. */
function mostLikely(told: readonly Told[], wanted: ReadonlySet<string>): readonly Told[] {
  if (told.length <= mostCompared) return told
  const holds = [...wanted].map((word) => mayShareWords(new Set([word])))
  return told
    .map((one) => ({ one, shared: holds.filter((isHeld) => isHeld(one.text)).length }))
    .filter(({ shared }) => shared > 0)
    .sort((a, b) => b.shared - a.shared)
    .slice(0, mostCompared)
    .map(({ one }) => one)
}

/** "Who is Vesper?" */
function introduce(subject: StoredRecord, told: readonly Told[], store: Store): Reply {
  const own = told.filter(({ record }) => record.id === subject.id).slice(0, mostSentences)
  if (own.length === 0) return { content: `Nothing is written of ${linkTo(subject, store)} yet.` }
  return { content: `${own.map(({ text }) => text).join(' ')} (${linkTo(subject, store)})` }
}

/** Sentences with links to where they stand. */
export function quoted(told: readonly Told[], store: Store): string {
  const [first] = told
  if (first && told.every(({ record }) => record.id === first.record.id)) {
    return `${told.map(({ text }) => text).join(' ')} (${linkTo(first.record, store)})`
  }
  return inLines(told.map(({ text, record }) => `${text} (${linkTo(record, store)})`))
}

export const inLines = (lines: readonly string[]) => lines.map((line) => `- ${line}`).join('\n')
