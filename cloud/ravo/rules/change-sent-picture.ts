import { newVersion } from '../pictures/new-version'
import type { Rule } from '../rule'

/** "Make the coat red", said of a picture that was sent along. */
export const changeSentPicture: Rule = (question, hands) => {
  const { text, pictures } = question
  return pictures.length > 0 && !text.endsWith('?') ? newVersion(text, question, hands) : undefined
}
