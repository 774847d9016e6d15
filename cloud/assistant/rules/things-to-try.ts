/*
 * Builds the reply for messages that no earlier rule has answered: up to three sentences to try,
 * chosen by what is open. Suggestions for the page come first, then one order, then general
 * examples as far as there is room.
 */
import { ravoContextSuggestions } from '@/frontend/lib/assistant/context-suggestions'
import type { Store } from '@/cloud/records/store'
import { pageKind } from '../prompts/page-kind'
import type { Question } from '../question'
import type { Reply } from '../rule'
import { linkTo, nameOf } from '../studio-address'
import { asksOfWorld } from './nearest-sentences'

/** Says honestly what Ravo is here, and what it would understand on this page. */
export function thingsToTry(question: Question, store: Store): Reply {
  const { universe, shown, shot, cut } = question
  // Two at most, which leaves one of the three places for the order below.
  const asked = ravoContextSuggestions(pageKind(question, store)).slice(0, 2)
  const drawn = shown && ['character', 'place', 'item'].includes(shown.kind) ? nameOf(shown) : undefined
  const edit = shot ? 'Make it a close-up with a slow push' : cut && 'Let the title rise'
  // A selected shot or open cut comes before the open record. With only the character Mara open,
  // the order is "Draw Mara"; without a universe, it is to create one.
  const orders = universe
    ? [edit || (drawn ? `Draw ${drawn}` : 'Create a character called Mara, a smith who is afraid of water')]
    : ['Create a universe called Saltmere, a coast where the tide brings letters']
  const others = universe ? [`Who lives in ${nameOf(universe)}?`, 'Create a place called The Salt Stair'] : []
  const things = [...asked, ...orders, ...others].slice(0, 3).map((thing) => `- “${thing}”`)
  const isUnanswered = universe && asksOfWorld(question.text)
  const found = isUnanswered
    ? `I found nothing about that in what is written of ${linkTo(universe, store)}. `
    : ''
  return {
    content: `${found}I work by rules here, and understand plain requests. Try, for example:\n\n${things.join('\n')}`,
  }
}
