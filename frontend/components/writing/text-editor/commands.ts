/*
 * Builds the commands that copy, paste, select and format the text of one editor. In a rich
 * editor, formatting changes the elements of the surface, which the engine then reads back. In a
 * plain one, bold, lists and titles are markdown written around the selected characters. The state
 * before a change goes into the history first, so that undo can return to it.
 */
import type { TextEditorEngine } from './editor'
import { selectedLines } from './text-selection'
import { keepingCaret, unwrap, wrapLooseLines } from './tidy-markup'

export type EditorCommands = ReturnType<typeof editorCommands>

const textBlocks = 'p, div, h1, h2, h3, h4, h5, h6'
const blocks = `${textBlocks}, ul, ol, hr, blockquote, pre, table`
/** The browser puts lists and rules into paragraphs and titles, which then lend them their look. */
const blocksInText = `:is(${textBlocks}):has(${blocks})`
/** What can become a title. */
const lineBlocks = `:is(${textBlocks}, li):not(:has(${textBlocks}, ul, ol))`

/** What the keys, the menu and a toolbar do with the text. Each answers whether it did anything. */
export function editorCommands(editor: TextEditorEngine) {
  const { isRich } = editor

  /** The browser's own editing, which keeps the caret and the look around it. */
  function edit(name: string, argument?: string): boolean {
    const surface = editor.surface()
    if (!surface) return false
    // The browser edits where the focus is, and a menu may have taken it. On its return, the
    // engine selects again what was selected when it left.
    surface.focus()
    editor.saveToHistory()
    const done = document.execCommand(name, false, argument)
    if (isRich) {
      unwrap(surface, blocksInText)
      wrapLooseLines(surface, blocks)
    }
    // Tidying changes elements without an input event, so the engine has to be told to read them.
    editor.readSurface()
    return done
  }

  /** Each paragraph by itself: of several together, the browser would make one. */
  function toggleTitles(): boolean {
    const surface = editor.surface()
    if (!surface) return false
    surface.focus()
    const selected = selectedLines(surface)
    // Without a selection no line is left, and the command answers false.
    const lines = [...surface.querySelectorAll(lineBlocks)].filter((line) => selected?.intersectsNode(line))
    // One line outside a title is enough to make titles of all; only when every line is in one do
    // they turn back into paragraphs.
    const tag = lines.every((line) => line.closest('h3')) ? 'p' : 'h3'
    editor.saveToHistory()
    keepingCaret(() => {
      for (const line of lines) {
        if (selected && line.tagName !== 'LI') setApart(line, selected)
        const next = document.createElement(tag)
        next.append(...line.childNodes)
        // An item keeps its place in the list and gets the title inside.
        if (line.tagName === 'LI') line.append(next)
        else line.replaceWith(next)
      }
    })
    editor.readSurface()
    return lines.length > 0
  }

  /** Writes markdown around the selected part of a plain text. */
  function rewrite(selected: (text: string) => string): boolean {
    const { selection, content } = editor.read()
    if (!selection) return false
    const { start } = selection
    // The line break behind the last line stays.
    const end = start + content.slice(start, selection.end).trimEnd().length
    const text = selected(content.slice(start, end))
    editor.replace(content.slice(0, start) + text + content.slice(end))
    // Selects the result with its marks, so that the same command can take them off again.
    editor.selectText(start, start + text.length)
    return true
  }

  async function handleCopy(): Promise<boolean> {
    const { selection } = editor.read()
    if (!selection) return false
    return navigator.clipboard.writeText(selection.text).then(
      () => true,
      () => false,
    )
  }

  async function handlePaste(): Promise<boolean> {
    // A refused clipboard counts as an empty one, and nothing is pasted.
    const text = await navigator.clipboard.readText().catch(() => '')
    return text !== '' && edit('insertText', editor.fitText(text))
  }

  function handleSelectAll(): boolean {
    const surface = editor.surface()
    if (!surface) return false
    surface.focus()
    document.getSelection()?.selectAllChildren(surface)
    return true
  }

  return {
    handleCopy,
    handlePaste,
    handleSelectAll,
    handleBoldToggle: () => (isRich ? edit('bold') : rewrite(toggleBold)),
    handleListToggle: () => (isRich ? edit('insertUnorderedList') : rewrite(toggleList)),
    handleTitleToggle: () => (isRich ? toggleTitles() : rewrite(toggleTitle)),
    // The empty paragraph gives the caret a line to go on in below the rule.
    handleSeparatorInsert: () => (isRich ? edit('insertHTML', '<hr><p><br></p>') : edit('insertText', '---')),
  }
}

const isBreak = (node: Node) => node.nodeName === 'BR'

/** Lines of the same paragraph that aren't selected become one of their own. */
function setApart(paragraph: Element, selected: Range) {
  // With "b" selected in a, break, b, break, c, the start is 1 and the end is 3: a goes into a
  // paragraph before, c into one after, and b stays with the break behind it.
  const nodes = [...paragraph.childNodes]
  const start = nodes.findLastIndex((node, at) => isBreak(node) && selected.comparePoint(paragraph, at) < 0)
  const end = nodes.findIndex((node, at) => isBreak(node) && selected.comparePoint(paragraph, at + 1) > 0)
  const keep = (others: Node[], put: (part: Element) => void) => {
    if (others.length === 0) return
    // Cloned without its children, the new paragraph has the same tag and attributes.
    const part = paragraph.cloneNode() as Element
    part.append(...others)
    put(part)
  }
  keep(nodes.slice(0, start + 1), (part) => paragraph.before(part))
  // Without a break behind the selection the index is -1, and slicing from 0 would move everything
  // out.
  if (end >= 0) keep(nodes.slice(end + 1), (part) => paragraph.after(part))
}

export function toggleBold(text: string): string {
  // Four asterisks alone hold no words between them, so they don't count as bold.
  const isBold = text.length > 4 && text.startsWith('**') && text.endsWith('**')
  return isBold ? text.slice(2, -2) : `**${text}**`
}

export function toggleList(text: string): string {
  const lines = text.split('\n')
  const marker = /^(\s*)[-*] /
  // Marks come off only when every line with words has one. Otherwise "- a\nb" becomes "- a\n- b",
  // with marked lines left as they are.
  const isList = lines.every((line) => !line.trim() || marker.test(line))
  const listed = (line: string) =>
    !line.trim() || marker.test(line) ? line : `${/^\s*/.exec(line)?.[0]}- ${line.trim()}`
  return lines.map((line) => (isList ? line.replace(marker, '$1') : listed(line))).join('\n')
}

export function toggleTitle(text: string): string {
  const indent = /^\s*/.exec(text)?.[0] ?? ''
  const words = text.trim()
  return indent + (words.startsWith('### ') ? words.slice(4) : `### ${words}`)
}
