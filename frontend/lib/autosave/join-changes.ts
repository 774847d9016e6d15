import { alignParagraphs, isHeading } from './align-paragraphs'
import { isSameWritten } from './same-written'

/** What becomes of a value that two people have changed. The two forms differ only where both changed the same. */
export interface Joined<Value> {
  own: Value
  theirs: Value
}

/** Joins what two have made of the `base` that both saw. */
export type Join<Value> = (base: Value, own: Value, theirs: Value) => Joined<Value>

const isSame = (one: unknown, other: unknown) =>
  Object.is(one, other) || (typeof one !== 'string' && isSameWritten(one ?? null, other ?? null))

/** For what is one thing, such as a choice, a list or an arrangement. */
export function joinValues<Value>(base: Value, own: Value, theirs: Value): Joined<Value> {
  if (isSame(own, theirs) || isSame(own, base)) return { own: theirs, theirs }
  return isSame(theirs, base) ? { own, theirs: own } : { own, theirs }
}

/** For records: each field by itself. */
export function joinFields<Fields extends object>(
  base: Fields,
  own: Fields,
  theirs: Fields,
  joinField: Join<unknown> = joinAny,
): Joined<Fields> {
  const fields = Object.keys({ ...base, ...own, ...theirs }).map((name) => {
    const valueIn = (record: Fields) => (record as Record<string, unknown>)[name]
    return [name, joinField(valueIn(base), valueIn(own), valueIn(theirs))] as const
  })
  const formOf = (whose: keyof Joined<unknown>) =>
    Object.fromEntries(fields.map(([name, joined]) => [name, joined[whose]])) as Fields
  return { own: formOf('own'), theirs: formOf('theirs') }
}

/** Texts of several paragraphs by paragraph, and anything else as one thing. */
export function joinAny(...values: [base: unknown, own: unknown, theirs: unknown]): Joined<unknown> {
  const hasParagraphs = values.some((value) => typeof value === 'string' && value.includes('\n'))
  return hasParagraphs
    ? joinTexts(...(values.map((value) => value ?? '') as [string, string, string]))
    : joinValues(...values)
}

/**
 * For texts: each paragraph by itself. Paragraphs that both have added at the same place both stay, and what goes on with
 * a section stays in it, before any section that is new.
 */
export function joinTexts(base: string, own: string, theirs: string): Joined<string> {
  const whole = joinValues(base, own, theirs)
  if (whole.own === whole.theirs) return whole
  const before = readText(base)
  const [ownText, theirText] = [readText(own), readText(theirs)]
  const [ownPart, theirPart] = [partsOf(before, ownText), partsOf(before, theirText)]

  const joined: Joined<Paragraph[]> = { own: [], theirs: [] }
  const add = ({ own, theirs }: Joined<Paragraph | undefined>) => {
    if (own) joined.own.push(own)
    if (theirs) joined.theirs.push(theirs)
  }
  let isDisputed = false
  for (let place = 0; place <= before.paragraphs.length; place++) {
    const added = [
      ...addBoth(theirPart.goesOnAt(place), ownPart.goesOnAt(place)),
      ...addBoth(theirPart.sectionsAt(place), ownPart.sectionsAt(place)),
    ]
    for (const paragraph of added) add({ own: paragraph, theirs: paragraph })
    const paragraph = before.paragraphs[place]
    if (!paragraph) break
    const [own, theirs] = [ownPart.now(place), theirPart.now(place)]
    // A paragraph that is gone may have become a part of the one before, so it goes with the choice of that one.
    const now: Joined<Paragraph | undefined> =
      isDisputed && !(own && theirs) ? { own, theirs } : joinParagraphs(paragraph, own, theirs)
    add(now)
    isDisputed = now.own?.words !== now.theirs?.words
  }
  const gap = [...ownText.paragraphs, ...theirText.paragraphs].find(({ gap }) => gap)?.gap ?? '\n\n'
  const edge = (side: 'head' | 'tail') => joinValues(before[side], ownText[side], theirText[side]).own
  const written = (paragraphs: Paragraph[]) =>
    edge('head') +
    paragraphs.map(({ words, gap: own }, place) => (place > 0 ? own || gap : '') + words).join('') +
    edge('tail')
  return { own: written(joined.own), theirs: written(joined.theirs) }
}

