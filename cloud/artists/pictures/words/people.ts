import type { Known } from '../known'
import { colourNames } from './colours'
import { countOf } from './counts'
import { findAll, findFirst, plainText } from './find-words'
import { languagesOf } from './languages'
import { ageWords, genderWords } from './looks'
import { type Noun, wordsFor } from './nouns'
import { definite, phraseBefore } from './phrases'
import { type Pose, poses } from './poses'
import { type Role, roles } from './subjects'
import { tokenOf } from './tokens'

/** Somebody, or several who are alike. */
export interface Who {
  /** The most telling one first: a captain may be an old woman as well. */
  callings: Role[]
  count: number
  pose?: Pose
  /** The words that describe them. */
  told: string
  known?: Known
}

/** Who could be anybody. */
const anybody: ReadonlySet<Role> = new Set<Role>(['woman', 'man', 'person', 'child', 'elder'])

const isAdult = /^(?:wo)?man$/

interface Part extends Who {
  at: number
  end: number
}

/** Where somebody is spoken of once more. */
interface Mention {
  who: Part
  at: number
  end: number
}

interface Situation {
  /** What the picture is made for, and what is told of it. */
  kind: string
  told: string
  known: readonly Known[]
  mentioned: readonly Known[]
}

export const pronouns =
  /(?<![a-z])(?:she|he|her|his|him|they|sie|er|elle|il|ella|el|lei|lui|ela|ele)(?![a-z])|彼/

/** Those of whom was spoken before: "Ottilie meets Gus. They laugh." */
const theSame = /(?<![a-z])(?:they|we|both|beide|ell[oa]s|amb[oa]s|entrambi|el[ea]s)(?: all)?$/

