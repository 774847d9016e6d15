import { type MeasureText, wrapText } from '@/frontend/lib/books/pages/wrap-text'

interface Column {
  width: number
  /** How many lines a page holds. */
  lines: number
  measure: MeasureText
  /** Whether a paragraph begins a little further in, as in most books, instead of after an empty line. */
  isIndented: boolean
}

/** Breaks a chapter's text into pages. Each holds its part as it stands in the text, so that no word can get lost. */
export function setProse(text: string, column: Column): string[] {
  const { width, lines: room, measure } = column
  const prose = joinParagraphs(text, column)
  const lines = findLines(prose, width, measure)
  const pages: string[] = []
  for (let first = 0; first < lines.length;) {
    const end = pageEnd(lines, first, Math.max(1, room))
    const page = prose.slice(lines[first]?.start, lines[end - 1]?.end).trimEnd()
    if (page.trim()) pages.push(page)
    first = end
    while (lines[first]?.start === lines[first]?.end && first < lines.length) first++
  }
  return pages
}

const indent = '\u2003'

/** Verses and letters stand by themselves, and so do signs between scenes. All other paragraphs are indented. */
function joinParagraphs(text: string, { width, measure, isIndented }: Column): string {
  const paragraphs = text
    .replace(/\r\n?/g, '\n')
    .replaceAll('\t', '    ')
    .split(/\n(?:[^\S\n]*\n)+/)
    .flatMap((part) => {
      // Verses fit into their lines. Longer ones are paragraphs, pasted from where no empty line parts them.
      const lines = part.split('\n')
      return lines.length > 1 && lines.every((line) => measure(line) <= width) ? part : lines
    })
    .map((paragraph) => paragraph.trimEnd())
    .filter(Boolean)
  // Nothing has a width on a machine without typefaces.
  const blank = measure(' ') || width
  const centred = (signs: string) => ' '.repeat(Math.max(0, (width - measure(signs)) / 2 / blank)) + signs

  return paragraphs
    .map((paragraph, index) => {
      const gap = index === 0 ? '' : '\n\n'
      if (!isIndented) return gap + paragraph
      if (partsScenes(paragraph)) return gap + centred(paragraph.trim())
      if (!runsOn(paragraph) || !runsOn(paragraphs[index - 1])) return gap + paragraph
      return /^\s/.test(paragraph) ? `\n${paragraph}` : `\n${indent}${paragraph}`
    })
    .join('')
}

/** Such as "* * *". Silence in a dialogue has no letters, either: "…" */
const partsScenes = (paragraph: string) => /^[^\p{L}\p{N}\n.…!?。！？"“”„‘’«»「」『』]+$/u.test(paragraph)

const runsOn = (paragraph = '\n') => !paragraph.includes('\n') && !partsScenes(paragraph)

interface Line {
  start: number
  end: number
  /** Whether a paragraph begins with it, or a verse's first line. */
  begins: boolean
}

/** Where in the text each of its lines stands. */
function findLines(text: string, width: number, measure: MeasureText): Line[] {
  let next = 0
  return text.split('\n').flatMap((paragraph, place, paragraphs) => {
    const isVerse = /^\S/.test(paragraph) && !!paragraphs[place - 1]
    let end = next
    next += paragraph.length + 1
    return wrapText(paragraph, width, measure).map((line, index) => {
      const start = text.indexOf(line, end)
      end = start + line.length
      return { start, end, begins: index === 0 && !isVerse }
    })
  })
}

/** A page neither ends on the first line of a paragraph nor leaves its last one to the next page. */
function pageEnd(lines: readonly Line[], first: number, room: number): number {
  const end = Math.min(first + room, lines.length)
  if (room < 4) return end
  const goesOn = (index: number) => lines[index]?.begins === false
  const isTorn = (next: number) => goesOn(next) && !(goesOn(next - 1) && goesOn(next + 1))
  return [end, end - 1, end - 2].find((next) => next > first && !isTorn(next)) ?? end
}
