import type { Rule } from '../rule'
import { agreedDeletion } from './agreed-deletion'
import { carryOutWishes } from './carry-out-wishes'
import { chosenModel } from './chosen-model'
import { nearestSentences } from './nearest-sentences'
import { thingsToTry } from './things-to-try'

/** In order: the first that answers counts. The last one always does. */
export const rules: readonly Rule[] = [
  chosenModel,
  agreedDeletion,
  carryOutWishes,
  nearestSentences,
  (question, { call }) => thingsToTry(question, call.store),
]
