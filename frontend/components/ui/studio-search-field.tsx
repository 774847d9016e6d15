/*
 * Wraps the shared Input as a search field with a magnifier laid over its left end. The text
 * belongs to the caller: each change goes out through onQueryChange and shows once it comes back
 * as query.
 */
import { Search } from 'lucide-react'
import type { KeyboardEventHandler } from 'react'
import { cn } from '@/frontend/lib/styling/cn'
import { Input } from './input'

/** What narrows a list down by words. In a dialog it has the focus from the start. */
export function StudioSearchField({
  query,
  onQueryChange,
  label,
  placeholder = label,
  onKeyDown,
  className,
}: {
  query: string
  onQueryChange: (query: string) => void
  /**
   * Names the field for screen readers, and is the placeholder too where none is given.
   */
  label: string
  placeholder?: string
  onKeyDown?: KeyboardEventHandler
  className?: string
}) {
  // The icon lets clicks through to the field, and the left padding keeps the text clear of it.
  return (
    <div className={cn('relative min-w-0 flex-1', className)}>
      <Search
        aria-hidden
        className="pointer-events-none absolute top-1/2 left-3 size-4 -translate-y-1/2 text-ink-2"
      />
      <Input
        type="search"
        data-initial-focus
        aria-label={label}
        placeholder={placeholder}
        value={query}
        onChange={(event) => onQueryChange(event.target.value)}
        onKeyDown={onKeyDown}
        className="pl-9 [&::-webkit-search-cancel-button]:grayscale"
      />
    </div>
  )
}
