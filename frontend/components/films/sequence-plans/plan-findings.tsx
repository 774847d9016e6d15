/*
 * Renders an alert that lists the disagreements between the approved script and a plan, or nothing
 * when there are none. Each finding is matched to a proposal item to get a Shot number as prefix,
 * and its message goes through humanizePlanText with the current Shots before it is shown. The
 * component keeps no state, so the alert leaves as soon as its caller passes an empty list.
 */
import { humanizePlanText } from '@/frontend/lib/films/sequence-plans/plan-messages'
import type { ProposalItem } from '@/frontend/lib/films/sequence-plans/proposal-items'
import type { ContextFinding } from '@/frontend/lib/films/sequence-plans/sequence-plan'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { formatShotNumber } from '@/frontend/lib/films/shots/shot-labels'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

interface PlanFindingsProps {
  findings: readonly ContextFinding[]
  items: readonly ProposalItem[]
  shots: readonly Shot[]
}

/** Where script and plan disagree. Until that is settled, the plan can’t be applied. */
export function PlanFindings({ findings, items, shots }: PlanFindingsProps) {
  const copy = useStudioCopy()
  // Without this, an empty list would still show the alert with its heading and advice.
  if (findings.length === 0) return null
  // A finding may carry either the item's own id or the id of the existing Shot behind it, so both
  // are tried. An absent id, or one that matches no item, gives undefined, which React renders as
  // nothing, and the message then stands alone.
  const nameOf = (shotId: string | null | undefined) => {
    // New Shots have no id yet, either.
    const item = shotId && items.find(({ id, plan }) => id === shotId || plan.existing_shot_id === shotId)
    // Positions count from 1 and the formatter from 0, so position 1 is passed as 0 and comes out
    // as "01".
    return item ? `${copy('Shot {0}', formatShotNumber(item.position - 1))}: ` : undefined
  }
  return (
    <div
      role="alert"
      aria-label={copy('Story context needs review')}
      className="rounded-control bg-attention/10 p-4 text-ui-13"
    >
      <p className="font-semibold text-attention">
        {copy('Story context needs review. This plan can’t be applied yet.')}
      </p>
      <p className="mt-1 text-ink-2">
        {copy(
          'The approved script and the proposed Shots don’t fully agree. Refine the proposal against the approved Scene, then review again.',
        )}
      </p>
      <ul className="mt-2 list-disc pl-5">
        {findings.map(({ code, shot_id: shotId, message }, index) => (
          <li key={`${code} ${shotId ?? index} ${message}`}>
            {nameOf(shotId)}
            {humanizePlanText(shots, message, copy)}
          </li>
        ))}
      </ul>
    </div>
  )
}
