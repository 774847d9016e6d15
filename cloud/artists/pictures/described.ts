import { colourAt } from './words/colour-near'
import { type ColourName, colourNames } from './words/colours'
import { countOf } from './words/counts'
import { findAll } from './words/find-words'
import { isSmallWord } from './words/languages'
import { type Noun, wordsFor } from './words/nouns'
import { type Pose, poses } from './words/poses'

/** Something that the words name, and how. */
export interface Named<What> {
  what: What
  count: number
  colour?: ColourName
  pose?: Pose
  /** Where in the wish. Of what was only told, the item stands before all else and its place behind. */
  at: number
}

/** One that stands in the wish, or only in what is told, where it has a colour as well. */
export type ToldNoun = Noun & { colour?: ColourName }

export function describe(noun: ToldNoun, wish: string, nouns: readonly Noun[]): Named<unknown> {
  if (!nouns.includes(noun)) {
    const { what, colour, kind } = noun
    return { what, count: 1, colour, at: kind === 'thing' ? 0 : wish.length }
  }
  const isAlone = noun.kind !== 'setting' && nouns.filter(({ kind }) => kind !== 'setting').length === 1
  const next = nouns.find(({ at, kind }) => at > noun.end && (kind === 'role' || kind === 'animal'))
  const [pose] = findAll(poses, wish.slice(0, next?.at))
    .map(({ meaning }) => meaning)
    .slice(-1)
  return {
    what: noun.what,
    at: noun.at,
    count: noun.kind === 'setting' ? 1 : countOf(wish, noun, wordsFor(noun)),
    colour: colourAt(wish, noun) ?? (isAlone ? colourApart(wish, noun) : undefined),
    pose: noun.kind === 'animal' ? pose : undefined,
  }
}

/** "Teapot, blue" and "voiture de sport rouge" speak of nothing else, but "hedgehog with a red scarf" does. */
function colourApart(wish: string, { end }: Noun): ColourName | undefined {
  const found = findAll(colourNames, wish).find(({ at }) => at >= end)
  if (!found) return undefined
  const between = wish.slice(end, found.at)
  const behind = /^[^,;:.\n]*/.exec(wish.slice(found.end))?.[0] ?? ''
  const isOwn = /^(?: (?:de|di|da|of) [a-z]+)? $|[,;:.\n] *(?:[a-z]{1,4} )?$/.test(between)
  return isOwn && (behind.match(/[a-z]+/g) ?? []).every(isSmallWord) ? found.meaning : undefined
}
