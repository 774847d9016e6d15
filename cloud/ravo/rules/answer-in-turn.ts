import type { Store } from '@/cloud/records/store'
import { nameOf } from '@/cloud/writing/studio-address'
import { AskBack } from '../ask-back'
import type { Hands } from '../hands'
import { inWords, tellUnread } from '../in-words'
import { type Question, requestOf } from '../question'
import { askedBack, type Reply, type Rule } from '../rule'
import { findPrompt } from '../studio-prompts/all-prompts'
import { readParts } from '../wishes/read-parts'
import { whoIsMeant } from '../world/who-is-meant'
import { asksOfWorld } from './nearest-sentences'

/** Whoever sends more has a text to work with. */
const longestRequest = 1000

const listing = /^(?:list|show)\s/i

/** "Who is Mara? And draw her." The text or the answer comes first, then what else was asked for. */
export const answerInTurn =
  (answer: Rule): Rule =>
  async (question, hands) => {
    const { text } = question
    const parts = text.length > longestRequest || findPrompt(text) ? undefined : readParts(text)
    if (!parts || !(parts.isText || listing.test(parts.first) || asksOfWorld(parts.first))) return undefined
    const { first, orders, left } = parts
    const next = {
      ...question,
      ...hands.decide(() => nextQuestion(first, orders, question, hands.call.store)),
    }
    const answered = await answer({ ...question, text: first }, hands)
    const done = orders.length > 0 ? await answerOrAsk(next, hands, answer) : undefined
    if (!answered && !done) return undefined
    const unread = [...(answered ? [] : [first]), ...(done ? [] : orders), ...left]
    const content = [answered?.content, done?.content, tellUnread(unread)]
    return { ...answered, ...done, content: content.filter(Boolean).join('\n\n') }
  }

/** The first part has its answer already: what the person says next completes only the second. */
async function answerOrAsk(question: Question, hands: Hands, answer: Rule): Promise<Reply | undefined> {
  try {
    return await answer(question, hands)
  } catch (failure) {
    if (failure instanceof AskBack) return askedBack(failure, requestOf(question))
    throw failure
  }
}

/** "Her" is whom the first part was about. */
function nextQuestion(first: string, orders: readonly string[], question: Question, store: Store) {
  const text = orders.join('\n')
  const meant = whoIsMeant(first, question, store, ['character', 'place', 'item'])
  if (meant.length > 1) return { text: text.replace(/\bthem\b/i, inWords(meant.map(nameOf))) }
  const [spokenOf] = meant
  return { text, ...(spokenOf && { spokenOf, hasJustNamed: true }) }
}
