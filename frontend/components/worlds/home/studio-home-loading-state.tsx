/*
 * Draws the placeholder of the home page: a wide picture beside bars for text and buttons, then
 * rows of four empty cards. It marks itself as busy for assistive technology.
 */
import { Skeleton } from '@/frontend/components/ui/skeleton'
import type { PosterKind } from '@/frontend/components/worlds/entity-chrome/poster-cards'
import { PosterRailLoadingState } from '@/frontend/components/worlds/entity-chrome/poster-rail'
import { homeColumn, homeHeroGrid } from './home-layout'

/**
 * The kinds follow the order of the rows in `homeRails`. `project` occurs twice, so the kind can't
 * be the key; the index can, because the list never changes.
 */
const rails: PosterKind[] = ['universe', 'project', 'project', 'character']

export function StudioHomeLoadingState() {
  return (
    <div aria-busy className={homeColumn}>
      <div className={homeHeroGrid}>
        <Skeleton className="aspect-video rounded-sheet" />
        <div className="flex flex-col gap-3">
          <Skeleton className="h-4 w-1/3" />
          <Skeleton className="h-8 w-2/3" />
          <Skeleton className="h-5 w-full" />
          <div className="mt-3 flex gap-2">
            <Skeleton className="h-9 w-24 rounded-full" />
            <Skeleton className="h-9 w-28 rounded-full" />
          </div>
        </div>
      </div>
      {rails.map((kind, index) => (
        <PosterRailLoadingState key={index} kind={kind} cards={4} />
      ))}
    </div>
  )
}
