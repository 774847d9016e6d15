/*
 * Offers the inputs that belong to a refund: the purchase, the amount and whether the balance may
 * go below zero. The values live in the caller's form. Each input reports just its own field
 * through onChange, and the caller merges that into the form and passes it down again.
 */
import { useId } from 'react'
import { NumberBox } from '@/frontend/components/ui/number-box'
import { OptionalSelect } from '@/frontend/components/ui/optional-select'
import { formatAdminUsd } from '@/frontend/lib/account/admin/admin-formats'
import type { OperationForm } from '@/frontend/lib/account/admin/operation-requests'
import type { CreditPurchase } from '@/frontend/lib/account/credit-purchases'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { AdminCheckbox, AdminFieldLabel } from './admin-field'

interface RefundFieldsProps {
  purchases: readonly CreditPurchase[]
  form: OperationForm
  /**
   * Limited to the three refund fields, so nothing else in the form can be changed from here. Each
   * call carries one of them, and the caller has to keep the other two.
   */
  onChange: (
    change: Partial<Pick<OperationForm, 'purchaseId' | 'refundAmount' | 'allowsNegativeAfterRefund'>>,
  ) => void
}

export function RefundFields({ purchases, form, onChange }: RefundFieldsProps) {
  const copy = useStudioCopy()
  // Prefix for the input ids, so that labels still point to their own inputs if these fields are
  // on the page twice.
  const ids = useId()
  // Undefined until a purchase is chosen, or when the chosen id isn't in the list. It serves the
  // placeholder alone, which then speaks of a full refund without naming a sum; for a purchase of
  // 25 it names 25.
  const purchase = purchases.find(({ id }) => id === form.purchaseId)
  return (
    <>
      <div className="grid gap-3 sm:grid-cols-2">
        <div className="flex flex-col gap-1.5">
          <AdminFieldLabel htmlFor={`${ids}purchase`}>{copy('Refund purchase')}</AdminFieldLabel>
          <OptionalSelect
            id={`${ids}purchase`}
            value={form.purchaseId}
            unsetLabel={text('Select purchase')}
            options={purchases.map(({ id, amount, status }) => ({
              value: id,
              label: `${formatAdminUsd(amount)} / ${status}`,
            }))}
            onValueChange={(purchaseId) => onChange({ purchaseId })}
          />
        </div>
        <div className="flex flex-col gap-1.5">
          <AdminFieldLabel htmlFor={`${ids}amount`}>{copy('Refund amount')}</AdminFieldLabel>
          <NumberBox
            id={`${ids}amount`}
            step={0.01}
            placeholder={purchase ? copy('Full: {0}', purchase.amount) : copy('Full refund by default')}
            value={form.refundAmount}
            onType={(refundAmount) => onChange({ refundAmount })}
          />
        </div>
      </div>
      <AdminCheckbox
        label={copy('Allow negative balance after refund')}
        checked={form.allowsNegativeAfterRefund}
        onChange={(allowsNegativeAfterRefund) => onChange({ allowsNegativeAfterRefund })}
      />
    </>
  )
}
