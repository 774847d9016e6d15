import type { Reply, Rule } from '../rule'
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
  const order = text.replace(politely, '')
  const unclear = nameWithoutKind(order)
  if (unclear) return whichKind(unclear, order.slice(order.indexOf(unclear)))
  const [, what = '', name = ''] = called.exec(text) ?? []
  if (name) return whichKind(`the ${what}`, `${capitalised(name)}, a ${what}`)
  const [, kind = '', word = ''] = unmarked.exec(text.toLowerCase()) ?? []
  if (!kind) return undefined
  const offers = `Create ${article(kind)} ${kind} called ${capitalised(word)}`
  return { content: `If ${capitalised(word)} is a name, say “yes”, and I create the ${kind}.`, offers }
}

/** The answer takes the place of the word "thing". */
const whichKind = (what: string, told: string): Reply => ({
  content: `Is ${what} a character, a place or an item?`,
  asksFor: 'kind',
  order: `Create a thing called ${told}`,
  unclear: 'thing',
})
