import { descriptionExcerpt, markdownToPlainText } from '@/frontend/lib/writing/texts/description-texts'

export interface LorePreview {
  heading: string
  paragraphs: string[]
}

interface LoreSection {
  /** None for what stands before the first heading. */
  heading?: string
  paragraphs: string[]
}

const about = 'About'
const longestExcerpt = 360
/** Shorter ones are captions and notes, as a rule. */
const tellingLength = 60
const leastRoom = 140

/** The paragraphs of a lore that best tell who or what something is. */
export function buildLorePreview(
  description: string | null | undefined,
  descriptor = '',
  budget = 720,
): LorePreview {
  const lore = description?.trim() ?? ''
  const chosen = mostTelling(loreSections(lore, descriptor))
  if (!chosen) {
    const excerpt = descriptionExcerpt(lore, longestExcerpt)
    return { heading: about, paragraphs: excerpt ? [excerpt] : [] }
  }
  const { heading = about, paragraphs } = chosen
  return { heading: sentenceCase(heading), paragraphs: fitParagraphs(paragraphs, budget) }
}

function loreSections(lore: string, descriptor: string): LoreSection[] {
  let section: LoreSection = { paragraphs: [] }
  const sections = [section]
  let lines: string[] = []
  const endParagraph = () => {
    const paragraph = markdownToPlainText(lines.join(' ')).trim()
    lines = []
    if (paragraph && !isSame(paragraph, descriptor)) section.paragraphs.push(paragraph)
  }
  for (const line of lore.split(/\r?\n/)) {
    const found = detectLoreHeading(line)
    if (found) {
      endParagraph()
      section = { heading: found.heading, paragraphs: [] }
      sections.push(section)
      if (found.rest) lines.push(found.rest)
    } else if (!line.trim() || isListItem(line)) {
      endParagraph()
    } else {
      lines.push(line.trim())
    }
  }
  endParagraph()
  return sections
}

/** A markdown heading, or a line that begins in capitals: `HISTORY: The city fell`. */
export function detectLoreHeading(line: string): { heading: string; rest: string } | undefined {
  const marked = /^\s*#{1,6}\s+(.+?)\s*#*\s*$/.exec(line)?.[1]
  if (marked) return { heading: marked, rest: '' }
  const plain = line
    .trim()
    // Long gaps would make the search below slow.
    .replace(/\s+/g, ' ')
    .replace(/^(?:\*\*([A-Z][A-Z0-9 /&'-]+)\*\*|__([A-Z][A-Z0-9 /&'-]+)__)/, '$1$2')
  const [, heading, rest = ''] = /^([A-Z][A-Z0-9 /&'-]{5,}?):?(?= [A-Z][a-z]|$) ?(.*)$/.exec(plain) ?? []
  return heading === undefined ? undefined : { heading, rest }
}

const isListItem = (line: string) => /^\s*(?:[-*+•●]|\d+[.)])\s/.test(line)

const ranks: [rank: number, words: RegExp][] = [
  [0, /\b(overview|about|description|summary)\b/i],
  [1, /\b(background|history|origin|story)\b/i],
  [2, /\b(role|significance|purpose|culture|personality)\b/i],
  [4, /\b(physical|appearance|characteristics|specifications|traits)\b/i],
]

/** How well a section tells who or what something is; 0 is best. */
export function rankLoreHeading(heading: string): number {
  return ranks.find(([, words]) => words.test(heading))?.[0] ?? 3
}

function mostTelling(sections: LoreSection[]): LoreSection | undefined {
  const telling = sections.filter(({ paragraphs }) =>
    paragraphs.some(({ length }) => length >= tellingLength),
  )
  const [best] = telling.toSorted((one, other) => rankOf(one) - rankOf(other))
  return best ?? sections.find(({ paragraphs }) => paragraphs.length > 0)
}

const rankOf = ({ heading = about }: LoreSection) => rankLoreHeading(heading)

function fitParagraphs(paragraphs: string[], budget: number): string[] {
  const fitting: string[] = []
  let room = budget
  for (const paragraph of paragraphs) {
    if (room < leastRoom) break
    const excerpt = descriptionExcerpt(paragraph, room)
    fitting.push(excerpt)
    room -= excerpt.length
    if (excerpt.length < paragraph.length) break
  }
  return fitting
}

/** Of whom nothing else is known, the descriptor is how their lore begins: it may have been cut. */
export function isFirstSentence(descriptor: string, lore = ''): boolean {
  const words = descriptor.replace(/…$/, '')
  const wasCut = words !== descriptor
  return lore.startsWith(words) && (wasCut || /^(?:[.!?]|$)/.test(lore.slice(words.length)))
}

const isSame = (one: string, other: string) => one.trim().toLowerCase() === other.trim().toLowerCase()

/** Of a heading in capitals. Any other keeps its names, and the nouns of German. */
const sentenceCase = (heading: string) =>
  /\p{Ll}/u.test(heading) ? heading : heading.charAt(0) + heading.slice(1).toLowerCase()
