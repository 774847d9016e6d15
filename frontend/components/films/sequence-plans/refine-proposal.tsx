/*
 * Offers a text field for changing the proposal and a button that sends the request with
 * generate('adjust'). The text lives in the plan state rather than here, so this form can unmount
 * without itself discarding what was typed. A second button hands over to onAskRavo instead.
 */
import { Sparkles } from 'lucide-react'
import { useId } from 'react'
import { LabeledField } from '@/frontend/components/ui/labeled-field'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Textarea } from '@/frontend/components/ui/textarea'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { SequencePlansState } from './use-sequence-plans'

interface RefineProposalProps {
  /**
   * Three parts are used here: instruction and its setter for the text, and busy, which blocks the
   * button during any action but changes its label only for 'adjust'.
   */
  plan: SequencePlansState
  onAskRavo: () => void
}

/**
 * Refining is blocked while the instruction is empty or only spaces. The trim serves that check
 * alone; the stored text keeps its spaces. generate gets no text as an argument, only the kind of
 * request.
 */
export function RefineProposal({ plan, onAskRavo }: RefineProposalProps) {
  const copy = useStudioCopy()
  // Links the label to the textarea, and stays unique even if the form appears more than once on a
  // page.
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
          onChange={({ target }) => plan.setInstruction(() => target.value)}
          className="min-h-0"
        />
      </LabeledField>
      <div className="mt-3 flex flex-wrap gap-1.5">
        <StudioButton
          size="sm"
          disabled={plan.busy !== undefined || plan.instruction.trim() === ''}
          onClick={() => void plan.generate('adjust')}
        >
          <Sparkles aria-hidden /> {copy(plan.busy === 'adjust' ? 'Refining…' : 'Refine with Ravo')}
        </StudioButton>
        <StudioButton size="sm" variant="ghost" onClick={onAskRavo}>
          {copy('Ask Ravo instead')}
        </StudioButton>
      </div>
    </div>
  )
}
