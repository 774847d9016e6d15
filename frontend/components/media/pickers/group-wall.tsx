/*
 * Lays out groups of tiles in one tall wall and mounts only what is near the window. All positions
 * are computed up front from the groups, the column shape and heightOf, then filtered twice while
 * rendering: first whole groups, then the tiles within them. Everything is placed absolutely, so
 * the computed heights are all that keeps groups apart.
 */
import { type ReactNode, useMemo } from 'react'
import { useWallView } from '@/frontend/components/media/tiles/use-wall-view'
import { placeTiles, type WallColumns } from '@/frontend/lib/media/tile-wall'
import { cn } from '@/frontend/lib/styling/cn'
import type { PickerGroup, PickerItem } from './picker-groups'

interface GroupWallProps<Item extends PickerItem> {
  groups: readonly PickerGroup<Item>[]
  /** How high an item's tile is in a column of this width. Has to stay the same function. */
  heightOf: (item: Item, width: number) => number
  /**
   * Without it no space is kept above the tiles.
   */
  renderHeading?: (group: PickerGroup<Item>) => ReactNode
  renderTile: (item: Item, group: PickerGroup<Item>) => ReactNode
  /** The columns and the gap between them, as for any grid. */
  className: string
}

/**
 * Has to fit what renderHeading draws, as the tiles start exactly this far below the top of their
 * group.
 */
const headingHeight = 36
const groupGap = 32

/** Groups of tiles below each other. Only what is near the window is in the page. */
export function GroupWall<Item extends PickerItem>({
  groups,
  heightOf,
  renderHeading,
  renderTile,
  className,
}: GroupWallProps<Item>) {
  const { wall, shape, isNear } = useWallView<HTMLDivElement>()
  const heading = renderHeading ? headingHeight : 0
  // Placing runs over every item, so it is repeated only when an input changes. A heightOf made
  // anew on each render would defeat this.
  const placed = useMemo(
    () => placeGroups(groups, heightOf, shape, heading),
    [groups, heightOf, shape, heading],
  )
  // Absolute children give the wall no height of their own, so it is taken from the end of the
  // last group. Without groups no height is set.
  const last = placed.at(-1)
  return (
    <div
      ref={wall}
      style={{ height: last && last.top + last.height }}
      className={cn('relative grid', className)}
    >
      {placed.filter(isNear).map(({ group, top, height, tiles }) => (
        <section
          key={group.id}
          aria-label={group.name}
          className="absolute inset-x-0"
          style={{ top, height }}
        >
          {renderHeading?.(group)}
          <ul>
            {tiles
              .filter((tile) => isNear({ top: top + tile.top, height: tile.height }))
              .map(({ item, ...place }) => (
                <li key={item.id} className="absolute" style={{ ...place, width: shape.width }}>
                  {renderTile(item, group)}
                </li>
              ))}
          </ul>
        </section>
      ))}
    </div>
  )
}

function placeGroups<Item extends PickerItem>(
  groups: readonly PickerGroup<Item>[],
  heightOf: GroupWallProps<Item>['heightOf'],
  shape: WallColumns,
  heading: number,
) {
  // Starts one gap above zero so that the first group lands at 0. With headings of 36 and tiles
  // 200 high, the first group takes 0 to 236 and the next starts at 268.
  let end = -groupGap
  return groups.map((group) => {
    const top = end + groupGap
    const { tiles, height } = placeTiles(group.items, heightOf, shape)
    end = top + heading + height
    // A tile's top counts from its group, below the heading. That is why the wall adds the group's
    // top before asking whether a tile is near.
    return {
      group,
      top,
      height: heading + height,
      tiles: tiles.map((tile) => ({ ...tile, top: heading + tile.top })),
    }
  })
}
