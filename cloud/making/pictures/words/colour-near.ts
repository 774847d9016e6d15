import { mixed } from '../colour'
import type { Colour } from '../render/mesh'
import { type ColourName, colourNames, colourOf } from './colours'
import { findAll } from './find-words'

/** The colour that stands closest before a word, or right behind it as in French: "a long red coat". */
export function nameNear(text: string, thing: RegExp): ColourName | undefined {
  const at = text.search(thing)
  if (at < 0) return undefined
  const before =
    text
      .slice(Math.max(0, at - 30), at)
      .split(/[,.;\n]|(?<![a-z])(?:and|und|et|y|e)(?![a-z])/)
      .at(-1) ?? ''
  const behind = text.slice(at, at + 26).split(/[,.;\n]/)[0] ?? ''
  return (findAll(colourNames, before).at(-1) ?? findAll(colourNames, behind)[0])?.meaning
}

export function colourNear(text: string, thing: RegExp): Colour | undefined {
  const name = nameNear(text, thing)
  return name && mixed(colourOf(name), [0.4, 0.4, 0.4], 0.12)
}
