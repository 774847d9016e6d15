import { useMemo, useState } from 'react'
import {
  applyMediaFilters,
  collectMediaTags,
  DEFAULT_MEDIA_FILTERS,
  hasActiveMediaFilters,
} from '@/frontend/lib/media/media-filters'
import { type MediaSummary, useMediaSummaries } from '@/frontend/lib/media/use-media-summaries'
import { countItems, narrowItems, type PickerGroup, type PickerItem, urlsOf } from './picker-groups'

const nothing: string[] = []

/**
 * Filters media that a picker has by their addresses only, after what the library tells of them. `isOffered` leaves
 * out what a caller has no use for, and has to stay the same function.
 */
export function useSummaryFilters<Item extends PickerItem>(
  groups: readonly PickerGroup<Item>[],
  isOpen: boolean,
  isOffered?: (url: string, summary: MediaSummary | undefined) => boolean,
) {
  const [filters, onFiltersChange] = useState(DEFAULT_MEDIA_FILTERS)
  const urls = useMemo(() => urlsOf(groups), [groups])
  const { getSummary, isLoading, error, refetch } = useMediaSummaries(isOpen ? urls : nothing)

  const offered = useMemo(
    () =>
      isOffered
        ? narrowItems(groups, (items) => items.filter(({ url }) => isOffered(url, getSummary(url))))
        : groups,
    [groups, isOffered, getSummary],
  )
  const availableTags = useMemo(() => collectMediaTags(urlsOf(offered), getSummary), [offered, getSummary])
  const narrow = useMemo(
    () => (found: readonly PickerGroup<Item>[]) =>
      narrowItems(found, (items) => applyMediaFilters(items, filters, ({ url }) => getSummary(url))),
    [filters, getSummary],
  )
  // Nothing passes before the library has told of the media, or when it couldn't.
  const isNeeded = hasActiveMediaFilters(filters) || (isOffered !== undefined && offered.length === 0)
  return {
    offered,
    /** Gives what passes the filters. */
    narrow,
    bar: { filters, onFiltersChange, availableTags, totalCount: countItems(offered) },
    getSummary,
    /** What became of asking the library, where something depends on that. */
    summaries: { isLoading: isNeeded && isLoading, error: isNeeded ? error : null, refetch },
  }
}
