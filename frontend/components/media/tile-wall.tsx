import { type ReactNode, useLayoutEffect, useMemo, useRef, useState } from 'react'
import { placeTiles } from '@/frontend/lib/media/tile-wall'
import { cn } from '@/frontend/lib/styling/cn'

interface TileWallProps<Item> {
  items: readonly Item[]
  /** How high an item's tile is in a column of this width. Has to stay the same function. */
  heightOf: (item: Item, width: number) => number
  renderTile: (item: Item) => ReactNode
  /** The columns and the gap between them, as for any grid. */
  className: string
  'aria-label'?: string
}

const noColumns = { columns: 1, width: 0, gap: 0 }

/** Tiles of known shape in columns. Only those near the window are in the page: there may be thousands. */
export function TileWall<Item extends { id: string }>({
  items,
  heightOf,
  renderTile,
  className,
  'aria-label': label,
}: TileWallProps<Item>) {
  const wall = useRef<HTMLUListElement>(null)
  const [shape, setShape] = useState(noColumns)
  /** How far the wall lies below the window's upper edge, in half windows. */
  const [place, setPlace] = useState(0)

  useLayoutEffect(() => {
    const element = wall.current
    if (!element) return undefined
    const follow = () => setPlace(Math.round(element.getBoundingClientRect().top / (window.innerHeight / 2)))
    const measure = () => {
      const next = shapeOf(element)
      setShape((shape) => (shape.width === next.width && shape.columns === next.columns ? shape : next))
      follow()
    }
    measure()
    const watch = new ResizeObserver(measure)
    watch.observe(element)
    // Whatever scrolls around the wall: the page, or a panel of a dialog.
    window.addEventListener('scroll', follow, { capture: true, passive: true })
    return () => {
      watch.disconnect()
      window.removeEventListener('scroll', follow, { capture: true })
    }
  }, [])

  const { tiles, height } = useMemo(() => placeTiles(items, heightOf, shape), [items, heightOf, shape])
  const half = window.innerHeight / 2
  const [from, to] = [(-place - 1.5) * half, (-place + 3.5) * half]
  return (
    <ul ref={wall} aria-label={label} style={{ height }} className={cn('relative grid', className)}>
      {shape.width > 0 &&
        tiles
          .filter(({ top, height }) => top < to && top + height > from)
          .map(({ item, left, top, height }) => (
            <li key={item.id} className="absolute" style={{ left, top, height, width: shape.width }}>
              {renderTile(item)}
            </li>
          ))}
    </ul>
  )
}

function shapeOf(wall: HTMLElement) {
  const { gridTemplateColumns, columnGap } = getComputedStyle(wall)
  const tracks = gridTemplateColumns.split(' ')
  return {
    columns: tracks.length,
    width: Number.parseFloat(tracks[0] ?? '') || 0,
    gap: Number.parseFloat(columnGap) || 0,
  }
}
