import type { Store } from '../records/store'
import { placesOf } from '../writing/known-records'
import { nameOf } from '../writing/studio-address'
import { inWords } from './in-words'
import { type Question, readWords, recordKinds } from './question'
import { takenUp } from './taken-up'
import { kindMeant } from './wishes/kind-described'
import { onlyNames } from './world/only-names'
import { whoIsMeant } from './world/who-is-meant'

/**
 * "Which Mara do you mean?" – "Mara Voss." A message that only answers this is the one before, about her. Whatever says
 * more is read by itself: nobody is renamed because they are spoken of.
 */
export function completedQuestion(question: Question, store: Store): Question {
  const { text, former, mentioned, universe } = question
  const order = takenUp(question)
  if (order) return { ...question, text: order }
  const { asksFor, unclear = '', order: asked = '' } = former.at(-1) ?? {}
  if (!asksFor || asksFor === 'name' || text.length > 100 || text.endsWith('?')) return question
  const kind = kindMeant(text)
  // "Is Dawn a character, a place or an item?" – "A sword."
  if (asksFor === 'kind') return kind ? { ...question, text: withAnswer(asked, unclear, kind) } : question
  // "The character Harbour or the place Harbour?" – "The place."
  const meant = whoIsMeant(kind ? unclear : text, { mentioned, universe }, store, kind ? [kind] : recordKinds)
  if (!onlyNames(text, meant)) return question
  const before = readWords(asked, store)
  return {
    ...question,
    text: withAnswer(before.text, unclear, inWords(meant.map(nameOf))),
    mentioned: [...meant, ...before.mentioned],
    universe: universe ?? meant.find((record) => record.kind === 'universe'),
  }
}

function withAnswer(text: string, unclear: string, answer: string): string {
  const [at] = unclear ? placesOf(unclear.toLowerCase(), text.toLowerCase()) : []
  return at === undefined ? text : text.slice(0, at) + answer + text.slice(at + unclear.length)
}
