import { useCallback, useMemo } from 'react'
import { assignOrderByPosition, moveListItem, type Ordered, sortByOrder } from './story-order'

/** A list in its order, and a way to move a part of it. `save` takes the whole list in its new order. */
export function useOrdering<Part extends Ordered>(
  parts: readonly Part[],
  save: (parts: Part[]) => Promise<unknown>,
) {
  const sorted = useMemo(() => sortByOrder(parts), [parts])
  const move = useCallback(
    async (from: number, to: number) => {
      await save(assignOrderByPosition(moveListItem(sorted, from, to)))
    },
    [sorted, save],
  )
  return { sorted, move }
}
