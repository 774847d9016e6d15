/*
 * Runs admin operations in two steps. A preview sends the form and keeps the answer as the pending
 * action; confirming sends the form again along with the hash from that preview and the phrase
 * that was typed. Refunds are addressed by purchase and go through their own pair of mutations,
 * the other kinds by user. Errors from either step end as a toast, so callers needn't catch them.
 */
import { toast } from '@/frontend/components/ui/toast'
import { useStateOf } from '@/frontend/components/ui/use-state-of'
import {
  useAdminUserActionConfirm,
  useAdminUserActionPreview,
  useConfirmRefund,
  useRefundPreview,
} from '@/frontend/lib/account/admin/admin-actions'
import {
  type OperationForm,
  type OperationKind,
  operationRequests,
  type PendingAdminAction,
} from '@/frontend/lib/account/admin/operation-requests'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** Of its sentences only the last one holds. */
const said = { id: 'admin-operation' }
/**
 * Without an action there is nothing to confirm. The phrase sits beside it so that both are reset
 * together.
 */
const nothingPending: { action?: PendingAdminAction; phrase: string } = { phrase: '' }

/** Previews what is to be done to a person's account, and does it once it was confirmed. */
export function useAdminOperations(userId: string, form: OperationForm, askForReason: () => void) {
  const copy = useStudioCopy()
  // Answers that come after another person was chosen are dropped.
  const [pending, changePending] = useStateOf(userId, nothingPending)
  // One hook for each kind, since hooks can't be called conditionally or from inside preview. The
  // kind then picks its mutation by name, and a new kind needs an entry here and in confirmations.
  const previews = {
    disable: useAdminUserActionPreview('disable'),
    restore: useAdminUserActionPreview('restore'),
    credits: useAdminUserActionPreview('credits'),
    'storage-plan': useAdminUserActionPreview('storage-plan'),
  }
  const confirmations = {
    disable: useAdminUserActionConfirm('disable'),
    restore: useAdminUserActionConfirm('restore'),
    credits: useAdminUserActionConfirm('credits'),
    'storage-plan': useAdminUserActionConfirm('storage-plan'),
  }
  const refundPreview = useRefundPreview()
  const refundConfirmation = useConfirmRefund()

  // Throws when the reason is blank, so it must be called inside the try of its caller, which
  // turns the error into a toast.
  const requireReason = () => {
    if (form.reason.trim()) return
    askForReason()
    throw new Error('Add a reason before previewing this admin action.')
  }
  const drop = () => changePending(() => nothingPending)

  // Drops the earlier preview first, so that it can't be confirmed while the new one is loading or
  // after it failed.
  async function preview(kind: OperationKind) {
    drop()
    try {
      requireReason()
      const { purchaseId } = form
      if (kind === 'refund' && !purchaseId) throw new Error('Select a purchase to refund.')
      const targetId = kind === 'refund' ? purchaseId : userId
      const answer =
        kind === 'refund'
          ? await refundPreview.mutateAsync({ purchaseId, request: operationRequests.refund(form) })
          : await previews[kind].mutateAsync({ userId, request: operationRequests[kind](form) })
      // Keeps the target with the answer: a refund is confirmed for the purchase that was
      // previewed, even if another has been selected in the form since. The phrase starts empty
      // for each preview.
      changePending(() => ({ action: { kind, preview: answer, targetId }, phrase: '' }))
    } catch (error) {
      toast.error(humanizeError(error, 'Unable to preview admin action.'), said)
    }
  }

  // Does nothing without a preview. The pending action is dropped only after success, so a failed
  // confirmation can be tried again with the same preview and phrase.
  async function confirm() {
    const { action, phrase } = pending
    if (!action) return
    const { kind, targetId } = action
    const confirmation = { preview_hash: action.preview.preview_hash, confirmation: phrase }
    try {
      requireReason()
      if (kind === 'refund') {
        const request = { ...operationRequests.refund(form), ...confirmation }
        await refundConfirmation.mutateAsync({ purchaseId: targetId, request })
      } else {
        const request = { ...operationRequests[kind](form), ...confirmation }
        await confirmations[kind].mutateAsync({ userId: targetId, request })
      }
      drop()
      toast.success(copy('Admin action completed.'), said)
    } catch (error) {
      toast.error(humanizeError(error, 'Unable to confirm admin action.'), said)
    }
  }

  return {
    pending: pending.action?.preview,
    phrase: pending.phrase,
    // Changes the phrase on the latest state and keeps the action next to it.
    setPhrase: (phrase: string) => changePending((now) => ({ ...now, phrase })),
    drop,
    preview,
    confirm,
    isPreviewing: [refundPreview, ...Object.values(previews)].some(({ isPending }) => isPending),
    isConfirming: [refundConfirmation, ...Object.values(confirmations)].some(({ isPending }) => isPending),
  }
}
