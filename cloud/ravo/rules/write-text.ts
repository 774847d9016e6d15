import { Refusal } from '@/cloud/records/refusal'
import { draftText } from '@/cloud/writing/draft-text'
import type { Rule } from '../rule'
import { politely } from '../wishes/read-wishes'
import { whoIsMeant } from '../world/who-is-meant'

/** Writes what a message asks for into the chat. Nothing is stored: the person takes what they like. */
export const writeText: Rule = (question, { call: { store } }) => {
  const { text, universe } = question
  if (!/^(?:write|draft)\s+\S/i.test(text.replace(politely, ''))) return undefined
  const [about] = whoIsMeant(text, question, store, ['character', 'place', 'item'])
  try {
    return { content: draftText(text, { universe, about, isTold: false }, store) }
  } catch (refusal) {
    if (refusal instanceof Refusal) return { content: refusal.message }
    throw refusal
  }
}
