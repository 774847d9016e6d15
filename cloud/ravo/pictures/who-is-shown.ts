import type { Store, StoredRecord } from '@/cloud/records/store'
import { namesIn } from '@/cloud/writing/known-records'
import { nameOf } from '@/cloud/writing/studio-address'
import { AskBack } from '../ask-back'
import type { Question } from '../question'
import { anyKind, kindNamed } from '../wishes/wish'
import { whoIsMeant } from '../world/who-is-meant'

/** A film may be called like a thing in it, and the thing is what can be drawn. */
const drawnKinds = [
  ['character', 'place', 'item'],
  ['scene', 'movie', 'book', 'universe'],
]
const beginning = new RegExp(
  `^(?:(?:him|her|his|it|its|them|their)\\b|(?:this|that)\\b(?: (?:${anyKind})\\b)?)`,
  'i',
)

/** Those whom a picture shows, whom it is mostly about first: "her at the harbour with Milo". */
export function whoIsShown(
  what: string,
  question: Pick<Question, 'mentioned' | 'universe' | 'shown' | 'spokenOf' | 'pictures'>,
  store: Store,
): StoredRecord[] {
  const word = beginning.exec(what)?.[0] ?? ''
  const noun = kindNamed(word.split(' ')[1] ?? '')
  if (noun === 'universe' && question.universe) return [question.universe]
  // "With @Milo" tells who else is there.
  const situation = { ...question, mentioned: [] }
  const isPerson = /^(?:him|her|his)$/i.test(word)
  const subjectKinds = noun ? [[noun]] : isPerson ? [['character']] : drawnKinds
  const [subject] = subjectKinds.flatMap((kinds) => whoIsMeant(word, situation, store, kinds))
  if (noun && !subject) {
    throw new AskBack(`Which ${noun} do you mean? Name it, or type @ to point at it.`, 'record', word)
  }
  for (const kinds of isPerson ? drawnKinds.slice(0, 1) : drawnKinds) {
    const named = whoIsMeant(what, question, store, kinds)
    const figures = named.filter((record) => !isOnlyOwner(record, what))
    const shown = [...(subject ? [subject] : []), ...(figures.length > 0 || subject ? figures : named)]
    if (shown.length > 0) return [...new Map(shown.map((record) => [record.id, record])).values()]
  }
  if (!word || question.pictures.length > 0) return []
  throw new AskBack(`I don’t know who or what “${word}” is. Type @ to point at it.`, 'record', word)
}

const placesIn = (what: string, record: StoredRecord) => namesIn(what, [{ ...record, name: nameOf(record) }])

/** "Milo’s scarf" shows no Milo. */
function isOnlyOwner(record: StoredRecord, what: string): boolean {
  const places = placesIn(what, record)
  return places.length > 0 && places.every(({ end }) => /^['’]s\b/.test(what.slice(end)))
}

/** "Her portrait", but not "her at the well". */
const owner =
  /\b(?:his|her|their|its)(?= (?!(?:at|in|on|with|under|near|by|as|and|from|beside|while|when|behind|before|wearing|too|like|\w+ing (?:an?|the|it|his|her|in|at|on))\b)\w)/i
const pronoun = new RegExp(
  `\\b(?:him|her|them)\\b(?!['’])|^(?:it|(?:this|that)(?: (?:${anyKind}))?)\\b(?!['’])`,
  'i',
)

/** "Draw her at the well" tells an artist nothing: they need the name. */
export function withName(what: string, shown: StoredRecord | undefined): string {
  if (!shown || placesIn(what, shown).length > 0) return what
  const name = nameOf(shown)
  return what.replace(owner, () => `${name}’s`).replace(pronoun, () => name)
}
