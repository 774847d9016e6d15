/*
 * Turns a wish for names or titles into an order for those who make them. The kind of name is
 * settled first, then the order gathers subjects, people and known names, from the world where it
 * has them and else from what was typed. One name comes from newNames, several from listedNames.
 */
import { lengthOfList } from './amounts'
import { type Assignment, kindNamedIn } from './assignment'
import { genderIn, kindGuessed } from './guessed-kind'
import { guessedNames } from './guessed-names'
import type { Wish } from './instruction'
import { listedNames } from './lists'
import { newNames } from './names'
import { nounsIn } from './nouns'
import { phrasebooks } from './phrases/all-phrasebooks'
import type { TextTask } from './text-task'

/** What names are made of: things in the text, else the words of the wish that tell most. */
function subjectsOf(wish: string, text: string): string[] {
  // Words that fit any wish, as "name" or "village", would tell nothing about this one.
  const things = nounsIn(`${wish}\n${text}`).filter((noun) => !general.test(noun))
  if (things.length > 0) return things
  // Without things the wish alone is read, in words of at least four letters.
  const words = wish.toLowerCase().match(/(?<!\p{L})\p{Ll}{4,}/gu) ?? []
  const telling = words
    .filter((word) => !general.test(word))
    .map((word) => word.replace(/(?<=[^su])s$|y$/, ''))
  // Endings are gone by now, "lanterns" being "lantern" and "rusty" being "rust", so the same word
  // may have come twice.
  return [...new Set(telling)]
}

/**
 * The first part fits whole words, the second any word with such an ending, as "haunted" or
 * "golden".
 */
const general =
  /^(?:names?|titles?|lists?|effects?|give|write|some|something|called|about|with|where|which|that|this|from|into|place|world|universe|story|scene|chapter|character|item|village|town|city|never|always|small|large|please|like|sounds?|what|when|have|they|them|their|there|inn|one|two|three|four|five|six|seven|eight|nine|ten|twelve|tavern|hotel|shop|ship|boat)$|(?:ed|en|ing|ly)$/

/** What new names of this world follow from. */
export function nameOrder(
  { wish: typed, text }: Assignment,
  { language }: Wish,
  { genre, world, random }: TextTask,
) {
  return {
    subjects: subjectsOf(typed, text),
    isCalledLikeAnInn: /\b(?:inn|tavern|pub|bar|hotel|caf[eé]|shop|ship|boat|theat(?:er|re))\b/i.test(typed),
    genre: genre.toLowerCase(),
    isEnglish: language === 'en',
    book: phrasebooks[language],
    gender: genderIn(typed) ?? (world.about?.kind === 'character' ? world.about.gender : undefined),
    people:
      world.people.length > 0 ? world.people.map(({ name }) => name) : guessedNames(`${typed}\n${text}`),
    known: [...world.places, ...world.items].map(({ name }) => name),
    random,
  }
}

/** One name or title, or a list of them. */
export function namesFor(assignment: Assignment, wish: Wish, count: number, task: TextTask): string {
  const { task: template, rules, wish: typed } = assignment
  // The template goes before the wish, and both before what the page is about.
  const asked = kindNamedIn(template) ?? kindNamedIn(typed) ?? task.world.about?.kind
  // A title outweighs the kind: "a title for this character" is no person's name.
  const isTitle =
    task.kind === 'title' || /titles?\b|titel|título|titre|titolo|タイトル/i.test(`${template} ${typed}`)
  const kind = isTitle
    ? 'title'
    : (asked ?? kindGuessed(typed, task.world, lengthOfList(typed) ? 'item' : undefined))
  // A universe is named as a title is.
  const order = {
    ...nameOrder(assignment, wish, task),
    kind: kind === 'universe' ? ('title' as const) : kind,
  }
  // A list also gets the rules and the wish. A single name is empty if none was made.
  return count > 1
    ? listedNames({ ...order, count, task: template, rules: [...rules, typed] })
    : (newNames({ ...order, count: 1 })[0] ?? '')
}
