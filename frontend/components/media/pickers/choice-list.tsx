import { useVirtualizer } from '@tanstack/react-virtual'
import { type ReactNode, useRef } from 'react'

/** Records to choose from. Only the rows in view are in the page: a universe may hold thousands. */
export function ChoiceList<Item extends { id: string }>({
  items,
  renderRow,
}: {
  items: readonly Item[]
  renderRow: (item: Item) => ReactNode
}) {
  const list = useRef<HTMLDivElement>(null)
  // oxlint-disable-next-line react/incompatible-library -- Only React's own compiler can't take it, which isn't used.
  const rows = useVirtualizer({
    count: items.length,
    getScrollElement: () => list.current,
    estimateSize: () => 60,
    overscan: 5,
  })
  return (
    <div ref={list} className="min-h-0 flex-1 overflow-y-auto overscroll-contain px-2 pb-2">
      <div className="relative" style={{ height: rows.getTotalSize() }}>
        {rows.getVirtualItems().map(({ index, start }) => {
          const item = items[index]
          return (
            item && (
              <div key={item.id} className="absolute inset-x-0" style={{ top: start }}>
                {renderRow(item)}
              </div>
            )
          )
        })}
      </div>
    </div>
  )
}
