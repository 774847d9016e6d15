/*
 * Renders the buttons that save a draft, keep a version and approve a script. All state and all
 * actions come from the writing object, so the buttons only mirror its flags and start its
 * methods. Whether the script counts as approved is worked out here, from the open version and the
 * present text.
 */
import type { ReactNode } from 'react'
import { StatusDot } from '@/frontend/components/ui/status-dot'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { ScriptRevision } from '@/frontend/lib/records/script-records'
import type { WrittenScript } from '@/frontend/lib/writing/scripts/use-script-draft'

interface ScriptVersionActionsProps {
  writing: WrittenScript
  /** The version that the text builds on. */
  open?: ScriptRevision
  /** Such as "Approve scene". */
  approveLabel: string
  size?: 'sm'
  /**
   * Further controls, placed in the same row after the approval.
   */
  children?: ReactNode
}

/** Saves a script, keeps it as a version and approves it. */
export function ScriptVersionActions({
  writing,
  open,
  approveLabel,
  size,
  children,
}: ScriptVersionActionsProps) {
  const copy = useStudioCopy()
  // Each action has its own flag for its label, but approving also waits while a version is being
  // saved.
  const { text, isUnsaved, isSaving, isSavingVersion, isApproving } = writing
  // A text of blanks alone can't become a version or be approved. It can still be saved as a
  // draft, so emptying a script is kept too.
  const isBlank = !text.trim()
  // Approved shows only while the text equals the open, approved version to the letter. A single
  // typed character brings the button back, and undoing it brings back the mark.
  return (
    <div className="flex flex-wrap items-center gap-2">
      {isUnsaved && (
        <StudioButton size={size} disabled={isSaving} onClick={() => void writing.flush()}>
          {copy(isSaving ? 'Saving…' : 'Save draft')}
        </StudioButton>
      )}
      <StudioButton
        size={size}
        disabled={isBlank || isSavingVersion}
        onClick={() => void writing.saveVersion()}
      >
        {copy(isSavingVersion ? 'Saving…' : 'Save version')}
      </StudioButton>
      {open?.content === text && open.status === 'approved' ? (
        <StatusDot tone="ready" label={copy('Approved')} />
      ) : (
        <StudioButton
          size={size}
          variant="primary"
          disabled={isBlank || isApproving || isSavingVersion}
          onClick={() => void writing.approve()}
        >
          {copy(isApproving ? 'Approving…' : approveLabel)}
        </StudioButton>
      )}
      {children}
    </div>
  )
}
