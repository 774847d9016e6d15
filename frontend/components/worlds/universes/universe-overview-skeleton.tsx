/*
 * Stands in for the overview of a universe until the universe itself is there. It takes its column
 * and hero grid from the same class names as the real page, so that the content can replace it
 * with little movement.
 */
import { Skeleton } from '@/frontend/components/ui/skeleton'
import { wideHeroGrid } from '@/frontend/components/worlds/entity-chrome/hero-grids'
import type { PosterKind } from '@/frontend/components/worlds/entity-chrome/poster-cards'
import { PosterRailLoadingState } from '@/frontend/components/worlds/entity-chrome/poster-rail'

/**
 * Shared with UniverseOverviewTab; a change here moves the placeholder and the real page together.
 */
export const overviewColumn = 'flex flex-col gap-8'

/**
 * One loading row for each entry, in this order. "project" occurs twice, so the rows below are
 * keyed by index and not by kind.
 */
const rails: PosterKind[] = ['character', 'place', 'item', 'project', 'project']

export function UniverseOverviewSkeleton() {
  return (
    <div aria-busy className={overviewColumn}>
      <div className={wideHeroGrid}>
        <Skeleton className="aspect-video rounded-sheet" />
        <div className="flex flex-col gap-3">
          <Skeleton className="h-4 w-1/4" />
          <Skeleton className="h-9 w-2/3" />
          <Skeleton className="h-5 w-full max-w-[56ch]" />
          <Skeleton className="h-5 w-4/5 max-w-[44ch]" />
          <div className="mt-3 flex gap-2">
            {[112, 128, 64].map((width) => (
              <Skeleton key={width} style={{ width }} className="h-9 rounded-full" />
            ))}
          </div>
        </div>
      </div>
      {rails.map((kind, index) => (
        <PosterRailLoadingState key={index} kind={kind} />
      ))}
    </div>
  )
}
