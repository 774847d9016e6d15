/*
 * Renders the button that asks for a first proposal by calling generate with 'generate'. While the
 * shared busy value equals that same word, the button is disabled, marked as busy and relabelled,
 * so one request can't be started twice from here. The primary variant also carries the
 * data-initial-focus attribute.
 */
import { Sparkles } from 'lucide-react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { SequencePlansState } from './use-sequence-plans'

interface PlanSequenceButtonProps {
  plan: Pick<SequencePlansState, 'busy' | 'generate'>
  variant: 'primary' | 'secondary'
}

export function PlanSequenceButton({ plan, variant }: PlanSequenceButtonProps) {
  const copy = useStudioCopy()
  // Only this one action counts. Any other busy value leaves the button enabled with its usual
  // label.
  const isMaking = plan.busy === 'generate'
  return (
    <StudioButton
      size="sm"
      variant={variant}
      data-initial-focus={variant === 'primary' || undefined}
      disabled={isMaking}
      aria-busy={isMaking}
      onClick={() => void plan.generate('generate')}
    >
      <Sparkles aria-hidden /> {copy(isMaking ? 'Generating proposal…' : 'Plan with Ravo')}
    </StudioButton>
  )
}
