import ReactMarkdown, { defaultUrlTransform, type Components } from 'react-markdown'
import remarkGfm from 'remark-gfm'
import { sanitizeMarkdownHref } from './markdown-links'

const plugins = [remarkGfm]

/**
 * Markdown with tables, task lists and plain addresses as links, for screens with elements of their own.
 * HTML in the text is shown as text.
 */
export function Markdown({ children, components }: { children: string; components?: Components }) {
  return (
    <ReactMarkdown remarkPlugins={plugins} urlTransform={safeAddress} components={components}>
      {children}
    </ReactMarkdown>
  )
}

/** The library's own rule would take telephone links away. */
function safeAddress(address: string, attribute: string) {
  return attribute === 'href' ? sanitizeMarkdownHref(address) : defaultUrlTransform(address)
}
