/*
 * Draws the editing screen of one Cut and chooses between a spinner, a full-page error and the
 * editor. `useOpenCut` opens the target and reports its loading, its failure and a way to reload,
 * while the shared editor store says whether there is a project to draw. One exporter is made here
 * and handed to the header, the failure notice and the export dialog, so that they all follow the
 * same export. The notices stand above the editor, apart from the clip check.
 */
import { useStore } from 'zustand'
import { CompositionUpdateBanner } from '@/frontend/components/films/composition-update/composition-update-banner'
import { CutExport } from '@/frontend/components/films/cut-exports/cut-export'
import { useCutExporter } from '@/frontend/components/films/cut-exports/use-cut-exporter'
import { leaveClickedButton } from '@/frontend/components/films/cut-timeline/leave-clicked-button'
import { StudioDesktopOnlyNotice } from '@/frontend/components/ui/desktop-only-notice'
import { ErrorStateBlock } from '@/frontend/components/ui/error-state'
import { LabeledSpinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { toast } from '@/frontend/components/ui/toast'
import { WorkspaceHeader } from '@/frontend/components/ui/workspace-header'
import { WorkspaceNotice } from '@/frontend/components/ui/workspace-notice'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useCutEditorStore } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import type { SaveTarget } from '@/frontend/lib/films/cut-editor/save-cut-copy'
import { useOpenCut } from '@/frontend/lib/films/cut-editor/use-open-cut'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { CutEditorHeader } from './cut-editor-header'
import { CutEditorLayout } from './cut-editor-layout'
import { MissingMediaNotice, SaveConflictNotice } from './cut-notices'
import { ClipCheckNotice, ExportFailureNotice } from './export-notices'

interface CutEditorProps {
  target: SaveTarget
  backHref: string
  compositionHref: string
  /**
   * The export footer appends `&shareCut=…` to this address, so it must already carry a query
   * string: `/films?tab=cuts` becomes `/films?tab=cuts&shareCut=7`.
   */
  finalCutsHref: string
}

export function CutEditor({ target, backHref, compositionHref, finalCutsHref }: CutEditorProps) {
  const copy = useStudioCopy()
  const name = useCutEditorStore((editor) => editor.cutName)
  // Tells a Cut that never opened from one that failed later. Without a project the error takes
  // the editor's place; with one it is a notice that can be dismissed, and the edits stay in view.
  const isOpen = useCutEditorStore((editor) => editor.project !== undefined)
  const exporter = useCutExporter(target)
  // The dialog draws a preview player of its own, so the layout has to know while it is open.
  const isExportOpen = useStore(exporter, (exporting) => exporting.isOpen)
  const { isLoading, failure, dismissFailure, reload } = useOpenCut(target, () =>
    toast.error(
      copy('Your last edits of the Cut aren’t saved yet. They are still there when you open it again.'),
    ),
  )
  // Stands below the hooks, since React needs them called in the same order on each drawing.
  if (isLoading) return <LabeledSpinner text={copy('Loading cut...')} className="m-auto" />
  // The desktop notice and the editor are both in the tree, and the editor is hidden by style
  // alone below `studio-wide`, so a narrowed window doesn't unmount it. Only the conflict notice
  // reloads with `discardsEdits`; the other reloads don't ask for that. The banner's key gives
  // another Cut a fresh banner and layout.
  return (
    <>
      <StudioDesktopOnlyNotice
        feature="Cut editor"
        header={<WorkspaceHeader className="mx-2" back={{ href: backHref }} title={name || copy('Cut')} />}
      />
      <div onClick={leaveClickedButton} className="hidden min-h-0 flex-1 flex-col studio-wide:flex">
        <CutEditorHeader
          target={target}
          exporter={exporter}
          backHref={backHref}
          compositionHref={compositionHref}
          onRefresh={() => void reload()}
        />
        {failure !== undefined && !isOpen && (
          <ErrorStateBlock
            title={copy(humanizeError(failure))}
            retryLabel={copy('Try again')}
            onRetry={() => void reload()}
            className="m-auto"
          />
        )}
        <div className="pt-2 empty:hidden">
          {failure !== undefined && isOpen && (
            <WorkspaceNotice isAlert>
              {copy(humanizeError(failure))}
              <StudioButton size="sm" onClick={() => void reload()}>
                {copy('Try again')}
              </StudioButton>
              <StudioButton variant="ghost" size="sm" onClick={dismissFailure}>
                {copy('Dismiss')}
              </StudioButton>
            </WorkspaceNotice>
          )}
          <SaveConflictNotice onLoadLatest={() => void reload({ discardsEdits: true })} />
          <ExportFailureNotice exporter={exporter} />
          <MissingMediaNotice />
        </div>
        {isOpen && (
          <CompositionUpdateBanner key={target.cutId} cut={target}>
            <CutEditorLayout target={target} previewInDialog={isExportOpen} />
          </CompositionUpdateBanner>
        )}
        {/* Edits make it come and go: below the tracks, it moves none of them away from the pointer. */}
        <ClipCheckNotice />
        <CutExport exporter={exporter} finalCutsHref={finalCutsHref} />
      </div>
    </>
  )
}
