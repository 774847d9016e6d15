import { type ReactNode, useMemo } from 'react'
import { placeTiles } from '@/frontend/lib/media/tile-wall'
import { cn } from '@/frontend/lib/styling/cn'
import { useWallView } from './use-wall-view'

interface TileWallProps<Item> {
  items: readonly Item[]
  /** How high an item's tile is in a column of this width. Has to stay the same function. */
  heightOf: (item: Item, width: number) => number
  renderTile: (item: Item) => ReactNode
  /** The columns and the gap between them, as for any grid. */
  className: string
  'aria-label'?: string
}

/** Tiles of known shape in columns. Only those near the window are in the page. */
export function TileWall<Item extends { id: string }>({
  items,
  heightOf,
  renderTile,
  className,
  'aria-label': label,
}: TileWallProps<Item>) {
  const { wall, shape, isNear } = useWallView<HTMLUListElement>()
  const { tiles, height } = useMemo(() => placeTiles(items, heightOf, shape), [items, heightOf, shape])
  return (
    <ul ref={wall} aria-label={label} style={{ height }} className={cn('relative grid', className)}>
      {tiles.filter(isNear).map(({ item, left, top, height }) => (
        <li key={item.id} className="absolute" style={{ left, top, height, width: shape.width }}>
          {renderTile(item)}
        </li>
      ))}
    </ul>
  )
}
