import type { Rule } from '../rule'
import { nameWithoutKind } from '../wishes/kind-described'
import { capitalised, creating } from '../wishes/read-creation'
import { politely } from '../wishes/read-wishes'
import { anyKind, article } from '../wishes/wish'

const called = new RegExp(
  `^(?:please )?(?:${creating}) (?:(?:an?|the|new) )*((?!.*\\b(?:${anyKind})\\b)[\\p{L}\\p{N} -]{2,40}?),? (?:called|named) (.{1,80}?)[.!]*$`,
  'iu',
)
/** "Create a character mara" may be a name, and "Create a character arc" isn't. */
const unmarked =
  /^(?:create|new) (?:(?:an?|new) )*(character|place|item) (\p{Ll}[\p{L}-]+(?: \p{Ll}[\p{L}-]+)?)[.!]*$/u

/** Asks where something belongs, or whether a word is a name, rather than making something nobody wants. */
export const askForKind: Rule = ({ text }) => {
  const unclear = nameWithoutKind(text.replace(politely, ''))
  if (unclear) {
    return {
      content: `Is ${unclear} a character, a place or an item? Say, for example, “Create an item called ${unclear}”.`,
    }
  }
  const [, what = '', name = ''] = called.exec(text) ?? []
  if (name) {
    return {
      content: `Is the ${what} a character, a place or an item? Say, for example, “Create a character called ${capitalised(name)}, a ${what}”.`,
    }
  }
  const [, kind, word = ''] = unmarked.exec(text.toLowerCase()) ?? []
  return kind
    ? { content: `If that is a name, say “Create ${article(kind)} ${kind} called ${capitalised(word)}”.` }
    : undefined
}
