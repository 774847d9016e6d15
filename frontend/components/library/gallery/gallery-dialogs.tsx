/*
 * Renders the dialogs that a gallery's tools open, from the openings kept by the caller. An
 * opening is undefined until its tool is first used; after that most dialogs stay mounted and
 * follow isOpen, which lets them keep their state between openings. GalleryCutout gets no open
 * state and is therefore mounted just while open. Tools that generate media are listed by
 * generatingTools and share one dialog component.
 */
import { toast } from '@/frontend/components/ui/toast'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { GalleryCutout } from './gallery-cutout'
import { mediaName } from './gallery-file-names'
import { GalleryLibrary } from './gallery-library'
import { GalleryLipSync } from './gallery-lip-sync'
import type { MediaGalleryProps } from './gallery-props'
import { GeneratingToolDialog } from './generating-tool-dialog'
import { generatingTools } from './generating-tools'
import { ImageCropModal } from './image-crop-modal'
import { SaveMediaModal } from './save-media-modal'
import type { OpenTools } from './use-open-tools'

/** The dialogs of a gallery's tools, each there from its first opening on. */
export function GalleryDialogs({
  gallery,
  tools,
  shownUrls,
  onDeleteGenerated,
}: {
  gallery: MediaGalleryProps
  tools: OpenTools
  /**
   * Addresses the gallery already shows, passed on so that the library can tell which media are
   * linked.
   */
  shownUrls: readonly string[]
  onDeleteGenerated: (url: string, mediaType: string) => Promise<boolean>
}) {
  const copy = useStudioCopy()
  const { mediaType, entityType, entityId, entityName = '', universeId, onUpload, onSaveToEntity } = gallery
  // Some dialogs need more than an opening: crop, cutout and saving need the asset it was opened
  // on, and the last two a universe as well.
  const { library, crop, extractSubject, lipSync, saveToEntity } = tools.openings

  // The parameter hides the opening of the same name. A failed upload is caught here and told in a
  // toast, so the crop dialog sees its callback resolve either way.
  const addCrop = async (crop: Blob) => {
    // The ending follows the blob's real type, because cropPicture gives a PNG for pictures with
    // transparency and a JPEG for opaque ones.
    const ending = crop.type === 'image/png' ? 'png' : 'jpg'
    // The time and up to six random base 36 characters keep names apart, even for two crops in the
    // same millisecond; slice(2, 8) drops the leading "0.".
    const name = `cropped-${Date.now()}-${Math.random().toString(36).slice(2, 8)}.${ending}`
    try {
      await onUpload?.(new File([crop], name, { type: crop.type }))
      toast.success(copy('Cropped image added to gallery'))
    } catch (failure) {
      console.error('Failed to upload cropped image:', failure)
      toast.error(copy('Failed to upload cropped image'))
    }
  }
  return (
    <>
      {library && (
        <GalleryLibrary
          gallery={gallery}
          shownUrls={shownUrls}
          isOpen={library.isOpen}
          onClose={tools.close('library')}
        />
      )}
      {crop?.asset && (
        <ImageCropModal
          isOpen={crop.isOpen}
          onClose={tools.close('crop')}
          imageUrl={crop.asset.canonical_url}
          imageName={`${entityName} - ${copy('Image')} ${crop.index + 1}`}
          onCropComplete={addCrop}
        />
      )}
      {extractSubject?.isOpen && extractSubject.asset && universeId && (
        <GalleryCutout
          entityType={entityType}
          entityId={entityId}
          universeId={universeId}
          projectId={gallery.projectId}
          entityName={entityName}
          asset={extractSubject.asset}
          onClose={tools.close('extractSubject')}
        />
      )}
      {lipSync && <GalleryLipSync gallery={gallery} opening={lipSync} onClose={tools.close('lipSync')} />}
      {saveToEntity?.asset && universeId && onSaveToEntity && (
        <SaveMediaModal
          isOpen={saveToEntity.isOpen}
          onCloseAction={tools.close('saveToEntity')}
          onSaveAction={onSaveToEntity}
          onSuccess={toast.success}
          imageUrl={saveToEntity.asset.canonical_url}
          mediaName={mediaName(gallery, saveToEntity.index)}
          mediaType={mediaType}
          universeId={universeId}
          currentEntityType={entityType}
          currentEntityId={entityId}
        />
      )}
      {generatingTools(mediaType, entityType).map((tool) => {
        // Until the tool is first opened this is undefined, and nothing is rendered for it.
        const opening = tools.openings[tool.name]
        return (
          opening && (
            <GeneratingToolDialog
              key={tool.name}
              tool={tool}
              opening={opening}
              onClose={tools.close(tool.name)}
              gallery={gallery}
              onDeleteGenerated={onDeleteGenerated}
            />
          )
        )
      })}
    </>
  )
}
