/*
 * Supplies the React components that draw parsed markdown, in one table for pages and one for
 * panels. Both are built when the module loads by small factories that bind a tag to its classes,
 * and they share the handling of code and links. Headings get ids, and pictures are drawn, only in
 * the table for pages.
 */
import { Children, createElement, type ComponentProps, type HTMLAttributes, type ReactNode } from 'react'
import type { Components, ExtraProps } from 'react-markdown'
import { Image } from '@/frontend/components/media/tiles/image'
import { Link } from '@/frontend/lib/navigation/navigation'
import { cn } from '@/frontend/lib/styling/cn'
import { slugifyHeading } from '@/frontend/lib/values/slugify-heading'
import { leavesStudio, sanitizeMarkdownHref } from './markdown-links'

/**
 * The [&_code] classes undo the rounding, background and padding that InlineCode gives to code
 * inside a block. This constant must stand above the tables, which read it as soon as the module
 * loads.
 */
const codeBlock =
  'overflow-x-auto rounded-control bg-ink/6 font-mono [&_code]:rounded-none [&_code]:bg-transparent [&_code]:p-0'

/** For pages. */
export const MARKDOWN_FULL_ELEMENTS: Components = {
  h1: linkedHeading('h1', 'mt-10 mb-3 text-ui-24'),
  h2: linkedHeading('h2', 'mt-8 mb-2 scroll-mt-24 text-ui-18'),
  h3: linkedHeading('h3', 'mt-6 mb-2 scroll-mt-24 text-ui-15'),
  h4: linkedHeading('h4', 'mt-6 mb-1 scroll-mt-24 text-ui-13 font-semibold'),
  p: styled('p', 'my-4 text-pretty'),
  ul: styled('ul', 'my-4 list-disc pl-5 in-[li]:my-1.5'),
  ol: styled('ol', 'my-4 list-decimal pl-5 in-[li]:my-1.5'),
  li: styled('li', 'my-1.5 [&.task-list-item]:-ml-5 [&.task-list-item]:list-none'),
  blockquote: styled('blockquote', 'my-5 border-l border-ink/25 pl-4 text-ink-2 italic'),
  pre: styled('pre', `${codeBlock} my-5 p-4 text-ui-13`),
  code: InlineCode,
  em: styled('em', 'italic'),
  strong: styled('strong', 'font-semibold text-ink'),
  hr: styled('hr', 'my-10 border-hairline'),
  table: scrollingTable('my-5 text-ui-13'),
  th: styled('th', 'bg-surface-2 px-3 py-2 text-left font-semibold'),
  td: styled('td', 'border-t border-hairline px-3 py-2 align-top'),
  a: SafeLink,
  img: Picture,
}

/** For side panels and the lines of a script. */
export const MARKDOWN_COMPACT_ELEMENTS: Components = {
  h1: styled('h1', 'mt-4 mb-1 text-ui-15'),
  h2: styled('h2', 'mt-3 mb-1 text-ui-13'),
  h3: styled('h3', 'mt-3 mb-1 text-ui-12'),
  h4: styled('h4', 'mt-2 mb-0.5 text-ui-12 font-medium'),
  p: styled('p', 'mb-2 last:mb-0'),
  ul: styled('ul', 'my-2 list-disc pl-4 in-[li]:my-0.5'),
  ol: styled('ol', 'my-2 list-decimal pl-4 in-[li]:my-0.5'),
  li: styled('li', 'my-0.5 [&.task-list-item]:-ml-4 [&.task-list-item]:list-none'),
  blockquote: styled('blockquote', 'my-2 border-l border-ink/25 pl-3 text-ui-12 text-ink-2 italic'),
  pre: styled('pre', `${codeBlock} my-2 p-2 text-ui-11`),
  code: InlineCode,
  em: styled('em', 'italic'),
  strong: styled('strong', 'font-semibold'),
  hr: styled('hr', 'my-3 border-hairline'),
  table: scrollingTable('my-2 text-ui-12'),
  th: styled('th', 'bg-surface-2 px-2 py-1 text-left font-semibold'),
  td: styled('td', 'border-t border-hairline px-2 py-1 align-top'),
  a: SafeLink,
  // The key has to stay: without it the parser's default would draw a plain img.
  img: () => null,
}

