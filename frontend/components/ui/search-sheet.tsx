import type { ReactNode } from 'react'
import { SheetModal } from './sheet-modal'
import { StudioSearchField } from './studio-search-field'

interface SearchSheetProps {
  isOpen: boolean
  onClose: () => void
  icon?: ReactNode
  title: string
  description: string
  /** How many there are. */
  count?: string
  query: string
  onQueryChange: (query: string) => void
  /** Names the search field. */
  searchLabel: string
  searchPlaceholder: string
  /** Stands beside the search. */
  action?: ReactNode
  children: ReactNode
}

/** Over the dialog, something to start from: templates, looks, records. Escape closes it. */
export function SearchSheet({
  count,
  query,
  onQueryChange,
  searchLabel,
  searchPlaceholder,
  action,
  ...sheet
}: SearchSheetProps) {
  return (
    <SheetModal
      {...sheet}
      closeOnEscape
      badge={count && <span className="shrink-0 text-ui-12 text-ink-2">{count}</span>}
      toolbar={
        <div className="flex flex-wrap items-center gap-2">
          <StudioSearchField
            query={query}
            onQueryChange={onQueryChange}
            label={searchLabel}
            placeholder={searchPlaceholder}
          />
          {action}
        </div>
      }
    />
  )
}
