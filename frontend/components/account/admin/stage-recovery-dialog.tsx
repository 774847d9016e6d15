/*
 * Confirms one recovery of a held staging job, either returning its credits or rechecking the
 * operation. The action sets the wording and the look, while both go through the same confirm
 * step, which needs a reason before it sends anything.
 */
import { useState } from 'react'
import { ConfirmationModal } from '@/frontend/components/ui/confirmation-dialog'
import { Textarea } from '@/frontend/components/ui/textarea'
import {
  type HeldStageJob,
  type StageJobResolution,
  useResolveStageJob,
} from '@/frontend/lib/account/admin/held-stage-jobs'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/**
 * What the dialog is about. Whoever opens it keeps the pair as one value, so a job can't be there
 * without its action.
 */
export interface StageRecovery {
  job: HeldStageJob
  action: StageJobResolution['action']
}

/** Asks for the reason, which the audit log keeps, and carries the recovery out. */
export function StageRecoveryDialog({ job, action, onClose }: StageRecovery & { onClose: () => void }) {
  const copy = useStudioCopy()
  const { mutateAsync } = useResolveStageJob()
  const [reason, setReason] = useState('')
  const [error, setError] = useState('')

  // Answers the modal with true when the job was resolved and false when it wasn't. Failures are
  // caught here and become a message, so the promise doesn't reject and the typed reason stays for
  // another try.
  async function confirm() {
    // Spaces alone don't count as a reason, though the text is sent the way it was typed.
    if (!reason.trim()) {
      setError('Enter a recovery reason.')
      return false
    }
    // Takes away the message of an earlier try before the new one starts.
    setError('')
    try {
      await mutateAsync({ jobId: job.id, action, reason })
      return true
    } catch {
      setError('The job may have changed. Refresh recovery jobs and try again.')
      return false
    }
  }

  const isRefund = action === 'refund'
  return (
    <ConfirmationModal
      isOpen
      onClose={onClose}
      onConfirm={confirm}
      variant={isRefund ? 'danger' : 'info'}
      title={isRefund ? copy('Return staging credits') : copy('Recheck staging operation')}
      description={
        <>
          <p>
            {isRefund
              ? copy('Close this attempt and return ${0} to the creator.', job.quote_usd.toFixed(3))
              : copy('Resume checking the original operation using its existing submission identity.')}
          </p>
          <Textarea
            aria-label={copy('Recovery reason')}
            placeholder={copy('Record what you checked and why…')}
            maxLength={1000}
            value={reason}
            onChange={(event) => setReason(event.target.value)}
            className="mt-4"
          />
        </>
      }
      errorMessage={error}
      confirmText={isRefund ? 'Return credits' : 'Recheck operation'}
      confirmingText="Confirming..."
    />
  )
}
