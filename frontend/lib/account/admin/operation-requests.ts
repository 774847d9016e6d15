import { text } from '@/frontend/lib/language/text'
import { unambiguousDollars } from '@/frontend/lib/values/unambiguous-amount'
import type { AdminActionPreview, AdminUserActionRequests, RefundRequest } from './admin-actions'

/** What the forms of all operations hold. */
export interface OperationForm {
  reason: string
  creditAmount: string
  allowsNegativeBalance: boolean
  planId: string
  planStatus: string
  /** Empty while none is chosen. */
  purchaseId: string
  refundAmount: string
  allowsNegativeAfterRefund: boolean
}

/** What each operation sends, for its preview and for its confirmation alike. */
export interface OperationRequests extends AdminUserActionRequests {
  refund: RefundRequest
}

export type OperationKind = keyof OperationRequests

/** An operation that was previewed and waits for its confirmation. */
export interface PendingAdminAction {
  kind: OperationKind
  preview: AdminActionPreview
  /** The person, or for a refund the purchase. */
  targetId: string
}

export const operationRequests: {
  [Kind in OperationKind]: (form: OperationForm) => OperationRequests[Kind]
} = {
  disable: ({ reason }) => ({ reason }),
  restore: ({ reason }) => ({ reason }),
  credits: (form) => ({
    reason: form.reason,
    amount: typedAmount(form.creditAmount),
    allow_negative_balance: form.allowsNegativeBalance,
  }),
  'storage-plan': ({ reason, planId, planStatus }) => ({ reason, plan_id: planId, status: planStatus }),
  refund: ({ reason, refundAmount, allowsNegativeAfterRefund }) => ({
    reason,
    // Left out, everything is refunded.
    ...(refundAmount.trim() !== '' && { amount: typedAmount(refundAmount) }),
    allow_negative_balance: allowsNegativeAfterRefund,
  }),
}

/** JSON has no other numbers: one of them would arrive as if nothing had been typed. */
function typedAmount(typed: string): number {
  const amount = unambiguousDollars(typed)
  if (Number.isFinite(amount)) return amount
  throw new Error(text('Write the amount as a number, such as 12.50.'))
}
