/*
 * Asks for a yes before a plan change begins. It holds no state: the shared plan changes say which
 * plan is waiting, and without one nothing is rendered. Confirming closes the dialog and hands the
 * plan to changePlan.
 */
import { DialogFooter } from '@/frontend/components/ui/dialog-footer'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { WorkspaceDialog } from '@/frontend/components/ui/workspace-dialog'
import { isSmallerPlan, planChangeConfirmation } from '@/frontend/lib/account/plan-action'
import type { StoragePlanStatus } from '@/frontend/lib/account/storage-plan'
import type { PlanChanges } from './use-plan-changes'

/** Tells what another plan costs, before it begins. */
export function PlanChangeDialog({ status, changes }: { status: StoragePlanStatus; changes: PlanChanges }) {
  const { planToConfirm: plan, dismissConfirmation: close } = changes
  if (!plan) return null
  // Any plan that doesn't count as smaller than the present one is worded as an upgrade.
  const direction = isSmallerPlan(plan, status) ? 'Downgrade' : 'Upgrade'
  const { title, body, confirm } = planChangeConfirmation(direction, plan)
  return (
    <WorkspaceDialog open isQuestion onClose={close} title={title} size="sm">
      <p className="text-ui-13 text-pretty text-ink-2">{body}</p>
      <DialogFooter onCancel={close}>
        <StudioButton
          variant="primary"
          disabled={changes.changingPlanId !== undefined}
          onClick={() => {
            // Closes before the change starts, so its progress shows outside the dialog. The plan
            // is still at hand afterwards, because this handler captured it when it was rendered.
            close()
            void changes.changePlan(plan)
          }}
        >
          {confirm}
        </StudioButton>
      </DialogFooter>
    </WorkspaceDialog>
  )
}
