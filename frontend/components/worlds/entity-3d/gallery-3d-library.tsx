/*
 * Opens the media picker on the target's universe and links what is chosen there to the target
 * entity. A choice arrives either as an asset or as an address, and both take the same path: link,
 * then refresh the gallery.
 */
import { useLinkMediaToEntity } from '@/frontend/components/library/gallery/use-link-media-to-entity'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import type { MediaTarget } from '@/frontend/lib/worlds/entity-media/entity-media-requests'

const AddToCollectionModal = lazyScreen(
  () => import('@/frontend/components/media/pickers/add-to-collection-modal'),
  'AddToCollectionModal',
  '',
)

interface Gallery3DLibraryProps {
  target: MediaTarget
  entityName: string
  /** The addresses of what the gallery holds. */
  held: readonly string[]
  isOpen: boolean
  onClose: () => void
  onRefresh: () => Promise<unknown>
}

/** The universe's 3D files, from which a gallery takes what it needs. */
export function Gallery3DLibrary({
  target,
  entityName,
  held,
  isOpen,
  onClose,
  onRefresh,
}: Gallery3DLibraryProps) {
  const { linkAsset, linkUrl } = useLinkMediaToEntity(target, 'model_3d')
  return (
    <AddToCollectionModal
      open={isOpen}
      onClose={onClose}
      destinationLabel={entityName}
      mediaTypeFilter="model_3d"
      linkedUrls={new Set(held)}
      fixedUniverseId={target.universeId}
      excludeEntity={{ type: target.entityType, id: target.entityId }}
      defaultTab="universe"
      onAddAsset={async (asset) => {
        // The link has to be stored before the refresh, or the gallery could be read again without
        // the new entry. If linking rejects, the refresh is skipped and the error goes on to the
        // picker.
        await linkAsset(asset)
        await onRefresh()
      }}
      onAddByUrl={async (url) => {
        await linkUrl(url)
        await onRefresh()
      }}
    />
  )
}
