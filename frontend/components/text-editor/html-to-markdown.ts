import { originalAddress } from './markdown-to-html'

/** What each block of a text says, for as long as it stays as it is. */
export type KnownBlocks = WeakMap<Element, string[]>

/** The markdown of what stands in the editor, however the browser nested it. */
export function htmlToMarkdown(surface: Element, known?: KnownBlocks): string {
  return blocksOf(surface, known).join('\n\n').trimEnd()
}

const ownBlocks: Record<string, (element: Element) => string> = {
  HR: () => '---',
  UL: listToMarkdown,
  OL: listToMarkdown,
  TABLE: tableToMarkdown,
  PRE: (element) => ['```', (element.textContent ?? '').replace(/\n$/, ''), '```'].join('\n'),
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
    const text = inlineText(run).replace(/^\n+/, '').trimEnd()
    if (text.trim()) blocks.push(text)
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
  const text = inlineText(element.childNodes).trim()
  return text && `${'#'.repeat(Number(element.tagName[1]))} ${text}`
}

function listToMarkdown(list: Element): string {
  const first = Number.parseInt(list.getAttribute('start') ?? '1', 10)
  const items = itemsOf(list).map(({ item, further }, index) => {
    const marker = list.tagName === 'OL' ? `${first + index}. ` : '- '
    const box = item.querySelector<HTMLInputElement>(':scope > input, :scope > p > input')
    const check = box ? `[${box.checked ? 'x' : ' '}] ` : ''
    // A list below a text belongs to it; paragraphs of their own keep the blank line between them.
    const [text = '', ...rest] = [...blocksOf(item), ...further.map(listToMarkdown)]
    const body = rest.reduce((all, block) => all + (isNested(block) ? '\n' : '\n\n') + block, text.trim())
    return marker + check + indentFurtherLines(body, ' '.repeat(marker.length))
  })
  return items.join('\n')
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

const isNested = (block: string) => /^(?:- |\d+\. )/.test(block)

function tableToMarkdown(table: Element): string {
  const rows = [...table.querySelectorAll('tr')].map((row) =>
    [...row.children].map((cell) => inlineText(cell.childNodes).trim().replaceAll('|', '\\|')),
  )
  const [head, ...body] = rows
  if (!head) return ''
  return [head, head.map(() => '---'), ...body].map((cells) => `| ${cells.join(' | ')} |`).join('\n')
}

const marks: Record<string, string> = {
  B: '**',
  STRONG: '**',
  I: '*',
  EM: '*',
  S: '~~',
  DEL: '~~',
  STRIKE: '~~',
}

function inlineText(nodes: Iterable<Node>): string {
  return [...nodes].map(nodeText).join('').replaceAll('\u00A0', ' ')
}

function nodeText(node: Node): string {
  if (node instanceof Text) return node.data
  if (!(node instanceof Element)) return ''
  const text = inlineText(node.childNodes)
  const mark = marks[node.tagName]
  if (mark) return aroundWords(text, mark)
  if (node.tagName === 'BR') return '\n'
  if (node.tagName === 'CODE') return `\`${text}\``
  if (node.tagName === 'A') return `[${text}](${addressOf(node, 'href')})`
  if (node.tagName === 'IMG') return `![${node.getAttribute('alt') ?? ''}](${addressOf(node, 'src')})`
  return text
}

const addressOf = (element: Element, name: string) =>
  element.getAttribute(originalAddress) ?? element.getAttribute(name) ?? ''

/** Marks that touch a blank would show as asterisks. */
function aroundWords(text: string, mark: string): string {
  const words = text.trim()
  if (!words) return text
  const start = text.indexOf(words)
  return text.slice(0, start) + mark + words + mark + text.slice(start + words.length)
}

function prefixLines(text: string, prefix: string): string {
  return text
    .split('\n')
    .map((line) => (prefix + line).trimEnd())
    .join('\n')
}

const indentFurtherLines = (text: string, indent: string) => text.replace(/\n(?!\n|$)/g, `\n${indent}`)
