/*
 * Leads an export from its settings through its progress to the finished film, in one dialog. The
 * exporter's store holds the state of the export and the editor store the project to be exported;
 * the quote, the render host and the finished film come from hooks of their own. The checks are
 * made once per drawing and serve both the list and the footer's lock. On the left the preview
 * gives way to the film, on the right the settings give way to the success message.
 */
import { CircleCheck, Film } from 'lucide-react'
import { useStore } from 'zustand'
import { CustomVideoPlayer } from '@/frontend/components/media/players/custom-video-player'
import { menuZIndex } from '@/frontend/components/ui/layers'
import { StudioModalShell } from '@/frontend/components/ui/modal-shell'
import { StudioButton, studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { validateCutForExport } from '@/frontend/lib/films/cut-document/export-checks'
import { filmDuration } from '@/frontend/lib/films/cut-document/film-content'
import { useCutEditorStore } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import type { CutExporter } from '@/frontend/lib/films/cut-exports/cut-exporter'
import { blocksExport } from '@/frontend/lib/films/cut-exports/export-blocker'
import { useExportQuote } from '@/frontend/lib/films/cut-exports/use-export-quote'
import { useRenderCapabilities } from '@/frontend/lib/films/cut-exports/use-render-capabilities'
import { useFinalCut } from '@/frontend/lib/films/cuts/use-final-cuts'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { toProxyMediaUrl } from '@/frontend/lib/media/media-urls'
import { Link } from '@/frontend/lib/navigation/navigation'
import { ExportChecksList } from './export-checks-list'
import { ExportFooter } from './export-footer'
import { ExportPreview } from './export-preview'
import { ExportPrice } from './export-price'
import { ExportProgress } from './export-progress'
import { ExportSettings } from './export-settings'
import { ExportTakesList } from './export-takes-list'

export interface CutExportDialogProps {
  exporter: CutExporter
  finalCutsHref: string
}

/** Makes a film of the open Cut. */
export function CutExportDialog(props: CutExportDialogProps) {
  const copy = useStudioCopy()
  const { exporter, finalCutsHref } = props
  const { universeId, projectId } = exporter.target
  // Without a selector, each change in the exporter's store draws the dialog again, progress
  // included.
  const { isOpen, isExporting, status, location, acceptedEdits } = useStore(exporter)
  const project = useCutEditorStore((editor) => editor.project)
  // The acceptance belongs to one state of the edits. If it was given at `edits` 12 and the Cut
  // moves on to 13, the two differ and the person has to accept again.
  const hasAcceptedEffects = useCutEditorStore((editor) => editor.edits === acceptedEdits)
  const { quote, error, askAgain } = useExportQuote(exporter)
  const host = useRenderCapabilities()
  // Called before there is a film, with an undefined id, because a hook can't be called
  // conditionally.
  const film = useFinalCut(universeId, projectId, status?.final_cut_id)
  // Must stay below the hooks. From here on the project is there for the checks, the duration and
  // the settings.
  if (!project) return null

  const checks = validateCutForExport(project.timeline, project.media)
  const isComplete = status?.status === 'complete'
  // Needs both a complete export and the film's loaded record. Until then `||` turns false, null
  // or an empty address into undefined, so the preview stays on the left and the footer links to
  // Final Cuts instead of offering a download.
  const filmUrl = (isComplete && film.data?.file_url) || undefined
  // The footer judges the checks with the same location and acceptance that the list shows, so
  // ticking the box can unlock the start button at once. Accepting is offered for cloud exports
  // only; elsewhere the list gets no callback and draws no checkbox. Showing a clip closes the
  // dialog, which would otherwise cover the timeline. The price appears only for a cloud export
  // that has neither started nor finished.
  return (
    <StudioModalShell
      isOpen={isOpen}
      onClose={exporter.closeExportDialog}
      layout="dialog"
      title={copy('Export final cut')}
      titleId="export-final-cut-title"
      icon={<Film aria-hidden />}
      panelZClass={menuZIndex.overlay}
      backdropZClass="z-509"
      shellClassName="max-w-4xl max-h-[min(90dvh,760px)]"
      footer={
        <ExportFooter
          {...{ exporter, finalCutsHref, quote, filmUrl }}
          isBlocked={checks.some((check) => blocksExport(check, location, hasAcceptedEffects))}
        />
      }
    >
      <div className="grid gap-6 p-5 md:grid-cols-[1fr_17rem]">
        <div className="flex min-w-0 flex-col gap-3">
          {filmUrl ? (
            <CustomVideoPlayer
              src={toProxyMediaUrl(filmUrl)}
              className="aspect-video max-h-[42vh] w-full rounded-surface"
            />
          ) : (
            <ExportPreview duration={filmDuration(project.timeline)} />
          )}
          {isExporting && status && <ExportProgress status={status} location={location} />}
          <ExportFaults exporter={exporter} />
        </div>
        <div className="flex min-w-0 flex-col gap-4">
          {isComplete ? (
            <Success isOnMac={location === 'mac'} finalCutsHref={finalCutsHref} />
          ) : (
            <>
              <ExportSettings {...{ exporter, project, host }} />
              <ExportTakesList {...project} />
              <ExportChecksList
                checks={checks}
                hasAcceptedEffects={hasAcceptedEffects}
                onAcceptEffects={location === 'cloud' ? exporter.acceptEffects : undefined}
                onShowClip={exporter.closeExportDialog}
              />
            </>
          )}
        </div>
        {location === 'cloud' && !isExporting && !isComplete && (
          <div className="md:col-span-2">
            <ExportPrice quote={quote} error={error} onTryAgain={askAgain} />
          </div>
        )}
      </div>
    </StudioModalShell>
  )
}

/** Why there is no film, and why its progress isn't known. */
function ExportFaults({ exporter }: { exporter: CutExporter }) {
  const copy = useStudioCopy()
  // The two are independent and can appear together. A `connection` message also keeps the
  // footer's start button disabled, so reconnecting is the way on. The button rests while an
  // export or a check is running.
  const { failure, connection, isExporting, isChecking } = useStore(exporter)
  return (
    <>
      {failure && (
        <p role="alert" className="text-ui-13 text-fault">
          {copy(failure)}
        </p>
      )}
      {connection && (
        <div
          role="status"
          className="flex flex-wrap items-center gap-3 rounded-surface bg-attention/10 p-3 text-ui-13"
        >
          {copy(connection)}
          <StudioButton size="sm" disabled={isExporting || isChecking} onClick={exporter.reconnect}>
            {copy('Reconnect')}
          </StudioButton>
        </div>
      )}
    </>
  )
}

/**
 * A film rendered on the Mac gets no link to Final Cuts, only the word that it was saved there.
 */
function Success({ isOnMac, finalCutsHref }: { isOnMac: boolean; finalCutsHref: string }) {
  const copy = useStudioCopy()
  return (
    <div className="flex flex-col items-start gap-3">
      <CircleCheck aria-hidden className="size-8 text-entity-place" />
      <h3 className="text-ui-15">{copy('Export successful!')}</h3>
      {isOnMac ? (
        <p className="text-ui-13 text-ink-2">{copy('Video saved on your Mac · no cloud minutes used')}</p>
      ) : (
        <Link href={finalCutsHref} className={studioButtonVariants({ size: 'sm' })}>
          {copy('Open Final Cuts')}
        </Link>
      )}
    </div>
  )
}
