/*
 * Keeps the typed text and the chosen type filter, and decides which of three things stands below
 * them: found media, recent media or a hint. Typed text passes through useTextAfterPause before it
 * is used for searching, so a search follows a pause and not each key. The filter is shared by the
 * search results and the recent view, and so survives a switch between them. Whether recent media
 * show is decided by the parent, through isRecent and onRecentChange.
 */
import { Search, X } from 'lucide-react'
import { type ReactNode, useEffect, useRef, useState } from 'react'
import { ActionClusterButton } from '@/frontend/components/ui/action-cluster'
import { EmptyStateMessage } from '@/frontend/components/ui/empty-state'
import { Input } from '@/frontend/components/ui/input'
import { Spinner } from '@/frontend/components/ui/spinner'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import {
  shortestMediaSearch,
  useIsSearchingMedia,
} from '@/frontend/lib/worlds/universes/use-universe-media-search'
import { FoundMediaGrid } from './found-media-grid'
import { MediaFilterRow, type MediaTypeFilter } from './media-type-filter'

interface UniverseMediaSearchProps {
  universeId: string
  /** Somebody who lives in the universe, as an example. */
  exampleName: string
  isRecent: boolean
  onRecentChange: (isRecent: boolean) => void
  /**
   * Called only while there is no search and isRecent is on. It gets the current filter because
   * that state lives in this component.
   */
  renderRecent: (filter: MediaTypeFilter) => ReactNode
}

/** Finds media anywhere in a universe. While nothing is searched for, it shows the newest pictures. */
export function UniverseMediaSearch({
  universeId,
  exampleName,
  isRecent,
  onRecentChange,
  renderRecent,
}: UniverseMediaSearchProps) {
  const copy = useStudioCopy()
  const [typed, setTyped] = useState('')
  // Trimmed before the pause, so adding a space at the end changes nothing and starts no new wait.
  const words = useTextAfterPause(typed.trim())
  const [filter, setFilter] = useState<MediaTypeFilter>('all')
  // The words lag behind the field by the pause. Once "rain" is deleted they remain "rain" for
  // another 250 ms, so the field itself is checked too and the results go at once. In the other
  // direction, the results wait until the settled words are long enough. In the markup below,
  // useIsSearchingMedia must stay to the left of its &&, or the hook would be skipped in some
  // renders.
  const isSearch = typed.trim() !== '' && words.length >= shortestMediaSearch
  return (
    <div className="flex flex-col gap-4">
      <SearchField
        typed={typed}
        onType={setTyped}
        isSearching={useIsSearchingMedia(universeId, words) && isSearch}
        placeholder={copy('Find by name, tag, or vibe… try “{0}”, “rainy”, “neon city”', exampleName)}
      />
      <MediaFilterRow
        isRecent={isRecent}
        onRecentChange={onRecentChange}
        filter={filter}
        onFilterChange={setFilter}
      />
      {isSearch && <FoundMediaGrid universeId={universeId} words={words} filter={filter} />}
      {!isSearch && isRecent && renderRecent(filter)}
      {!isSearch && !isRecent && (
        <EmptyStateMessage
          icon={<Search />}
          title={copy('Type at least two characters to search, or turn on Recent to browse latest media.')}
        />
      )}
    </div>
  )
}

/**
 * In milliseconds, counted from the last change of the text.
 */
const pause = 250

/**
 * Returns the text as it was when it last stood still. With keys at 0 and 100 ms, the first timer
 * is cleared by the second key and the new text comes out at about 350 ms. The cleanup also stops
 * the timer when the component unmounts.
 */
function useTextAfterPause(text: string): string {
  const [settled, setSettled] = useState(text)
  useEffect(() => {
    const timer = setTimeout(() => setSettled(text), pause)
    return () => clearTimeout(timer)
  }, [text])
  return settled
}

interface SearchFieldProps {
  typed: string
  onType: (text: string) => void
  isSearching: boolean
  placeholder: string
}

/**
 * Holds no text of its own; the value comes from the parent and goes back through onType.
 */
function SearchField({ typed, onType, isSearching, placeholder }: SearchFieldProps) {
  const copy = useStudioCopy()
  const field = useRef<HTMLInputElement>(null)
  const clear = () => {
    onType('')
    // The button goes with the words.
    field.current?.focus()
  }
  // The spinner and the clear button share one place at the right edge, so clearing by button is
  // not offered during a search. The button looks at the untrimmed text and therefore also appears
  // for spaces alone.
  return (
    <div className="relative">
      <Search
        aria-hidden
        className="pointer-events-none absolute top-1/2 left-3 size-4 -translate-y-1/2 text-ink-2"
      />
      <Input
        ref={field}
        aria-label={copy('Search media in this universe')}
        placeholder={placeholder}
        value={typed}
        onChange={({ target }) => onType(target.value)}
        autoComplete="off"
        spellCheck={false}
        className="px-9"
      />
      <span className="absolute inset-y-0 right-1.5 grid place-items-center">
        {isSearching && <Spinner size="sm" className="mr-1.5" />}
        {!isSearching && typed && (
          <ActionClusterButton title={copy('Clear search')} onClick={clear}>
            <X aria-hidden />
          </ActionClusterButton>
        )}
      </span>
    </div>
  )
}
