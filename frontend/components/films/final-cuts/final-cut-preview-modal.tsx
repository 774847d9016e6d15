import { VideoPreviewModal } from '@/frontend/components/media/viewers/video-preview-modal'
import type { FinalCutPreviews } from './use-final-cut-previews'

/** Plays a film as large as the window, and leads on to the others. */
export function FinalCutPreviewModal({ previews }: { previews: FinalCutPreviews }) {
  return (
    <VideoPreviewModal
      previewVideo={previews.previewVideo}
      previewVideoIndex={previews.previewVideoIndex}
      itemCount={previews.itemCount}
      onClose={previews.closePreview}
      onPrevious={previews.showPreviousPreview}
      onNext={previews.showNextPreview}
    />
  )
}
