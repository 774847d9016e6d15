/*
 * Sets the entity search, the media filters and the chosen entities above a picker's groups.
 */
import type { ComponentProps, ReactNode } from 'react'
import { hasActiveMediaFilters } from '@/frontend/lib/media/media-filters'
import { ChosenEntities, EntitySearchField } from './entity-search-field'
import { MediaFilterBar } from './media-filter-bar'
import type { EntitySearch } from './use-entity-search'

interface PickerToolbarProps {
  /** Stands before the search. */
  children?: ReactNode
  /**
   * Spread into both the search field and the chosen entities, so the two work on the same search.
   */
  entities: EntitySearch
  label: string
  placeholder: string
  bar: ComponentProps<typeof MediaFilterBar>
}

/** Narrows what a picker shows of a whole universe. */
export function PickerToolbar({ children, entities, label, placeholder, bar }: PickerToolbarProps) {
  // Active filters keep the bar in place even at a total of zero, so that they can still be taken
  // back.
  return (
    <div className="flex flex-col gap-2">
      <div className="flex flex-wrap items-center gap-2">
        {children}
        <EntitySearchField
          {...entities}
          label={label}
          placeholder={placeholder}
          className="min-w-64 flex-1"
        />
        {(bar.totalCount > 0 || hasActiveMediaFilters(bar.filters)) && <MediaFilterBar {...bar} />}
      </div>
      <ChosenEntities {...entities} />
    </div>
  )
}
