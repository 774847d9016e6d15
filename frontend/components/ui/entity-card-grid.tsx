import { useWindowVirtualizer } from '@tanstack/react-virtual'
import { Children, isValidElement, type ReactNode, useLayoutEffect, useRef, useState } from 'react'
import { type EntityListLayout, entityListLayouts } from './entity-list-layouts'

interface GridShape {
  columns: number
  gap: number
  /** From the top of the page. */
  top: number
}

/** The cards of a list, in columns. Only those near the window are in the page: there may be thousands. */
export function EntityCardGrid({ layout, children }: { layout: EntityListLayout; children: ReactNode }) {
  const cards = Children.toArray(children)
  const grid = useRef<HTMLDivElement>(null)
  const [{ columns, gap, top }, setShape] = useState<GridShape>({ columns: 1, gap: 0, top: 0 })
  useLayoutEffect(() => {
    const element = grid.current
    if (!element) return undefined
    const watch = new ResizeObserver(() => setShape(shapeOf(element)))
    watch.observe(element)
    setShape(shapeOf(element))
    return () => watch.disconnect()
  }, [])

  // oxlint-disable-next-line react/incompatible-library -- Only React's own compiler can't take it, which isn't used.
  const rows = useWindowVirtualizer({
    count: Math.ceil(cards.length / columns),
    estimateSize: () => 320,
    gap,
    scrollMargin: top,
    overscan: 2,
  })
  const shown = rows.getVirtualItems()
  const [first] = shown
  const last = shown.at(-1)
  return (
    <div
      ref={grid}
      className={entityListLayouts[layout].grid}
      style={{
        paddingTop: first && first.start - top,
        paddingBottom: last && rows.getTotalSize() - (last.end - top),
      }}
    >
      {shown.flatMap(({ index: row }) =>
        cards.slice(row * columns, (row + 1) * columns).map((card, column) => (
          // All cards of a row are as high as the highest, so the first speaks for the row.
          <div
            key={isValidElement(card) ? card.key : row * columns + column}
            ref={column === 0 ? rows.measureElement : undefined}
            data-index={row}
          >
            {card}
          </div>
        )),
      )}
    </div>
  )
}

function shapeOf(grid: HTMLElement): GridShape {
  const { gridTemplateColumns, rowGap } = getComputedStyle(grid)
  return {
    columns: gridTemplateColumns.split(' ').length,
    gap: Number.parseFloat(rowGap) || 0,
    top: grid.getBoundingClientRect().top + window.scrollY,
  }
}
