import { readIdea } from '../idea'
import type { Known } from '../known'
import { countOf } from '../words/counts'
import { type EditVerb, editVerbs, type Part, parts, retouches, type Side, sides } from '../words/edits'
import { findAll, findFirst } from '../words/find-words'
import { isSmallWord } from '../words/languages'
import { weathers } from '../words/light'
import { type Noun, nounsOf, wordsFor } from '../words/nouns'
import { definite, phraseBefore } from '../words/phrases'
import { styles } from '../words/style'
import { tokens } from '../words/tokens'
import { hasLight, wantedColour, whole, withoutColours } from './wanted-change'

/** Whom or what of a picture a wish means. */
export type Target = Exclude<Part, 'background' | 'unfindable'> | 'person' | 'people' | Things

export interface Things {
  thing: Noun['what']
  areSeveral: boolean
}

/** What is to happen to a whole picture. */
export type WantedEdit =
  /** A change of that part alone. */
  | { edit: 'part'; target: Target; isGone: boolean }
  /** Nobody can tell from the picture where that is. */
  | { edit: 'unfindable' | 'unknown' }
  | { edit: 'extend'; sides: Side[] }
  /** Whoever is in the picture goes to another place. `what` is named to be there. */
  | { edit: 'move'; what?: Noun; isLook: boolean }
  /** `wish` speaks of nothing else: what the picture shows already isn't drawn again. */
  | { edit: 'add'; what: Noun; wish: string }
  | { edit: 'look' }

/** Whoever writes more than that describes a picture. */
const longestCommand = 160

const withinPicture =
  /(?<![a-z])(?:scene|picture|image|photo|canvas|frame|szene|bild|leinwand|toile|cadre|escena|imagen|lienzo|scena|immagine|tela|cena|imagem|zoom out|uncrop|mode: outpaint)|シーン|画像|写真|キャンバス/

/** A place that somebody is put in has such a word before it; "make the forest darker" hasn't. */
const towards =
  /(?:(?<![a-z])(?:in|into|on|onto|at|to|by|through|with|im|ins|am|an|ans|auf|vor|durch|mit|dans|sur|a|au|aux|en|par|avec|con|por|hasta|nel|nello|nella|nell|su|sul|sulla|al|alla|no|na|num|numa|em|com) ?'?(?:[a-z]+'? ){0,4})$/

/** "Remove her" means somebody, "her ribbon" doesn't. */
const pronoun =
  /(?<![a-z])(?:him|her(?! (?!from|out|in|on|at|with|and|to )[a-z])|them|me|us|ihn|sie|ihm|uns|known[a-z]{2})(?![a-z])|彼/

/** "Remove him from the boat" leaves the boat there. */
const leaver = /(?<![a-z])(?:him|her|them|me|us|ihn|sie|uns|known[a-z]{2}) (?:from|out|off|aus|von|vom) /

/** "Make the ribbon blue" names what nobody can find here, "make the mood blue" the whole. */
const pointed =
  /(?<![a-z])(?:the|her|his|its|their|my|der|die|das|den|ihren?|seinen?|le|la|les|son|sa|el|los|las|su|il|lo|gli|suo|sua) ([a-z]+)/
const namesThing = (wish: string): boolean => {
  const [, word] = pointed.exec(withoutColours(wish)) ?? []
  return word !== undefined && !whole.test(word)
}

const verbsIn = (wish: string): EditVerb[] =>
  wish.length < longestCommand ? findAll(editVerbs, wish).map(({ meaning }) => meaning) : []

/** Begins what people say of a picture: "Show the castle", "Only the castle", "Holding the lamp" */
const describing = new RegExp(
  `^(?:(?:re)?(?:show|draw|creat|gener|imagin|render|depict|sketch|illustr|photo|film|view|see|combin|kombin)|zeig|zeichn|erstell|montr|dessin|muestr|dibuj|mostr|disegn|desenh|cre[ae]|all|both|only|just|now|here|nur|tout|tod[oa]|tutt|[a-z]{3,}ing$|${tokens.source})`,
)

/**
 * "Set the castle on fire" and "flood the street" are orders, since pictures aren't described so. "Darken the forest" and
 * "restyle the picture as a comic" speak of its look.
 */
function orderIn(wish: string): { isOfLook: boolean } | undefined {
  if (wish.length >= longestCommand) return undefined
  const [, word = 'a', what = ''] =
    /^\W*(?:(?:please|bitte) )?([a-z]+) (?:(?:the|that|her|him|them|den|das|die|le|la|les|el|los|las|il|lo|gli|o) |l')([a-z]*)/.exec(
      wish,
    ) ?? []
  if (isSmallWord(word) || describing.test(word)) return undefined
  return { isOfLook: findFirst(retouches, word) !== undefined || whole.test(what) }
}

/** "Take her to the harbour" */
const onTheWay = /(?<![a-z])(?:(?:in|on)?to|ins|nach|zum|zur) (?:[a-z]+ ){0,4}$/

/** Whether the words say what is to be seen, and not only what is to change. */
export function describesPicture(prompt: string, known: readonly Known[] = []): boolean {
  const { wish } = readIdea(prompt, 0, 0, known)
  return verbsIn(wish).length === 0 && !orderIn(wish)
}

/** In a clip, "follow the woman" tells what happens. */
export const describesClip = (prompt: string): boolean => verbsIn(readIdea(prompt, 0, 0).wish).length === 0

