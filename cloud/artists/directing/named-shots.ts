import { findAll, findEvery, findFirst, plainText, type Vocabulary } from '../pictures/words/find-words'
import { isSmallWord } from '../pictures/words/languages'
import { numberOf, ordinals } from '../texts/amounts'

/** A shot, a clip of a Cut or a panel. Its number is its place; the words that tell of it may name it, too. */
interface NamedShot {
  proposal_shot_id: string
  label?: string
  purpose?: string
  direction?: string
}

export const places: Vocabulary<'before' | 'after' | 'first' | 'last'> = {
  before:
    'before, in front of / vor / avant, devant / antes de, antes del / prima di, prima del, prima della / antes de, antes do, antes da / 前',
  after:
    'after, behind / nach, hinter / après, derrière / después de, después del, tras / dopo / depois de, depois do, após / 後',
  first:
    'first, beginning, start / zuerst, Anfang, erste, ersten, erster, erstes / premier, première, début / primero, primera, principio / prima, primo, inizio / primeiro, primeira, início / 最初',
  last: 'last, end / zuletzt, Ende, letzte, letzten, letzter, letztes / dernier, dernière, fin / último, última, final / ultimo, ultima, fine / último, última, fim / 最後',
}

const everyone: Vocabulary<'all'> = {
  all: 'all, every, everything, each / alle, alles, jede / tous, toutes, tout, chaque / todos, todas, todo, cada / tutti, tutte, tutto, ogni / todos, todas, tudo, cada / 全て, すべて, 全部',
}

export const remaining =
  /(?<![a-z])(?:rest|others|anderen|ubrigen|autres|otr[oa]s|altr[ei]|outr[oa]s)(?![a-z])/

export const shotWord = String.raw`(?:shots?|panels?|einstellung(?:en)?|plans?|planos?|tomas?|inquadratur[ae]|cases?|vi[nñ]etas?|vignett[ae]|quadr(?:inh)?os?|ショット|カット|パネル|コマ)(?![a-z])`
const shotNumbers = new RegExp(
  String.raw`${shotWord} ?#?(\d+(?:(?: ?, ?| ?& ?| (?:and|und|et|y|e) |と)(?:${shotWord} ?)?\d+)*)`,
  'g',
)
export const secondWord = '(?:s|sec|sek|seg|seconds?|sekunden?|secondes?|segundos?|second[oi]|秒)(?![a-z])'
/** "Shot two" and "six seconds". What looks like a one is mostly an article. */
const countedInWords = new RegExp(
  `(?<=${shotWord} (?:[a-z\\d]+(?:, | (?:and|und|et|y|e) )){0,9})[a-z]+(?![a-z])|(?<![a-z])[a-z]+(?=[ -]${secondWord})|[一二三四五六七八九十]+(?=${secondWord})`,
  'g',
)
const theOne = /(?<=(?<![a-z])(?:first|second|third|fourth|fifth|last) )ones?(?![a-z])/g
/** "Shots 2-4", but not "shot 2 to 8 seconds" */
const range = new RegExp(
  String.raw`(?<=${shotWord}[ #\d,]*)(\d{1,3}) ?(?:-|–|to|bis) ?(\d{1,3})(?!\d| ?mm| ?${secondWord})`,
  'g',
)
export const inDigits = (said: string) =>
  said
    .replace(theOne, 'shot')
    .replace(range, (_, from: string, to: string) =>
      Array.from({ length: Math.max(1, +to - +from + 1) }, (_one, index) => +from + index).join(', '),
    )
    .replace(countedInWords, (word) => {
      const number = numberOf(word)
      return number && (number > 1 || word === 'one') ? `${number}` : word
    })
    .replace(countedInOrder, (words) => {
      const numbers = ordinals.flatMap((ordinal, index) => (new RegExp(ordinal).test(words) ? index + 1 : []))
      // "The first shot" may be the place for another one.
      return numbers.length === 1 && numbers[0] === 1 ? words : `shots ${numbers.join(', ')}`
    })

const ordinal = `(?:${ordinals.join('|')})[a-z]*`
/** "The second and third panel" */
const countedInOrder = new RegExp(
  `(?<![a-z]|\\d[ -]?|en )${ordinal}(?:(?:, | (?:and|und|et|y|e) )(?:[a-z]{2,3} )?${ordinal})*(?: |の)${shotWord}(?! ?#?\\d)`,
  'g',
)

export const namesNumber = (said: string) => new RegExp(String.raw`${shotWord} ?#?\d`).test(said)

function numbered(said: string, shots: readonly NamedShot[]): string[] {
  return numbersIn(said).flatMap((number) => shots[number - 1]?.proposal_shot_id ?? [])
}

const numbersIn = (said: string) =>
  Array.from(said.matchAll(shotNumbers)).flatMap(([, list = '']) => (list.match(/\d+/g) ?? []).map(Number))

interface Meant {
  ids: string[]
  /** The word by which the shot was named. It wishes for nothing: "the night shot" asks for no night. */
  name: string
}

const meant = (ids: string[], name = ''): Meant => ({ ids, name })

