/*
 * Draws one comic chapter as a list item that is a link as a whole: its number, its title, a line
 * on its progress and a strip of its pages. It renders a list item, so it has to stand inside a
 * list.
 */
import { PageStrip } from '@/frontend/components/books/pages/page-strip'
import type { Chapter } from '@/frontend/lib/books/chapters/chapter'
import { chapterTitle } from '@/frontend/lib/books/chapters/chapter-outline'
import { countPagesPanelArt } from '@/frontend/lib/books/pages/panels'
import { formatPageCount } from '@/frontend/lib/language/counts'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'

interface ComicChapterRowProps {
  chapter: Chapter
  /** Counted from 1. */
  number: number
  href: string
}

/** A chapter of a comic and its first pages. */
export function ComicChapterRow({ chapter, number, href }: ComicChapterRowProps) {
  const copy = useStudioCopy()
  const { pages } = chapter
  // Counted over all pages of the chapter, not just those that the strip has room for.
  const { panels, withArt } = countPagesPanelArt(pages)
  // False when no panels exist, so that “0/0 art” is never shown. The filter below then drops it:
  // 4 pages with 12 panels, 5 of them with art, read “4 pages · 5/12 art”, and without panels just
  // “4 pages”.
  const art = panels > 0 && copy('{0}/{1} art', withArt, panels)
  return (
    <li>
      <Link href={href} className="flex items-center gap-3 rounded-control px-2 py-2.5 hover:bg-ink/5">
        <span className="w-5 shrink-0 text-ui-12 text-ink-2 tabular-nums">{number}</span>
        <span className="flex min-w-0 flex-1 flex-wrap items-center gap-x-6 gap-y-2">
          <span className="w-full sm:w-52">
            <span className="block truncate text-ui-13 font-medium">{chapterTitle(chapter, copy)}</span>
            <span className="mt-0.5 block text-ui-12 text-ink-2 tabular-nums">
              {pages.length === 0
                ? copy('No pages yet')
                : [formatPageCount(pages.length, copy), art].filter(Boolean).join(' · ')}
            </span>
          </span>
          <PageStrip pages={pages} pageClassName="h-14" />
        </span>
      </Link>
    </li>
  )
}
