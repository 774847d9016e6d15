/*
 * Draws the last look at a set of changes before they are applied: summary, what is preserved,
 * what to check, the caller's own details, impact and any error, then the two buttons. It holds no
 * state, so the caller decides through its flags whether the buttons respond.
 */
import { Check, CircleAlert, type LucideIcon } from 'lucide-react'
import type { ReactNode } from 'react'
import { DialogFooter } from '@/frontend/components/ui/dialog-footer'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'

interface ChangeReviewBodyProps {
  /**
   * Comes without a full stop, since one is added when it is shown. Like the other texts in these
   * props it is shown as given, so the caller translates it.
   */
  summary: string
  preserved: readonly string[]
  notes: readonly string[]
  impact: string
  /** Why nothing can be applied; else empty. */
  error: string
  /**
   * Apply depends on this flag and isApplying. The error text alone doesn't disable it, so a
   * caller with an error has to pass false here too.
   */
  canApply: boolean
  /**
   * Disables both buttons, so nobody goes back to the plan halfway through.
   */
  isApplying: boolean
  onBack: () => void
  onApply: () => void
  children: ReactNode
}

export function ChangeReviewBody({ isApplying, children, ...props }: ChangeReviewBodyProps) {
  const copy = useStudioCopy()
  return (
    <div className="flex flex-col gap-5 text-ui-13">
      <p>
        <strong className="font-semibold">{props.summary}.</strong>{' '}
        <span className="text-ink-2">{copy('Your Sequence stays as it is until you apply.')}</span>
      </p>
      <Lines title={copy('Preserved')} lines={props.preserved} Icon={Check} />
      <Lines title={copy('Review')} lines={props.notes} Icon={CircleAlert} className="text-attention" />
      {children}
      <p className="text-ui-12 text-ink-2">{props.impact}</p>
      {props.error && (
        <p role="alert" className="rounded-control bg-fault/10 p-3 text-fault">
          {props.error}
        </p>
      )}
      <DialogFooter>
        <StudioButton variant="ghost" disabled={isApplying} onClick={props.onBack}>
          {copy('Back to plan')}
        </StudioButton>
        <StudioButton
          variant="primary"
          data-initial-focus
          disabled={isApplying || !props.canApply}
          onClick={props.onApply}
        >
          {copy(isApplying ? 'Applying…' : 'Apply changes')}
        </StudioButton>
      </DialogFooter>
    </div>
  )
}

interface LinesProps {
  title: string
  /**
   * Each text is also its React key, so the lines of one list have to differ.
   */
  lines: readonly string[]
  Icon: LucideIcon
  /**
   * Doubles as a switch: with a class the icon takes on the section's colour, without one it gets
   * the muted ink.
   */
  className?: string
}

function Lines({ title, lines, Icon, className }: LinesProps) {
  if (lines.length === 0) return null
  return (
    <section className={className}>
      <h3 className="text-ui-12 font-semibold">{title}</h3>
      <ul className="mt-1.5 flex flex-col gap-1">
        {lines.map((line) => (
          <li key={line} className="flex gap-2">
            <Icon aria-hidden className={cn('mt-0.5 size-3.5 shrink-0', !className && 'text-ink-2')} />
            {line}
          </li>
        ))}
      </ul>
    </section>
  )
}
