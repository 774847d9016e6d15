/*
 * Answers greetings and thanks by fixed patterns, and lets `thingsToTry` add examples to a
 * greeting.
 */
import type { Rule } from '../rule'
import { thingsToTry } from './things-to-try'

const greeting = /^(?:hi|hello|hey|good (?:morning|afternoon|evening)|(?:hi|hello|hey),? ravo)[.!]*$/i
const thanks =
  /^(?:(?:ok|okay|great|perfect|cool|nice|wow|super)[,.!]* ?)*(?:thx|thanks?(?: you)?(?: (?:so|very) much| a lot)?(?:,? ravo)?)?[.!]*$/i

export const smallTalk: Rule = async (question, { call: { store } }) => {
  if (greeting.test(question.text)) {
    // With `former` emptied, a greeting gets the full introduction, even while a name is still
    // owed.
    const { content } = await thingsToTry({ ...question, former: [] }, store)
    return { content: `Hello! ${content}` }
  }
  return thanks.test(question.text) ? { content: 'You’re welcome. What shall we make next?' } : undefined
}