interface Paragraph {
  /** The line breaks before it. The first one has none. */
  gap: string
  words: string
}

interface ReadText {
  paragraphs: Paragraph[]
  /** Line breaks before the first paragraph, and behind the last. */
  head: string
  tail: string
}

function readText(text: string): ReadText {
  // Words and gaps take turns.
  const parts = text.split(/(\r?\n\s*)/)
  const isFilled = parts.map((part, index) => index % 2 === 0 && part.trim() !== '')
  const first = isFilled.indexOf(true)
  const last = isFilled.lastIndexOf(true)
  if (first < 0) return { paragraphs: [], head: '', tail: text }
  const paragraphs: Paragraph[] = []
  for (let index = first; index <= last; index += 2) {
    paragraphs.push({ gap: index > first ? (parts[index - 1] ?? '') : '', words: parts[index] ?? '' })
  }
  return { paragraphs, head: parts.slice(0, first).join(''), tail: parts.slice(last + 1).join('') }
}

/**
 * What has become of each paragraph, and what was added before it: what goes on with the section there, and sections that
 * are new. Where paragraphs were deleted, new sections lie behind them, since somebody else may have gone on with these.
 */
function partsOf(before: ReadText, after: ReadText) {
  const wordsOf = ({ paragraphs }: ReadText) => paragraphs.map(({ words }) => words)
  const counterparts = alignParagraphs(wordsOf(before), wordsOf(after))
  const goesOn = new Map<number, Paragraph[]>()
  const sections = new Map<number, Paragraph[][]>()
  let [start, startAfter] = [0, 0]
  for (const [end, endAfter] of [
    ...counterparts,
    [before.paragraphs.length, after.paragraphs.length] as const,
  ]) {
    const added = after.paragraphs.slice(startAfter, endAfter)
    const headings = added.flatMap((paragraph, index) => (isHeading(paragraph.words) ? [index] : []))
    goesOn.set(start, added.slice(0, headings[0]))
    sections.set(
      end,
      headings.map((heading, index) => added.slice(heading, headings[index + 1])),
    )
    ;[start, startAfter] = [end + 1, endAfter + 1]
  }
  const now = new Map(counterparts)
  return {
    now: (place: number) => after.paragraphs[now.get(place) ?? -1],
    goesOnAt: (place: number) => (goesOn.get(place) ?? []).map((paragraph) => [paragraph]),
    sectionsAt: (place: number) => sections.get(place) ?? [],
  }
}

/** Both, unless one of them has taken up what the other says and goes on with it. */
function addBoth(theirs: readonly Paragraph[][], own: readonly Paragraph[][]): Paragraph[] {
  const said = (part: Paragraph[]) => part.map(({ words }) => words).join('\n')
  const [shorter, longer] = own.length < theirs.length ? [own, theirs] : [theirs, own]
  const isTakenUp = shorter.every((part, index) => said(part) === said(longer[index] ?? []))
  return (isTakenUp ? longer : [...theirs, ...own]).flat()
}

function joinParagraphs(base: Paragraph, own?: Paragraph, theirs?: Paragraph): Joined<Paragraph | undefined> {
  const words = joinValues<string | undefined>(base.words, own?.words, theirs?.words)
  const gap = joinValues(base.gap, own?.gap ?? base.gap, theirs?.gap ?? base.gap).own
  const written = (words?: string) => (words === undefined ? undefined : { gap, words })
  return { own: written(words.own), theirs: written(words.theirs) }
}
