/** An item or a section that people can speak of. */
export interface Named {
  id: string
  title: string
  kind: 'item' | 'section'
}

/** Names are long and hold any words, so each is read as a single letter that no text has. */
export const anyMark = '[\uE000-\uF8FF]'
const firstMark = 0xe000
const mostMarks = 0x18ff

export interface MarkedText {
  text: string
  /** What a letter stands for: several when they share their name. */
  meant: (mark: string) => readonly Named[]
}

/** The longest names first, or "The lamp" would be found within "The lamp at the corner". */
export function markNames(text: string, named: readonly Named[], selected: readonly string[]): MarkedText {
  const byTitle = new Map<string, Named[]>()
  for (const one of named) {
    const title = one.title.toLowerCase()
    if (title) byTitle.set(title, [...(byTitle.get(title) ?? []), one])
  }
  const titles = [...byTitle.keys()].sort((one, other) => other.length - one.length).slice(0, mostMarks)
  // In the order of the film. The first and the last one also have a second name.
  const chosen = named.filter(
    ({ id }, at) => selected.includes(id) && named.findIndex((one) => one.id === id) === at,
  )
  const meanings: (readonly Named[])[] = [chosen, ...titles.map((title) => byTitle.get(title) ?? [])]
  const withNames = titles.reduce(
    (marked, title, at) => marked.replace(wholeWords(title), markOf(at + 1)),
    text,
  )
  return {
    text: chosen.length > 0 ? withNames.replace(pointing, markOf(0)) : withNames,
    meant: (mark) => meanings[(mark.codePointAt(0) ?? 0) - firstMark] ?? [],
  }
}

const markOf = (at: number) => String.fromCodePoint(firstMark + at)

const pointing = /\b(?:this|these|the selected)(?: shots?| items?| scenes?| ones?)?\b/gi

/** Letters as their numbers, since a name may hold signs that mean something in a pattern. */
function wholeWords(title: string): RegExp {
  const letters = Array.from(title, (letter) => `\\u{${letter.codePointAt(0)?.toString(16)}}`).join('')
  return new RegExp(`["“‘']?(?<![\\p{L}\\p{N}])${letters}(?![\\p{L}\\p{N}])["”’']?`, 'giu')
}
