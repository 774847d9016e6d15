/*
 * Opens a dialog for one 3D entry and picks what fills it. The entry's address is proxied and
 * looked up among the media summaries; the record found gives the media id and, unless the caller
 * names one, the universe. A splat goes on the lazily loaded stage if it has a universe or its
 * record is still loading, and everything else goes to the plain viewer. Closing runs through the
 * leaving hook, which may wait for saves and ask before the caller's onClose is called. The
 * details panel depends on the same record, but opens and closes on its own.
 */
import { Box, Download, Info } from 'lucide-react'
import { useState } from 'react'
import { MediaAssetDetailsPanel } from '@/frontend/components/media/details/media-asset-details-panel'
import { Viewer3D } from '@/frontend/components/media/viewers-3d/viewer-3d'
import { ConfirmationModal } from '@/frontend/components/ui/confirmation-dialog'
import { overlayZIndex } from '@/frontend/components/ui/layers'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { StudioModalShell } from '@/frontend/components/ui/modal-shell'
import { LabeledSpinner, Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { fileNameSlug } from '@/frontend/lib/media/file-name-slug'
import { useIsDownloading } from '@/frontend/lib/media/media-download'
import { toProxy3DMediaUrl } from '@/frontend/lib/media/media-urls'
import { useMediaSummaries } from '@/frontend/lib/media/use-media-summaries'
import type { Gallery3dEntry } from '@/frontend/lib/records/entity-records'
import { threeDLabels } from './three-d-still'
import { useLeavingSplat } from './use-leaving-splat'

/**
 * Made once, outside the dialog: a component created during a render would be a new one each time,
 * and React would throw away the stage with its state.
 */
const SplatStage = lazyScreen(
  // oxlint-disable-next-line no-restricted-imports -- It lies above, and so it loads only when a splat is opened.
  () => import('@/frontend/components/sets/splat-stage/splat-stage-workspace'),
  'SplatStageWorkspace',
  text('Loading staging and cameras…'),
)

interface ThreeDViewerDialogProps {
  /** Without one, the dialog is closed. */
  entry: Gallery3dEntry | null | undefined
  /**
   * Stands above the title and begins the snapshot's file name: "Lantern Row!" gives
   * lantern-row-playground.png. If no slug comes of it, the name begins with "splat".
   */
  entityName?: string
  /** Whose models can be placed on a splat. Without it, the universe of the file's record counts. */
  universeId?: string
  /**
   * Called once leaving is settled, which can be well after the close button was pressed.
   */
  onClose: () => void
  /**
   * Without it, the header has no download button.
   */
  onDownload?: () => void
  /** Takes the pictures of a splat, which else are downloaded. */
  onSnapshotCaptured?: (picture: Blob, name: string) => unknown
}

/** Shows a 3D model with all that is known of it, or a splat on its stage. */
export function ThreeDViewerDialog({
  entry,
  entityName = '',
  universeId,
  onClose,
  onDownload,
  onSnapshotCaptured,
}: ThreeDViewerDialogProps) {
  const copy = useStudioCopy()
  const [areDetailsOpen, setDetailsOpen] = useState(false)
  const address = entry ? toProxy3DMediaUrl(entry.url) : ''
  // Hooks can't be skipped, so a closed dialog asks for an empty list.
  const record = useMediaSummaries(address ? [address] : [])
  const summary = record.getSummary(address)
  // The id is missing until the record has come. Leaving then has nothing to flush and goes only
  // by what the stage has reported as unsaved.
  const leaving = useLeavingSplat(summary?.id, onClose)
  // The caller's universe comes first, so a splat can go on the stage even if no record is found
  // for it.
  const universe = universeId ?? summary?.universe_id
  // While the record loads, a splat already has the stage, which is told that it is resolving; if
  // no universe turns up, the plain viewer takes its place. Both are keyed by the entry's id, so
  // another entry begins with fresh state instead of taking over that of the last one.
  return (
    <>
      <StudioModalShell
        isOpen={Boolean(entry)}
        onClose={() => void leaving.leave()}
        title={entry && copy(threeDLabels[entry.kind])}
        eyebrow={entityName.trim()}
        icon={<Box aria-hidden />}
        panelZClass={overlayZIndex.previewOverlay}
        backdropZClass={overlayZIndex.previewOverlay}
        headerExtras={
          <>
            {leaving.isSaving && <LabeledSpinner size="sm" text={copy('Saving…')} />}
            {summary?.id && (
              <StudioButton
                variant="ghost"
                title={copy('Show media details')}
                aria-label={copy('Show media details')}
                onClick={() => setDetailsOpen(true)}
              >
                <Info aria-hidden />
                {copy('Details')}
              </StudioButton>
            )}
            {entry && onDownload && <DownloadButton url={entry.url} onClick={onDownload} />}
          </>
        }
      >
        {entry?.kind === 'splat' && (universe || record.isLoading) ? (
          <SplatStage
            key={entry.id}
            url={address}
            universeId={universe}
            mediaId={summary?.id}
            resolving={record.isLoading}
            hasResolveFailed={Boolean(record.error)}
            onResolveRetry={() => void record.refetch()}
            onPathDirtyChange={leaving.tellUnsaved}
            snapshotFilename={`${fileNameSlug(entityName) || 'splat'}-playground.png`}
            snapshotActionLabel={onSnapshotCaptured && text('Save snapshot')}
            onSnapshotCaptured={onSnapshotCaptured}
          />
        ) : (
          entry && <Viewer3D key={entry.id} kind={entry.kind} url={entry.url} variant="preview" />
        )}
      </StudioModalShell>
      <ConfirmationModal
        isOpen={leaving.isAsking}
        variant="warning"
        title={copy('Leave with unsaved changes?')}
        description={copy('Closing this window discards edits that haven’t been saved.')}
        confirmText={copy('Discard and close')}
        onConfirm={leaving.discard}
        onClose={leaving.stay}
      />
      <MediaAssetDetailsPanel
        mediaId={areDetailsOpen ? summary?.id : null}
        initialSummary={summary}
        onClose={() => setDetailsOpen(false)}
      />
    </>
  )
}

/**
 * A component of its own, because its hook needs an address and the dialog may have no entry.
 */
function DownloadButton({ url, onClick }: { url: string; onClick: () => void }) {
  const copy = useStudioCopy()
  // Follows the download by the entry's own url, not the proxied address. The button is disabled
  // meanwhile, so a second press can't start another.
  const isDownloading = useIsDownloading(url)
  return (
    <StudioButton
      variant="ghost"
      title={copy('Download 3D file')}
      aria-label={copy(isDownloading ? 'Downloading…' : 'Download 3D file')}
      disabled={isDownloading}
      onClick={onClick}
    >
      {isDownloading ? <Spinner size="sm" /> : <Download aria-hidden />}
      {copy('Download')}
    </StudioButton>
  )
}
