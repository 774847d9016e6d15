/*
 * Two notices for the person at the timeline: why the last export failed, and which clip would
 * look different in the film. The first follows the exporter's store, the second checks the open
 * project anew as it is edited.
 */
import { useMemo } from 'react'
import { useStore } from 'zustand'
import { ShowClipButton } from '@/frontend/components/films/cut-exports/show-clip-button'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { WorkspaceNotice } from '@/frontend/components/ui/workspace-notice'
import { validateCutForExport } from '@/frontend/lib/films/cut-document/export-checks'
import { useCutEditorStore } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import type { CutExporter } from '@/frontend/lib/films/cut-exports/cut-exporter'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** Why there is no film, for whoever has gone on editing. */
export function ExportFailureNotice({ exporter }: { exporter: CutExporter }) {
  const copy = useStudioCopy()
  // The open dialog shows the same failure itself, so it is hidden here until the dialog closes.
  const failure = useStore(exporter, ({ isOpen, failure }) => (isOpen ? undefined : failure))
  if (!failure) return null
  return (
    <WorkspaceNotice isAlert>
      {copy(failure)}
      <StudioButton variant="ghost" size="sm" onClick={() => exporter.setFailure()}>
        {copy('Dismiss')}
      </StudioButton>
    </WorkspaceNotice>
  )
}

/** The first clip that a film can't show as the preview does. */
export function ClipCheckNotice() {
  const copy = useStudioCopy()
  // Timeline and media are selected one by one, so that the check below runs again only when one
  // of them is replaced, not on a change elsewhere in the editor.
  const timeline = useCutEditorStore((editor) => editor.project?.timeline)
  const media = useCutEditorStore((editor) => editor.project?.media)
  // Checks without a clip are passed over, as there is no clip to show for them. Of one without
  // `clipId` and one for clip `b`, the second is taken.
  const check = useMemo(
    () =>
      timeline && media && validateCutForExport(timeline, media).find(({ clipId }) => clipId !== undefined),
    [timeline, media],
  )
  if (!check) return null
  return (
    <WorkspaceNotice>
      {copy(check.message)}
      <ShowClipButton check={check} />
    </WorkspaceNotice>
  )
}
