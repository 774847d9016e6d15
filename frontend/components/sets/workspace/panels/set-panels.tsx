import { cn } from '@/frontend/lib/styling/cn'
import { useSetWork } from '../set-work'
import type { OpenWorkspaceProps } from '../use-place-set-workspace'
import { ReferencesPanel } from './references-panel'
import { ResultsPanel } from './results-panel'

/** The first pictures of a set, and what came of them: in a scene side by side, in a place one after the other. */
export function SetPanels({ workspace, scope, onUseFrame, onRefresh }: OpenWorkspaceProps) {
  const { room, references, useSet, close } = workspace
  const { jobs, job } = useSetWork()
  const isScene = scope.entity_type === 'scene'
  const hasResults = job !== undefined || jobs.isError || (jobs.isLoading && !isScene)
  const showsResults = hasResults && (isScene || room === 'picture')
  const showsReferences = isScene || !showsResults
  return (
    <div
      className={cn(
        'grid min-h-0 flex-1 content-start gap-8 overflow-y-auto overscroll-contain px-5 py-4 [scrollbar-gutter:stable]',
        showsReferences && showsResults && 'sm:grid-cols-2',
      )}
    >
      {showsReferences && <ReferencesPanel references={references} />}
      {showsResults && (
        <ResultsPanel onUseSet={useSet} onUseFrame={onUseFrame} onRefresh={onRefresh} onClose={close} />
      )}
    </div>
  )
}
