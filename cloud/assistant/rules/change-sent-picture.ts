import { offerModels } from '../pictures/offer-models'
import { wantedPicture } from '../pictures/wanted-picture'
import type { Rule } from '../rule'

/** "Make the coat red", said of a picture that was sent along. */
export const changeSentPicture: Rule = async (question, hands) => {
  const { text, pictures } = question
  if (pictures.length === 0 || text.endsWith('?')) return undefined
  const wanted = hands.decide(() => wantedPicture({ what: text, count: 1 }, question, hands))
  return {
    content: 'Choose a model, and I make a new version. The original stays.',
    ...(await offerModels([wanted], hands)),
  }
}
