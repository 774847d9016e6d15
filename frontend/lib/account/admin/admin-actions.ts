import { type QueryClient, useMutation } from '@tanstack/react-query'
import { fetchWithTimeout } from '@/frontend/lib/api/fetch-with-timeout'
import { useAdminSession } from './admin-session'

/** What an administrator does to somebody's account, in two steps: a preview, then its confirmation. */
export type AdminUserAction = 'disable' | 'restore' | 'credits' | 'storage-plan'

interface Reason {
  /** Why it is done; the audit log keeps it. */
  reason: string
}

export interface AdminUserActionRequests {
  disable: Reason
  restore: Reason
  credits: Reason & {
    /** In dollars; a negative amount takes credits away. */
    amount: number
    allow_negative_balance: boolean
  }
  'storage-plan': Reason & { plan_id: string; status: string }
}

type UserActionRequest = AdminUserActionRequests[AdminUserAction]

export interface RefundRequest extends Reason {
  /** In dollars; without it, everything that is left of the purchase. */
  amount?: number
  allow_negative_balance: boolean
}

/** What a confirmation adds to the request that was previewed. */
export interface AdminConfirmation {
  preview_hash: string
  /** The phrase, as it was typed. */
  confirmation: string
}

export interface AdminActionPreview {
  /** The service's name of the action, as in "adjust_credits". */
  action: string
  /** What has to be typed before anything happens. */
  confirmation_phrase: string
  preview_hash: string
  warnings?: string[]
  before: unknown
  after: unknown
}

export function useAdminUserActionPreview(action: AdminUserAction) {
  const requireSignedIn = useAdminSession()
  return useMutation({
    mutationFn({ userId, request }: { userId: string; request: UserActionRequest }) {
      requireSignedIn()
      const path = `/api/admin/users/${userId}/${action}/preview`
      return fetchWithTimeout<AdminActionPreview>(path, { method: 'POST', body: request }, 10_000)
    },
  })
}

export function useAdminUserActionConfirm(action: AdminUserAction) {
  const requireSignedIn = useAdminSession()
  return useMutation({
    mutationFn({ userId, request }: { userId: string; request: UserActionRequest & AdminConfirmation }) {
      requireSignedIn()
      const path = `/api/admin/users/${userId}/${action}/confirm`
      return fetchWithTimeout(path, { method: 'POST', body: request }, 15_000)
    },
    onSettled: (_answer, _failure, _request, _shown, { client }) => readAccountsAgain(client),
  })
}

export function useRefundPreview() {
  const requireSignedIn = useAdminSession()
  return useMutation({
    mutationFn({ purchaseId, request }: { purchaseId: string; request: RefundRequest }) {
      requireSignedIn()
      const path = `/api/admin/credit-purchases/${purchaseId}/refund/preview`
      return fetchWithTimeout<AdminActionPreview>(path, { method: 'POST', body: request }, 10_000)
    },
  })
}

export function useConfirmRefund() {
  const requireSignedIn = useAdminSession()
  return useMutation({
    mutationFn({ purchaseId, request }: { purchaseId: string; request: RefundRequest & AdminConfirmation }) {
      requireSignedIn()
      const path = `/api/admin/credit-purchases/${purchaseId}/refund/confirm`
      return fetchWithTimeout(path, { method: 'POST', body: request }, 30_000)
    },
    onSettled: (_answer, _failure, _request, _shown, { client }) => readAccountsAgain(client),
  })
}

/**
 * A confirmation whose answer is lost may have done its work, so the accounts are read again in any case. Administrators
 * may also have changed their own, which the header shows.
 */
function readAccountsAgain(client: QueryClient) {
  for (const queryKey of [['admin'], ['credit-balance'], ['storage-plan']]) {
    void client.invalidateQueries({ queryKey })
  }
}
