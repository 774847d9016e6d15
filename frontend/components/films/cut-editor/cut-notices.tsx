/*
 * Two notices about the state of the open Cut, one for a save conflict and one for clips whose
 * media is gone. Both take their state from the editor store and draw nothing when there is
 * nothing to tell.
 */
import { ConflictNotice } from '@/frontend/components/ui/conflict-notice'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { WorkspaceNotice } from '@/frontend/components/ui/workspace-notice'
import { countMissingSourceClips } from '@/frontend/lib/films/cut-document/cut-media'
import { useCutEditorStore } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** Someone else has changed or deleted the Cut. Nothing is saved until the person chooses whose edits stay. */
export function SaveConflictNotice({ onLoadLatest }: { onLoadLatest: () => void }) {
  const copy = useStudioCopy()
  const conflict = useCutEditorStore((editor) => editor.saveConflict)
  // Answers both kinds of conflict: for a missing Cut it is offered as saving the copy again, for
  // a changed one as keeping one's own edits.
  const keepMine = useCutEditorStore((editor) => editor.resolveSaveConflictKeepMine)
  if (!conflict) return null
  // A missing Cut has no stored version to load, so `onLoadLatest` isn't offered here.
  if (conflict.kind === 'missing') {
    return (
      <WorkspaceNotice isAlert>
        {copy('This cut no longer exists on the server, so your edits are not being saved.')}
        <StudioButton size="sm" onClick={keepMine}>
          {copy('Save my copy as this cut again')}
        </StudioButton>
      </WorkspaceNotice>
    )
  }
  return (
    <ConflictNotice onTakeStored={onLoadLatest} onKeepOwn={keepMine}>
      {copy('This cut was changed somewhere else, so autosave is paused. Nothing was overwritten.')}
    </ConflictNotice>
  )
}

export function MissingMediaNotice() {
  const copy = useStudioCopy()
  // Selecting the number, not the project, redraws the notice only when the count changes, however
  // often the project does. Without a project the count is 0 and nothing is drawn.
  const count = useCutEditorStore(({ project }) =>
    project ? countMissingSourceClips(project.timeline, project.media) : 0,
  )
  if (count === 0) return null
  return (
    <WorkspaceNotice>
      {copy(
        count === 1
          ? '1 clip references media that is no longer available. It stays in the timeline as a placeholder; replace the media to export.'
          : '{0} clips reference media that is no longer available. They stay in the timeline as placeholders; replace the media to export.',
        count,
      )}
    </WorkspaceNotice>
  )
}
