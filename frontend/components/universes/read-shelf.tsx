/*
 * Chooses what stands in place of a shelf: a skeleton, an error with a retry, or the shelf itself.
 * The flags are looked up by list, while isEmpty comes from the caller, who may show just a part
 * of that list.
 */
import type { ReactNode } from 'react'
import { POSTER_ASPECT_RATIOS, type PosterKind } from '@/frontend/components/entity-chrome/poster-cards'
import { PosterCardLoadingState } from '@/frontend/components/entity-chrome/poster-rail'
import { ErrorStateBlock } from '@/frontend/components/ui/error-state'
import { Skeleton } from '@/frontend/components/ui/skeleton'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { shelfColumns } from './library-grid'
import type { UniverseList, UniverseOverview } from './universe-contents'

/** A shelf once its list was read. One that is on its way, or couldn't be read, isn't an empty one. */
export function ReadShelf({
  overview: { isLoading, error, refetch },
  list,
  kind,
  isEmpty,
  children,
}: {
  overview: UniverseOverview
  list: UniverseList
  kind: PosterKind
  isEmpty: boolean
  children: ReactNode
}) {
  const copy = useStudioCopy()
  // Both checks ask for isEmpty first, so cards already there stay visible while their list is
  // read again or when that fails.
  if (isEmpty && isLoading[list]) return <LoadingShelf kind={kind} />
  if (isEmpty && error[list]) {
    return <ErrorStateBlock reason={copy(humanizeError(error[list]))} onRetry={() => void refetch[list]()} />
  }
  return children
}

function LoadingShelf({ kind }: { kind: PosterKind }) {
  // Uses the column rule of the real grid, so the cards arrive in columns of the same width.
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
