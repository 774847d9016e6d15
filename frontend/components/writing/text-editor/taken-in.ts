import type { TextEditorEngine } from './editor'
import { markdownToHtml } from './markdown-to-html'

const item = String.raw`[ \t]*(?:[-*+]|\d+[.)])[ \t]`
const lastItem = new RegExp(`^(${item}.*\\n)(?=\\S)(?!${item})`, 'gm')

/** Word processors write bullets as signs, and leave no empty line between a list and what follows it. */
const withLists = (text: string) =>
  text
    .replaceAll('\r\n', '\n')
    .replace(/^[ \t]*•[ \t]*/gm, '- ')
    .replace(lastItem, '$1\n')

/** Text from elsewhere comes in without the look that it had there. Within the editor, the browser moves text itself. */
export function takeTextIn(surface: HTMLElement, editor: TextEditorEngine) {
  let isOwnDrag = false
  const insert = (event: Event, data: DataTransfer | null, command: string) => {
    event.preventDefault()
    const text = editor.fitText(data?.getData('text/plain') ?? '')
    if (!text) return
    editor.saveToHistory()
    document.execCommand(command, false, command === 'insertHTML' ? markdownToHtml(withLists(text)) : text)
  }
  const listening = new AbortController()
  const { signal } = listening
  surface.addEventListener('dragstart', () => (isOwnDrag = true), { signal })
  surface.addEventListener('dragend', () => (isOwnDrag = false), { signal })
  surface.addEventListener(
    'drop',
    (event) => {
      if (isOwnDrag) return
      const place = document.caretPositionFromPoint(event.clientX, event.clientY)
      surface.focus()
      if (place) document.getSelection()?.collapse(place.offsetNode, place.offset)
      insert(event, event.dataTransfer, 'insertText')
    },
    { signal },
  )
  if (editor.isRich || editor.isSingleLine) {
    const command = editor.isRich ? 'insertHTML' : 'insertText'
    surface.addEventListener('paste', (event) => insert(event, event.clipboardData, command), { signal })
  }
  return () => listening.abort()
}
