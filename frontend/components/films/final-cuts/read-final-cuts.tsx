/*
 * Decides what the tab shows for the state of its query: a skeleton, an error with a retry, or the
 * header with the list. The checks run in that order, so the header is missing until films have
 * been read once. Telling an empty list from a filled one is left to ReadList.
 */
import type { ReactNode } from 'react'
import { ErrorStateBlock } from '@/frontend/components/ui/error-state'
import { ReadList } from '@/frontend/components/ui/read-list'
import { StudioTabListToolbarSkeleton } from '@/frontend/components/ui/tab-toolbar'
import { PosterCardLoadingState } from '@/frontend/components/worlds/entity-chrome/poster-rail'
import { errorText } from '@/frontend/lib/errors/humanize'
import type { useFinalCuts } from '@/frontend/lib/films/cuts/use-final-cuts'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/**
 * Shared by the list and its skeleton, so that the columns stay put when the films arrive.
 */
export const finalCutGridClass =
  'grid grid-cols-[repeat(auto-fill,minmax(min(20rem,100%),1fr))] gap-x-5 gap-y-8'

/** The films once they were read, or what stands in their place. */
export function ReadFinalCuts({
  query,
  header,
  empty,
  children,
}: {
  query: ReturnType<typeof useFinalCuts>
  header: ReactNode
  empty: ReactNode
  children: ReactNode
}) {
  const copy = useStudioCopy()
  if (query.isLoading) return <LoadingFinalCuts />
  // Only missing data counts as a failure here. An empty array is truthy and passes on, and so do
  // films from an earlier read when a later one fails.
  if (!query.data) {
    return (
      <ErrorStateBlock
        title={copy('Final cuts could not be loaded')}
        reason={copy('Your movies are safe. Try again in a moment.')}
        technical={errorText(query.error)}
        onRetry={() => void query.refetch()}
      />
    )
  }
  return (
    <div>
      {header}
      <ReadList query={query} empty={empty}>
        <div className={finalCutGridClass}>{children}</div>
      </ReadList>
    </div>
  )
}

/**
 * Three widescreen tiles stand in for the films, whose number is not known yet.
 */
function LoadingFinalCuts() {
  return (
    <div aria-busy>
      <StudioTabListToolbarSkeleton />
      <div className={finalCutGridClass}>
        {Array.from({ length: 3 }, (_, index) => (
          <PosterCardLoadingState key={index} ratio={16 / 9} />
        ))}
      </div>
    </div>
  )
}
