/*
 * Builds the contents list of an article from its lines of two or three `#` marks, passing over
 * fenced code. The id is made from the stripped title, so the address of a link never gets into
 * it.
 */
import { slugifyHeading } from '@/frontend/lib/values/slugify-heading'
import { readArticleLines } from './article-blocks'

export interface WikiHeadingEntry {
  id: string
  level: 2 | 3
  title: string
}

/** A heading as it is seen. */
export const stripInlineMarkdown = (text: string) =>
  text
    .replace(/`([^`]+)`/g, '$1')
    .replace(/\*\*(.+?)\*\*/g, '$1')
    .replace(/\*(.+?)\*/g, '$1')
    .replace(/\[([^\]]+)\]\([^)]*\)/g, '$1')
    .trim()

/** What an article’s list of contents leads to. */
export function wikiHeadingOutline(body: string): WikiHeadingEntry[] {
  return readArticleLines(body).flatMap(({ line, isCode }) => {
    const [, marks, text = ''] = /^(###?)\s+(.*\S)/.exec(line) ?? []
    if (isCode || !marks) return []
    const title = stripInlineMarkdown(text)
    const id = slugifyHeading(title)
    // A title that leaves an empty id, such as one in Cyrillic, is dropped, since nothing could
    // link to it.
    return id ? [{ id, level: marks === '##' ? 2 : 3, title } as const] : []
  })
}
