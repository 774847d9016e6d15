/*
 * Takes a person's wishes for a proposal and asks for a new version of it. The text lives in the
 * plan state and not here, so it outlasts this form, and `generate` is told only the kind of work,
 * 'adjust'.
 */
import { Sparkles } from 'lucide-react'
import { useId } from 'react'
import { LabeledField } from '@/frontend/components/ui/labeled-field'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Textarea } from '@/frontend/components/ui/textarea'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { SequencePlansState } from './use-sequence-plans'

/**
 * `plan.busy` names the work under way. Whatever its value, it turns the button off, but only
 * 'adjust' changes the label to "Refining…". An instruction of nothing but spaces also keeps the
 * button off.
 */
export function RefineProposal({ plan }: { plan: SequencePlansState }) {
  const copy = useStudioCopy()
  const id = useId()
  return (
    <div className="border-t border-hairline pt-4">
      <LabeledField
        htmlFor={id}
        label={copy('Refine this proposal')}
        description={copy('Ravo makes a new version. Your Shots stay as they are until you apply.')}
      >
        <Textarea
          id={id}
          autoFocus
          rows={2}
          value={plan.instruction}
          placeholder={copy('Keep Shot 2 static. Make the reveal slower.')}
          onChange={({ target }) => plan.setInstruction(target.value)}
          className="min-h-0"
        />
      </LabeledField>
      <StudioButton
        size="sm"
        disabled={plan.busy !== undefined || plan.instruction.trim() === ''}
        onClick={() => void plan.generate('adjust')}
        className="mt-3"
      >
        <Sparkles aria-hidden /> {copy(plan.busy === 'adjust' ? 'Refining…' : 'Refine with Ravo')}
      </StudioButton>
    </div>
  )
}