/** Those whom a wish names, each with the words that describe them. */
export function peopleOf(wish: string, nouns: readonly Noun[], situation: Situation): Who[] {
  const { kind, told, known, mentioned } = situation
  const found: Part[] = []
  const again: Mention[] = []
  const isEnglish = languagesOf(wish).includes('en')
  const isAnybodyNamed = mentioned.some((one) => one.kind === 'character')
  for (const noun of nouns) {
    if (noun.kind !== 'role') continue
    if ((isAnybodyNamed || found.length > 0) && theSame.test(wish.slice(0, noun.end))) continue
    const named = wordsOfNamed(wish, noun, isEnglish)
    const earlier =
      named !== undefined &&
      found.find((who) => speaksOf(wish.slice(phraseBefore(wish, who.at), who.end), named))
    if (earlier) {
      again.push({ who: earlier, at: noun.at, end: noun.end })
      continue
    }
    const count = countOf(wish, noun, wordsFor(noun))
    // "A market with many people" shows the market.
    if (
      noun.what === 'person' &&
      count > 2 &&
      nouns.some(({ kind, at }) => kind === 'setting' && at < noun.at)
    )
      continue
    const last = found.at(-1)
    if (
      last &&
      (isSame(wish.slice(last.end, noun.at), last.callings, noun.what) ||
        (last.count === 1 && count === 1 && isCallingOf(last, noun, wish, nouns)))
    ) {
      last.callings.push(noun.what)
      last.end = noun.end
    } else if (last && /^['’]s? ?$/.test(wish.slice(last.end, noun.at))) {
      Object.assign(last, { callings: [noun.what], end: noun.end })
    } else {
      found.push({ ...noun, callings: [noun.what], count, told: '' })
    }
  }
  for (const one of mentioned) {
    if (one.kind !== 'character') continue
    const token = tokenOf(known.indexOf(one))
    const at = wish.indexOf(token)
    const end = at + token.length
    // "Tove, the lamplighter" is one person, and so is the boy of a panel in which Milo speaks.
    const speaks = wish[end] === ':'
    const same = found.find(
      (who) =>
        !who.known &&
        (speaks
          ? who.count === 1 && couldBe(one, who.callings[0]!)
          : // "The boy Tobias"
            (who.count === 1 && wish.slice(who.end, at) === ' ') ||
            (who.at > end &&
              (!isAdult.test(who.callings[0]!) || couldBe(one, who.callings[0]!)) &&
              // "Tove the lamplighter"
              (isSame(wish.slice(end, who.at).replace(/^ the /, ' '), ['captain'], who.callings[0]!) ||
                // "Ilse, a baker"
                isCallingOf({ callings: ['person'], end }, { ...who, what: who.callings[0]! }, wish, nouns) ||
                // "Tove, old woman with a lamp"
                (anybody.has(who.callings[0]!) && wish.slice(end, phraseBefore(wish, who.at)) === ', ')))),
    )
    if (same) Object.assign(same, speaks ? { known: one } : { known: one, at })
    else found.push({ callings: callingsOf(one), count: 1, told: '', known: one, at, end })
    const who = same ?? found.at(-1)!
    for (const { index } of wish.slice(end).matchAll(new RegExp(`${token}(?!:)`, 'g')))
      again.push({ who, at: end + index, end: end + index + token.length })
  }
  found.sort((a, b) => a.at - b.at)
  if (isListed(wish, found, nouns)) found.shift()

  if (kind === 'place' || kind === 'item') return described(wish, found, again)
  const main = known.find(({ isMain, kind }) => isMain && kind === 'character')
  if ((main || kind === 'character') && !found.some((who) => who.known === main && main)) {
    const [first] = found
    const callings = main ? callingsOf(main) : findAll(roles, told).map(({ meaning }) => meaning)
    // Of whom no calling is noted, a portrait "of a sailor" shows as one.
    const isOpen = main !== undefined && callings.every((calling) => anybody.has(calling))
    const isThem =
      first &&
      !first.known &&
      first.count === 1 &&
      (isOpen || anybody.has(first.callings[0]!) || callings.includes(first.callings[0]!)) &&
      !/(?:with|beside|to|mit|neben|avec|con|com|another|other) (?:an? |the |[a-z]{2,4} )?$/.test(
        wish.slice(0, phraseBefore(wish, first.at)),
      )
    if (isThem) {
      first.known = main
      first.callings = [...new Set([...callings, ...first.callings])]
    } else if (!beginsWithAnother(wish, nouns)) {
      found.unshift({
        callings: callings.length > 0 ? callings : ['person'],
        count: 1,
        told: '',
        known: main,
        at: 0,
        end: 0,
      })
    }
  }
  return described(wish, found, again)
}

/** "Four friends: a dwarf, an elf and two knights" are four, and "two friends, a cat and a dog" two. */
function isListed(wish: string, [group, ...others]: readonly Part[], nouns: readonly Noun[]): boolean {
  if (!group || group.count < 2) return false
  const animals = nouns.filter(({ kind, at }) => kind === 'animal' && at > group.end)
  const next = Math.min(...[...others, ...animals].map(({ at }) => at))
  const before = wish.slice(group.end, next)
  const isList = before.includes(':') || (group.callings[0] === 'person' && before.startsWith(','))
  const counts = [...others, ...animals.map((noun) => ({ count: countOf(wish, noun, wordsFor(noun)) }))]
  return isList && counts.reduce((sum, { count }) => sum + count, 0) === group.count
}

const pointing = /^(?:this|these|diese[mnrs]?|ce|cet|cette|ces|est[aeo]s?|quest[aeio]) /

const speaksOf = (phrase: string, words: string): boolean =>
  new RegExp(`(?<![a-z])${words}(?![a-z])`).test(phrase)

/** In "a man and a young woman, the man holds a lamp", the words of the second man; those for "the other man" differ. */
function wordsOfNamed(wish: string, { at, end }: Noun, isEnglish: boolean): string | undefined {
  // Japanese has no articles.
  if (/^[^a-z]/.test(wish.slice(at, end))) return wish.slice(at, end)
  const from = phraseBefore(wish, at)
  const phrase = wish.slice(from, end)
  // "Both men" are whoever they are.
  const words = /^(?:both|beiden?) /.test(phrase) ? '' : phrase.replace(pointing, '')
  const before = wish.slice(Math.max(0, from - 10), from)
  const isDefinite = words !== phrase || definite.test(before) || (!isEnglish && before.endsWith(' a '))
  return isDefinite ? words : undefined
}

/** Whether two words speak of the same person: "a pirate captain", "the queen is a young woman", "a spy, an old man". */
function isSame(between: string, [calling]: readonly Role[], next: Role): boolean {
  if (/^[ -]+$/.test(between)) return true
  // 女性の医者 is a doctor who is a woman.
  if (/^性?の$/.test(between) && (calling === 'woman' || calling === 'man') && !anybody.has(next)) return true
  if (
    /^ (?:is|was|ist|war|est|es|era|as|als) (?:an?|the|eine?|une?|una|uma?) (?:[a-z-]+ ){0,3}$/.test(between)
  )
    return true
  return (
    calling !== undefined &&
    !anybody.has(calling) &&
    anybody.has(next) &&
    /^, (?:an?|the|eine?|une?|una|uma?|der|die) (?:(?!and|und|et |[ey] )[a-z-]+ ){0,3}$/.test(between)
  )
}

/** "A young woman with red hair, a clockmaker" is one person. In "a woman, a soldier and a child", more follow. */
function isCallingOf(
  { callings, end }: Pick<Part, 'callings' | 'end'>,
  noun: Pick<Noun, 'what' | 'at' | 'end'>,
  wish: string,
  nouns: readonly Noun[],
): boolean {
  const [calling] = callings
  if (!calling || !anybody.has(calling) || calling === 'child' || anybody.has(noun.what as Role)) return false
  const isList = nouns.some(
    ({ kind, at }) =>
      (kind === 'role' || kind === 'animal') &&
      at > noun.at &&
      /^[^.,;:\n]*(?:,|,? (?:and|und|et|y|e))(?: (?:an?|the|eine?|une?|una|uma?|der|die))? $/.test(
        wish.slice(noun.end, phraseBefore(wish, at)),
      ),
  )
  return (
    !isList &&
    /^(?: (?:with|in|mit|avec|con|com) [^,.;:\n]{1,40})?(?:, (?:an?|the|our|eine[mr]?|une?|una|uma?|der|die) | \((?:an? |the )?)(?:[a-z-]+ ){0,3}$/.test(
      wish.slice(end, noun.at),
    )
  )
}

const articles =
  /^\W*(?:an?|the|one|two|three|her|his|their|eine?|der|die|das|ihre?|seine?|une?|le|la|son|sa|el|una|uno|su|il|uma?|os?|seu|sua) $/

/**
 * On a character's page, "a red lantern" and "her lantern" are lanterns. "With a red lantern" and "holding a lantern"
 * show who has it, and so does "drinking tea".
 */
function beginsWithAnother(wish: string, nouns: readonly Noun[]): boolean {
  const [first] = nouns
  if (!first || first.kind === 'setting' || pronouns.test(wish.slice(first.end))) return false
  const from = phraseBefore(wish, first.at)
  if (from > 0) return articles.test(wish.slice(0, from))
  const [colour] = findAll(colourNames, wish.slice(0, first.at))
  return wish.slice(colour?.end ?? 0, first.at).trim() === ''
}

/** Gives each the words that speak of them: from those before their own up to the next person's. */
function described(wish: string, found: readonly Part[], again: readonly Mention[]): Who[] {
  const mentions = [...found.map((who) => ({ who, at: who.at, end: who.end })), ...again]
  mentions.sort((a, b) => a.at - b.at)
  const starts = mentions.map(({ at }, index) =>
    index === 0 ? 0 : Math.max(mentions[index - 1]!.end, phraseBefore(wish, at)),
  )
  const texts = mentions.map((_, index) => wish.slice(starts[index], starts[index + 1]))
  const wanted = texts.map((text) => findAll(poses, text)[0]?.meaning)
  return found.map((who) => {
    const own = mentions.flatMap((mention, index) => (mention.who === who ? [index] : []))
    const told = own.map((index) => texts[index])
    const [index = 0] = own
    return {
      // "An old woman" names an age and a sex; a calling says more than both.
      callings: who.callings.toSorted((a, b) => Number(anybody.has(a)) - Number(anybody.has(b))),
      count: who.count,
      known: who.known,
      told: told.join('\n'),
      // In "a boy and a girl running", both do.
      pose:
        own.map((index) => wanted[index]).find(Boolean) ??
        (/ (?:and|und|et|y|e) (?:[a-z]+ )?$/.test(texts[index] ?? '') ? wanted[index + 1] : undefined),
    }
  })
}

/** By age and sex, as far as they are told. */
function couldBe(one: Known, calling: Role): boolean {
  const gender = findFirst(genderWords, plainText(one.gender ?? ''))
  const age = findFirst(ageWords, plainText(`${one.age}. ${one.occupation}`))
  if (calling === 'child') return age === 'child'
  if (calling === 'woman') return gender !== 'male' && age !== 'child'
  if (calling === 'man') return gender !== 'female' && age !== 'child'
  return calling === 'person' || callingsOf(one).includes(calling)
}

function callingsOf({ occupation = '', species = '', age = '' }: Known): Role[] {
  const found = findAll(roles, plainText(`${species}. ${occupation}. ${age}`)).map(({ meaning }) => meaning)
  return found.length > 0 ? found : ['person']
}
