/*
 * Shows one picture of a set large, in a viewer whose module is imported dynamically. The parent
 * holds the set: moving on sends a copy with another index, and closing sends undefined, which
 * removes the viewer.
 */
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'

const ImagePreviewModal = lazyScreen(
  () => import('@/frontend/components/media/viewers/image-preview-modal'),
  'ImagePreviewModal',
  '',
)

/** Pictures that belong together, one of which is shown large. */
export interface PictureSet {
  title: string
  urls: readonly string[]
  /**
   * From 0, and has to lie within urls.
   */
  index: number
}

export function PictureSetViewer({
  set,
  onChange,
}: {
  set: PictureSet | undefined
  onChange: (set: PictureSet | undefined) => void
}) {
  return (
    set && (
      <ImagePreviewModal
        imageUrl={set.urls[set.index]}
        title={set.title}
        galleryImages={set.urls}
        currentIndex={set.index}
        onNavigate={(index) => onChange({ ...set, index })}
        onClose={() => onChange(undefined)}
      />
    )
  )
}
