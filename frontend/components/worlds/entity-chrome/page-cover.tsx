/*
 * Shows a page's cover in a media frame that is asked to load it with priority, and lays a
 * transparent button over the whole of it when a press has something to do. The frame also gets
 * the words for a cover that is absent or fails.
 */
import { MediaFrame } from '@/frontend/components/media/tiles/media-frame'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { FocalPoint } from '@/frontend/lib/records/entity-records'

interface PageCoverProps {
  /**
   * Null, undefined and an empty string all mean that there is no cover; the frame gets undefined
   * for each.
   */
  src: string | null | undefined
  focalPoint: FocalPoint | null | undefined
  /**
   * Goes to the frame as `emptyType` alone.
   */
  entityType: string
  /** Width to height. */
  ratio?: number
  /** What pressing the picture does. */
  previewLabel: string
  /** Without it the picture can't be pressed. */
  onPreview: (() => void) | undefined
}

/** The picture with which a page begins. */
export function PageCover({
  src,
  focalPoint,
  entityType,
  ratio = 16 / 9,
  previewLabel,
  onPreview,
}: PageCoverProps) {
  const copy = useStudioCopy()
  return (
    <MediaFrame
      src={src || undefined}
      ratio={ratio}
      fit="cover"
      focalPoint={focalPoint ?? undefined}
      priority
      sizes="(min-width: 48rem) min(48vw, 40rem), 100vw"
      rounded="sheet"
      emptyType={entityType}
      emptyLabel={copy('No cover yet')}
      showEmptyLabel
      errorLabel={copy('Cover unavailable')}
    >
      {onPreview && (
        <button
          type="button"
          aria-label={previewLabel}
          onClick={onPreview}
          className="absolute inset-0 rounded-sheet focus-visible:-outline-offset-4"
        />
      )}
    </MediaFrame>
  )
}
