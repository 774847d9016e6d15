import type { Rule } from '../rule'
import { draftText } from '../world/draft-text'
import { whoIsMeant } from '../world/who-is-meant'

/** Writes what a message asks for into the chat. Nothing is stored: the person takes what they like. */
export const writeText: Rule = (question, { call: { store } }) => {
  const { text, universe } = question
  if (!/^(?:please )?(?:write|draft)\s+\S/i.test(text)) return undefined
  const [about] = whoIsMeant(text, question, store, ['character', 'place', 'item'])
  return { content: draftText(text, { universe, about }, store) }
}
