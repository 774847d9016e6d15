import { useWindowVirtualizer } from '@tanstack/react-virtual'
import {
  Children,
  type CSSProperties,
  isValidElement,
  type ReactNode,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react'

interface GridShape {
  columns: number
  gap: number
  /** From the top of the page. */
  top: number
  /** Of the first row, from which the others differ by a line of text at most. */
  rowHeight: number
}

/** As wide as the window may be, the first row lies among so many cards. */
const longestRow = 16

/** Cards in the columns of a CSS grid. Only those near the window are in the page: there may be thousands. */
export function EntityCardGrid({
  className,
  style,
  children,
}: {
  className?: string
  style?: CSSProperties
  children: ReactNode
}) {
  const cards = useMemo(() => Children.toArray(children), [children])
  const grid = useRef<HTMLDivElement>(null)
  // Until it is known, the first row alone stands there to be measured.
  const [shape, setShape] = useState<GridShape>()
  const { columns, gap, top, rowHeight } = shape ?? { columns: longestRow, gap: 0, top: 0, rowHeight: 0 }
  useLayoutEffect(() => {
    const element = grid.current
    if (!element) return undefined
    let width: number | undefined
    const measure = () => {
      if (element.clientWidth === width) return
      width = element.clientWidth
      setShape(shapeOf(element))
    }
    // At once: who returns to a place far down finds it only if the page is as high as it was.
    measure()
    const watch = new ResizeObserver(measure)
    watch.observe(element)
    return () => watch.disconnect()
  }, [])

  // oxlint-disable-next-line react/incompatible-library -- Only React's own compiler can't take it, which isn't used.
  const rows = useWindowVirtualizer({
    count: shape ? Math.ceil(cards.length / columns) : 0,
    estimateSize: () => rowHeight,
    gap,
    scrollMargin: top,
    overscan: 2,
  })
  const shown = rows.getVirtualItems()
  const [first] = shown
  const last = shown.at(-1)
  const shownRows = shape ? shown.map(({ index }) => index) : [0]
  return (
    <div
      ref={grid}
      className={className}
      style={{
        ...style,
        paddingTop: first && first.start - top,
        paddingBottom: last && rows.getTotalSize() - (last.end - top),
      }}
    >
      {shownRows.flatMap((row) =>
        cards.slice(row * columns, (row + 1) * columns).map((card, column) => (
          // All cards of a row are as high as the highest, so the first speaks for the row.
          <div
            key={isValidElement(card) ? card.key : row * columns + column}
            ref={shape && column === 0 ? rows.measureElement : undefined}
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
    rowHeight: grid.firstElementChild?.clientHeight || 320,
  }
}
