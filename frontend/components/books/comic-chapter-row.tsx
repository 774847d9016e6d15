/*
 * Renders one chapter as a list item that is a single link: its number, its title and, beneath
 * that, how many pages it has. It keeps no state, so the number and the address come from the
 * caller, as must the list element around it.
 */
import type { Chapter } from '@/frontend/lib/chapters/chapter'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'
import { chapterTitle } from '@/frontend/lib/writing/chapter-outline'
import { formatPageCount } from '@/frontend/lib/writing/counts'

interface ComicChapterRowProps {
  chapter: Chapter
  /** Counted from 1. */
  number: number
  href: string
}

/** A chapter of a comic and its first pages. */
export function ComicChapterRow({ chapter, number, href }: ComicChapterRowProps) {
  const copy = useStudioCopy()
  // A chapter without pages gets words of its own, "No pages yet", so formatPageCount is never
  // asked about 0.
  const { pages } = chapter
  return (
    <li>
      <Link href={href} className="flex items-center gap-3 rounded-control px-2 py-2.5 hover:bg-ink/5">
        <span className="w-5 shrink-0 text-ui-12 text-ink-2 tabular-nums">{number}</span>
        <span className="min-w-0 flex-1">
          <span className="block truncate text-ui-13 font-medium">{chapterTitle(chapter, copy)}</span>
          <span className="mt-0.5 block text-ui-12 text-ink-2 tabular-nums">
            {pages.length === 0 ? copy('No pages yet') : formatPageCount(pages.length, copy)}
          </span>
        </span>
      </Link>
    </li>
  )
}
