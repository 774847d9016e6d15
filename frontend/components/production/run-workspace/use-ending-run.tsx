/*
 * Keeps the two confirmation dialogs of a run and sends the request once one is confirmed.
 * `askCancel` and `askDelete` open a dialog by setting `asked`, which holds one question at a
 * time, so both can't be open together. The dialogs share one `failure` text, which is also
 * returned to the caller.
 */
import { useState } from 'react'
import { ConfirmationModal } from '@/frontend/components/ui/confirmation-dialog'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { ProductionRun } from '@/frontend/lib/production/production-run'
import {
  useCancelProductionRun,
  useDeleteProductionRun,
} from '@/frontend/lib/production/use-production-changes'
import { DeleteRun } from '../run-list/delete-run'
import type { RunPlace } from './run-place'

/** Ends and deletes a run, once somebody has confirmed it. `dialogs` belong into the screen. */
export function useEndingRun(
  { universeId, projectId, runId, shelf }: RunPlace,
  run: ProductionRun,
  onDeleted: () => void,
) {
  const copy = useStudioCopy()
  const cancellation = useCancelProductionRun(universeId, projectId, runId, shelf)
  const deletion = useDeleteProductionRun(universeId, projectId, runId, shelf)
  const [asked, setAsked] = useState<'cancel' | 'delete'>()
  const [failure, setFailure] = useState('')
  // Returns a handler instead of running at once, so `ask('cancel')` can be passed on directly as
  // a click handler. Clearing the failure first keeps an error of one question from showing up
  // under the other.
  const ask = (question: 'cancel' | 'delete') => () => {
    setFailure('')
    setAsked(question)
  }
  const close = () => setAsked(undefined)

  return {
    askCancel: ask('cancel'),
    askDelete: ask('delete'),
    failure,
    dialogs: (
      <>
        <ConfirmationModal
          isOpen={asked === 'cancel'}
          onClose={close}
          title={copy('Cancel Production Run')}
          description={copy(
            'Pending, failed, and blocked work will be canceled. Active work will be preserved for review, and no new work will be claimed. This action cannot be undone.',
          )}
          confirmText={copy('Cancel Run')}
          confirmingText={copy('Canceling…')}
          errorMessage={copy(failure)}
          onConfirm={async () => {
            setFailure('')
            try {
              // Sends the version of the run that is on the screen at the time of confirming, not
              // the one from when the dialog was opened.
              await cancellation.execute(run.version)
              return true
            } catch (problem) {
              setFailure(humanizeError(problem, 'Failed to cancel production run'))
              // The modal learns the outcome from this boolean, not from an exception; the reason
              // is shown through `errorMessage`.
              return false
            }
          }}
        />
        {asked === 'delete' && (
          <DeleteRun
            name={run.name}
            onClose={close}
            onConfirm={async () => {
              try {
                // `onDeleted` has to wait for this, since the caller must not act as if the run
                // were gone while the request can still fail. On failure it is skipped, and the
                // reason reaches the screen through the returned `failure`.
                await deletion.mutateAsync()
                onDeleted()
              } catch (problem) {
                setFailure(humanizeError(problem, 'Unable to delete this run'))
              }
            }}
          />
        )}
      </>
    ),
  }
}
