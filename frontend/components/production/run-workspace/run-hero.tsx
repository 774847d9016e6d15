/*
 * Shows the top of a run's page in one of three forms: a skeleton until the overview is known, the
 * outcome card while no film is exported, and the film's card afterwards. The stage strip and the
 * cost line are worked out once and placed in whichever card is shown. Commands are passed up
 * through onCommand; the one thing kept here is whether the film's details are open.
 */
import { useState } from 'react'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { Skeleton } from '@/frontend/components/ui/skeleton'
import { finalCutMetaLine } from '@/frontend/lib/films/cuts/final-cut-meta-line'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { formatDollars } from '@/frontend/lib/making/pricing/format-price'
import { formatBudget, momentLabel } from '@/frontend/lib/production/production-labels'
import type { ProductionRun } from '@/frontend/lib/production/production-run'
import { productionStageSteps } from '@/frontend/lib/production/production-stages'
import type { ProductionCostEstimate } from '@/frontend/lib/production/run-costs'
import type { OutcomeAction } from '@/frontend/lib/production/run-outcome'
import { useProject } from '@/frontend/lib/worlds/projects/use-project'
import { FinishedMovieCard } from './finished-movie-card'
import { PrintedBook } from './printed-book'
import { ProductionOutcomeCard } from './production-outcome-card'
import { ProductionStageStrip } from './production-stage-strip'
import type { RunPlace } from './run-place'
import type { useRunOverview } from './use-run-overview'

/**
 * Imported on demand, as the panel is needed only after somebody asks for a film's details.
 */
const FinalCutLineagePanel = lazyScreen(
  () => import('@/frontend/components/films/final-cuts/final-cut-lineage-panel'),
  'FinalCutLineagePanel',
  '',
)

interface RunHeroProps {
  place: RunPlace
  run: ProductionRun
  /** In dollars. */
  spent: number
  /**
   * In the order in which the strip shows them, before each is given its state.
   */
  stages: readonly string[]
  overview: ReturnType<typeof useRunOverview>
  busy: boolean
  /** What the plan was found to cost when that was last asked for. */
  estimate?: ProductionCostEstimate
  /** The amount from which people want to be told what was spent; 0 for none. */
  softLimit: number
  onCommand: (action: Extract<OutcomeAction, { kind: 'command' }>) => void
}

/** What a run needs, or the film that it has made. */
export function RunHero({
  place,
  run,
  spent,
  stages,
  overview,
  busy,
  estimate,
  softLimit,
  onCommand,
}: RunHeroProps) {
  const copy = useStudioCopy()
  // Details can be pressed as soon as the cut's id is known; the panel itself waits until the cut
  // has been read as well.
  const [isExplained, setExplained] = useState(false)
  // Only the book needs the project, as its file is saved under the project's name; until that is
  // there, the run's name is used.
  const { project } = useProject(place.universeId, place.projectId, place.shelf)
  const { outcome, isExported, latestPicture, book, finalCutId } = overview
  const { data: finalCut, isLoading } = overview.finalCut
  const { stage, status, production_kind: kind } = run
  // An exported film counts as complete here, whatever status the run still has.
  const steps = productionStageSteps(stages, stage, isExported ? 'complete' : status, kind, copy)
  // The alert comes at the limit itself: with a soft limit of 20, it shows at 20 spent but not at
  // 19.99. A limit of 0 turns it off, and so does a complete run. An estimate is mentioned only
  // when it has a hard stop; the words Over budget then appear even if its amount is missing.
  const cost = (
    <p className="flex gap-3 text-ui-13 text-ink-2 tabular-nums">
      {status !== 'complete' && softLimit > 0 && spent >= softLimit && (
        <span className="text-attention">
          {copy('Alert: {0} reached', formatDollars(softLimit, copy, 2))}
        </span>
      )}
      {formatBudget(spent, run.budget_usd, copy)}
      {estimate?.hard_stop && (
        <>
          {estimate.estimated_usd !== undefined && (
            <span>{copy('Latest estimate {0}', formatDollars(estimate.estimated_usd, copy, 2))}</span>
          )}
          <span className="text-fault">{copy('Over budget')}</span>
        </>
      )}
    </p>
  )
  // Comes after all hooks, and before either card could say something about a run that isn't known
  // yet.
  if (!overview.isKnown) return <Skeleton aria-busy className="h-44 rounded-surface" />
  if (!isExported) {
    return (
      <div className="space-y-4">
        <ProductionOutcomeCard
          outcome={outcome}
          busy={busy}
          onCommand={onCommand}
          preview={latestPicture}
          book={book && <PrintedBook book={book} name={project?.name || run.name} />}
        />
        <div className="flex flex-wrap items-center justify-between gap-x-8 gap-y-2">
          <ProductionStageStrip steps={steps} />
          {cost}
        </div>
      </div>
    )
  }
  // The run's name fills in while the cut is being read, or when it has no name.
  const name = finalCut?.name || run.name
  return (
    <>
      <FinishedMovieCard
        name={name}
        src={finalCut?.file_url}
        isLoading={isLoading}
        poster={finalCut?.thumbnail}
        meta={finalCut && finalCutMetaLine(finalCut, undefined, copy.language)}
        actions={outcome.actions}
        onDetails={finalCutId ? () => setExplained(true) : undefined}
      >
        <ProductionStageStrip steps={steps} vertical />
        {cost}
      </FinishedMovieCard>
      {isExplained && finalCut && (
        <FinalCutLineagePanel
          isOpen
          onClose={() => setExplained(false)}
          universeId={place.universeId}
          projectId={place.projectId}
          finalCutId={finalCutId}
          finalCutName={name}
          isExport={finalCut.original_cut_id !== ''}
          exportedAt={momentLabel(finalCut.created_at, copy)}
        />
      )}
    </>
  )
}
