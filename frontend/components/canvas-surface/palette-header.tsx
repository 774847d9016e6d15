/*
 * Draws the top of a palette: a title and a line of explanation beside a close button, with a
 * search field below them. It holds no state of its own: the query comes in, each edit goes back
 * through `onQueryChange`, and the filtering is left to the parent.
 */
import type { ReactNode } from 'react'
import { StudioSearchField } from '@/frontend/components/ui/studio-search-field'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

export interface PaletteHeaderProps {
  /**
   * Only a missing heading gets the translated default; an empty string is kept and shows as an
   * empty title.
   */
  heading?: string
  description?: string
  /**
   * Hides only the field; a query that the parent still holds goes on filtering.
   */
  showSearch?: boolean
  searchPlaceholder?: string
  searchLabel?: string
}

interface SearchedPaletteHeaderProps extends PaletteHeaderProps {
  query: string
  onQueryChange: (query: string) => void
  closeButton: ReactNode
}

/** Says what the palette is for, and finds things in it. */
export function PaletteHeader({
  heading,
  description,
  showSearch = true,
  searchPlaceholder,
  searchLabel,
  query,
  onQueryChange,
  closeButton,
}: SearchedPaletteHeaderProps) {
  const copy = useStudioCopy()
  return (
    <>
      <header className="flex items-start gap-3 py-3 pr-2 pl-4">
        <div className="min-w-0 flex-1">
          <h3 className="text-ui-13">{heading ?? copy('Add to workflow')}</h3>
          <p className="text-ui-12 text-pretty text-ink-2">
            {description ?? copy('Click to add or drag onto the canvas')}
          </p>
        </div>
        {closeButton}
      </header>
      {showSearch && (
        <div className="px-3 pb-2">
          <StudioSearchField
            query={query}
            onQueryChange={onQueryChange}
            label={searchLabel ?? copy('Search workflow tools')}
            placeholder={searchPlaceholder ?? copy('Search tools')}
          />
        </div>
      )}
    </>
  )
}
