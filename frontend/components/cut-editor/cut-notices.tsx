/*
 * Tells the person above the cut editor what stands in the way of saving or exporting. Both
 * notices read the editor's store themselves, draw nothing while there is no trouble, and share
 * one frame for their look and their role.
 */
import type { ReactNode } from 'react'
import { StatusDot } from '@/frontend/components/ui/status-dot'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { countMissingSourceClips } from '@/frontend/lib/cut-document/cut-media'
import { useCutEditorStore } from '@/frontend/lib/cut-editor/cut-editor-store'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'

/** A line above the editor, with what can be done about it. */
export function CutNotice({ isAlert, children }: { isAlert?: boolean; children: ReactNode }) {
  // An alert interrupts a screen reader, while a status waits its turn. The dot is hidden from it,
  // as the words already say everything.
  return (
    <div
      role={isAlert ? 'alert' : 'status'}
      className={cn(
        'mx-3 mb-2 flex items-baseline gap-3 rounded-control px-3 py-2 text-ui-13',
        isAlert ? 'bg-attention/10' : 'bg-ink/4 text-ink-2',
      )}
    >
      <StatusDot tone="attention" aria-hidden className="-translate-y-px" />
      <div className="flex min-w-0 flex-wrap items-center gap-x-3 gap-y-1">{children}</div>
    </div>
  )
}

/** Someone else has changed or deleted the Cut. Nothing is saved until the person chooses whose edits stay. */
export function SaveConflictNotice({ onLoadLatest }: { onLoadLatest: () => void }) {
  const copy = useStudioCopy()
  // Set while a save is held up by a conflict; its `kind` decides which choices are offered.
  const conflict = useCutEditorStore((editor) => editor.saveConflict)
  const keepMine = useCutEditorStore((editor) => editor.resolveSaveConflictKeepMine)
  if (!conflict) return null
  // A deleted Cut has no latest version to load, so the one choice is to save the local copy
  // again.
  if (conflict.kind === 'missing') {
    return (
      <CutNotice isAlert>
        {copy('This cut no longer exists on the server, so your edits are not being saved.')}
        <StudioButton size="sm" onClick={keepMine}>
          {copy('Save my copy as this cut again')}
        </StudioButton>
      </CutNotice>
    )
  }
  // Here both versions exist. Loading the latest is left to the parent, while keeping one's own
  // edits is an action of the store.
  return (
    <CutNotice isAlert>
      {copy('This cut was changed somewhere else, so autosave is paused. Nothing was overwritten.')}
      <StudioButton size="sm" onClick={onLoadLatest}>
        {copy('Load latest (discard my edits)')}
      </StudioButton>
      <StudioButton size="sm" onClick={keepMine}>
        {copy('Keep my edits and save over it')}
      </StudioButton>
    </CutNotice>
  )
}

export function MissingMediaNotice() {
  const copy = useStudioCopy()
  // Without an open project the count is 0, and no notice appears.
  const count = useCutEditorStore(({ project }) =>
    project ? countMissingSourceClips(project.timeline, project.media) : 0,
  )
  if (count === 0) return null
  // With a count of 3 the number fills `{0}`; the sentence for 1 has its number written out.
  return (
    <CutNotice>
      {copy(
        count === 1
          ? '1 clip references media that is no longer available. It stays in the timeline as a placeholder; replace the media to export.'
          : '{0} clips reference media that is no longer available. They stay in the timeline as placeholders; replace the media to export.',
        count,
      )}
    </CutNotice>
  )
}
