import { findFirst, plainText } from '../pictures/words/find-words'
import { featureWords, garmentWords, hatWords } from '../pictures/words/looks'
import { nounsOf } from '../pictures/words/nouns'
import { sentencesOf } from '../talk/sentences'

/** Everybody has eyes and skin; whoever tells of them seldom describes them. */
const { eyes: _eyes, skin: _skin, ...features } = featureWords

/** What lore tells of somebody's looks, in its own sentences. */
export const toldLooks = (lore: string): string =>
  sentencesOf(lore)
    .filter((sentence, index) => {
      const plain = plainText(sentence)
      // Lines such as "Hair: grey" fill a field of their own.
      if (plain.includes(':')) return false
      if (index === 0 && nounsOf(plain)[0]?.kind === 'animal') return true
      return [features, garmentWords, hatWords].some((words) => findFirst<string>(words, plain) !== undefined)
    })
    .join(' ')
