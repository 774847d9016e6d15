/*
 * Lets a gallery link media that the universe already holds. hasLibrary decides whether that is
 * possible, and GalleryLibrary opens the picker, fixed to the gallery's universe and media type.
 * Picked assets and entered addresses both go through useLinkMediaToEntity to the same entity.
 */
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { entitySupportsMediaType } from '@/frontend/lib/media/media-support'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import type { MediaGalleryProps } from './gallery-props'
import { useLinkMediaToEntity } from './use-link-media-to-entity'

const AddToCollectionModal = lazyScreen(
  () => import('@/frontend/components/media/pickers/add-to-collection-modal'),
  'AddToCollectionModal',
  '',
)

/** Whether media that are stored elsewhere in the universe can join this gallery. */
export function hasLibrary({ mediaType, entityType, universeId }: MediaGalleryProps): boolean {
  // Inbox and user galleries belong to a person rather than to a universe, so they get no library
  // even when a universeId is given.
  const isPersonal = entityType === 'inbox' || entityType === 'user'
  return Boolean(universeId) && !isPersonal && entitySupportsMediaType(entityType, mediaType)
}

/** The universe's media, from which a gallery takes what it needs. */
export function GalleryLibrary({
  gallery,
  shownUrls,
  isOpen,
  onClose,
}: {
  gallery: MediaGalleryProps
  shownUrls: readonly string[]
  isOpen: boolean
  onClose: () => void
}) {
  // The empty universeId is there for the types; hasLibrary is false without one.
  const { mediaType, entityType, entityId, entityName = '', universeId = '', projectId } = gallery
  // Bound to this entity and media type, so the picker hands over just the choice.
  const { linkUrl, linkAsset } = useLinkMediaToEntity(
    { entityType, entityId, universeId, projectId },
    mediaType,
  )
  return (
    <AddToCollectionModal
      open={isOpen}
      onClose={onClose}
      destinationLabel={entityName}
      mediaTypeFilter={mediaType}
      linkedUrls={new Set(shownUrls.map(normalizeMediaUrl))}
      fixedUniverseId={universeId}
      excludeEntity={{ type: entityType, id: entityId }}
      defaultTab="universe"
      onAddAsset={linkAsset}
      onAddByUrl={linkUrl}
    />
  )
}
