import type { Random } from '../random'
import { nounsIn } from './nouns'

/** What a text is to be made of. */
export interface Facts {
  /** Whole sentences that tell something, without the instructions around them. */
  sentences: string[]
  /** The most often named first. */
  people: string[]
  places: string[]
  /** Things that it is about, the most often named first. */
  subjects: string[]
  genre: string
  random: Random
}

/** Lines by which a request says what to do; all others tell what it is about. */
const instruction =
  /^(generate|create|write|return|reply|skip|format|example|rules?|schema|instruction|please|no |do not|don't|the (name|title) should|each |one |a distinct|why:|several shots|important|use |respect|you are|given the)/i

const frequent = new Set(
  `the a an and or but of in on at to for from with without by as is are was were be been being it its this that these those there
  here he she they them his her their him we you i who whom whose which what when where why how not no yes all any some each every
  most more less many much few one two three first last new old own other another into onto over under after before between
  through during about against along around behind beside beyond up down out off again once then than so too very can could may
  might must shall should will would do does did has have had having character characters place places item items scene universe
  story world name description context title short long make made keep text please`.split(/\s+/),
)

export function readFacts(context: string, genre: string, random: Random): Facts {
  const told = context.includes('Context:') ? context.slice(context.lastIndexOf('Context:') + 8) : context
  const lines = told
    .split('\n')
    .map((line) => line.replace(/^[\s•*#>-]+/, '').trim())
    .map((line) => capital(line.replace(/^(continue|go on|start|begin|end) with /i, '')))
    .filter(
      (line) => line && !instruction.test(line) && !/^[A-Z\s]+:$/.test(line) && !line.includes('{context}'),
    )
  const sentences = lines
    .flatMap((line) => line.split(/(?<=[.!?。])\s+/))
    .map((sentence) => sentence.trim())
    .filter((sentence) => sentence.length > 12)
  return {
    sentences,
    ...namesIn(lines.join('\n')),
    subjects: nounsIn(lines.join('\n')),
    genre: genre.toLowerCase(),
    random,
  }
}

const placeWords =
  /(Row|Street|Lane|Road|City|Town|Harbou?r|Island|Isle|Forest|Castle|Bay|Valley|Mountain|Station|House|Bridge|Square|Gate|Kingdom|Sea|River|Lake|Inn|School)$/

/** Capital letters within a sentence mean names; at its start they mean nothing, unless the word comes again. */
function namesIn(text: string): { people: string[]; places: string[] } {
  const people = new Map<string, number>()
  const places = new Map<string, number>()
  for (const { 0: found, index } of text.matchAll(/\p{Lu}[\p{Ll}'’]+(?: \p{Lu}[\p{Ll}'’]+)?/gu)) {
    const name = found
      .replace(/['’]s$/, '')
      .split(' ')
      .filter((word) => !frequent.has(word.toLowerCase()))
      .join(' ')
    if (!name) continue
    const before = text.slice(Math.max(0, index - 12), index)
    // "Anna waits", "Anna, a baker": nobody else begins a sentence like that.
    const acts = /^(?:,| (?:is|was|has|\p{Ll}+s|\p{Ll}+ed)(?!\p{L}))/u.test(text.slice(index + found.length))
    const starts = index === 0 || /[.!?:\n"“]\s*$/.test(before)
    const isPlace =
      placeWords.test(name) || (/\b(in|at|on|to|from|near|through|of) (the )?$/.test(before) && !acts)
    // "The Office" is nobody.
    if (!isPlace && /\b(the|an?) $/i.test(before + found.replace(name, ''))) continue
    const counts = isPlace ? places : people
    counts.set(name, (counts.get(name) ?? 0) + (starts && !acts ? 0.6 : 1.2))
  }
  // "Because of Tove" makes no place of her.
  for (const [name, count] of people) if (count >= (places.get(name) ?? 0)) places.delete(name)
  return { people: ranked(people, 1), places: ranked(places, 1) }
}

const ranked = (counts: ReadonlyMap<string, number>, least: number): string[] =>
  [...counts]
    .filter(([, count]) => count >= least)
    .sort((a, b) => b[1] - a[1])
    .map(([word]) => word)

export const pick = <Value>(random: Random, values: readonly [Value, ...Value[]]): Value =>
  values[Math.floor(random() * values.length)] ?? values[0]

export const capital = (text: string): string => text.slice(0, 1).toUpperCase() + text.slice(1)
