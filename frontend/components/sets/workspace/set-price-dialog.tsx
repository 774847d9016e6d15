/*
 * Shows the price that waits in the shared work and takes the answer. The dialog is there only
 * while a `quote` exists, and its buttons call `confirm` and `drop` of that same work. A failure
 * appears inside the open dialog, and `RequestFailure` is exported so that it can be shown
 * elsewhere, too.
 */
import { ConfirmationModal, Naming } from '@/frontend/components/ui/confirmation-dialog'
import { FailureReason } from '@/frontend/components/ui/failure-reason'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { jobWords } from '@/frontend/lib/sets/building/job-words'
import type { AtlasJobRequest } from '@/frontend/lib/sets/building/set-job-request'
import { formatJobPrice } from './job-price'
import { useSetWork } from './set-work'

/** Tells what the next step costs, and begins it once somebody agrees. */
export function SetPriceDialog() {
  const copy = useStudioCopy()
  const { quote, error, confirm, drop } = useSetWork()
  if (!quote) return null
  return (
    <ConfirmationModal
      isOpen
      variant="info"
      onClose={drop}
      onConfirm={confirm}
      title={copy(titleOf(quote.request))}
      description={
        <Naming
          text={copy('This will use {0} in Tembrel credits.')}
          name={formatJobPrice(quote.user_usd, copy)}
        />
      }
      errorMessage={error !== undefined && <RequestFailure />}
      confirmText={copy('Confirm and run')}
      confirmingText={copy('Starting…')}
    />
  )
}

/**
 * Only a reconstruction is named by its quality: "draft" gives the draft title, anything else the
 * refined one. Other tasks borrow the words of a queued job, since a request has no status of its
 * own.
 */
function titleOf(request: AtlasJobRequest) {
  if (request.task !== 'posedImages2Splats') return jobWords({ ...request, status: 'queued' }).task
  return request.quality === 'draft' ? text('Reconstruct draft set') : text('Reconstruct refined set')
}

/** Why the last request came to nothing. */
export function RequestFailure() {
  const { error } = useSetWork()
  return <FailureReason error={error} otherwise={text('Could not complete this request.')} />
}
