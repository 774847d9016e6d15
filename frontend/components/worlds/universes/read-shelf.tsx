/*
 * Stands between a shelf and the reading of its list: placeholders while it waits, then the shelf
 * itself. The state of one list is picked out of the overview by `readingOf`, so each shelf
 * follows its own list.
 */
import type { ReactNode } from 'react'
import { ReadList } from '@/frontend/components/ui/read-list'
import { Skeleton } from '@/frontend/components/ui/skeleton'
import {
  POSTER_ASPECT_RATIOS,
  type PosterKind,
} from '@/frontend/components/worlds/entity-chrome/poster-cards'
import { PosterCardLoadingState } from '@/frontend/components/worlds/entity-chrome/poster-rail'
import { readingOf } from '@/frontend/lib/cache/reading'
import { shelfColumns } from './library-grid'
import type { UniverseList, UniverseOverview } from './universe-contents'

/** A shelf once its list was read. It says itself that it is empty. */
export function ReadShelf({
  overview,
  list,
  kind,
  isEmpty,
  children,
}: {
  overview: UniverseOverview
  list: UniverseList
  kind: PosterKind
  /**
   * Told by the caller, since movies and books share the list `projects`, and one shelf can be
   * empty while the list is not.
   */
  isEmpty: boolean
  children: ReactNode
}) {
  // The children are passed for both outcomes, because the shelf draws its own empty message and
  // the link to create something.
  return (
    <ReadList
      query={readingOf(overview, list)}
      isEmpty={isEmpty}
      waiting={<LoadingShelf kind={kind} />}
      empty={children}
    >
      {children}
    </ReadList>
  )
}

/**
 * Six placeholders, whatever the list will hold. Columns and picture ratio follow the kind, so
 * characters and items need not wait in the same shape.
 */
function LoadingShelf({ kind }: { kind: PosterKind }) {
  return (
    <div aria-busy>
      <Skeleton className="mb-6 h-9 w-32" />
      <div className="grid gap-x-5 gap-y-8" style={shelfColumns(kind)}>
        {Array.from({ length: 6 }, (_, index) => (
          <PosterCardLoadingState key={index} ratio={POSTER_ASPECT_RATIOS[kind]} />
        ))}
      </div>
    </div>
  )
}
