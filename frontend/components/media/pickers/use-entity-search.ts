/*
 * Keeps the typed text and the ids of chosen entities for a picker, and derives from them which
 * groups to show. Groups give owners, owners give the matching and the chosen ones, and a group
 * passes if it satisfies both. Only the text and the ids are state, so a newly loaded list is
 * narrowed by them again.
 */
import { useMemo, useState } from 'react'
import { entityTypeLabel } from '@/frontend/components/entity-marks/entity-type-words'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { DEFAULT_MEDIA_FILTERS, type MediaFilters } from '@/frontend/lib/media/media-filters'
import { findOwners, type PickerGroup, type PickerItem, type PickerOwner } from './picker-groups'

/** Narrows a picker to some entities, by what is typed and by those that were chosen. */
export function useEntitySearch<Item extends PickerItem>(
  groups: readonly PickerGroup<Item>[],
  { onFiltersChange }: { onFiltersChange: (filters: MediaFilters) => void },
) {
  const copy = useStudioCopy()
  const [search, setSearch] = useState('')
  const [chosenIds, setChosenIds] = useState<readonly string[]>([])

  // The map leaves one owner for each id, even if several groups share it.
  const owners = useMemo(
    () => [...new Map(groups.map(({ id, name, type }) => [id, { id, name, type }])).values()],
    [groups],
  )
  // One whose media are gone doesn't count. It may come back: a filter reads the list anew.
  const chosen = useMemo(() => owners.filter(({ id }) => chosenIds.includes(id)), [owners, chosenIds])

  const matching = useMemo(
    () => findOwners(owners, search, (type) => copy(entityTypeLabel(type))),
    [owners, search, copy],
  )
  const found = useMemo(() => {
    const ids = new Set(matching.map(({ id }) => id))
    // No choice lets everything pass. If only `a` was chosen and the groups are now `b` and `c`,
    // `chosen` is empty and both show.
    const isChosen = (id: string) => chosen.length === 0 || chosen.some((owner) => owner.id === id)
    return groups.filter(({ id }) => ids.has(id) && isChosen(id))
  }, [groups, matching, chosen])

  return {
    found,
    field: {
      search,
      onSearch: setSearch,
      matching,
      chosen,
      // Replaces the whole choice. Only ids are kept, so names and types come from the current
      // groups.
      onChoose: (owners: readonly PickerOwner[]) => setChosenIds(owners.map(({ id }) => id)),
      /** Shows everything again. */
      onClear: () => {
        setSearch('')
        setChosenIds([])
        onFiltersChange(DEFAULT_MEDIA_FILTERS)
      },
    },
  }
}

export type EntitySearch = ReturnType<typeof useEntitySearch>['field']
