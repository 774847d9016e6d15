/*
 * Opens a 3D entry in a modal, with a viewer, an optional download button and a way to the details
 * of the stored file. The entry drives it all: its presence opens the modal, and its address leads
 * to a summary, whose id decides whether the details button is there. The details panel stands
 * beside the modal, not inside it, and gets an id only after that button has been pressed.
 */
import { Box, Download, Info } from 'lucide-react'
import { useState } from 'react'
import { MediaAssetDetailsPanel } from '@/frontend/components/media-details/media-asset-details-panel'
import { overlayZIndex } from '@/frontend/components/ui/layers'
import { StudioModalShell } from '@/frontend/components/ui/modal-shell'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Viewer3D } from '@/frontend/components/viewers-3d/viewer-3d'
import type { Gallery3dEntry } from '@/frontend/lib/entities/entity-records'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useIsDownloading } from '@/frontend/lib/media/media-download'
import { toProxy3DMediaUrl } from '@/frontend/lib/media/media-urls'
import { useMediaSummaries } from '@/frontend/lib/media/use-media-summaries'
import { threeDLabels } from './three-d-still'

interface ThreeDViewerDialogProps {
  /** Without one, the dialog is closed. */
  entry: Gallery3dEntry | null | undefined
  entityName?: string
  onClose: () => void
  onDownload?: () => void
}

/** Shows a 3D model or a splat with all that is known of it. */
export function ThreeDViewerDialog({ entry, entityName = '', onClose, onDownload }: ThreeDViewerDialogProps) {
  const copy = useStudioCopy()
  const [areDetailsOpen, setDetailsOpen] = useState(false)
  // The summary is requested and read under the same proxied address, and both must match for it
  // to be found. The viewer and the download state use the entry's own address. With no entry an
  // empty list is requested, since hooks have to run on every render.
  const address = entry ? toProxy3DMediaUrl(entry.url) : ''
  const summary = useMediaSummaries(address ? [address] : []).getSummary(address)
  const leave = () => {
    // Whoever flies through a splat first gets the mouse back.
    if (document.pointerLockElement) document.exitPointerLock()
    else onClose()
  }
  return (
    <>
      <StudioModalShell
        isOpen={Boolean(entry)}
        onClose={leave}
        title={entry && copy(threeDLabels[entry.kind])}
        eyebrow={entityName.trim()}
        icon={<Box aria-hidden />}
        panelZClass={overlayZIndex.previewOverlay}
        backdropZClass={overlayZIndex.previewOverlay}
        headerExtras={
          <>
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
        {entry && <Viewer3D key={entry.id} kind={entry.kind} url={entry.url} variant="preview" />}
      </StudioModalShell>
      <MediaAssetDetailsPanel
        mediaId={areDetailsOpen ? summary?.id : null}
        initialSummary={summary}
        onClose={() => setDetailsOpen(false)}
      />
    </>
  )
}

/**
 * Stands as its own component so that its hook runs only when there is an entry to download; the
 * dialog itself couldn't call it conditionally.
 */
function DownloadButton({ url, onClick }: { url: string; onClick: () => void }) {
  const copy = useStudioCopy()
  // The state is looked up by address and not set by the click, so the button stays disabled for
  // as long as the hook reports that address as downloading.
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
