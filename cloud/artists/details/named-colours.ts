import { colourNames } from '../pictures/words/colours'
import { findAll, plainText } from '../pictures/words/find-words'

/** More than these anchor no look. */
const mostColours = 5

/** Finer words that both people and the browser know as colours. The others are told by their plain name. */
const exactNames =
  /^(?:crimson|turquoise|cyan|navy|azure|indigo|violet|lavender|magenta|olive|ivory|chestnut|copper|amber|emerald|scarlet)$/

export function namedColours(text: string): string[] {
  const plain = plainText(text)
  const colours = findAll(colourNames, plain).map(({ meaning, at }) => {
    const word = /^[a-z]+/.exec(plain.slice(at))?.[0] ?? ''
    return exactNames.test(word) ? word : meaning
  })
  return colours.slice(0, mostColours)
}
