/*
 * Draws one numbered row of a template's step list from a finished step estimate. The neighbours
 * come along with the step, so the row needs no graph to name them. Cost, model, content and links
 * are each left out when the step has nothing to show for them.
 */
import { ArrowRight } from 'lucide-react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import type { WorkflowStepEstimate } from '@/frontend/lib/workflows/graph-estimate'
import { getNodeKindMark } from '@/frontend/lib/workflows/node-kind-marks'
import { formatEstimatedCost } from '@/frontend/lib/workflows/prices'
import { translateNodeTitle } from '@/frontend/lib/workflows/workflow-graph'

/** One step of a template: what it is, on what it runs, and what lies before and behind it. */
export function WorkflowTemplateStepRow({ step, number }: { step: WorkflowStepEstimate; number: number }) {
  const copy = useStudioCopy()
  const { Icon, iconClass } = getNodeKindMark(step.kind)
  // Kept in a variable because it is both shown and compared with the kind below.
  const label = translateNodeTitle(step, copy)
  // Shown only where it differs from the title, so a step titled just like its kind doesn't say
  // the same word twice. Both are translated before they are compared, so the check works on what
  // is really shown.
  const kindLabel = copy(step.kindLabel)
  // Numbers are padded to two digits: 3 becomes 03, while 12 stays as it is. All steps before this
  // one share a single 'From' phrase, whereas each step after it gets its own arrow and is keyed
  // by its id.
  return (
    <li className="flex gap-3 py-3">
      <span className="w-5 shrink-0 pt-1.5 text-ui-12 text-ink-2 tabular-nums">
        {String(number).padStart(2, '0')}
      </span>
      <span className={cn('grid size-8 shrink-0 place-items-center rounded-control', iconClass)}>
        <Icon aria-hidden className="size-4" />
      </span>
      <div className="flex min-w-0 flex-1 flex-col gap-1 text-ui-12 text-ink-2">
        <p className="flex items-baseline gap-2">
          <span className="min-w-0 truncate text-ui-13 font-medium text-ink first-letter:uppercase">
            {label}
          </span>
          {kindLabel !== label && <span className="shrink-0 first-letter:uppercase">{kindLabel}</span>}
          {step.showCost && (
            <span className="ml-auto shrink-0 text-ink tabular-nums">
              {formatEstimatedCost(step.costUsd, step.isLimit, copy)}
            </span>
          )}
        </p>
        {step.modelLine && <p className="truncate">{step.modelLine}</p>}
        {step.contentPreview && (
          <p className="line-clamp-3 wrap-anywhere whitespace-pre-line">{step.contentPreview}</p>
        )}
        {(step.previousNodes.length > 0 || step.nextNodes.length > 0) && (
          <p className="flex flex-wrap items-center gap-x-2 gap-y-1">
            {step.previousNodes.length > 0 && (
              <span>
                {copy(
                  'From {0}',
                  step.previousNodes.map((node) => translateNodeTitle(node, copy)).join(', '),
                )}
              </span>
            )}
            {step.nextNodes.map((next) => (
              <span key={next.id} className="flex items-center gap-1">
                <ArrowRight aria-hidden className="size-3" />
                {translateNodeTitle(next, copy)}
              </span>
            ))}
          </p>
        )}
      </div>
    </li>
  )
}
