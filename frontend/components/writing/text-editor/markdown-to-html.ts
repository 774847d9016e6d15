import { micromark, type Options } from 'micromark'
import { gfm, gfmHtml } from 'micromark-extension-gfm'
import { writtenMarkdown } from '@/frontend/lib/writing/texts/written-markdown'

type HtmlExtension = NonNullable<Options['htmlExtensions']>[number]

/** An address that stands in the text is shown as a link, and stays a text that people can change. */
const bareAddress: NonNullable<HtmlExtension['exit']>['data'] = function (token) {
  this.tag('<a>')
  this.raw(this.encode(this.sliceSerialize(token)))
  this.tag('</a>')
}
const bareAddresses = ['literalAutolinkEmail', 'literalAutolinkHttp', 'literalAutolinkWww']

const htmlExtensions: HtmlExtension[] = [
  gfmHtml(),
  { exit: Object.fromEntries(bareAddresses.map((token) => [token, bareAddress])) },
]

const safeAddress = /^(?:https?:|mailto:|\/(?!\/)|#|[^:/?#]*(?:[/?#]|$))/i

/** Where an element keeps an address that the window must not open. */
export const originalAddress = 'data-address'

/** What the editor shows for a markdown text. */
export function markdownToHtml(markdown: string): string {
  if (!markdown.trim()) return ''
  const template = document.createElement('template')
  template.innerHTML = micromark(markdown, {
    extensions: [gfm({ singleTilde: false }), writtenMarkdown(markdown)],
    htmlExtensions,
    allowDangerousProtocol: true,
  })
  for (const element of template.content.querySelectorAll('[href], [src]')) {
    const name = element.hasAttribute('href') ? 'href' : 'src'
    const address = element.getAttribute(name) ?? ''
    if (safeAddress.test(address)) continue
    element.removeAttribute(name)
    element.setAttribute(originalAddress, address)
  }
  showLines(template.content)
  return template.innerHTML
}

/**
 * A line that somebody began within a paragraph stays one. Line feeds between blocks are none, and would count as
 * characters before the caret.
 */
function showLines(content: DocumentFragment) {
  const texts = document.createTreeWalker(content, NodeFilter.SHOW_TEXT)
  const broken: Text[] = []
  for (let text = texts.nextNode() as Text | null; text; text = texts.nextNode() as Text | null) {
    if (text.parentElement?.closest('pre')) continue
    // The browser would show several blanks as one.
    text.data = text.data.replace(/(?<= ) /g, '\u00A0')
    if (text.data.includes('\n')) broken.push(text)
  }
  for (const text of broken) {
    const lines = text.data.split('\n')
    if (!lines[0] && !isInline(text.previousSibling)) lines.shift()
    if (!lines.at(-1) && !isInline(text.nextSibling)) lines.pop()
    text.replaceWith(...lines.flatMap((line, index) => (index ? [document.createElement('br'), line] : line)))
  }
}

const isInline = (node: Node | null) =>
  node instanceof Text || (node instanceof Element && node.matches('a, code, del, em, img, input, strong'))
