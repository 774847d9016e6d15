import { type KeyboardEvent, type ReactNode, useRef, useState } from 'react'
import { TileButton } from '@/frontend/components/media/pickers/picture-tile'
import { MediaFrame } from '@/frontend/components/media/tiles/media-frame'
import { cn } from '@/frontend/lib/styling/cn'
import { gridKeyTarget } from './grid-key-target'

interface MediaTileGridProps<Item> {
  items: readonly Item[]
  itemId: (item: Item, index: number) => string
  /** Draws a tile, whose main button takes the given place in the tab order. */
  children: (item: Item, index: number, tabIndex: 0 | -1) => ReactNode
  minTileWidth?: number
  gap?: number
  label: string
}

/** Tiles in as many columns as fit. One of them can be reached with Tab, the others with the arrow keys. */
export function MediaTileGrid<Item>({
  items,
  itemId,
  children,
  minTileWidth = 240,
  gap = 24,
  label,
}: MediaTileGridProps<Item>) {
  const list = useRef<HTMLUListElement>(null)
  const [active, setActive] = useState(0)
  const walk = (event: KeyboardEvent) => {
    if (!list.current || event.altKey || event.metaKey || event.ctrlKey) return
    const tiles = [...list.current.children]
    const from = tiles.findIndex((tile) => tile.contains(document.activeElement))
    const columns = getComputedStyle(list.current).gridTemplateColumns.split(' ').length
    const to = gridKeyTarget(event.key, from, tiles.length, columns)
    if (to === from) return
    event.preventDefault()
    setActive(to)
    tiles[to]?.querySelector('button')?.focus()
  }
  return (
    <ul
      ref={list}
      aria-label={label}
      onKeyDown={walk}
      style={{
        gridTemplateColumns: `repeat(auto-fill, minmax(min(100%, ${minTileWidth}px), 1fr))`,
        gap: `${gap + 4}px ${gap}px`,
      }}
      className="grid w-full"
    >
      {items.map((item, index) => (
        <li key={itemId(item, index)} onFocus={() => setActive(index)}>
          {children(item, index, index === Math.min(active, items.length - 1) ? 0 : -1)}
        </li>
      ))}
    </ul>
  )
}

interface MediaTileProps {
  url: string
  label: string
  isChosen: boolean
  disabled: boolean
  onChoose: () => void
  tabIndex: 0 | -1
  /** Width to height. */
  ratio?: number
  /** Shows all of the picture. */
  isWhole?: boolean
}

export function MediaTile({
  url,
  label,
  isChosen,
  disabled,
  onChoose,
  tabIndex,
  ratio = 1,
  isWhole = false,
}: MediaTileProps) {
  return (
    <TileButton
      label={label}
      isSelected={isChosen}
      // It keeps the focus while it rests, so that the keys go on from here.
      aria-disabled={disabled}
      onChoose={() => disabled || onChoose()}
      tabIndex={tabIndex}
      className={cn(disabled && 'cursor-not-allowed opacity-55')}
    >
      <MediaFrame
        src={url}
        ratio={ratio}
        fit={isWhole ? 'contain' : 'cover'}
        blurredBackdrop={false}
        rounded="none"
      />
    </TileButton>
  )
}
