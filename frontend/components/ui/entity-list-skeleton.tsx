/*
 * Draws grey placeholder cards in the columns and proportions of the chosen list layout, so that
 * little moves when the real cards arrive.
 */
import { cn } from '@/frontend/lib/styling/cn'
import { entityListLayouts, type EntityListLayout } from './entity-list-layouts'
import { Skeleton } from './skeleton'

/** Stands in for the cards of a list while they load. */
export function EntityListSkeletonGrid({ layout, count = 8 }: { layout: EntityListLayout; count?: number }) {
  const { grid, tile } = entityListLayouts[layout]
  // The index can serve as key because placeholders keep no state and never change order. They are
  // hidden from screen readers; the list page signals loading with `aria-busy`.
  return (
    <div aria-hidden className={grid}>
      {Array.from({ length: count }, (_, index) => (
        <EntityListCardSkeleton key={index} className={tile} />
      ))}
    </div>
  )
}

export function EntityListCardSkeleton({ className }: { className?: string }) {
  return (
    <div className={cn('flex flex-col justify-end gap-2 rounded-surface bg-ink/4 p-4', className)}>
      <Skeleton className="h-5 w-2/3" />
      <Skeleton className="h-5 w-20 rounded-full" />
      <Skeleton className="h-3 w-1/2" />
    </div>
  )
}
