import type { Random } from '../random'
import { namesOf } from '../talk/names'
import { capital } from './capital'
import type { Phrasebook } from './phrases/phrasebook'

/** Who and what the lines of a text may name. */
export interface Cast {
  people: readonly string[]
  place?: string
  topic?: string
}

/** Picks lines that fit the cast, and none of them twice, nor one that the text has already. */
export function tellerOf({ people, place, topic }: Cast, random: Random, written = '') {
  const told = new Set<string>()
  const introduced = new Set<string>()
  /** Whoever was named in full is called by their given name from then on. */
  const called = (name = '') => (introduced.has(name) || isIn(name, written) ? shortName(name) : name)
  const filled = (line: string) =>
    line
      .replaceAll('{name}', () => called(people[0]))
      .replaceAll('{other}', () => called(people[1]))
      .replaceAll('{place}', () => place ?? '')
      .replaceAll('{topic}', () => topic ?? '')
      .replace(/^\p{Ll}/u, capital)
  const fits = (line: string) =>
    (people[0] || !line.includes('{name}')) &&
    (people[1] || !line.includes('{other}')) &&
    (place || !line.includes('{place}')) &&
    (topic || !line.includes('{topic}')) &&
    !told.has(line) &&
    !written.includes(filled(line))

  const teller = {
    /** Somebody was named elsewhere. */
    introduce: (name: string) => introduced.add(name),
    fill(line: string): string {
      const text = filled(line)
      for (const name of people) if (name && text.includes(name)) introduced.add(name)
      return text
    },
    /** So many lines in their order, or fewer where no more fit. They are still to be filled. */
    choose(lines: readonly string[], count = 1): string[] {
      const left = lines.filter(fits)
      while (left.length > count) left.splice(Math.floor(random() * left.length), 1)
      for (const line of left) told.add(line)
      return left
    },
    tell: (lines: readonly string[], count = 1): string[] =>
      teller.choose(lines, count).map((line) => teller.fill(line)),
  }
  return teller
}

const isIn = (name: string, text: string) => text !== '' && namesOf(name).some((part) => text.includes(part))

const shortName = (name: string) => (/^the /i.test(name) ? name : (namesOf(name).at(-1) ?? name))

export type Teller = ReturnType<typeof tellerOf>

/** A name for somebody new, in a world that has nobody yet. */
export function newName(
  book: Phrasebook,
  random: Random,
  gender: string | undefined,
  taken: ReadonlySet<string>,
) {
  const names = gender === 'female' ? book.women : gender === 'male' ? book.men : `${book.women} ${book.men}`
  const pick = (list: string) => {
    const words = list.split(' ')
    const free = words.filter((word) => !taken.has(word))
    return (free.length > 0 ? free : words)[Math.floor(random() * (free.length || words.length))] ?? ''
  }
  const [given, family] = [pick(names), pick(book.families)]
  return /\p{Script=Han}/u.test(family) ? `${family}${given}` : `${given} ${family}`
}
