import { useMemo } from 'react'
import { entityKindPlural } from '@/frontend/lib/cache/entity-keys'
import type { Universe } from '@/frontend/lib/records/entity-records'
import { useDesktopSession } from '@/frontend/lib/session/desktop-session'
import { newEntityHref } from '@/frontend/lib/worlds/entities/new-entity-href'
import { SHELF_PAGE_CONFIG, type ShelfKind } from './shelf-page-config'
import { useListFilters } from './use-list-filters'

/** Where a list across all universes comes from. */
export interface ShelfSource {
  universes: Universe[]
  isLoading: boolean
  isFetching: boolean
  error: Error | null
  refetch: () => Promise<void>
}

interface Shelf<Listed> extends ShelfSource {
  kind: ShelfKind
  records: readonly Listed[]
  /** The same function each time, or the whole list is searched again. */
  matches: (record: Listed, query: string) => boolean
}

/** The records that a person looks for, and everything that the page around their cards shows. */
export function useShelf<Listed extends { universe_id: string }>({
  kind,
  records,
  matches,
  universes,
  isLoading,
  isFetching,
  error,
  refetch,
}: Shelf<Listed>) {
  const { status } = useDesktopSession()
  const { searchPlaceholder, ...texts } = SHELF_PAGE_CONFIG[kind]
  const { query, universe, isNarrowed, controls } = useListFilters(universes, searchPlaceholder)
  const found = useMemo(
    () =>
      records.filter(
        (record) => (universe === 'all' || record.universe_id === universe) && matches(record, query),
      ),
    [records, universe, matches, query],
  )
  const page = {
    ...texts,
    ...controls,
    itemNoun: kind,
    authStatus: status,
    isLoading,
    isRefreshing: isFetching,
    error,
    onRefresh: () => void refetch(),
    filteredCount: found.length,
    hasActiveFilters: isNarrowed,
    createHref: newEntityHref({
      selectedUniverse: universe,
      universes,
      entityRoute: entityKindPlural[kind],
    }),
  }
  return { found, page }
}
