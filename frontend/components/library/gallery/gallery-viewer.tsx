/*
 * Shows one gallery picture in the large preview and turns the gallery's actions into the buttons
 * of that preview. The viewer state holds the picture and its index, and nothing is rendered while
 * it has no picture. Moving to another picture goes back through that state.
 */
import type { ImagePreviewActions } from '@/frontend/components/media/viewers/picture-actions'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { text } from '@/frontend/lib/language/text'
import type { MediaAction, MediaActions } from './media-actions'
import type { GalleryViewerState } from './use-gallery-viewer'

const ImagePreviewModal = lazyScreen(
  () => import('@/frontend/components/media/viewers/image-preview-modal'),
  'ImagePreviewModal',
  '',
)

interface GalleryViewerProps {
  viewer: GalleryViewerState
  shownUrls: string[]
  title: string
  actions: MediaActions
  isProfile: boolean
  isReference: boolean
}

/** Shows the gallery's pictures large. */
export function GalleryViewer({
  viewer,
  shownUrls,
  title,
  actions,
  isProfile,
  isReference,
}: GalleryViewerProps) {
  const { shown, index } = viewer
  if (!shown) return null
  /** Other tools open in the viewer's place. */
  const leaveFor = (action: MediaAction | undefined) =>
    action &&
    (() => {
      // `shown` and `index` belong to this render, so the action still gets the right picture
      // after the viewer has been closed.
      viewer.close()
      action(shown, index)
    })
  // An action that the gallery lacks passes through `leaveFor` as undefined. `make3D` and
  // `makeSplat` share one button; `generatingTools` never offers both for the same entity type.
  const offered: ImagePreviewActions = {
    onSetProfile: leaveFor(actions.setProfile),
    isCurrentProfile: isProfile,
    onSetReference: leaveFor(actions.setReference),
    isCurrentReference: isReference,
    onEdit: leaveFor(actions.edit),
    onUpscale: leaveFor(actions.upscale),
    onCrop: leaveFor(actions.crop),
    onExtractSubject: leaveFor(actions.extractSubject),
    onImageToVideo: leaveFor(actions.makeVideo),
    onGenerate3D: leaveFor(actions.make3D ?? actions.makeSplat),
    generate3DLabel: actions.makeSplat && text('Generate splat from image'),
    onSave: leaveFor(actions.saveToEntity),
    // Downloading opens no other tool, so the viewer stays where it is.
    onDownload: () => actions.download(shown, index),
  }
  return (
    <ImagePreviewModal
      imageUrl={shown.canonical_url}
      title={title}
      onClose={viewer.close}
      galleryImages={shownUrls}
      currentIndex={index}
      onNavigate={(next) => void viewer.navigate(next)}
      actions={offered}
    />
  )
}
