/*
 * Asks in a nested dialog whether to save, discard or keep editing. Saving waits for `onSave` and
 * leaves only if that succeeds; a failure is shown in the dialog, which stays open for another
 * try. Discarding leaves straight away, and staying calls `onStay` alone. While a save runs, no
 * answer is accepted.
 */
import { useState } from 'react'
import { errorText } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { DialogFooter } from './dialog-footer'
import { Spinner } from './spinner'
import { StudioButton } from './studio-button'
import { WorkspaceDialog } from './workspace-dialog'

interface UnsavedQuestionProps {
  /** Tells what isn't saved yet. */
  description: string
  /** Rejects with the reason when that fails. */
  onSave: () => Promise<unknown>
  /**
   * Called right before `onLeave`, which doesn't wait for a promise from it.
   */
  onDiscard: () => void
  /**
   * Also called when the dialog is dismissed without one of its buttons, unless a save is running.
   */
  onStay: () => void
  /** Follows on saving and discarding. */
  onLeave: () => void
}

/** Asks whoever leaves what becomes of their changes. */
export function UnsavedQuestion({ description, onSave, onDiscard, onStay, onLeave }: UnsavedQuestionProps) {
  const copy = useStudioCopy()
  const [isSaving, setSaving] = useState(false)
  const [failure, setFailure] = useState<string>()

  // The former failure is cleared first, so that a new try doesn't show an old message. `onLeave`
  // stands inside the `try` after the `await`: a rejected save skips it and goes to the `catch`.
  // The buttons are freed in both cases.
  const save = async () => {
    setSaving(true)
    setFailure(undefined)
    try {
      await onSave()
      onLeave()
    } catch (problem) {
      setFailure(errorText(problem))
    }
    setSaving(false)
  }
  return (
    <WorkspaceDialog
      open
      nested
      isQuestion
      onClose={() => !isSaving && onStay()}
      title={copy('Save your changes?')}
    >
      <p className="text-ui-13 text-pretty text-ink-2">{description}</p>
      {failure && (
        <p role="alert" className="text-ui-13 text-fault">
          {copy(failure)}
        </p>
      )}
      <DialogFooter>
        <StudioButton variant="ghost" disabled={isSaving} onClick={onStay}>
          {copy('Keep editing')}
        </StudioButton>
        <StudioButton
          variant="danger"
          disabled={isSaving}
          onClick={() => {
            onDiscard()
            onLeave()
          }}
        >
          {copy('Discard changes')}
        </StudioButton>
        <StudioButton variant="primary" data-initial-focus disabled={isSaving} onClick={() => void save()}>
          {isSaving && <Spinner size="xs" />}
          {copy('Save')}
        </StudioButton>
      </DialogFooter>
    </WorkspaceDialog>
  )
}
