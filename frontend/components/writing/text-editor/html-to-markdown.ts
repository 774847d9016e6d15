import { fenceAround, inlineText, linesOf } from './inline-markdown'

/** What each block of a text says, for as long as it stays as it is. */
export type KnownBlocks = WeakMap<Element, string[]>

/** The markdown of what stands in the editor, however the browser nested it. */
export function htmlToMarkdown(surface: Element, known?: KnownBlocks): string {
  return blocksOf(surface, known).join('\n\n').trimEnd()
}

/** What one block of a text says. Empty lines say nothing. */
export const blockText = (block: Node, known?: KnownBlocks): string =>
  block instanceof Element
    ? (known?.get(block) ?? readBlock(block, known)).join('\n\n')
    : inlineText([block]).trim()

const ownBlocks: Record<string, (element: Element) => string> = {
  HR: () => '---',
  UL: listToMarkdown,
  OL: listToMarkdown,
  // The browser lays an item that moves outwards into the one before.
  LI: (item) => itemToMarkdown(item, '- '),
  TABLE: tableToMarkdown,
  PRE: codeToMarkdown,
  BLOCKQUOTE: (element) => prefixLines(blocksOf(element).join('\n\n'), '> '),
}
const headings = ['H1', 'H2', 'H3', 'H4', 'H5', 'H6']

/**
 * The blocks of an element, in order. The browser puts lists into paragraphs and lines into `div`s, so a block counts
 * wherever it lies.
 */
function blocksOf(element: Element, known?: KnownBlocks): string[] {
  const blocks: string[] = []
  let run: Node[] = []
  const endRun = () => {
    if (run.length === 0) return
    // A line break or a blank before the next block is the browser's.
    const text = inlineText(run).replace(/^\s*\n| +(?=\n)/g, '')
    if (text.trim()) blocks.push(keepIndents(text.trimEnd()))
    run = []
  }
  for (const child of element.childNodes) {
    const isBlock = child instanceof Element && (child.tagName in ownBlocks || isContainer(child))
    if (!isBlock) {
      run.push(child)
      continue
    }
    endRun()
    const read = known?.get(child)
    blocks.push(...(read ?? readBlock(child, known)))
  }
  endRun()
  return blocks.filter(Boolean)
}

/** Blanks that move a line to the right would be dropped. Before a bullet they tell to which list it belongs. */
const keepIndents = (text: string) =>
  text.replace(/^ +(?=[^\s>#|])(?!(?:[-*+]|\d+[.)])(?:\s|$))/gm, (blanks) =>
    blanks.length > 1 ? '\u00A0'.repeat(blanks.length) : '',
  )

function readBlock(block: Element, known?: KnownBlocks): string[] {
  const read = blockToMarkdown(block)
  // Nothing tells when a box is ticked.
  if (!block.querySelector('input')) known?.set(block, read)
  return read
}

function blockToMarkdown(block: Element): string[] {
  const own = ownBlocks[block.tagName]
  if (own) return [own(block)]
  const isHeading =
    headings.includes(block.tagName) && !block.querySelector('ul, ol, blockquote, pre, table, hr')
  return isHeading ? [headingToMarkdown(block)] : blocksOf(block)
}

const isContainer = ({ tagName }: Element) =>
  tagName === 'P' || tagName === 'DIV' || headings.includes(tagName)

function headingToMarkdown(element: Element): string {
  const mark = '#'.repeat(Number(element.tagName[1]))
  const lines = inlineText(element.childNodes)
    .split(/\s*\n\s*/)
    .filter((line) => line.trim())
  // Signs at the end would count as a frame around the title.
  return lines.map((line) => `${mark} ${line.trim().replace(/(?<=^|\s)#+$/, '$& #')}`).join('\n\n')
}

function codeToMarkdown(element: Element): string {
  const text = linesOf(element).replace(/\n$/, '')
  const fence = fenceAround(text, 3)
  const language = /language-(\S+)/.exec(element.querySelector('code')?.className ?? '')?.[1] ?? ''
  return [fence + language, text, fence].join('\n')
}

function listToMarkdown(list: Element): string {
  const first = Number.parseInt(list.getAttribute('start') ?? '1', 10)
  const items = itemsOf(list).map(({ item, further }, index) =>
    itemToMarkdown(item, list.tagName === 'OL' ? `${first + index}. ` : '- ', further),
  )
  return items.join('\n')
}

function itemToMarkdown(item: Element, marker: string, further: Element[] = []): string {
  // A list below a text belongs to it; paragraphs of their own keep the blank line between them.
  const [text = '', ...rest] = [...blocksOf(item), ...further.map(listToMarkdown)]
  const body = rest.reduce((all, block) => all + (isNested(block) ? '\n' : '\n\n') + block, text.trim())
  const box = item.querySelector<HTMLInputElement>(':scope > input, :scope > p > input')
  // Without words, a box would be a text itself.
  const check = box && body ? `[${box.checked ? 'x' : ' '}] ` : ''
  return marker + check + indentFurtherLines(body, ' '.repeat(marker.length))
}

/** When an item moves outwards, the browser lays the list before it beside its parent instead of into it. */
function itemsOf(list: Element) {
  const items: { item: Element; further: Element[] }[] = []
  for (const child of list.children) {
    const parent = items.at(-1)
    if (parent && (child.tagName === 'UL' || child.tagName === 'OL')) parent.further.push(child)
    else items.push({ item: child, further: [] })
  }
  return items
}

/** A list whose first item is empty, or not the first, would be a line of the text before it. */
const isNested = (block: string) => /^(?:-|1\.) \S/.test(block)

function tableToMarkdown(table: Element): string {
  const rows = [...table.querySelectorAll('tr')].map((row) => [...row.children])
  const width = Math.max(...rows.map((cells) => cells.length))
  const line = (cells: Element[], write: (cell?: Element) => string) =>
    `| ${Array.from({ length: width }, (_, column) => write(cells[column])).join(' | ')} |`
  const [head, ...body] = rows
  if (!head) return ''
  return [
    line(head, cellToMarkdown),
    line(head, ruleBelow),
    ...body.map((cells) => line(cells, cellToMarkdown)),
  ].join('\n')
}

const ruleBelow = (cell?: Element) => rules[cell?.getAttribute('align') ?? ''] ?? '---'
const rules: Record<string, string> = { left: ':---', center: ':---:', right: '---:' }

/** A cell is one line, and a line within it would end it. */
const cellToMarkdown = (cell?: Element) =>
  (cell ? blocksOf(cell) : [])
    .join(' ')
    .replaceAll('\n', ' ')
    .replace(/\\(?=[\\|])|\|/g, '\\$&')

function prefixLines(text: string, prefix: string): string {
  return text
    .split('\n')
    .map((line) => (prefix + line).trimEnd())
    .join('\n')
}

const indentFurtherLines = (text: string, indent: string) => text.replace(/\n(?!\n|$)/g, `\n${indent}`)
