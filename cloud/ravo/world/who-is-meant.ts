import type { Store, StoredRecord } from '@/cloud/records/store'
import { type KnownRecord, knownRecords, namesIn } from '@/cloud/writing/known-records'
import { linkTo, nameOf } from '@/cloud/writing/studio-address'
import { AskBack } from '../ask-back'
import { inWords } from '../in-words'
import type { Question } from '../question'

type Situation = Pick<Question, 'mentioned' | 'universe' | 'shown' | 'spokenOf'>

const pointing = /\b(?:this|that|these|here|it|its|he|him|his|she|her|hers|they|them|their)\b/i
const pronoun = /\b(?:it|its|he|him|his|she|her|hers|they|them|their)\b/i

/**
 * Whom some words speak of: those whose names they hold, else whom the message points at, else whom the talk was about,
 * else what the page shows. Where a name fits two, the one that was pointed at counts; without that, Ravo asks.
 */
export function whoIsMeant(
  words: string,
  { mentioned, universe, shown, spokenOf }: Situation,
  store: Store,
  kinds: readonly string[],
  known: readonly KnownRecord[] = knownRecords(universe, store),
): StoredRecord[] {
  const fits = ({ kind }: { kind: string }) => kinds.includes(kind)
  const pointedAt = mentioned.filter(fits)
  const isPointedAt = ({ id }: KnownRecord) => pointedAt.some((record) => record.id === id)
  const elsewhere = pointedAt.filter(({ id }) => !known.some((one) => one.id === id))
  const all = [...elsewhere.map(({ id, kind, fields }) => ({ id, kind, name: nameOf({ fields }) })), ...known]

  const named = namesIn(words, all.filter(fits)).flatMap(({ at, end, records }) => {
    const said = words.slice(at, end).toLowerCase()
    // "Corin" is Corin, also where there is a Corin Vale.
    const whole = records.filter(({ name }) => name.trim().toLowerCase() === said)
    const [fitting] = whole.length === 1 ? whole : records.length === 1 ? records : []
    const chosen = records.find(isPointedAt) ?? fitting
    if (!chosen) throw new AskBack(whichOf(records, store), 'record', words.slice(at, end))
    return store.find(chosen.kind, chosen.id) ?? []
  })
  if (named.length > 0) return [...new Map(named.map((record) => [record.id, record])).values()]
  if (pointedAt.length > 0) return pointedAt
  if (spokenOf && fits(spokenOf) && pronoun.test(words)) return [spokenOf]
  return shown && fits(shown) && pointing.test(words) ? [shown] : []
}

export function whichOf(records: readonly Pick<KnownRecord, 'id' | 'kind'>[], store: Store): string {
  const links = records.flatMap(({ kind, id }) => {
    const record = store.find(kind, id)
    return record ? `the ${kind} ${linkTo(record, store)}` : []
  })
  return `Which one do you mean: ${inWords(links, 'or')}? Type @ to point at one.`
}
