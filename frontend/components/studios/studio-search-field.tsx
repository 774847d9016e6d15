/*
 * A controlled search input with a decorative icon; the query lives with the caller. It does not
 * move the focus itself but carries the data-initial-focus attribute as a marker.
 */
import { Search } from 'lucide-react'
import { Input } from '@/frontend/components/ui/input'

/** Takes the focus as its dialog opens. */
export function StudioSearchField({
  query,
  onQueryChange,
  placeholder,
  label,
}: {
  query: string
  /**
   * Receives the plain text, untrimmed, on every change.
   */
  onQueryChange: (query: string) => void
  placeholder: string
  label: string
}) {
  return (
    <div className="relative min-w-0 flex-1">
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
        className="pl-9 [&::-webkit-search-cancel-button]:grayscale"
      />
    </div>
  )
}
