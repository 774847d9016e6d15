import type { Idea } from '../idea'
import { type ColourName, colourNames } from '../words/colours'
import { type Cover, covers, type EditVerb, editVerbs, lampLights, parts, retouches } from '../words/edits'
import { findAll, findEvery, findFirst } from '../words/find-words'
import { hours, moods, weathers } from '../words/light'
import { nounsOf } from '../words/nouns'
import { styles } from '../words/style'

/** What is to happen to a part of a picture. */
export type WantedChange =
  | { change: 'remove' }
  /** Something else comes there: alone, or before what is there already. */
  | { change: 'replace' | 'add' }
  | { change: 'cover'; cover: Cover }
  | { change: 'colour'; colour: ColourName }
  | { change: 'shine' }
  /** Another light, weather or mood. */
  | { change: 'look' }
  /** Nobody here can draw or do that. */
  | { change: 'unknown' }

export const hasLight = (wish: string): boolean =>
  [hours, weathers, moods].some((vocabulary) => findFirst<string>(vocabulary, wish) !== undefined)

/** "Green instead of red", and "the red coat to green", both want it green. */
export function wantedColour(wish: string): ColourName | undefined {
  const wanted = wish.replace(/(?:instead of|statt|au lieu d|en vez de|en lugar de|invece d|em vez de).*/, '')
  return findEvery(colourNames, wanted).at(-1)?.meaning
}

/** "Replace the dog with a cat" wants no dog. */
export const newIn = (prompt: string): string =>
  /(?:replac|swap|ersetz|tausch|remplac|reemplaz|sustit|sostit|substit|troc|troqu).*?\s(?:with|by|for|durch|gegen|par|por|con|com)\s(.+)/is.exec(
    prompt,
  )?.[1] ??
  /を(.+?)に(?:置き換|差し替)/.exec(prompt)?.[1] ??
  prompt

const shades =
  '(?:deep|dark|light|bright|pale|soft|rich|vivid|tiefe[rs]?|dunkle[rs]?|helle[rs]?|fonce|clair|oscur[oa]|clar[oa]|scur[oa]|chiar[oa]|escur[oa])'
const article =
  /^\W*(?:an?|one|two|three|some|eine?[nrs]?|zwei|drei|une?|des|deux|trois|una?|unos|unas|dos|tres|due|tre|dei|delle|uma?|uns|dois|duas) /
const amount =
  /(?<![a-z])(?:bit|little|touch|colou?r|tone|tint|shade|hue|bisschen|wenig|farbe|farbton|peu|couleur|teinte|poco|tono|colore|pouco|cor|tom)(?![a-z])/

/** What is said beside colours: of "a dark green gate" only the gate. */
export const withoutColours = (wish: string): string =>
  findEvery(colourNames, wish).reduceRight(
    (text, { at, end }) =>
      text.slice(0, at).replace(new RegExp(`${shades}[ -]$`), '') +
      text.slice(end).replace(new RegExp(`^ ${shades}(?![a-z])`), ''),
    wish,
  )

/** "A gate" is something new, but "a deep green" and "a bit darker" speak of what is there. */
const asksForNewThing = (words: string, verbs: readonly EditVerb[]): boolean =>
  verbs.includes('add') ||
  verbs.includes('replace') ||
  (verbs.length === 0 &&
    !amount.test(words) &&
    // 緑の門 is a gate, 緑に a colour.
    (/^[のい][^をに]/.test(words) ||
      (article.test(words) && /[a-z]/.test(words.replace(article, '').replace(/\(mode: \w+\)/, '')))))

/** Words for a picture or its look, and for nothing in it. */
export const whole =
  /^(?:picture|photo|scene|szene|escena|scena|cena|imag|immagin|bild|whole|ganze|colou?r|couleur|farb|cor$|tone|tint|light|licht|lumi|luz|luce|mood|stimmung|look|palett|atmos|ambi)/

export function wantedChange({ wish }: Idea, hasReference: boolean): WantedChange {
  const hasShape = hasReference || nounsOf(newIn(wish)).some(({ kind }) => kind !== 'setting')
  const words = withoutColours(wish)
  const verbs = findAll(editVerbs, wish).map(({ meaning }) => meaning)
  const isNew = asksForNewThing(words, verbs)
  const cover = findFirst(covers, wish)
  if (cover && !hasReference && isNew) return { change: 'cover', cover }
  if (verbs.includes('remove') || wish.includes('mode: remove')) return { change: 'remove' }
  if (hasShape && isNew && !verbs.includes('add')) return { change: 'replace' }
  if (hasReference || (hasShape && isNew)) return { change: 'add' }
  const isLit = wish.includes('mode: relight') || findFirst(retouches, words) === 'highlight'
  if (isLit || (findFirst(lampLights, words) && !verbs.includes('make'))) return { change: 'shine' }
  const isPart = findAll(parts, wish).some(({ meaning }) => meaning !== 'unfindable')
  const colour = isNew && !isPart ? undefined : wantedColour(wish)
  if (colour && !hasLight(words)) return { change: 'colour', colour }
  // Of "a neon sign" only the neon could be done.
  const [, head = ''] =
    /^\W*(?:[a-z' ]*into )?an? (?:[a-z-]+ )+([a-z]+)\W*(?:\(mode: \w+\))?$/.exec(words) ?? []
  const isOfPicture =
    whole.test(head) ||
    /^(?:sky|glow|haze|air|paint|draw|sketch|style|effect)/.test(head) ||
    hasLight(head) ||
    findFirst(retouches, head) !== undefined
  if (isNew && head && !isOfPicture) return { change: 'unknown' }
  const isUnderstood =
    hasLight(words) || [styles, retouches].some((all) => findFirst<string>(all, words) !== undefined)
  return { change: isUnderstood ? 'look' : 'unknown' }
}
