import type { Reply, Rule } from '../rule'
import { nearestSentences } from './nearest-sentences'

/** In order: the first that answers counts. */
export const rules: readonly Rule[] = [nearestSentences]

export const notUnderstood: Reply = {
  content: 'I work by rules here, and this is none that I know.',
}
