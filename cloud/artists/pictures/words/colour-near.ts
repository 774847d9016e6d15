import { mixed } from '../colour'
import type { Colour } from '../render/mesh'
import { type ColourName, colourNames, colourOf } from './colours'
import { findEvery, patternOf } from './find-words'
import { isSmallWord, languagesOf } from './languages'
import { phraseBefore, type Place } from './phrases'

/** "Is", or a colon, and what follows. */
const verb = /^(?:\s+(?:is|are|ist|sind|est|sont|es|son|sono|e|sao)(?![a-z])|\S{0,5}:)?([^,.;:\n]{0,32})/

/**
 * The colour that belongs to a word between two places: it stands before it, as in "a long red coat", or behind, as in
 * "un manteau rouge", "hair: black" and "eyes are green".
 */
export function colourAt(text: string, { at, end, after }: Place): ColourName | undefined {
  const [before] = findEvery(colourNames, text.slice(Math.max(after, phraseBefore(text, at)), at))
  if (before) return before.meaning
  const [, behind = ''] = verb.exec(text.slice(end)) ?? []
  const [found] = findEvery(colourNames, behind)
  const between = behind.slice(0, found?.at).match(/[a-z]+/g) ?? []
  if (!found || between.length > 2 || between.some(isSmallWord)) return undefined
  // Where colours always stand behind, as in "un gato negro durmiendo", it belongs to nothing else.
  const spoken = languagesOf(text)
  if (between.length === 0 && !spoken.includes('en') && !spoken.includes('de')) return found.meaning
  // In "a dog, red roses" and "lamp red light", it belongs to what comes next.
  const [next = ''] = /^\s+[a-z]+/.exec(behind.slice(found.end)) ?? []
  const shades = /clair|fonc|oscur|clar|scur|chiar|escur/
  return !next || isSmallWord(next.trim()) || shades.test(next) ? found.meaning : undefined
}

/** The colour of the first of some words that has one. */
export function nameNear(text: string, words: string): ColourName | undefined {
  const places = text.matchAll(patternOf(words, undefined, 'g'))
  for (const { index, 0: word } of places) {
    const colour = colourAt(text, { at: index, end: index + word.length, after: 0 })
    if (colour) return colour
  }
  return undefined
}

export function colourNear(text: string, words: string): Colour | undefined {
  const name = nameNear(text, words)
  return name && dyed(name)
}

/** Cloth and paint are a little duller than the colour itself. */
export const dyed = (name: ColourName): Colour => mixed(colourOf(name), [0.4, 0.4, 0.4], 0.12)
