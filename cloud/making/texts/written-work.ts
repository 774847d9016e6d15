import type { Random } from '../random'
import { type Facts, readFacts } from './request'

/** A scene or chapter that somebody writes, as its page tells of it. */
export interface WrittenWork {
  isScene: boolean
  /** What the person wants to happen. */
  wish: string
  characters: string[]
  places: string[]
  items: string[]
  /** What is written already. */
  text: string
  /** What is known of those in it, in whole sentences. */
  ties: string[]
}

const heading = /Universe: .*?\. (Scene|Chapter): ".*?"\. ?/
const written =
  /Current \w+ script \(refine or extend as appropriate\):\n([\s\S]*?)(?=\n\n[A-Z]+ RELATIONSHIPS:|\n\nWrite |$)/

export function readWork(request: string): WrittenWork | undefined {
  const found = heading.exec(request)
  if (!found) return undefined
  const told = request.slice(found.index + found[0].length)
  const [intro = ''] = told.split('\n')
  const namesAfter = (label: string) =>
    (new RegExp(`${label}: (.*?)\\.(?= (?:Places|Props/items|Current)|\\s*$)`).exec(intro)?.[1] ?? '')
      .split(', ')
      .filter(Boolean)
  const ties = Array.from(told.matchAll(/^- .* --.*--> .*?: (.+)$/gm), ([, tie = '']) => tie)
  return {
    isScene: found[1] === 'Scene',
    wish: request.slice(0, found.index),
    characters: namesAfter('Characters'),
    places: namesAfter('Places'),
    items: namesAfter('Props/items'),
    text: (written.exec(told)?.[1] ?? '').trim(),
    ties: [...new Set(ties)].slice(0, 3),
  }
}

/** What goes on from there is made of those in it. */
export function factsOfWork(work: WrittenWork, genre: string, random: Random): Facts {
  const { wish, characters, places, items, text, ties } = work
  const { sentences, ...wished } = readFacts(wish, genre, random)
  const before = readFacts(text.replace(/^(#|Duration:).*$/gm, ''), genre, random)
  // "Three panels, please." is no event.
  const events = sentences.filter((sentence) => !/\bpanels?\b/i.test(sentence))
  return {
    sentences: text ? events : [...events, ...ties],
    people: firstOf(characters, wished.people, before.people),
    places: firstOf(places, wished.places, before.places),
    subjects: firstOf(
      items.map((item) => item.replace(/^The /, '')),
      [...new Set([...wished.subjects, ...before.subjects])],
    ),
    genre,
    random,
  }
}

const firstOf = (...lists: string[][]): string[] => lists.find(({ length }) => length > 0) ?? []
