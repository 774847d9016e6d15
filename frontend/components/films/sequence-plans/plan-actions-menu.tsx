/*
 * Offers the less common actions on a proposal behind an ellipsis button. Generating and
 * dismissing are handed to the plan state, whose busy value disables them and changes their
 * labels; only whether the reason is open is kept here. The dialog stands beside the menu rather
 * than inside its items, so it doesn't depend on them staying mounted.
 */
import { Ellipsis } from 'lucide-react'
import { useState } from 'react'
import { DialogFooter } from '@/frontend/components/ui/dialog-footer'
import { DropdownMenuItem, DropdownMenuSeparator } from '@/frontend/components/ui/dropdown-menu'
import { MenuOnDemand } from '@/frontend/components/ui/menu-on-demand'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { WorkspaceDialog } from '@/frontend/components/ui/workspace-dialog'
import { humanizeSequencePlanMessage } from '@/frontend/lib/films/sequence-plans/plan-messages'
import { rationaleLines } from '@/frontend/lib/films/sequence-plans/plan-review'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { SequencePlansState } from './use-sequence-plans'

export function PlanActionsMenu({ plan }: { plan: SequencePlansState }) {
  const copy = useStudioCopy()
  const [isReasonOpen, setIsReasonOpen] = useState(false)
  // Any running action blocks generating and dismissing, even one without a label of its own here.
  // 'regenerate' and 'generate' also change the wording of their item. Reading the reason stays
  // possible throughout, since it changes nothing.
  const isBusy = plan.busy !== undefined
  return (
    <>
      <MenuOnDemand
        button={
          <StudioButton
            size="sm"
            variant="ghost"
            iconOnly
            aria-label={copy('More proposal actions')}
            title={copy('More proposal actions')}
          >
            <Ellipsis aria-hidden />
          </StudioButton>
        }
      >
        {() => (
          <>
            <DropdownMenuItem disabled={isBusy} onSelect={() => void plan.generate('regenerate')}>
              {copy(plan.busy === 'regenerate' ? 'Making a new version…' : 'Make a new version')}
            </DropdownMenuItem>
            <DropdownMenuItem disabled={isBusy} onSelect={() => void plan.generate('generate')}>
              {copy(plan.busy === 'generate' ? 'Generating proposal…' : 'Start a new proposal')}
            </DropdownMenuItem>
            <DropdownMenuItem onSelect={() => setIsReasonOpen(true)}>
              {copy('Why this plan')}
            </DropdownMenuItem>
            <DropdownMenuSeparator />
            <DropdownMenuItem disabled={isBusy} onSelect={() => void plan.dismiss()}>
              {copy('Dismiss proposal')}
            </DropdownMenuItem>
          </>
        )}
      </MenuOnDemand>
      <PlanReasonDialog
        rationale={plan.current?.plan.rationale}
        open={isReasonOpen}
        onClose={() => setIsReasonOpen(false)}
      />
    </>
  )
}

interface PlanReasonDialogProps {
  /**
   * Undefined when there is no current proposal, as the dialog is rendered even then and `open`
   * decides whether it shows.
   */
  rationale: string | undefined
  open: boolean
  onClose: () => void
}

function PlanReasonDialog({ rationale, open, onClose }: PlanReasonDialogProps) {
  const copy = useStudioCopy()
  const lines = rationaleLines(rationale)
  // Without any lines a single general sentence stands in, so the dialog has something to say. It
  // is wrapped in text() and not copy(), because it goes through humanizeSequencePlanMessage below
  // together with the real lines, and that call receives copy.
  const shown = lines.length > 0 ? lines : [text('Review each Shot before applying this plan.')]
  // The lines serve as keys, so a rationale that repeats a line would give two paragraphs the same
  // key.
  return (
    <WorkspaceDialog nested open={open} onClose={onClose} title={copy('Why this plan')}>
      <div className="flex flex-col gap-3 text-ui-13">
        {shown.map((line) => (
          <p key={line}>{humanizeSequencePlanMessage(line, copy)}</p>
        ))}
      </div>
      <DialogFooter>
        <StudioButton variant="primary" onClick={onClose}>
          {copy('Done')}
        </StudioButton>
      </DialogFooter>
    </WorkspaceDialog>
  )
}
