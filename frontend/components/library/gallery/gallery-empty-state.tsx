/*
 * Tells that a gallery is empty and how to fill it. If the gallery has a generate button, the hint
 * points there and no buttons are shown; otherwise the message itself offers uploading and
 * browsing. The wording for uploads and the title depend on the media type.
 */
import type { GalleryMediaType } from '@/frontend/components/media/tiles/gallery-files'
import { mediaTypeIcon } from '@/frontend/components/media/tiles/gallery-tiles'
import { EmptyStateMessage } from '@/frontend/components/ui/empty-state'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { mediumTexts } from './medium-texts'

interface GalleryEmptyStateProps {
  /**
   * Left out or undefined counts as true, so a gallery without that button has to pass false.
   */
  mediaType: GalleryMediaType
  /** Whether the gallery has a button that makes media. */
  showGenerateButton?: boolean
  /**
   * Without a handler its button is left out, and the same goes for onBrowse.
   */
  onUpload?: () => void
  onBrowse?: () => void
}

/** What a gallery says that holds nothing yet. */
export function GalleryEmptyState({
  mediaType,
  showGenerateButton = true,
  onUpload,
  onBrowse,
}: GalleryEmptyStateProps) {
  const copy = useStudioCopy()
  const { none, startByUploading, upload } = mediumTexts[mediaType]
  return (
    <EmptyStateMessage
      icon={mediaTypeIcon(mediaType)}
      title={copy(none)}
      hint={copy(
        showGenerateButton ? 'Use Generate above to create one, or upload from More.' : startByUploading,
      )}
      action={
        !showGenerateButton && (
          <div className="flex flex-wrap justify-center gap-2">
            {onUpload && (
              <StudioButton variant="primary" onClick={onUpload}>
                {copy(upload)}
              </StudioButton>
            )}
            {onBrowse && <StudioButton onClick={onBrowse}>{copy('Browse library')}</StudioButton>}
          </div>
        )
      }
      className="w-full py-16"
    />
  )
}
