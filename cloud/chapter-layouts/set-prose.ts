import { type MeasureText, wrapText } from '@/frontend/lib/pages/wrap-text'

interface Column {
  width: number
  /** How many lines a page holds. */
  lines: number
  measure: MeasureText
  /** Whether a paragraph begins a little further in, as in most books, instead of after an empty line. */
  isIndented: boolean
}

/** Breaks a chapter's text into pages. Each holds its part as it stands in the text, so that no word can get lost. */
export function setProse(text: string, { width, lines: room, measure, isIndented }: Column): string[] {
  const prose = joinParagraphs(text, isIndented)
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

/** Only paragraphs of one line are indented. Verses, letters and the signs that part two scenes stand by themselves. */
function joinParagraphs(text: string, isIndented: boolean): string {
  const paragraphs = text
    .replace(/\r\n?/g, '\n')
    .replaceAll('\t', '    ')
    .split(/\n(?:[^\S\n]*\n)+/)
    .map((paragraph) => paragraph.trimEnd())
    .filter(Boolean)
  return paragraphs
    .map((paragraph, index) => {
      if (index === 0) return paragraph
      const runsOn = isIndented && isPlain(paragraph) && isPlain(paragraphs[index - 1])
      if (!runsOn) return `\n\n${paragraph}`
      return /^\s/.test(paragraph) ? `\n${paragraph}` : `\n${indent}${paragraph}`
    })
    .join('')
}

const isPlain = (paragraph: string | undefined) =>
  paragraph !== undefined && !paragraph.includes('\n') && /[\p{L}\p{N}]/u.test(paragraph)

interface Line {
  start: number
  end: number
  /** Whether the one before ends there because the writer wanted it. */
  begins: boolean
}

/** Where in the text each of its lines stands. */
function findLines(text: string, width: number, measure: MeasureText): Line[] {
  let next = 0
  return text.split('\n').flatMap((paragraph) => {
    let end = next
    next += paragraph.length + 1
    return wrapText(paragraph, width, measure).map((line, index) => {
      const start = text.indexOf(line, end)
      end = start + line.length
      return { start, end, begins: index === 0 }
    })
  })
}

/** A page neither ends on the first line of a paragraph nor leaves its last one to the next page. */
function pageEnd(lines: readonly Line[], first: number, room: number): number {
  const end = Math.min(first + room, lines.length)
  const goesOn = (index: number) => lines[index]?.begins === false
  if (room < 4 || !goesOn(end)) return end
  if (!goesOn(end + 1) && goesOn(end - 1) && goesOn(end - 2)) return end - 1
  return goesOn(end - 1) ? end : end - 1
}
