/*
 * Reads a follow-up such as “Also Old Marrow” as wishes to create, though it names no kind. The
 * kind comes from the last successful creation in the latest entry of former, the name and lore
 * from nameAndLore. An empty array means that the message is not of this sort.
 */
import { sentenceEnd } from '@/cloud/artists/talk/sentences'
import type { Store } from '@/cloud/records/store'
import { namesIn, knownRecords } from '@/cloud/writing/known-records'
import { nameOf } from '@/cloud/writing/studio-address'
import type { Question } from '../question'
import { nameAndLore } from './read-creation'
import type { Wish } from './wish'

const entities = ['character', 'place', 'item'] as const
const word = "\\p{Lu}[\\p{L}’'-]*"
const further = new RegExp(
  `^(?:(?:[Aa]nd|[Aa]lso|[Pp]lus|[Nn]ow|[Tt]hen|[Nn]ext)[,:]?\\s+)+(?:(?:her|his|their|its)\\s+(?<tie>\\p{Ll}+)\\s+)?(?<called>${word}(?:\\s+(?:(?:of|the)\\s+)*${word})*(?:,.+|\\s+(?:who|which|where|with)\\b.+)?[.!]*)$`,
  'u',
)

/** Somebody was just made: "And her brother Corin, who rings the bells. Also Old Marrow" makes more of their kind. */
export function anotherOne(question: Question, store: Store): Wish[] {
  const { text, former, spokenOf, universe } = question
  const made = former.at(-1)?.actions?.findLast(({ type, success }) => type === 'create' && success)
  const kind = entities.find((one) => one === made?.entity)
  if (!kind || text.length > 500) return []
  const wishes = text.split(sentenceEnd).map((sentence): Wish | undefined => {
    const { tie, called = '' } = further.exec(sentence.trim())?.groups ?? {}
    const { name, lore } = nameAndLore(called)
    const isKnown = namesIn(name, knownRecords(universe, store)).length > 0
    if (!name || isKnown) return undefined
    // If nameOf gives “Mara”, then “And her brother Corin, who rings the bells.” gets the lore
    // “Mara’s brother. Corin rings the bells.”
    const tied = tie && spokenOf && `${nameOf(spokenOf)}’s ${tie}.`
    return { do: 'create', kind, name, lore: [tied, lore].filter(Boolean).join(' ') }
  })
  // One sentence without a new name empties the whole result, so a message is never half
  // understood.
  return wishes.every((wish) => wish !== undefined) ? wishes : []
}
