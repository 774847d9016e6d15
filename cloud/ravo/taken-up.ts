import type { Question } from './question'
import { agreement } from './rules/agreed-deletion'
import { politely } from './wishes/read-wishes'

const doingSo =
  /^(?:yes,? )?(?:please )?(?:add|create|make|write) (?:it|that|them|him|her)(?:,? please)?[.!]*$/i
const takingBack =
  /^(?:undo|revert|(?:change|put|turn|take|set) (?:it|that|this) back)(?: (?:it|that|this))?(?:,? please)?[.!]*$/i

/** "Yes, add her" and "undo that" stand for what Ravo's last reply keeps for them. */
export function takenUp({ text, former }: Pick<Question, 'text' | 'former'>): string | undefined {
  const { offers, undo } = former.at(-1) ?? {}
  if (offers && (agreement.test(text) || doingSo.test(text))) return offers
  return undo && takingBack.test(text.replace(politely, '')) ? undo : undefined
}
