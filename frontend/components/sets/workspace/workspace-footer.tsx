/*
 * Shows a footer for a running save, a failed request or both at once, and renders nothing
 * otherwise.
 */
import { studioModalFooterClass } from '@/frontend/components/ui/modal-shell'
import { LabeledSpinner } from '@/frontend/components/ui/spinner'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { RequestFailure } from './set-price-dialog'
import { useSetWork } from './set-work'

/** Says what keeps somebody waiting, and why the last request failed. */
export function WorkspaceFooter({ isSaving }: { isSaving: boolean }) {
  const copy = useStudioCopy()
  const { error, quote } = useSetWork()
  // Any value but `undefined` counts as an error, `null` included. While a quote is present, the
  // failure isn't shown here.
  const hasFailed = error !== undefined && !quote
  if (!isSaving && !hasFailed) return null
  return (
    <footer className={studioModalFooterClass}>
      {hasFailed && (
        <p role="alert" className="mr-auto text-ui-13 text-fault">
          <RequestFailure />
        </p>
      )}
      {isSaving && <LabeledSpinner size="sm" text={copy('Saving…')} />}
    </footer>
  )
}
