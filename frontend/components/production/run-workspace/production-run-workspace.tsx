/*
 * Finds out which run is meant, reads it, and shows one of three things: a loading outline, an
 * error with a way back and a retry, or the open run. The place built here, with its ids, shelf
 * and project path, is what the components below use to read data and build links.
 */
import { ErrorStateBlock } from '@/frontend/components/ui/error-state'
import { Skeleton } from '@/frontend/components/ui/skeleton'
import { errorText } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useParams } from '@/frontend/lib/navigation/navigation'
import { getIdFromSlug } from '@/frontend/lib/navigation/route-ids'
import { useProductionRunMonitor } from '@/frontend/lib/production/use-production-run-monitor'
import { projectPath, type Shelf } from '@/frontend/lib/records/shelves'
import { BackToRuns } from './back-to-runs'
import { OpenRun } from './open-run'

interface ProductionRunWorkspaceProps {
  shelf: Shelf
  /** Without one, that of the address. */
  runId?: string
  /** Shows all runs in place of their page. */
  onBack?: () => void
}

/** One production: what it does, what it needs, and all that it has made. */
export function ProductionRunWorkspace({ shelf, runId: chosenId, onBack }: ProductionRunWorkspaceProps) {
  const copy = useStudioCopy()
  const params = useParams()
  const { id = '', projectId = '' } = params
  // The ids are taken out of the slugs for reading data, while the project path is built from the
  // address parts as they stand. A runId from the caller wins over that of the address.
  const place = {
    universeId: getIdFromSlug(id),
    projectId: getIdFromSlug(projectId),
    runId: getIdFromSlug(chosenId ?? params.runId),
    shelf,
    projectPath: projectPath(id, projectId, shelf),
  }
  // Must stay above the early returns, as React needs the same hooks on each render.
  const data = useProductionRunMonitor(place.universeId, place.projectId, place.runId, shelf)
  const { data: run, isLoading, error, refetch } = data.run

  // Comes first, or a run still being read would be shown as one that couldn't be loaded.
  if (isLoading) return <LoadingRun />
  // Goes by the missing run and not by the error: with a run at hand, OpenRun is shown and says
  // itself that it may be out of date.
  if (!run) {
    return (
      <>
        <BackToRuns runsHref={`${place.projectPath}/production`} onBack={onBack} />
        <ErrorStateBlock
          title={copy('This production run could not be loaded')}
          reason={copy('Nothing was changed. Try again in a moment.')}
          technical={errorText(error) || 'Production run not found'}
          onRetry={() => void refetch()}
        />
      </>
    )
  }
  // The key makes another run start afresh, so the tab and the chosen task of the last one aren't
  // carried over.
  return <OpenRun key={place.runId} place={place} run={run} data={data} onBack={onBack} />
}

function LoadingRun() {
  const copy = useStudioCopy()
  return (
    <div aria-busy="true" className="space-y-6">
      <p role="status" className="sr-only">
        {copy('Loading…')}
      </p>
      <Skeleton className="h-9 w-72 max-w-full" />
      <Skeleton className="h-44 rounded-surface" />
      <Skeleton className="h-10 w-64 rounded-full" />
    </div>
  )
}
