import { alignLists } from '../values/align-lists'

export const isHeading = (words: string) => /^#{1,6}\s/.test(words)

/**
 * Which texts were made of which. Those that stayed hold the others in place; among these, each goes with the one that
 * was most likely made of it.
 */
export function alignParagraphs(before: readonly string[], after: readonly string[]): [number, number][] {
  const stayed = firstOfSame(alignLists(before, after), before, after)
  const pairs: [number, number][] = []
  let [start, startAfter] = [0, 0]
  for (const [end, endAfter] of [...stayed, [before.length, after.length] as const]) {
    const [former, changed] = [before.slice(start, end), after.slice(startAfter, endAfter)]
    const isOfSameKind = (text: string, place: number) => isHeading(text) === isHeading(changed[place] ?? '')
    const rewritten =
      former.length === changed.length && former.every(isOfSameKind)
        ? former.map((_, place): [number, number] => [place, place])
        : alignLists(former, changed, wordsInCommon)
    for (const [one, other] of rewritten) pairs.push([start + one, startAfter + other])
    if (end < before.length) pairs.push([end, endAfter])
    ;[start, startAfter] = [end + 1, endAfter + 1]
  }
  return pairs
}

/** Of several texts that say the same, the first is the one that stayed: most are added behind what was there. */
function firstOfSame(pairs: [number, number][], before: readonly string[], after: readonly string[]) {
  let last = -1
  return pairs.map(([one]): [number, number] => [one, (last = after.indexOf(before[one] ?? '', last + 1))])
}

const signs = String.raw`\p{sc=Han}\p{sc=Hira}\p{sc=Kana}\p{sc=Thai}`
/** Where no spaces part the words, any two signs in a row count as one. */
const eachWord = new RegExp(String.raw`(?=([${signs}]{2}))|[^\s${signs}]+`, 'gu')
const wordsIn = (text: string) => new Set(Array.from(text.matchAll(eachWord), ([word, pair]) => pair ?? word))

/** However much somebody writes behind a few words, they are still there. */
const isBegun = (text: string, whole: string) => text !== '' && whole.startsWith(text)

/** How much two texts have in common, up to 1. Less than half of the words tell nothing. */
export function wordsInCommon(one: string, other: string): number {
  if (one === other || isBegun(one, other) || isBegun(other, one)) return 1
  const [words, others] = [wordsIn(one), wordsIn(other)]
  const common = [...words].filter((word) => others.has(word)).length
  const share = (2 * common) / (words.size + others.size)
  return share >= 0.5 ? share : 0
}
