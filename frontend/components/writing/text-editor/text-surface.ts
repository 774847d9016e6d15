import { movedPlace } from '@/frontend/lib/autosave/moved-place'
import { blockText, htmlToMarkdown, type KnownBlocks } from './html-to-markdown'
import { markdownToHtml } from './markdown-to-html'
import { replaceBlocks } from './replace-blocks'
import { readSelection, selectText } from './text-selection'

/** How a value is shown in an editable element, and read from it. */
export interface TextSurface {
  read: (surface: HTMLElement, known?: KnownBlocks) => string
  write: (surface: HTMLElement, value: string) => void
  /** The same where it differs from what is there. The caret stays among its words. */
  rewrite: (surface: HTMLElement, value: string, known?: KnownBlocks) => void
}

export const richSurface: TextSurface = {
  read: htmlToMarkdown,
  write(surface, value) {
    // Without a paragraph to begin in, the first line would stand closer to the second than all others.
    surface.innerHTML = markdownToHtml(value) || '<p><br></p>'
  },
  rewrite(surface, value, known) {
    const next = document.createElement('div')
    next.innerHTML = markdownToHtml(value)
    replaceBlocks(surface, next, (block) => blockText(block, known))
    if (!surface.hasChildNodes()) richSurface.write(surface, value)
  },
}

/** A text as the editor writes it. Others may mark up the same words in another way. */
export function tidyMarkdown(text: string): string {
  const written = document.createElement('div')
  richSurface.write(written, text)
  return richSurface.read(written)
}

/** The browser shows a last empty line only with one more line break behind it, so that one is no part of the text. */
export const plainSurface: TextSurface = {
  read: readEditorPlainText,
  write(surface, value) {
    surface.textContent = value.endsWith('\n') ? `${value}\n` : value
  },
  rewrite(surface, value) {
    const caret = document.activeElement === surface ? readSelection(surface) : undefined
    const before = surface.textContent ?? ''
    plainSurface.write(surface, value)
    const place = (offset: number) => movedPlace(before, value, offset)
    if (caret) selectText(surface, place(caret.start), place(caret.end))
  },
}

export function readEditorPlainText(surface: HTMLElement): string {
  return (surface.textContent ?? '').replace(/\n$/, '').replaceAll('\u00A0', ' ')
}
