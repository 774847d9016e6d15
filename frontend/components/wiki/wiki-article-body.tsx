/*
 * Splits an article into blocks and renders them in order, text as markdown and screenshots as
 * figures. Headings of the second and third level get components that derive an id from their
 * words, for links to lead to.
 */
import { type ComponentProps, createElement, type ReactNode } from 'react'
import type { Components, ExtraProps } from 'react-markdown'
import { MarkdownRenderer } from '@/frontend/components/lore/markdown-renderer'
import { slugifyHeading } from '@/frontend/lib/values/slugify-heading'
import { splitArticleScreenshots } from '@/frontend/lib/wiki/article-blocks'
import { WikiScreenshotFigure } from './wiki-screenshot-figure'

/** The text of an article, with its figures where the text places them. */
export const WikiArticleBody = ({ slug, body }: { slug: string; body: string }) =>
  splitArticleScreenshots(slug, body).map((block, index) =>
    block.kind === 'markdown' ? (
      <MarkdownRenderer
        key={index}
        isArticle
        content={block.content}
        showMetadata={false}
        elements={articleHeadings}
        className="my-4"
      />
    ) : (
      <WikiScreenshotFigure
        key={index}
        slug={slug}
        screenshotId={block.screenshot.id}
        number={block.number}
      />
    ),
  )

/** They stop below the header, and the list of contents leads to them by all that is seen of them. */
const articleHeadings: Components = {
  h2: heading('h2', 'mt-9 mb-2 text-ui-18'),
  h3: heading('h3', 'mt-6 mb-2 text-ui-15'),
}

/**
 * Called once for each tag as the module loads. Components made during a render would be new types
 * each time, and React would mount the headings anew.
 */
function heading(tag: 'h2' | 'h3', look: string) {
  // The syntax tree node is taken out here, so that it doesn't reach the DOM element as an
  // attribute.
  return function ArticleHeading({
    node: _node,
    children,
    ...attributes
  }: ComponentProps<'h2'> & ExtraProps) {
    // A heading that yields no slug gets no id at all, rather than an empty one.
    const id = slugifyHeading(textOf(children)) || undefined
    return createElement(
      tag,
      { ...attributes, id, className: `${look} scroll-mt-36 md:scroll-mt-32` },
      children,
    )
  }
}

/**
 * Goes down through nested elements: “Use ”, then a code element holding “cut”, gives “Use cut”.
 * Whatever holds no text, such as null or a boolean, adds nothing.
 */
function textOf(node: ReactNode): string {
  if (typeof node === 'string' || typeof node === 'number') return String(node)
  if (Array.isArray(node)) return node.map(textOf).join('')
  if (node && typeof node === 'object' && 'props' in node) {
    return textOf((node.props as { children?: ReactNode }).children)
  }
  return ''
}
