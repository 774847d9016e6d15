import { micromark } from 'micromark'
import { gfm, gfmHtml } from 'micromark-extension-gfm'

const options = {
  extensions: [
    gfm(),
    {
      disable: {
        null: [
          // "[Mara]: hello" is a line of dialogue, and "[^1]" part of a text.
          'definition',
          'gfmFootnoteDefinition',
          'gfmFootnoteCall',
          // "She said <sigh>" is no markup.
          'htmlFlow',
          'htmlText',
        ],
      },
    },
  ],
  htmlExtensions: [gfmHtml()],
  allowDangerousProtocol: true,
}

const safeAddress = /^(?:https?:|mailto:|\/(?!\/)|#|[^:/?#]*(?:[/?#]|$))/i

/** Where an element keeps an address that the window must not open. */
export const originalAddress = 'data-address'

/** What the editor shows for a markdown text. */
export function markdownToHtml(markdown: string): string {
  if (!markdown.trim()) return ''
  const template = document.createElement('template')
  template.innerHTML = micromark(markdown, options)
  for (const element of template.content.querySelectorAll('[href], [src]')) {
    const name = element.hasAttribute('href') ? 'href' : 'src'
    const address = element.getAttribute(name) ?? ''
    if (safeAddress.test(address)) continue
    element.removeAttribute(name)
    element.setAttribute(originalAddress, address)
  }
  return template.innerHTML
}
