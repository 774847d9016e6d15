/*
 * Renders a heading button that shows or hides the list below it. The list stays mounted while
 * folded and is merely hidden, so aria-controls keeps pointing to an element that exists.
 */
import { ChevronDown } from 'lucide-react'
import { type ReactNode, useId, useState } from 'react'
import { cn } from '@/frontend/lib/styling/cn'

/** Chats below a name that folds them away. */
export function HistoryGroup({
  name,
  isForcedOpen,
  children,
}: {
  name: string
  /** What a search has found is always shown. */
  isForcedOpen: boolean
  children: ReactNode
}) {
  // Lives as long as the group is rendered. One that drops out of the list and returns is unfolded
  // again.
  const [isFolded, setFolded] = useState(false)
  // A search overrides the fold without clearing it, so a group folded before is folded again when
  // the search ends.
  const isOpen = isForcedOpen || !isFolded
  const listId = useId()
  return (
    <section className="mt-2">
      <h3>
        <button
          type="button"
          aria-expanded={isOpen}
          aria-controls={listId}
          onClick={() => setFolded(isOpen)}
          className="group flex h-7 w-full items-center gap-1 rounded-control px-2 text-left text-ui-11 font-medium text-ink-2 hover:text-ink"
        >
          <span className="truncate">{name}</span>
          <ChevronDown
            aria-hidden
            className={cn(
              'size-3 shrink-0 opacity-0 transition-transform group-hover:opacity-100 group-focus-visible:opacity-100 motion-reduce:transition-none',
              !isOpen && '-rotate-90 opacity-100',
            )}
          />
        </button>
      </h3>
      <ul id={listId} hidden={!isOpen}>
        {children}
      </ul>
    </section>
  )
}