/** "The last shot and shot 1", in the order in which they are named. */
export function listed(said: string, shots: readonly NamedShot[]): string[] {
  const byNumber = Array.from(said.matchAll(shotNumbers), ({ index, 0: name }) => ({
    at: index,
    ids: numbered(name, shots),
  }))
  const byPlace = placeNames(said).map(({ at, meaning }) => ({
    at,
    ids: shots.at(meaning === 'first' ? 0 : -1)?.proposal_shot_id ?? [],
  }))
  const named = [...byNumber, ...byPlace].toSorted((one, other) => one.at - other.at)
  return [...new Set(named.flatMap(({ ids }) => ids))]
}

const beforeShotWord = new RegExp(
  String.raw`^(?: |の)?(?:(?:and|und|et|y|e) (?:[a-z']+ )?[a-z]+ )?${shotWord}(?! ?#?\d)`,
)

/** Where "first" and "last" name a shot, and not a place for one. */
export const placeNames = (said: string) =>
  findEvery(places, said).filter(
    ({ meaning, end }) => (meaning === 'first' || meaning === 'last') && beforeShotWord.test(said.slice(end)),
  )

/** "Put the last shot before shot 1" wants it before, not last. */
export function wishedPlace(said: string) {
  const names = new Set(placeNames(said).map(({ at }) => at))
  const found = findEvery(places, said)
  return (found.find(({ at }) => !names.has(at)) ?? found[0])?.meaning
}

const inOrder = new RegExp(`(?<![a-z])${ordinal}(?![a-z])`)

/** "The first", "the third", "the one before": also without a word for a shot. */
export const namesPlace = (said: string) => findFirst(places, said) !== undefined || inOrder.test(said)

/** Whether more is said than which shots are meant. */
export function holdsMore(said: string): boolean {
  const others = findEvery({ ...places, ...everyone }, said).reduceRight(
    (text, { at, end }) => `${text.slice(0, at)} ${text.slice(end)}`,
    said.replace(exceptions, (found) => ' '.repeat(found.length)),
  )
  const words = others.match(/\p{Script=Latin}+/gu) ?? []
  return words.some((word) => !isIdle(word) && !numberOf(word) && !inOrder.test(word))
}

export const speaksOfAll = (said: string) => findFirst(everyone, said) !== undefined

const counted = new RegExp(`^ (\\S+) ${shotWord}`)

/** "The first shot", "the last two shots" */
export function atPlace(said: string, shots: readonly NamedShot[]): string[] {
  const [place] = new RegExp(shotWord).test(said) ? findAll(places, said) : []
  if (place?.meaning !== 'first' && place?.meaning !== 'last') return []
  const count = numberOf(counted.exec(said.slice(place.end))?.[1] ?? '') ?? 1
  const meant = place.meaning === 'first' ? shots.slice(0, count) : shots.slice(-count)
  return meant.map(({ proposal_shot_id: id }) => id)
}

export const exceptions =
  /(?<![a-z])(?:except|apart from|other than|but|ausser|bis auf|sauf|excepte|excepto|salvo|tranne|eccetto|exceto)(?![a-z])|以外/

const allAtEnd = new RegExp(`(?:all|everything|${shotWord}) $`)

/** "Everything but shot 1", "all shots except the last" */
function allBut(said: string, shots: readonly NamedShot[]): string[] | undefined {
  const [before = '', behind = ''] = said.split(exceptions)
  if (!behind || !speaksOfAll(before)) return undefined
  const isNamed = new RegExp(shotWord).test(behind)
  const { ids: left } = meantBy(isNamed ? behind : `${behind.replace(/[.!?]+$/, '')} shot`, shots)
  // "Make all shots darker but handheld"
  const isFurther = left.length === 0 && / but /.test(said) && !allAtEnd.test(before)
  if (isFurther) return undefined
  return left.length === 0 ? [] : shots.flatMap(({ proposal_shot_id: id }) => (left.includes(id) ? [] : id))
}

export function meantBy(said: string, shots: readonly NamedShot[]): Meant {
  // Half of "Remove shots 2 and 9" is no wish of anybody.
  if (numbersIn(said).some((number) => !shots[number - 1])) return meant([])
  const others = allBut(said, shots)
  if (others) return meant(others)
  const ids = listed(said, shots)
  if (ids.length > 0) return meant(ids)
  if (speaksOfAll(said)) return meant(shots.map(({ proposal_shot_id: id }) => id))
  const placed = atPlace(said, shots)
  if (placed.length > 0) return meant(placed)
  for (const [word] of said.matchAll(/[\p{L}\p{N}]{3,}/gu)) {
    const speaking = shots.filter((shot) => speaksOf(word, shot))
    const [only] = speaking
    if (only && speaking.length === 1 && !isIdle(word)) {
      return meant([only.proposal_shot_id], word)
    }
  }
  return meant([])
}

const idle = new Set(
  'make turn give have with shot scene should please more much very this them keep second third slow steady also too'.split(
    ' ',
  ),
)
export const isIdle = (word: string) =>
  idle.has(word) || isSmallWord(word) || new RegExp(`^${shotWord}$`).test(word)

/** "The reveal" is the one shot that speaks of it. */
const speaksOf = (word: string, { label, purpose, direction }: NamedShot) =>
  plainText([label, purpose, direction].join(' '))
    .split(/[^\p{L}\p{N}]+/u)
    .includes(word)