/** "Alla donna", "auf ihrem Tisch" */
const owned =
  /(?<![a-z])(?:(?:a|da|de|ne|su)l(?:l[aeo])?|agli|du|aux?|beim|[dn][ao]s?|aos?|her|his|their|its|my|ihre[mnrs]?|seine[mnrs]?|meine[mnrs]?|son|sa|ses|sus?|suo|sua|seu) $/
const anybodyKnown = new RegExp(`${tokens.source}(?:'s)?`, 'g')

/** What a wish adds. "Next to the woman" and "on her table" name what is there. */
function addedBy(wish: string, nouns: readonly Noun[]): { what: Noun; wish: string } | undefined {
  const things = nouns.filter(({ kind }) => kind === 'role' || kind === 'animal' || kind === 'thing')
  const isThere = ({ at, end }: Noun) => {
    const before = wish.slice(0, phraseBefore(wish, at))
    return definite.test(before) || owned.test(before) || /^性?の[隣横上下前後そ]/.test(wish.slice(end))
  }
  const what = things.find((noun) => !isThere(noun)) ?? things[0]
  if (!what) return undefined
  const others = nouns.filter((noun) => noun !== what && isThere(noun))
  const own = others.reduceRight(
    (text, { at, end }) => text.slice(0, phraseBefore(wish, at)) + text.slice(end),
    wish,
  )
  return { what, wish: own.slice(0, what.end) + own.slice(what.end).replace(anybodyKnown, ' ') }
}

export function wantedEdit(prompt: string, known: readonly Known[] = []): WantedEdit {
  const { wish } = readIdea(prompt, 0, 0, known)
  const verbs = verbsIn(wish)
  const asks = (verb: EditVerb) => verbs.includes(verb)
  const nouns = nounsOf(wish)
  const named = findAll(parts, wish).map(({ meaning }) => meaning)

  const grown = findAll(sides, wish).map(({ meaning }) => meaning)
  if (asks('extend') && (grown.length > 0 || withinPicture.test(wish)))
    return { edit: 'extend', sides: grown }

  const target = targetOf(wish, nouns, named)
  const isColoured = wantedColour(wish) !== undefined && !findFirst(weathers, wish)
  const place = nouns.find(({ kind }) => kind === 'setting')
  const isThere = place && (named.includes('background') || towards.test(wish.slice(0, place.at)))
  const isPut = !nouns.some(({ kind }) => kind === 'thing' || kind === 'animal')
  const added = addedBy(wish, nouns)
  const what = added?.what
  const isLook =
    hasLight(wish) ||
    findFirst(styles, wish) !== undefined ||
    findFirst(retouches, wish) !== undefined ||
    (isColoured && !target)
  if (asks('remove')) return partOf(target, true)
  const isSent =
    place && onTheWay.test(wish.slice(0, place.at)) && (target === 'person' || target === 'people')
  const order = verbs.length === 0 && !isSent && orderIn(wish)
  if (order && isColoured && target && named.length > 0) return partOf(target)
  if (order) return { edit: isLook && order.isOfLook ? 'look' : 'unknown' }
  if (place && (isThere ? isPut || verbs.length === 0 : verbs.length === 0)) {
    return { edit: 'move', what, isLook }
  }
  // What comes instead has another outline, so a person must say how much room it has.
  if (asks('replace') && (!isLook || nouns.length > 0)) return { edit: 'unfindable' }
  if (asks('add') && added) return { edit: 'add', ...added }
  if (isColoured && target && (asks('make') || named.length > 0)) return partOf(target)
  return { edit: isLook || verbs.length === 0 ? 'look' : 'unknown' }
}

const partOf = (target: Target | 'unfindable' | undefined, isGone = false): WantedEdit =>
  target === undefined || target === 'unfindable' ? { edit: 'unfindable' } : { edit: 'part', target, isGone }

/** "The two men" and "the other people" aren't all whom a picture may show. */
function meansAll(wish: string, { what, at, end }: Noun): boolean {
  const from = phraseBefore(wish, at)
  // Without an article, the verb stands there as well.
  const before = wish.slice(from, at).replace(from === 0 ? /^[a-z]+ / : '', '')
  const behind = wish.slice(end).replace(/^,? (?:please|bitte)/, '')
  const isOpen = /^(?:(?:all|alle|tou(?:te)?s|tod[oa]s|tutt[ie]) )?$/.test(before)
  return what === 'person' && isOpen && (!/[a-z]/.test(behind) || withinPicture.test(behind))
}

function targetOf(
  wish: string,
  nouns: readonly Noun[],
  named: readonly Part[],
): Target | 'unfindable' | undefined {
  const [part, another] = new Set(named.filter((part) => part !== 'background'))
  // Each would want a colour of its own.
  if (part) return another ? 'unfindable' : part
  const [noun, other] = nouns.filter(({ kind }) => kind !== 'setting')
  if (noun && other && /^ (?:and|und|et|y|e) /.test(wish.slice(noun.end))) return 'unfindable'
  const areSeveral = noun !== undefined && countOf(wish, noun, wordsFor(noun)) > 1
  if (noun?.kind === 'role' && areSeveral)
    return named.length === 0 && meansAll(wish, noun) ? 'people' : 'unfindable'
  if (noun?.kind === 'role') return 'person'
  if (leaver.test(wish) || (!noun && pronoun.test(wish)))
    return /(?<![a-z])(?:them|us|uns)(?![a-z])/.test(wish) ? 'people' : 'person'
  if (!noun) return named.length > 0 || nouns.length > 0 || namesThing(wish) ? 'unfindable' : undefined
  return { thing: noun.what, areSeveral }
}
