/*
 * Joins the image viewer with the details panel of the same picture. The address decides whether
 * the viewer is open, and the summary looked up for it goes to both. The details button is offered
 * once that summary has an id; pressing it opens the panel, which is rendered beside the portal
 * and has its own open state.
 */
import { useState } from 'react'
import { MediaAssetDetailsPanel } from '@/frontend/components/media/details/media-asset-details-panel'
import { Portal } from '@/frontend/components/ui/portal'
import { useMediaSummaries } from '@/frontend/lib/media/use-media-summaries'
import { ImageViewer, type ImageViewerProps } from './image-viewer'

interface ImagePreviewModalProps extends Omit<ImageViewerProps, 'imageUrl' | 'summary' | 'onShowDetails'> {
  /** Without a picture, the viewer is closed. */
  imageUrl: string | null | undefined
}

/** Shows a picture as large as the window. */
export function ImagePreviewModal({ imageUrl, ...viewer }: ImagePreviewModalProps) {
  const [areDetailsOpen, setDetailsOpen] = useState(false)
  // Asks for nothing while closed; the hook itself has to run on every render.
  const summary = useMediaSummaries(imageUrl ? [imageUrl] : []).getSummary(imageUrl ?? '')
  return (
    <>
      {imageUrl && (
        <Portal>
          <ImageViewer
            imageUrl={imageUrl}
            summary={summary}
            onShowDetails={summary?.id ? () => setDetailsOpen(true) : undefined}
            {...viewer}
          />
        </Portal>
      )}
      <MediaAssetDetailsPanel
        mediaId={areDetailsOpen ? summary?.id : null}
        initialSummary={summary}
        onClose={() => setDetailsOpen(false)}
      />
    </>
  )
}
