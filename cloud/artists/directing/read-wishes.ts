import { findFirst, plainText } from '../pictures/words/find-words'
import { numberOf } from '../texts/amounts'
import { filmed } from './filmed-as'
import {
  inDigits,
  isIdle,
  meantBy,
  namesNumber,
  namesPlace,
  placeNames,
  remaining,
  speaksOfAll,
} from './named-shots'
import type { PlanWish, ShownShot } from './planned-shot'
import { besideShot, readClause } from './read-clause'
import { beginnings, joints, saysMore, splitBeforeVerbs } from './shot-verbs'

export interface ReadWishes {
  wishes: PlanWish[]
  /** What wasn't understood, in the person's words. */
  unread: string[]
}

/** A part of what somebody has asked, with what it wishes; nothing where it wasn't understood. */
export interface ReadPart {
  words: string
  wishes: PlanWish[]
}

/** Reads what a person asks of the plan that they see. Numbers mean its shots, in its order. */
export function readWishes(instruction: string, shots: readonly ShownShot[]): ReadWishes {
  const read = readParts(instruction, shots)
  return {
    wishes: read.flatMap(({ wishes }) => wishes),
    unread: read.flatMap(({ words, wishes }) => (wishes.length === 0 ? [words] : [])),
  }
}

const politeness =
  /,?\s*(?<!\p{L})(?:please|bitte|por favor|per favore|s[’']il (?:te|vous) plaît)(?!\p{L})/giu

export const readParts = (instruction: string, shots: readonly ShownShot[]): ReadPart[] =>
  instruction
    .replace(politeness, '')
    .split(/(?<=[.;!?])\s+|[\n。]+/)
    .flatMap((sentence) => splitBeforeVerbs(sentence.trim()))
    .flatMap((sentence) => readSentence(sentence, shots))
    .map(({ words, wishes }) => ({ words: words.replace(/[.!?;]+$/, ''), wishes }))

/**
 * A sentence may hold several wishes. What names shots of its own is one, understood or not: "remove shot 1 and shorten
 * shot 2" must not remove both. So is whatever else follows a wish that says all of its shots.
 */
function readSentence(sentence: string, shots: readonly ShownShot[]): ReadPart[] {
  const clauses: string[] = []
  let begin = 0
  for (const { index, 0: joint } of sentence.matchAll(joints)) {
    const clause = sentence.slice(begin, index)
    if (!isApart(sentence.slice(index + joint.length), clause, shots)) continue
    clauses.push(clause)
    begin = index + joint.length
  }
  return [...clauses, sentence.slice(begin)].flatMap((clause) =>
    partByPart(clause, readClause(clause, shots), shots),
  )
}

function isApart(rest: string, before: string, shots: readonly ShownShot[]): boolean {
  const [next = ''] = rest.split(joints)
  const wishes = readClause(before, shots)
  if (wishes.length > 0 && readClause(next, shots).length > 0) return true
  // "Shots 1 and 2 …" goes on with its numbers, and "… shot 2 too" with what is said already.
  if (/^\d/.test(next) || !saysMore(rest)) return false
  return (saysMore(before) && namesShots(next)) || (wishes.some(isOfWholeShots) && saysMore(next))
}

const isOfWholeShots = (wish: PlanWish) => ['remove', 'move', 'keep'].includes(wish.do)

function namesShots(part: string): boolean {
  const said = inDigits(plainText(part.replace(besideShot, '')))
  return namesNumber(said) || placeNames(said).length > 0
}

const additions = /,?\s+(?:with|mit|avec|con|com)\s+/gi

/** "Make shot 2 brighter, from above": each part is asked of the same shots, and may not be understood. */
function partByPart(words: string, wishes: PlanWish[], shots: readonly ShownShot[]): ReadPart[] {
  const set = wishes.flatMap((wish) => (wish.do === 'set' && !wish.to.direction ? wish.ids : []))
  const parts = words.split(new RegExp(`${joints.source}|${additions.source}`, 'i'))
  const leavesSome = set.length < shots.length && speaksOfAll(plainText(words))
  if (set.length === 0 || parts.length === 1 || leavesSome) return [{ words, wishes }]
  const { name } = meantBy(inDigits(plainText(words)), shots)
  const numbers = set.map((id) => shots.findIndex((shot) => shot.proposal_shot_id === id) + 1)
  const read = parts.flatMap((part, at) => {
    const said = plainText(part).replace(name, ' ')
    // "The second one", "the others"
    if (at > 0 && (namesPlace(said) || remaining.test(said))) return [{ words: part, wishes: [] }]
    const own = said
      .match(/[^\s\d.,]+/g)
      ?.some((word) => !isIdle(word) && !numberOf(word) && !findFirst(beginnings, word))
    // "From above" is all of small words.
    if (!own && Object.keys(filmed(said)).length === 0) return []
    return [{ words: part, wishes: readClause(`Shot ${numbers.join(' and ')}: ${said}`, shots) }]
  })
  return read.some((part) => part.wishes.length > 0) ? read : [{ words, wishes }]
}
