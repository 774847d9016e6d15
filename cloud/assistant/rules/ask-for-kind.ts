import type { Rule } from '../rule'
import { creating } from '../wishes/read-creation'

const called = new RegExp(
  `^(?:please )?(?:${creating}) (?:(?:an?|the|new) )*([\\p{L}\\p{N} -]{2,40}?),? (?:called|named) (.{1,80}?)[.!]*$`,
  'iu',
)

/** "Create a dragon called Smaug": Ravo doesn't know where dragons belong. */
export const askForKind: Rule = ({ text }) => {
  const [, what = '', name = ''] = called.exec(text) ?? []
  return name
    ? {
        content: `Is the ${what} a character, a place or an item? Say, for example, “Create a character called ${name}, a ${what}”.`,
      }
    : undefined
}
