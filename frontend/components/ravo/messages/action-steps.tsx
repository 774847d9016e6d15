/*
 * Draws steps as a header button with a list beneath it. `toStepItems` brings finished actions and
 * live steps into one form, and `stepsState` sums them up as the flags and header text that the
 * rendering follows. The list opens by itself while work goes on or when something has failed, and
 * a click overrides that until the summed-up state changes.
 */
import { Check, TriangleAlert } from 'lucide-react'
import { memo, useId, useState } from 'react'
import { Spinner } from '@/frontend/components/ui/spinner'
import type { AgentAction, LiveStep } from '@/frontend/lib/ravo/chat/agent-records'
import { stepsState, toStepItems } from '@/frontend/lib/ravo/chat/step-items'
import { Chevron } from './chevron'
import { StepRow } from './step-row'

interface ActionStepsProps {
  items: readonly (AgentAction | LiveStep)[]
  /** The reply is still on its way. */
  live?: boolean
  className?: string
}

/** What Ravo does or has done, in one line that opens. */
export const ActionSteps = memo(function ActionSteps({ items, live = false, className }: ActionStepsProps) {
  const id = useId()
  const steps = toStepItems(items)
  const { isActive, failures, isStatus, header } = stepsState(steps, live)
  const wantsOpen = isActive || failures > 0
  // Something new means a change in this string, not in the list. A further step while work goes
  // on keeps `true 0 false`, but a first failure makes it `true 1 false`.
  const state = `${isActive} ${failures} ${isStatus}`
  // The state is compared and set during render, so React starts over with the new value before
  // anything is painted. `shown.isOpen` is carried over, which keeps an open list open when the
  // work ends.
  const [shown, setShown] = useState({ state, isOpen: wantsOpen })
  // What somebody has opened or closed stays so until something new happens.
  if (shown.state !== state) setShown({ state, isOpen: !isStatus && (wantsOpen || shown.isOpen) })
  if (steps.length === 0) return null

  // The first render may have stored `isOpen` as true for a mere status, so the status is ruled
  // out here again.
  const isOpen = shown.isOpen && !isStatus
  return (
    <div role={live ? 'status' : undefined} aria-live={live ? 'polite' : undefined} className={className}>
      <button
        type="button"
        disabled={isStatus}
        aria-expanded={isStatus ? undefined : isOpen}
        aria-controls={isOpen ? id : undefined}
        onClick={() => setShown({ state, isOpen: !isOpen })}
        className="group/steps flex max-w-full items-center gap-2 rounded-control py-0.5 text-left text-ui-12 font-medium text-ink-2 not-disabled:hover:text-ink"
      >
        {isActive && (
          <span aria-hidden>
            <Spinner size="xs" />
          </span>
        )}
        {!isActive && failures > 0 && (
          <TriangleAlert aria-hidden className="size-3.5 shrink-0 text-attention" />
        )}
        {!isActive && failures === 0 && <Check aria-hidden className="size-3.5 shrink-0" />}
        <span className="truncate">{header}</span>
        {!isStatus && <Chevron isOpen={isOpen} />}
      </button>
      {isOpen && (
        <ol id={id} className="mt-1 ml-1.5 flex flex-col gap-0.5 border-l border-hairline pl-3.5">
          {steps.map((item) => (
            <StepRow key={item.key} item={item} />
          ))}
        </ol>
      )}
    </div>
  )
})
