/*
 * Shows in a dialog what applying a plan would do, and lets the user apply it or go back. The
 * preview is turned into a summary, preserved work, notes, impact and conflicts for
 * ChangeReviewBody, with removal choices and changes by Shot below. Actions and choices go through
 * the shared plan state: apply runs the plan, generate('regenerate') makes a new version when
 * there are conflicts, and previewing holds the removals and closes the sheet.
 */
import { RefreshCw } from 'lucide-react'
import { EmptyStatePanel } from '@/frontend/components/ui/empty-state'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { WorkspaceDialog } from '@/frontend/components/ui/workspace-dialog'
import { humanizePlanText } from '@/frontend/lib/films/sequence-plans/plan-messages'
import {
  listPreservedWork,
  previewChangeSummary,
  previewFieldChanges,
  reviewNotes,
} from '@/frontend/lib/films/sequence-plans/plan-review'
import type { SequencePlanPreview } from '@/frontend/lib/films/sequence-plans/sequence-plan'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { ChangeReviewBody } from './change-review-body'
import { ChangesByShot } from './changes-by-shot'
import { RemovalSuggestions } from './removal-suggestions'
import type { SequencePlansState } from './use-sequence-plans'

interface SequencePlanReviewSheetProps {
  /**
   * The source of everything listed in the sheet. The removal choices aren't in it; they come from
   * plan.previewing.
   */
  preview: SequencePlanPreview
  plan: SequencePlansState
  /**
   * The current Shots, passed to the text helpers and child lists along with the preview's
   * messages and changes.
   */
  shots: readonly Shot[]
}

/** How many notes are shown before the rest waits behind a line. */
const shownNotes = 3

/** All that applying a plan would do, shown before it happens. */
export function SequencePlanReviewSheet({ preview, plan, shots }: SequencePlanReviewSheetProps) {
  const copy = useStudioCopy()
  // previewing.close serves both the dialog's own closing and the Back button, so the two ways out
  // do the same.
  const { previewing, busy } = plan
  // Kept whole here and cut twice below, so that each note appears exactly once. The order from
  // reviewNotes decides which ones are seen first.
  const notes = reviewNotes(preview, shots, copy)
  // With five notes, the first three are shown at once and this holds the other two, so the
  // panel's meta is 2. With three or fewer it is empty and the panel is left out.
  const more = notes.slice(shownNotes)
  // Each entry joins a field's label with its count, such as "Camera · 2". With no entries, the
  // sentence about fields is dropped and the impact text consists of the fixed sentence alone.
  const fields = previewFieldChanges(preview.changes, copy).map(({ label, count }) => `${label} · ${count}`)
  // Locks the removal choices while the plan is being applied. The button for a new version is
  // stricter and is disabled during any action. Whether applying is possible at all comes
  // separately from plan.canApply.
  const isApplying = busy === 'apply'
  return (
    <WorkspaceDialog open onClose={previewing.close} title={copy('Review changes')}>
      <ChangeReviewBody
        summary={previewChangeSummary(preview, copy)}
        preserved={listPreservedWork(preview, copy)}
        notes={notes.slice(0, shownNotes)}
        impact={[
          ...(fields.length > 0 ? [copy('Fields that change: {0}.', fields.join(', '))] : []),
          copy('Applying updates directing state, not Frames or Clips.'),
        ].join(' ')}
        error={preview.conflicts.map((conflict) => humanizePlanText(shots, conflict, copy)).join(' ')}
        canApply={plan.canApply}
        isApplying={isApplying}
        onBack={previewing.close}
        onApply={() => void plan.apply()}
      >
        {preview.conflicts.length > 0 && (
          <div>
            <StudioButton
              size="sm"
              disabled={busy !== undefined}
              onClick={() => void plan.generate('regenerate')}
            >
              <RefreshCw aria-hidden />
              {copy(
                busy === 'regenerate'
                  ? 'Making a new version…'
                  : 'Make a new version from the current Sequence',
              )}
            </StudioButton>
            <p className="mt-2 text-ink-2">
              {copy('Nothing was applied. Your Shots are exactly as you left them.')}
            </p>
          </div>
        )}
        <RemovalSuggestions preview={preview} previewing={previewing} shots={shots} disabled={isApplying} />
        {more.length > 0 && (
          <EmptyStatePanel summary={copy('More notes')} meta={more.length} className="-mx-2">
            <ul className="list-disc pr-2 pl-6">
              {more.map((note) => (
                <li key={note}>{note}</li>
              ))}
            </ul>
          </EmptyStatePanel>
        )}
        <ChangesByShot changes={preview.changes} shots={shots} />
      </ChangeReviewBody>
    </WorkspaceDialog>
  )
}
