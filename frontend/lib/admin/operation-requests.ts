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

export function operationRequests(form: OperationForm): OperationRequests {
  const { reason, refundAmount } = form
  return {
    disable: { reason },
    restore: { reason },
    credits: {
      reason,
      amount: Number(form.creditAmount),
      allow_negative_balance: form.allowsNegativeBalance,
    },
    'storage-plan': { reason, plan_id: form.planId, status: form.planStatus },
    refund: {
      reason,
      // Left out, everything is refunded.
      ...(refundAmount.trim() !== '' && { amount: Number(refundAmount) }),
      allow_negative_balance: form.allowsNegativeAfterRefund,
    },
  }
}
