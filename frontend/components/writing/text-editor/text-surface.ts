import { htmlToMarkdown, type KnownBlocks } from './html-to-markdown'
import { markdownToHtml } from './markdown-to-html'

/** How a value is shown in an editable element, and read from it. */
export interface TextSurface {
  read: (surface: HTMLElement, known?: KnownBlocks) => string
  write: (surface: HTMLElement, value: string) => void
}

export const richSurface: TextSurface = {
  read: htmlToMarkdown,
  write(surface, value) {
    // Without a paragraph to begin in, the first line would stand closer to the second than all others.
    surface.innerHTML = markdownToHtml(value) || '<p><br></p>'
  },
}

/** The browser shows a last empty line only with one more line break behind it, so that one is no part of the text. */
export const plainSurface: TextSurface = {
  read: readEditorPlainText,
  write(surface, value) {
    surface.textContent = value.endsWith('\n') ? `${value}\n` : value
  },
}

export function readEditorPlainText(surface: HTMLElement): string {
  return (surface.textContent ?? '').replace(/\n$/, '').replaceAll('\u00A0', ' ')
}
