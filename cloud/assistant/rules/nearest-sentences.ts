/*
 * Answers a question with sentences quoted from the descriptions of the universe and its
 * characters, places and items. Each sentence carries its record through the ranking, so that the
 * answer can link to where it stands.
 */
import { languageOf, tellingWords } from '@/cloud/making/talk/languages'
import { nearest } from '@/cloud/making/talk/nearest'
import { sentencesOf } from '@/cloud/making/talk/sentences'
import { givenText } from '@/cloud/records/sent-values'
import type { StoredRecord } from '@/cloud/records/store'
import { studioAddress } from '../studio-address'
import type { Rule } from '../rule'

const mostSentences = 5

/** Tells what stands in the universe about a question, and where. */
export const nearestSentences: Rule = ({ text, universe }, { call: { store } }) => {
  // Either a question mark at the end or an opening word such as "tell" is enough, so "Describe
  // the harbour" counts too.
  if (!universe || !/\?\s*$|^(?:who|what|where|when|why|how|which|tell|describe)\b/i.test(text))
    return undefined
  const records = ['character', 'place', 'item'].flatMap((kind) => store.inUniverse(kind, universe))
  const sentences = [universe, ...records].flatMap((record) =>
    sentencesOf(record.fields.description).map((sentence) => ({
      text: sentence,
      of: 'self' as const,
      record,
    })),
  )
  const found = nearest(sentences, text, tellingWords(text, '', languageOf(text))).slice(0, mostSentences)
  // An empty result must be undefined, not an empty reply, or the rule after this one would never
  // be reached.
  if (found.length === 0) return undefined
  return { content: found.map(({ text, record }) => `- ${text} (${linkTo(record)})`).join('\n') }
}

const linkTo = (record: StoredRecord) =>
  `[${givenText(record.fields.name) ?? 'Untitled'}](${studioAddress(record)})`