/** An element as the parser hands it over; `node` is its own and no attribute. */
type Parsed<Attributes = HTMLAttributes<HTMLElement>> = Attributes & ExtraProps

/**
 * Call it only outside of rendering, as the tables do. Every call makes a new component type, and
 * React would unmount and rebuild the element if that happened on each render.
 */
function styled(tag: string, classes: string) {
  // node is taken out because everything left in attributes ends up on the DOM element. The
  // parser's className is merged in, since the list item styles depend on its 'task-list-item'.
  return function StyledElement({ node: _node, className, ...attributes }: Parsed) {
    return createElement(tag, { ...attributes, className: cn(classes, className) })
  }
}

function linkedHeading(tag: string, classes: string) {
  // Made once per heading level, outside LinkedHeading, so that its type stays the same between
  // renders.
  const Heading = styled(tag, classes)
  return function LinkedHeading(attributes: Parsed) {
    // The id stands before the spread, so one that comes with the attributes wins over the derived
    // one.
    return <Heading id={headingIdFromChildren(attributes.children)} {...attributes} />
  }
}

/** Code, emphasis and links within a heading don't count towards its id. */
function headingIdFromChildren(children: ReactNode) {
  // Elements become '' instead of being searched for text. "Use `api` keys" arrives as "Use ", an
  // element and " keys", which gives 'use-keys'.
  const texts = Children.toArray(children).map((child) =>
    typeof child === 'string' || typeof child === 'number' ? child : '',
  )
  // A heading without usable characters gets no id attribute at all instead of an empty one.
  return slugifyHeading(texts.join(' ')) || undefined
}

/**
 * The classes go to the wrapper, which scrolls sideways, so a wide table doesn't stretch the page.
 * The table's own className comes after the spread and replaces whatever the parser passed.
 */
function scrollingTable(classes: string) {
  return function ScrollingTable({ node: _node, ...attributes }: Parsed<ComponentProps<'table'>>) {
    return (
      <div className={cn('overflow-x-auto', classes)}>
        <table {...attributes} className="w-full border-collapse" />
      </div>
    )
  }
}

function InlineCode({ node: _node, className, ...attributes }: Parsed<ComponentProps<'code'>>) {
  // A class from the parser, such as the language of a fenced block, replaces the inline look
  // entirely. A block without a language gets the inline look, which codeBlock then partly undoes.
  const look = className ?? 'rounded-[5px] bg-ink/8 px-1 py-0.5 font-mono text-[0.9em]'
  return <code className={look} {...attributes} />
}

/** Follows only what is safe to follow. */
export function SafeLink({ node: _node, href, children, ...attributes }: Parsed<ComponentProps<'a'>>) {
  const address = sanitizeMarkdownHref(href)
  // A link without a usable address keeps its words and loses only the anchor, so no text
  // disappears.
  if (!address) return <>{children}</>

  const isOutside = leavesStudio(address)
  // The router's Link is for paths within the Studio. '//other.example' also begins with a slash,
  // hence the second condition; '#setup', 'mailto:' and relative addresses get a plain anchor.
  const Anchor = address.startsWith('/') && !isOutside ? Link : 'a'
  // The attributes are spread first so that none of them can replace the checked address, the
  // target or the rel.
  return (
    <Anchor
      {...attributes}
      href={address}
      target={isOutside ? '_blank' : undefined}
      rel="noopener noreferrer"
      className="underline decoration-ink/35 underline-offset-3 hover:decoration-current"
    >
      {children}
    </Anchor>
  )
}

function Picture({ node: _node, src, ...attributes }: Parsed<ComponentProps<'img'>>) {
  // src may be missing or, by React's types, something other than a string; an empty one has
  // nothing to load either.
  if (typeof src !== 'string' || !src) return null
  // Markdown pictures state no size, so these are defaults that attributes may override, while src
  // comes last and stays the one checked above.
  return <Image width={800} height={400} className="h-auto rounded-surface" {...attributes} src={src} />
}
