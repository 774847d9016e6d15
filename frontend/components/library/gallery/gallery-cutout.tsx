/*
 * Opens the cutout tool on a gallery picture and uploads the PNG it returns to the same entity.
 * The upload records the source picture as parent, then the entity's cached media are marked stale
 * so that the gallery can show the new one. The modal's code is loaded separately, when it is
 * first needed.
 */
import { useQueryClient } from '@tanstack/react-query'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { toast } from '@/frontend/components/ui/toast'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { fileNameSlug } from '@/frontend/lib/media/file-name-slug'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { type MediaTarget, uploadEntityMedia } from '@/frontend/lib/worlds/entity-media/entity-media-requests'
import { invalidateEntityMedia } from '@/frontend/lib/worlds/entity-media/invalidate-entity-media'

const ImageCutoutModal = lazyScreen(
  () => import('@/frontend/components/making/cut-out/image-cutout-modal'),
  'ImageCutoutModal',
  '',
)

interface GalleryCutoutProps extends MediaTarget {
  entityName: string
  asset: MediaAsset
  onClose: () => void
}

/** Takes a subject out of a picture and adds it to the same gallery. */
export function GalleryCutout({ entityName, asset, onClose, ...target }: GalleryCutoutProps) {
  const { entityType, entityId, universeId, projectId } = target
  const copy = useStudioCopy()
  const client = useQueryClient()
  const sourceUrl = asset.canonical_url

  const add = async (png: Blob) => {
    // A name that leaves no slug falls back, giving cutout-cutout.png.
    const name = `${fileNameSlug(entityName) || 'cutout'}-cutout.png`
    // A failed upload rejects to the modal through onSave, and neither the refresh nor the success
    // message follows.
    await uploadEntityMedia(target, new File([png], name, { type: 'image/png' }), 'image', {
      sceneUploadTarget: 'gallery',
      source: 'extracted',
      parentMediaUrl: sourceUrl,
    })
    // Not awaited: saving counts as done once the upload is, without waiting for the refetch.
    void invalidateEntityMedia(client, entityType, universeId, entityId)
    toast.success(copy('Transparent PNG saved'))
  }
  return (
    <ImageCutoutModal
      sourceUrl={sourceUrl}
      assetId={asset.id}
      entityType={entityType}
      entityId={entityId}
      universeId={universeId}
      projectId={projectId}
      onSave={add}
      onClose={onClose}
    />
  )
}
