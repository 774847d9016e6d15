import type { MediaAssetType } from '@/frontend/lib/media/media-asset'
import { to3DStorageKey } from '@/frontend/lib/media/media-urls'
import { deleteEntityMediaFile } from '@/frontend/lib/worlds/entity-media/entity-media-requests'
import type { MediaGalleryProps } from './gallery-props'

/** The types of 3D media, by what the AI dialog calls them. */
export const deletedKinds = new Map<string, MediaAssetType>([
  ['glb', 'model_3d'],
  ['splat', 'splat_3d'],
])

type DeletingGallery = Pick<
  MediaGalleryProps,
  'entityType' | 'entityId' | 'universeId' | 'onDelete' | 'onDeleteGallery3D' | 'onGallery3DRefresh'
>

/** Deletes a medium of the gallery, or a 3D model that was made of one. */
export async function deleteMedium(
  { entityType, entityId, universeId = '', onDelete, onDeleteGallery3D, onGallery3DRefresh }: DeletingGallery,
  url: string,
  kind: MediaAssetType,
): Promise<void> {
  if (kind !== 'model_3d' && kind !== 'splat_3d') {
    await onDelete?.(url)
    return
  }
  const key = to3DStorageKey(url)
  if (onDeleteGallery3D) {
    await onDeleteGallery3D(key, kind)
    return
  }
  await deleteEntityMediaFile({ entityType, entityId, universeId }, key, kind)
  await onGallery3DRefresh?.()
}
