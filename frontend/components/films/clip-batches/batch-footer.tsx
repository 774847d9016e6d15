/*
 * Sums up the selection or the batch on show, and offers the steps its state allows. Without a
 * batch that step is a review, which asks for a preview from the ticked Shots. A draft can then be
 * started or left for a new selection, and a running batch can have its queued clips cancelled.
 * Requests go through send, and the shared busy flag locks the buttons while one is under way.
 */
import { Video } from 'lucide-react'
import { PayingButton } from '@/frontend/components/ui/paying-button'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { canReview, totalSeconds } from '@/frontend/lib/films/clip-batches/batch-selection'
import { clipCount } from '@/frontend/lib/films/clip-batches/batch-words'
import type { ClipBatchEntry, ClipBatchOptions } from '@/frontend/lib/films/clip-batches/clip-batch'
import type { ClipBatchActions, useClipBatches } from '@/frontend/lib/films/clip-batches/use-clip-batches'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { formatDollars } from '@/frontend/lib/making/pricing/format-price'
import type { BatchViewState } from './use-batch-view'

interface BatchFooterProps {
  view: BatchViewState
  batches: ReturnType<typeof useClipBatches>
  options: ClipBatchOptions
  /** Whether the Shots shown were inspected with these options. */
  isCurrent: boolean
  /**
   * Handed to the preview request as its preparation, so that it belongs to that request and its
   * failure is caught with it.
   */
  saveShots: () => Promise<void>
}

/** What the batch would cost or has cost, and the next step with it. */
export function BatchFooter({ view, batches, options, isCurrent, saveShots }: BatchFooterProps) {
  const copy = useStudioCopy()
  const { busy, action } = batches
  const { shown, selected, approving } = view
  // Empty while no batch is shown, which also hides the retry button. That button starts nothing
  // by itself: it takes the failed Shots back to the selection, from where they go through review
  // again.
  const failed = shown?.items.filter(({ status }) => status === 'failed') ?? []
  const batch = shown?.batch
  const isDraft = batch?.status === 'draft'

  // The name of the action fixes the type of the body, so a body meant for another action doesn't
  // compile. The promise doesn't reject when the action fails, which is why the click handlers can
  // drop it with void.
  const send = async <Name extends keyof ClipBatchActions>(
    name: Name,
    body: ClipBatchActions[Name],
    show: (answer: ClipBatchEntry) => void = () => {},
    prepare?: () => Promise<void>,
  ) => {
    // What went wrong stands above.
    const answer = await action(name, body, prepare).catch(() => undefined)
    // After a failure there is no answer, and the view stays as it was. Approving relies on this:
    // the ticks are cleared in show, so they survive a failed request and can be sent again.
    if (answer) show(answer)
  }
  // The Shots are sent in the order of the selection, together with the options now set. The batch
  // that comes back is passed to showPreview.
  const review = () => {
    const shot_ids = selected.map(({ shot_id }) => shot_id)
    return send('preview', { ...options, shot_ids }, view.showPreview, saveShots)
  }
  // The figures on the left describe the batch once there is one, and the ticked Shots before
  // that. Amounts held, spent and returned count as 0 until the batch has them, and the line with
  // them appears only with a credit reservation. Cancelling is offered once: it goes away when
  // cancel_queued is set. Approving isn't tied to a status, only to there being ticked clips.
  return (
    <div className="flex min-h-9 flex-wrap items-center justify-end gap-x-3 gap-y-2 text-ui-13 tabular-nums">
      <p className="mr-auto font-medium">
        {shown
          ? copy(
              '{0} · {1}s · up to {2}',
              clipCount(shown.items.length, copy),
              totalSeconds(shown.items),
              formatDollars(shown.batch.max_cost_usd, copy),
            )
          : copy('{0} selected · {1}s', selected.length, totalSeconds(selected))}
      </p>
      {busy && (
        <span role="status" className="inline-flex">
          <Spinner size="sm" />
          <span className="sr-only">{copy('Working')}</span>
        </span>
      )}
      {!batch && (
        <StudioButton
          key="review"
          variant="primary"
          disabled={busy || !isCurrent || !canReview(selected)}
          onClick={() => void review()}
        >
          {copy('Review generation')}
        </StudioButton>
      )}
      {isDraft && (
        <p className="text-ui-12 text-ink-2">
          {copy('The maximum is held when generation starts. Unused credits are returned.')}
        </p>
      )}
      {batch?.credit_reservation && (
        <p role="status" className="text-ui-12 text-ink-2">
          {copy(
            'Held {0} · Spent {1} · Returned {2} in Tembrel credits',
            formatDollars(batch.held_usd ?? 0, copy),
            formatDollars(batch.spent_usd ?? 0, copy),
            formatDollars(batch.returned_usd ?? 0, copy),
          )}
        </p>
      )}
      {batch && batch.status !== 'running' && (
        <StudioButton key="new" variant="ghost" disabled={busy} onClick={() => view.selectAnew()}>
          {copy('New selection')}
        </StudioButton>
      )}
      {failed.length > 0 && (
        <StudioButton
          key="retry"
          disabled={busy}
          onClick={() => view.selectAnew(failed.map(({ shot_id }) => shot_id))}
        >
          {copy('Retry failed clips')}
        </StudioButton>
      )}
      {batch?.status === 'running' && !batch.cancel_queued && (
        <StudioButton
          key="cancel"
          disabled={busy}
          onClick={() => void send('cancel-queued', { id: batch.id })}
        >
          {copy('Cancel queued')}
        </StudioButton>
      )}
      {batch && approving.length > 0 && (
        <StudioButton
          key="approve"
          variant="primary"
          disabled={busy}
          onClick={() =>
            void send('approve', { id: batch.id, item_ids: approving.map(({ id }) => id) }, () =>
              view.approve([]),
            )
          }
        >
          {copy(approving.length === 1 ? 'Approve {0} clip' : 'Approve {0} clips', approving.length)}
        </StudioButton>
      )}
      {batch && isDraft && (
        <PayingButton disabled={busy} onClick={() => void send('start', { id: batch.id })}>
          <Video aria-hidden />
          {copy(
            shown.items.length === 1 ? 'Generate {0} clip · up to {1}' : 'Generate {0} clips · up to {1}',
            shown.items.length,
            formatDollars(batch.max_cost_usd, copy),
          )}
        </PayingButton>
      )}
    </div>
  )
}
