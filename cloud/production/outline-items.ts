import { plainText } from '../artists/pictures/words/find-words'
import { isSmallWord } from '../artists/pictures/words/languages'
import { definite } from '../artists/pictures/words/phrases'
import { sentenceEnd, sentencesOf } from '../artists/talk/sentences'
import { numberOf } from '../artists/texts/amounts'
import { capital } from '../artists/texts/capital'
import { sentText } from '../records/sent-values'

/** "Scene 2:", also where it stands alone. */
const ofPart =
  /^\s*(?:#+\s+|[-*+•・]\s+)?(?:chapter|scene|part|kapitel|szene|teil|cap[íi]tulo|escena|parte|cena|chapitre|scène|partie|capitolo|scena)\s+([\p{L}\d]+)\s*(?:[:.–—-]\s*|$)/iu
/** "2. ", and as Japanese keyboards write it: "２．" */
const number = /^\s*(?:#+\s+)?[(（]?[\d０-９]{1,2}(?:(?:[.):]| [–—-])\s+|[．）])/
/** Headings and lists, which may hold each other. */
const divisions = [/^#\s+/, /^##\s+/, /^###+\s+/, /^[-*+•・]\s+/, /^\s+[-*+•・]\s+/]

/** What people plan for single scenes or chapters, by their numbers: "Chapter two: the ice breaks." */
export function plannedParts(told: unknown): Map<number, string> {
  const planned = new Map<number, string>()
  let part = 0
  for (const item of itemsAt(ofPart, linesOf(told))) {
    const [, word = ''] = ofPart.exec(item[0] ?? '') ?? []
    part = numberOf(word) ?? part + 1
    planned.set(part, [planned.get(part), eventOf(item)].filter(Boolean).join(' '))
  }
  return planned
}

/** What is told of a whole, shared out among so many parts in order. Items of a list stay whole. */
export function sharedOut(told: unknown, parts: number): string[] {
  const items = itemsIn(told, parts)
  if (items.length <= parts) return items
  const start = (place: number) => Math.floor((place * items.length) / parts)
  return Array.from({ length: parts }, (_, place) => items.slice(start(place), start(place + 1)).join(' '))
}

function itemsIn(told: unknown, parts: number): string[] {
  const lines = linesOf(told)
  const numbered = itemsAt(number, lines)
  if (numbered.length > 1) return numbered.map(eventOf)
  const listed = divisions.map((mark) => itemsAt(mark, lines)).filter(({ length }) => length > 1)
  if (listed.length > 0) return enoughOf(listed, parts).map(eventOf)
  const whole = eventOf(lines)
  const paragraphs = sentText(told)
    .split('\n')
    .map((line) => eventOf(linesOf(line)))
    .filter((event) => event && whole.includes(event))
  return enoughOf([paragraphs, sentencesOf(whole)], parts)
}

/** The coarsest division that has something for each part, or else the finest. */
const enoughOf = <Item>(divisions: Item[][], parts: number): Item[] => {
  const byLength = divisions.toSorted((one, other) => one.length - other.length)
  return byLength.find(({ length }) => length >= parts) ?? byLength.at(-1) ?? []
}

/** Sentence by sentence. A bold line is a heading. */
const linesOf = (told: unknown): string[] =>
  sentText(told)
    .replace(/^(?:\*\*|__)([^*_\n]+)(?:\*\*|__):?\s*$/gm, '### $1')
    .replace(/\*\*|__/g, '')
    .split('\n')
    .flatMap((line) => line.trimEnd().split(sentenceEnd))
    .filter(Boolean)

/** What stands before the first item speaks of the whole. */
function itemsAt(mark: RegExp, lines: readonly string[]): string[][] {
  const items: string[][] = []
  for (const line of lines) {
    if (mark.test(line)) items.push([line])
    else items.at(-1)?.push(line)
  }
  return items
}

/** What happens in an item. Its heading only does where nothing stands below. */
function eventOf(item: readonly string[]): string {
  const told = item.map((line) => {
    const text = line
      .replace(ofPart, '')
      .replace(number, '')
      .replace(/^(?:#+|\s*[-*+•・])\s+/, '')
    const [label = '', name = ''] = text === line ? [] : (/^(.+?)(?::| [–—-]) +(?=\p{Lu})/u.exec(text) ?? [])
    const isHeading = line.startsWith('#') || isName(text)
    return { text: isName(name) ? text.slice(label.length) : text, isHeading }
  })
  const events = told.filter(({ isHeading }) => !isHeading)
  return (events.length > 0 ? events : told)
    .flatMap(({ text }) => sentencesOf(text))
    .filter((sentence) => !namesFormat.test(sentence) && !namesLength.test(sentence))
    .map(capital)
    .join(' ')
}

/** "The pier", "Act 2:" and "EXT. PIER - DAY" tell of nothing that happens. */
function isName(line: string): boolean {
  const words = line.match(/[\p{L}\d]+/gu) ?? []
  const isInCapitals = /\p{Lu}/u.test(line) && !/\p{Ll}/u.test(line)
  if (isInCapitals || line.endsWith(':')) return true
  const isOneThing = words.length === 2 && definite.test(`${plainText(words[0] ?? '')} `)
  const isTitle = words.every((word) => /^[\p{Lu}\d]/u.test(word) || isSmallWord(plainText(word)))
  return (isOneThing || isTitle) && !/[.!?。！？]$/.test(line)
}

/** "A short comic." says nothing that could happen. */
const namesFormat =
  /^(?:an?|the|eine?|une?|una|uma?)(?: [\p{L}-]+){0,4} (?:comic|manga|novel|book|story|movie|film|roman|buch|geschichte|livre|libro|novela|romanzo|livro)\.$/iu

/** Nor does "One minute, three scenes." */
const namesLength =
  /^(?:[\p{L}\d]+[ -](?:minut|secon|sekund|segund|scen|szen|escen|cen|shot|page|seit|págin|pagin|chapter|kapitel|chapitre|capít|capit)\p{L}*(?:,? (?:and|in|und|et|y|e) |, )?)+[.!]$/iu
