import { ErrorStateBlock } from '@/frontend/components/ui/error-state'
import { useMainComposition } from '@/frontend/lib/films/compositions/use-composition'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { CompositionPanelView } from './composition-panel-view'
import { CompositionSeedControl } from './composition-seed-control'

interface CompositionPanelProps {
  universeId: string
  projectId: string
  /** Where a movie without a composition offers to make one. Null while that place isn't there yet. */
  emptyActionTarget?: Element | null
}

/** A movie's composition: what every item shows, what needs a look, and the timeline made of it. */
export function CompositionPanel({ universeId, projectId, emptyActionTarget }: CompositionPanelProps) {
  const copy = useStudioCopy()
  const { data: view, isError, isFetching, refetch } = useMainComposition(universeId, projectId)
  if (view) {
    return (
      <CompositionPanelView
        key={view.composition.id}
        universeId={universeId}
        projectId={projectId}
        view={view}
        isFetching={isFetching}
        onRefresh={() => void refetch()}
      />
    )
  }
  if (view === null) {
    return <CompositionSeedControl universeId={universeId} projectId={projectId} target={emptyActionTarget} />
  }
  if (!isError) return null
  return (
    <div data-testid="composition-panel" data-ws-root="" className="mb-8">
      <ErrorStateBlock
        title={copy('The composition could not be loaded')}
        reason={copy('Your composition is safe. Try again in a moment.')}
        onRetry={() => void refetch()}
      />
    </div>
  )
}
