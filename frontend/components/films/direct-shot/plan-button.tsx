/*
 * Shows the button that starts or reopens planning, with a label that follows the state of the
 * plan.
 */
import { Sparkles } from 'lucide-react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'

export interface PlanState {
  /** A plan waits to be reviewed. */
  planAvailable?: boolean
  planBusy?: boolean
}

/**
 * Being busy comes before an available plan, so a plan that is made anew reads as planning and not
 * as ready for review. The result is untranslated, and the caller passes it through copy.
 */
export function planLabel({ planAvailable, planBusy }: PlanState): string {
  if (planBusy) return text('Planning…')
  return planAvailable ? text('Review plan') : text('Plan with Ravo')
}

interface PlanButtonProps extends PlanState {
  onPlan: () => void
  className?: string
}

export function PlanButton({ onPlan, className, planAvailable, planBusy }: PlanButtonProps) {
  const copy = useStudioCopy()
  return (
    <StudioButton
      size="sm"
      variant="ghost"
      disabled={planBusy}
      aria-busy={planBusy}
      onClick={onPlan}
      className={className}
    >
      <Sparkles aria-hidden className="text-ravo" /> {copy(planLabel({ planAvailable, planBusy }))}
    </StudioButton>
  )
}
