import ReactMarkdown, { defaultUrlTransform, type Components, type Options } from 'react-markdown'
import remarkGfm from 'remark-gfm'
import { writtenMarkdown } from '@/frontend/lib/writing/texts/written-markdown'
import { sanitizeMarkdownHref } from './markdown-links'

interface MarkdownProps {
  children: string
  components?: Components
  /** Written elsewhere than in the Studio, by all the rules of markdown. */
  isArticle?: boolean
}

/** Markdown as the editor shows it, with plain addresses as links, for screens with elements of their own. */
export function Markdown({ children, components, isArticle = false }: MarkdownProps) {
  const plugins: Options['remarkPlugins'] = isArticle
    ? [remarkGfm]
    : [[remarkGfm, { singleTilde: false }], [readAsWritten, children], showLines]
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

function readAsWritten(this: { data: () => object }, markdown: string) {
  const data: { micromarkExtensions?: unknown[] } = this.data()
  data.micromarkExtensions = [...(data.micromarkExtensions ?? []), writtenMarkdown(markdown)]
}

interface Part {
  type: string
  value?: string
  children?: Part[]
}

/** A line that somebody began within a paragraph stays one. */
const showLines = () => breakLines

function breakLines(part: Part) {
  part.children = part.children?.flatMap((child) => {
    breakLines(child)
    if (child.type !== 'text') return child
    const lines = (child.value ?? '').split('\n').map((value) => ({ type: 'text', value }))
    return lines.flatMap((line, index) => (index ? [{ type: 'break' }, line] : line))
  })
}
