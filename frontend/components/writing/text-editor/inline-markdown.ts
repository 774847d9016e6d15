import { originalAddress } from './markdown-to-html'

/** Some characters that look alike. */
interface Piece {
  text: string
  marks: string[]
  /** A link, a picture or code, whose signs belong together. */
  isWhole?: boolean
}

const markOf: Record<string, string> = {
  B: '**',
  STRONG: '**',
  I: '*',
  EM: '*',
  S: '~~',
  DEL: '~~',
  STRIKE: '~~',
}

/** The markdown of a text within a block, however the browser nested and split its bold and other words. */
export function inlineText(nodes: Iterable<Node>): string {
  const pieces = [...nodes].flatMap((node) => piecesOf(node, []))
  const hasMarks = pieces.some(({ marks }) => marks.length > 0)
  return write(hasMarks ? fitMarks(pieces) : pieces).replaceAll('\u00A0', ' ')
}

/** The bare text, with the line breaks that people see. */
export function linesOf(node: Node): string {
  if (node.nodeName === 'BR') return '\n'
  if (node instanceof Text) return node.data
  const text = [...node.childNodes].map(linesOf).join('')
  return ['DIV', 'LI', 'P'].includes(node.nodeName) ? text.replace(/\n?$/, '\n') : text
}

/** More signs than any row of them within the text. */
export function fenceAround(text: string, least = 1): string {
  const rows = text.match(/`+/g) ?? []
  return '`'.repeat(Math.max(least, ...rows.map((row) => row.length + 1)))
}

function piecesOf(node: Node, marks: string[]): Piece[] {
  if (node instanceof Text) return [{ text: node.data, marks }]
  if (!(node instanceof Element)) return []
  const { tagName, childNodes } = node
  if (tagName === 'BR') return [{ text: '\n', marks }]
  const whole = wholeText(node)
  if (whole !== undefined) return [{ text: whole, marks, isWhole: true }]
  const mark = markOf[tagName]
  const inner = mark && !marks.includes(mark) ? [...marks, mark] : marks
  return [...childNodes].flatMap((child) => piecesOf(child, inner))
}

function wholeText(element: Element): string | undefined {
  if (element.tagName === 'CODE') {
    const text = linesOf(element)
    const fence = fenceAround(text)
    const blank = /^`|`$/.test(text) ? ' ' : ''
    return text && fence + blank + text + blank + fence
  }
  if (element.tagName === 'A') {
    const address = addressOf(element, 'href')
    // What has none is an address itself.
    return address === undefined ? undefined : `[${inlineText(element.childNodes)}](${address})`
  }
  if (element.tagName === 'IMG')
    return `![${element.getAttribute('alt') ?? ''}](${addressOf(element, 'src') ?? ''})`
  return undefined
}

function addressOf(element: Element, name: string): string | undefined {
  const address = element.getAttribute(originalAddress) ?? element.getAttribute(name) ?? undefined
  if (address === undefined) return undefined
  const title = element.getAttribute('title')
  return title ? `${address} "${title}"` : address
}

const isBlank = ({ text }: Piece) => !text.trim()
const isSigns = ({ text, isWhole }: Piece) => !isWhole && /^[\p{P}\p{S}]+$/u.test(text)
const isWord = (piece: Piece) => !isBlank(piece) && !isSigns(piece)

/**
 * Marks show as asterisks where they touch a blank within, stand between a sign within and a letter outside, or reach
 * over an empty line. So blanks and signs at the edges lose theirs.
 */
function fitMarks(pieces: Piece[]): Piece[] {
  const parts: Piece[] = []
  for (const piece of pieces.flatMap(splitPiece)) {
    const last = parts.at(-1)
    if (last && isBlank(last) && isBlank(piece)) last.text += piece.text
    else parts.push({ ...piece })
  }
  const keep = (kind: (part: Piece) => boolean, isEdge: (mark: string, beside?: Piece) => boolean) => {
    for (const [index, part] of parts.entries()) {
      const sides = [parts[index - 1], parts[index + 1]]
      if (kind(part)) part.marks = part.marks.filter((mark) => !sides.some((beside) => isEdge(mark, beside)))
    }
  }
  keep(isSigns, (mark, beside) => beside !== undefined && isWord(beside) && !beside.marks.includes(mark))
  keep(isBlank, (mark, beside) => !beside?.marks.includes(mark))
  for (const part of parts) if (/\n\s*\n/.test(part.text)) part.marks = []
  return parts
}

function splitPiece(piece: Piece): Piece[] {
  if (piece.isWhole) return [piece]
  const texts = piece.text.split(/(\s+|[\p{P}\p{S}]+)/u).filter(Boolean)
  return texts.map((text) => ({ ...piece, text }))
}

/** The mark that reaches furthest stands outside. */
function write(pieces: Piece[]): string {
  let text = ''
  let index = 0
  while (index < pieces.length) {
    const { text: words, marks } = pieces[index] as Piece
    const runs = marks.map((mark) => ({ mark, end: endOfRun(pieces, index, mark) }))
    const longest = runs.sort((one, other) => other.end - one.end)[0]
    if (!longest) {
      text += words
      index++
      continue
    }
    const { mark, end } = longest
    const without = (piece: Piece) => ({ ...piece, marks: piece.marks.filter((own) => own !== mark) })
    text += mark + write(pieces.slice(index, end).map(without)) + mark
    index = end
  }
  return text
}

function endOfRun(pieces: Piece[], start: number, mark: string): number {
  const end = pieces.findIndex(({ marks }, index) => index > start && !marks.includes(mark))
  return end < 0 ? pieces.length : end
}
