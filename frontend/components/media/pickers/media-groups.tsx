/*
 * Lays out a picker's groups as sections with a grid of tiles, handing over to GroupWall when tile
 * heights can be told beforehand.
 */
import type { ComponentProps } from 'react'
import { cn } from '@/frontend/lib/styling/cn'
import { GroupWall } from './group-wall'
import type { PickerItem } from './picker-groups'

/**
 * Binds GroupWall's props to one item type, so renderTile and heightOf get the caller's own items.
 */
type WallProps<Item extends PickerItem> = ComponentProps<typeof GroupWall<Item>>

/** What a picker offers. Where tiles have no known height, all of them stay in the page. */
export function MediaGroups<Item extends PickerItem>({
  heightOf,
  ...wall
}: Omit<WallProps<Item>, 'heightOf'> & Partial<Pick<WallProps<Item>, 'heightOf'>>) {
  // GroupWall requires heightOf; this check also narrows its type from optional to given.
  if (heightOf) return <GroupWall heightOf={heightOf} {...wall} />
  const { groups, renderHeading, renderTile, className } = wall
  return (
    <div className="flex flex-col gap-8">
      {groups.map((group) => (
        <section key={group.id} aria-label={group.name} className="flex flex-col gap-3">
          {renderHeading?.(group)}
          <ul className={cn('grid', className)}>
            {group.items.map((item) => (
              <li key={item.id} className="min-w-0">
                {renderTile(item, group)}
              </li>
            ))}
          </ul>
        </section>
      ))}
    </div>
  )
}
