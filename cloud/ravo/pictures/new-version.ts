import type { Hands } from '../hands'
import type { Question } from '../question'
import type { Reply } from '../rule'
import { offerModels } from './offer-models'
import { picturesOfWorld } from './wanted-pictures'

/** Changes the given pictures as they are told to. The new one lies beside them. */
export async function newVersion(changes: string, question: Question, hands: Hands): Promise<Reply> {
  const wanted = hands.decide(() => picturesOfWorld({ what: changes, count: 1 }, question, hands.call.store))
  return {
    content: 'Choose a model, and I make a new version. The original stays.',
    ...(await offerModels(wanted, hands)),
  }
}
