/*
 * Draws the side panel in which a composition update is reviewed and applied. Its state lives in
 * the store of the review it is given: the panel reads that store, and its controls call the
 * review's close, choose and apply. The sheet value separates loading from applying, and the
 * report appears as soon as there is a preview.
 */
import { X } from 'lucide-react'
import { useStore } from 'zustand'
import { useDialogFocusTrap } from '@/frontend/components/ui/dialog-focus-trap'
import { LabeledSpinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { compositionUpdateApplyAction } from '@/frontend/lib/films/compositions/describe-composition-update'
import type { CompositionUpdateReview } from '@/frontend/lib/films/cut-editor/composition-update-review'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { UpdateReport } from './update-report'

/** What taking up the newest composition would change, beside the timeline that can still be edited. */
export function CompositionUpdateSheet({ review }: { review: CompositionUpdateReview }) {
  const copy = useStudioCopy()
  const { sheet, preview, choices, message, isRefreshing } = useStore(review.store)
  // Focus starts on the panel itself but isn't trapped, because the timeline beside it must stay
  // reachable by keyboard.
  const { dialogRef } = useDialogFocusTrap<HTMLElement>(true, review.close, {
    trapFocus: false,
    initialFocus: 'container',
  })
  // Both closing buttons are disabled while an update is being applied. During loading they still
  // work, so a review can be left before it is ready.
  const isApplying = sheet === 'applying'
  // Loading and applying both freeze the choices and the apply button. isRefreshing isn't part of
  // this: it holds back the apply button alone, and choices can still be made.
  const isBusy = isApplying || sheet === 'loading'
  // Worked out anew from the preview and choices on each render, so a choice can change the
  // button's label or enable it.
  const { label, disabled } = compositionUpdateApplyAction(preview, choices)
  return (
    <aside
      ref={dialogRef}
      tabIndex={-1}
      aria-label={copy('Composition update')}
      className="flex w-80 shrink-0 flex-col border-l border-hairline text-ui-13 outline-none"
    >
      <header className="flex h-14 shrink-0 items-center justify-between border-b border-hairline pr-2 pl-4">
        <h2 className="truncate text-ui-15">{copy('Update from Composition')}</h2>
        <StudioButton
          variant="ghost"
          size="sm"
          iconOnly
          aria-label={copy('Close review')}
          disabled={isApplying}
          onClick={review.close}
        >
          <X aria-hidden />
        </StudioButton>
      </header>
      <div
        aria-busy={isBusy}
        className="flex min-h-0 flex-1 flex-col gap-5 overflow-y-auto overscroll-contain p-4"
      >
        {sheet === 'loading' && <LabeledSpinner size="sm" text={copy('Preparing the review…')} />}
        {message && (
          <p role="alert" className="rounded-control bg-attention/10 px-3 py-2">
            {copy(message)}
          </p>
        )}
        {preview && (
          <UpdateReport preview={preview} choices={choices} disabled={isBusy} onChoose={review.choose} />
        )}
      </div>
      <footer className="flex shrink-0 flex-wrap justify-end gap-2 border-t border-hairline px-3 py-3">
        <StudioButton variant="ghost" disabled={isApplying} onClick={review.close}>
          {copy('Not now')}
        </StudioButton>
        <StudioButton variant="primary" disabled={isBusy || isRefreshing || disabled} onClick={review.apply}>
          {isApplying ? copy('Applying…') : label}
        </StudioButton>
      </footer>
    </aside>
  )
}
