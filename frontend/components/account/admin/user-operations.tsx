/*
 * Lets an administrator change one account in two steps: a button in a section asks for a preview
 * of its operation, and the panel at the bottom shows the pending preview and confirms it. All
 * sections write into one form object held by useOperationForm, and useAdminOperations reads that
 * same object, so the reason typed at the top serves every operation. Pending preview, typed
 * phrase and busy flags live in the operations hook and are handed to the panel as props.
 */
import { type ReactNode, useId, useRef } from 'react'
import { NumberBox } from '@/frontend/components/ui/number-box'
import { Textarea } from '@/frontend/components/ui/textarea'
import type { AdminUserDetail } from '@/frontend/lib/account/admin/admin-users'
import type { OperationKind } from '@/frontend/lib/account/admin/operation-requests'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { AdminActionPreviewPanel } from './admin-action-preview-panel'
import { AdminCheckbox, AdminFieldLabel } from './admin-field'
import { AdminPillButton } from './admin-pill-button'
import { PlanOverrideFields } from './plan-override-fields'
import { RefundFields } from './refund-fields'
import { useAdminOperations } from './use-admin-operations'
import { useOperationForm } from './use-operation-form'

/** What can be done to an account. Each needs a reason, a preview and a confirmation. */
export function UserOperations({ userId, detail }: { userId: string; detail?: AdminUserDetail }) {
  const copy = useStudioCopy()
  // Prefix for the reason and credits ids, which tie each label to its input. Two instances on one
  // page therefore don't share ids.
  const ids = useId()
  // Until detail arrives the hook gets undefined for the user. The setters take partial changes;
  // the shared reason travels through changeCredits, along with the credit amount and the negative
  // balance flag.
  const { form, changeCredits, changePlan, changeRefund } = useOperationForm(userId, detail?.user)
  const reason = useRef<HTMLTextAreaElement>(null)
  // The callback reads the ref when it is called, not when it is created, so it may be passed
  // before the textarea is mounted. Without a textarea it does nothing.
  const operations = useAdminOperations(userId, form, () => reason.current?.focus())

  // This return must stay below the hooks: React needs the same hooks in the same order on each
  // render, and userId can change from empty to set while the component stays mounted.
  if (!userId) return null
  // RefundFields gets an array even before detail has loaded, and when the account has no purchase
  // list.
  const purchases = detail?.credit_purchases ?? []
  // A plain function that returns a button, not a component. A running preview disables all five
  // buttons together, so a second one can't be started meanwhile. The last argument adds a
  // condition of the operation itself: for a refund with an empty purchaseId it is true, and the
  // button stays off until a purchase is chosen.
  const previewButton = (kind: OperationKind, label: string, isDangerous = false, disabled = false) => (
    <AdminPillButton
      variant={isDangerous ? 'danger' : 'secondary'}
      disabled={operations.isPreviewing || disabled}
      onClick={() => void operations.preview(kind)}
    >
      {label}
    </AdminPillButton>
  )

  return (
    <div className="flex flex-col gap-6">
      <Operation title={copy('Audit reason')}>
        <AdminFieldLabel htmlFor={`${ids}reason`}>
          {copy('Required for every preview and confirmation')}
        </AdminFieldLabel>
        <Textarea
          ref={reason}
          id={`${ids}reason`}
          maxLength={2000}
          placeholder={copy('Explain why this admin action is needed')}
          value={form.reason}
          onChange={(event) => changeCredits({ reason: event.target.value })}
        />
      </Operation>

      <Operation
        title={copy('User access')}
        description={copy('Disable or restore the selected user account.')}
      >
        <div className="flex flex-wrap gap-2">
          {previewButton('disable', copy('Preview disable'), true)}
          {previewButton('restore', copy('Preview restore'))}
        </div>
      </Operation>

      <Operation
        title={copy('Credit adjustment')}
        description={copy('Grant credits or remove credits from the selected user.')}
      >
        <AdminFieldLabel htmlFor={`${ids}credits`}>{copy('Credit amount')}</AdminFieldLabel>
        <NumberBox
          id={`${ids}credits`}
          step={0.001}
          value={form.creditAmount}
          onType={(creditAmount) => changeCredits({ creditAmount })}
        />
        <AdminCheckbox
          label={copy('Allow negative balance')}
          checked={form.allowsNegativeBalance}
          onChange={(allowsNegativeBalance) => changeCredits({ allowsNegativeBalance })}
        />
        <div>{previewButton('credits', copy('Preview credit adjustment'))}</div>
      </Operation>

      <Operation
        title={copy('Storage plan override')}
        description={copy(
          'Apply a local storage plan override without changing Stripe. Paid tiers need status active (or trialing) to grant quota.',
        )}
      >
        <PlanOverrideFields
          planId={form.planId}
          planStatus={form.planStatus}
          onChange={(fields) => {
            changePlan(fields)
            operations.drop()
          }}
        />
        <div>{previewButton('storage-plan', copy('Preview plan override'))}</div>
      </Operation>

      <Operation
        title={copy('Refund purchase')}
        description={copy('Preview a Stripe-backed credit purchase refund.')}
      >
        <RefundFields purchases={purchases} form={form} onChange={changeRefund} />
        <div>{previewButton('refund', copy('Preview refund'), true, !form.purchaseId)}</div>
      </Operation>

      <AdminActionPreviewPanel
        preview={operations.pending}
        phrase={operations.phrase}
        setPhrase={operations.setPhrase}
        onConfirm={() => void operations.confirm()}
        isConfirming={operations.isConfirming}
      />
    </div>
  )
}

/**
 * Gives each group of fields the same rule, heading and spacing. Title and description are shown
 * as passed, so callers translate them first; without a description its paragraph is left out.
 */
function Operation({
  title,
  description,
  children,
}: {
  title: string
  description?: string
  children: ReactNode
}) {
  return (
    <section className="flex flex-col gap-2.5 border-t border-hairline pt-5">
      <div>
        <h5 className="text-ui-13 font-semibold">{title}</h5>
        {description && <p className="mt-0.5 text-ui-12 text-pretty text-ink-2">{description}</p>}
      </div>
      {children}
    </section>
  )
}
