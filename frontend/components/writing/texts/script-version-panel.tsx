/*
 * Shows where a script stands and offers saving, approving, restoring and reopening its versions.
 * The panel finds the revision whose id equals `baseId` and compares its content with the text
 * being written and with the stored draft. Those two comparisons decide which status line appears,
 * whether the restore button is offered and whether a version can be reopened. The work itself is
 * done by the `writing` object handed in. The panel keeps no state of its own, while the restore
 * button remembers whether it is asking and whether the last try failed.
 */
import { useState } from 'react'
import { ConfirmationModal } from '@/frontend/components/ui/confirmation-dialog'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import type { ScriptBundle, ScriptRevision } from '@/frontend/lib/records/script-records'
import {
  scriptSaveStatus,
  scriptStatusLabel,
  saveStatusLabels,
} from '@/frontend/lib/writing/scripts/script-status'
import type { WrittenScript } from '@/frontend/lib/writing/scripts/use-script-draft'
import { EarlierVersions } from './earlier-versions'
import { ScriptVersionActions } from './script-version-actions'

export interface ScriptVersionPanelProps {
  writing: WrittenScript
  script?: ScriptBundle
  /** Such as "Approve scene". */
  approveLabel: string
  /** Offers to make an earlier version the draft, without opening it for writing first. */
  canRestore?: boolean
}

/** Saves and approves a script, and leads back to its earlier versions. */
export function ScriptVersionPanel({ writing, script, approveLabel, canRestore }: ScriptVersionPanelProps) {
  const copy = useStudioCopy()
  const { text, baseId, isUnsaved, isSaving } = writing
  const versions = script?.revisions ?? []
  // Undefined while no revision has the id `baseId`, as with a script that has no versions. The
  // restore button is then left out, and the status line can say no more than “Working draft”.
  const open = versions.find(({ id }) => id === baseId)
  const isOpenVersion = open?.content === text
  // Covers a version that is shown unchanged while the draft holds other words. With version 2 as
  // “A”, the text as “A” and the draft as “B”, restoring still has an effect and is offered; once
  // the draft is “A” too, the button goes.
  const differsFromDraft = open && script?.draft && script.draft.content !== open.content
  return (
    <div className="flex flex-col gap-4">
      <div>
        <p className="text-ui-13 font-medium">{copy('This script')}</p>
        <p className="text-ui-12 text-ink-2">{describeScript(writing, open, copy)}</p>
      </div>
      <ScriptVersionActions writing={writing} open={open} approveLabel={approveLabel}>
        {canRestore && open && (!isOpenVersion || differsFromDraft) && (
          <RestoreButton version={open} disabled={isSaving} onRestore={() => writing.restore(open)} />
        )}
      </ScriptVersionActions>
      <EarlierVersions
        versions={versions}
        openId={isUnsaved ? undefined : baseId}
        canReopen={!isOpenVersion}
        onChoose={(version) => void writing.open(version)}
      />
    </div>
  )
}

/** Whether a script is safe, and how it stands to its versions. */
export function describeScript(
  writing: WrittenScript,
  open: ScriptRevision | undefined,
  copy: StudioCopy,
): string {
  // The order of these checks matters. A failed version or approval comes first, so it shows as an
  // error even where the text itself counts as saved. The version number comes last, because it is
  // true only when the text equals that version word for word.
  const { version, approval } = writing.hasFailed
  const status = version || approval ? 'error' : scriptSaveStatus(writing)
  if (status !== 'saved') return copy(saveStatusLabels[status])
  if (!open) return copy('Working draft')
  if (open.content !== writing.text) return copy('Changed since the last version')
  return `${copy('Version {0}', open.revision_number)} · ${copy(scriptStatusLabel(open.status))}`
}

interface RestoreButtonProps {
  version: ScriptRevision
  disabled: boolean
  onRestore: () => Promise<boolean>
}

function RestoreButton({ version, disabled, onRestore }: RestoreButtonProps) {
  const copy = useStudioCopy()
  const [isAsking, setIsAsking] = useState(false)
  const [hasFailed, setHasFailed] = useState(false)
  return (
    <>
      <StudioButton
        disabled={disabled}
        onClick={() => {
          // Clears the message of an earlier failed try, which would otherwise greet the person
          // when the dialog opens again.
          setHasFailed(false)
          setIsAsking(true)
        }}
      >
        {copy('Restore to draft')}
      </StudioButton>
      <ConfirmationModal
        isOpen={isAsking}
        onClose={() => setIsAsking(false)}
        onConfirm={async () => {
          // The result is used twice: it sets the error message here, and it tells the dialog
          // whether the restoring worked.
          const isRestored = await onRestore()
          setHasFailed(!isRestored)
          return isRestored
        }}
        variant="warning"
        title={copy('Restore version {0} to draft?', version.revision_number)}
        description={
          <>
            <p>
              {copy(
                'This replaces the working draft with the saved script below. Saved versions remain available.',
              )}
            </p>
            <div className="mt-3 max-h-64 overflow-y-auto rounded-control border border-hairline p-3 whitespace-pre-wrap text-ink">
              {version.content}
            </div>
          </>
        }
        errorMessage={hasFailed && copy('Could not restore this version. Your draft is still available.')}
        confirmText={copy('Restore to draft')}
        confirmingText={copy('Restoring…')}
      />
    </>
  )
}
