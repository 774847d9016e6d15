/*
 * Lists the chapters in a menu with the page count of each, and hands the unit at which the chosen
 * one opens to `onChoose`. The open unit decides which entries are marked. The menu keeps no state
 * of its own about the place in the book.
 */
import { List } from 'lucide-react'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuLabel,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from '@/frontend/components/ui/dropdown-menu'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { chapterTitle } from '@/frontend/lib/books/chapters/chapter-outline'
import {
  type ReaderContents,
  type ReaderUnit,
  readerUnitItems,
} from '@/frontend/lib/books/reading/reader-units'
import { formatPageCount } from '@/frontend/lib/language/counts'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'

interface ContentsMenuProps {
  /**
   * Belongs to the current layout: each entry carries an index into the units, so the list has to
   * be built anew when pages become spreads.
   */
  contents: readonly ReaderContents[]
  unit: ReaderUnit
  /**
   * Gets the index of a unit, not of a page or a chapter.
   */
  onChoose: (unitIndex: number) => void
}

/** The chapters of the book; those whose pages are open stand out. */
export function ContentsMenu({ contents, unit, onChoose }: ContentsMenuProps) {
  const copy = useStudioCopy()
  // A list, because a spread can hold pages of two chapters, and then both are marked. Two pages
  // of one chapter give its id twice, which does no harm as the list is only searched.
  const open = readerUnitItems(unit).map(({ chapter }) => chapter.id)
  // For chapters that are not open, `aria-current` becomes undefined, which leaves the attribute
  // out instead of writing `false`.
  return (
    <DropdownMenu>
      <DropdownMenuTrigger
        render={<StudioButton size="sm" variant="ghost" aria-label={copy('Table of contents')} />}
      >
        <List aria-hidden />
        <span className="max-lg:hidden">{copy('Contents')}</span>
      </DropdownMenuTrigger>
      <DropdownMenuContent align="end" className="w-72">
        <DropdownMenuLabel>{copy('Chapters')}</DropdownMenuLabel>
        <DropdownMenuSeparator />
        {contents.map(({ chapter, pageCount, unitIndex }) => (
          <DropdownMenuItem
            key={chapter.id}
            aria-current={open.includes(chapter.id) || undefined}
            className={cn(open.includes(chapter.id) && 'bg-ink/6 font-medium')}
            onClick={() => onChoose(unitIndex)}
          >
            <span className="min-w-0 grow truncate">{chapterTitle(chapter, copy)}</span>
            <span className="shrink-0 text-ui-12 font-normal text-ink-2">
              {formatPageCount(pageCount, copy)}
            </span>
          </DropdownMenuItem>
        ))}
      </DropdownMenuContent>
    </DropdownMenu>
  )
}
