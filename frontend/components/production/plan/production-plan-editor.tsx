/*
 * Shows a run's plan under a heading, with a button for saving, any problem, and the canvas.
 * Nearly everything hangs on whether the stored plan is a draft: a draft gets the edit function
 * and can be saved, any other plan is only looked at. The open plan holds the steps and the state
 * of saving; they are read through usePlanState, and edits, undo, redo and saving go back to the
 * same object. Tasks and review items are matched to the steps here and handed to the canvas as a
 * map.
 */
import { Check } from 'lucide-react'
import { type ReactNode, useMemo } from 'react'
import { ReadList } from '@/frontend/components/ui/read-list'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { UnreadNotice } from '@/frontend/components/ui/unread-notice'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { OpenPlan } from '@/frontend/lib/production/open-plan'
import type { ProductionReviewItem } from '@/frontend/lib/production/review-item'
import { normalizePlanFormat } from '@/frontend/lib/production/step-catalog'
import { matchStepWork, type StepWork } from '@/frontend/lib/production/step-work'
import { usePlanState } from '@/frontend/lib/production/use-open-plan'
import type { ProductionWorkspaceData } from '@/frontend/lib/production/use-production-run-monitor'
import { ProductionPlanCanvasView } from './lazy-plan-canvas'
import { PlanConflict } from './plan-conflict'
import { findPlanProblem } from './plan-problem'

interface ProductionPlanEditorProps {
  /**
   * The plan query serves only for the texts shown while there is no stored plan; the steps
   * themselves come from the open plan.
   */
  data: Pick<ProductionWorkspaceData, 'plan' | 'run' | 'tasks'>
  plan: OpenPlan
  reviewItems: readonly ProductionReviewItem[]
  /** What a person can judge of a step, once the plan is carried out. */
  renderReview: (work: StepWork) => ReactNode
}

/**
 * One shared map, so the canvas gets the same object while the tasks are not there and needn't
 * rebuild its cards on that account.
 */
const unknownWork: ReadonlyMap<string, StepWork> = new Map()

/** The plan of a run: to be arranged while it is a draft, and from then on a map of what is made. */
export function ProductionPlanEditor({ data, plan, reviewItems, renderReview }: ProductionPlanEditorProps) {
  const copy = useStudioCopy()
  const state = usePlanState(plan)
  const { stored, steps, problems, status } = state
  const { data: tasks } = data.tasks
  // Depends on the nodes and not on the whole plan, so a change that keeps the same node list
  // doesn't match everything again.
  const work = useMemo(
    () => (tasks ? matchStepWork(steps.nodes, tasks, reviewItems) : unknownWork),
    [steps.nodes, tasks, reviewItems],
  )

  // Past this point a stored plan with an id is certain, and the lines below read its status and
  // policy without checking.
  if (!stored?.id) {
    return (
      <ReadList
        query={data.plan}
        isEmpty
        waiting={copy('Loading plan…')}
        failed={copy('The plan couldn’t be loaded.')}
        empty={copy('This run has no plan definition.')}
      />
    )
  }
  // Any status but 'draft' locks the plan: no edit function goes to the canvas and the save button
  // is disabled.
  const isDraft = stored.status === 'draft'
  const isSaving = status === 'saving'
  // A conflict gets no line of its own here, because PlanConflict below is given the plan.
  const problem = status === 'conflict' ? undefined : findPlanProblem(state, copy)
  // The format is the first that isn't empty of the run's kind, the policy's format and the
  // template key, so a run that is still loading falls back on what the plan itself says.
  return (
    <section aria-labelledby="production-plan-title" className="space-y-3">
      <header className="flex flex-wrap items-start justify-between gap-x-6 gap-y-3">
        <div className="min-w-0 flex-1 basis-80">
          <h2 id="production-plan-title" className="text-ui-18 font-semibold">
            {copy('Plan')}
          </h2>
          <p className="mt-1 text-ui-13 text-pretty text-ink-2">
            {isDraft
              ? copy(
                  'Add steps from the top-left menu or right-click the canvas. Each step is a production function with its own parameters.',
                )
              : copy(
                  'This plan is materialized and immutable. Duplicate the run to create an editable draft.',
                )}
          </p>
        </div>
        <div className="flex items-center gap-3">
          <span role="status" className="text-ui-12 text-ink-2">
            {isDraft && state.isUnsaved && !isSaving && copy('Unsaved changes')}
          </span>
          <StudioButton
            variant="primary"
            disabled={isSaving || !isDraft || problems.length > 0 || status === 'conflict'}
            onClick={() => void plan.save()}
          >
            {isSaving ? <Spinner size="xs" /> : <Check aria-hidden />}
            {copy('Save draft')}
          </StudioButton>
        </div>
      </header>
      {problem && (
        <p role="alert" className="text-ui-13 text-fault">
          {problem}
        </p>
      )}
      <PlanConflict plan={plan} />
      {!isDraft && data.tasks.error && <UnreadNotice query={data.tasks} />}
      <ProductionPlanCanvasView
        steps={steps}
        format={normalizePlanFormat(
          data.run.data?.production_kind || stored.policy.format || stored.template_key,
        )}
        onEdit={isDraft ? plan.edit : undefined}
        onUndo={plan.undo}
        onRedo={plan.redo}
        work={work}
        renderReview={renderReview}
      />
    </section>
  )
}
