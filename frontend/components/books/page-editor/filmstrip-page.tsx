/*
 * Draws one page of the filmstrip as a list item: a thumbnail that selects it, its number, and a
 * menu to move, duplicate or delete it. Nothing is changed here; the parent gets the page, its id
 * or its index through the callbacks. The place in the chapter decides which menu items are
 * enabled.
 */
import { ArrowDown, ArrowUp, Copy, Ellipsis, Trash2 } from 'lucide-react'
import { memo, useEffect, useRef } from 'react'
import { PageThumbnail } from '@/frontend/components/books/pages/page-thumbnail'
import { DropdownMenuItem, DropdownMenuSeparator } from '@/frontend/components/ui/dropdown-menu'
import { MenuOnDemand } from '@/frontend/components/ui/menu-on-demand'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { isNumbered } from '@/frontend/lib/books/pages/page-operations'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { ChapterPage } from '@/frontend/lib/records/page'
import { cn } from '@/frontend/lib/styling/cn'

interface FilmstripPageProps {
  page: ChapterPage
  /** Its place in the chapter, from 0. */
  index: number
  /**
   * Together with index 0 it means the only page, and then Delete page is disabled, so this menu
   * cannot empty a chapter. Of three pages, index 0 cannot move up, index 2 cannot move down, and
   * each can be deleted.
   */
  isLast: boolean
  isActive: boolean
  onSelect: (pageId: string) => void
  /**
   * Gets the index from before the move. The menu disables up at index 0 and down on the last
   * page.
   */
  onMove: (index: number, direction: 'up' | 'down') => void
  onDuplicate: (page: ChapterPage) => void
  onDelete: (page: ChapterPage, index: number) => void
}

/**
 * With memo, a render of the parent skips this page if its props are the same. That works only
 * while the parent passes the same callback functions from render to render.
 */
export const FilmstripPage = memo(function FilmstripPage({
  page,
  index,
  isLast,
  isActive,
  ...props
}: FilmstripPageProps) {
  const copy = useStudioCopy()
  // Index 2 is shown as 3. A page for which isNumbered is false still shows this number, but its
  // thumbnail button is announced by the page's name.
  const number = index + 1
  const place = useRef<HTMLLIElement>(null)
  useEffect(() => {
    // With nearest, the strip scrolls no further than it must, and not at all when the page is
    // already in view. It also runs on mount, so a page that is active from the start is brought
    // into view.
    if (isActive) place.current?.scrollIntoView({ block: 'nearest' })
  }, [isActive])
  return (
    <li ref={place} className="group relative flex scroll-mt-3 scroll-mb-16 flex-col items-center gap-1">
      <button
        type="button"
        aria-label={isNumbered(page) ? copy('Page {0}', number) : page.name}
        aria-current={isActive ? 'page' : undefined}
        onClick={() => props.onSelect(page.id)}
        className={cn(
          'w-full rounded-[3px]',
          isActive ? 'chosen' : 'opacity-75 ring-1 ring-hairline transition-opacity hover:opacity-100',
        )}
      >
        <PageThumbnail page={page} className="w-full rounded-[3px]" />
      </button>
      <span aria-hidden className="text-ui-11 text-ink-2 tabular-nums">
        {number}
      </span>
      <MenuOnDemand
        button={
          <StudioButton
            variant="glass"
            size="sm"
            iconOnly
            aria-label={copy('More for page {0}', number)}
            className="absolute top-1 right-1 shown-on-approach"
          >
            <Ellipsis aria-hidden />
          </StudioButton>
        }
      >
        {() => (
          <>
            <DropdownMenuItem disabled={index === 0} onSelect={() => props.onMove(index, 'up')}>
              <ArrowUp aria-hidden /> {copy('Move up')}
            </DropdownMenuItem>
            <DropdownMenuItem disabled={isLast} onSelect={() => props.onMove(index, 'down')}>
              <ArrowDown aria-hidden /> {copy('Move down')}
            </DropdownMenuItem>
            <DropdownMenuItem onSelect={() => props.onDuplicate(page)}>
              <Copy aria-hidden /> {copy('Duplicate')}
            </DropdownMenuItem>
            <DropdownMenuSeparator />
            <DropdownMenuItem
              className="text-fault"
              disabled={index === 0 && isLast}
              onSelect={() => props.onDelete(page, index)}
            >
              <Trash2 aria-hidden /> {copy('Delete page')}
            </DropdownMenuItem>
          </>
        )}
      </MenuOnDemand>
    </li>
  )
})
