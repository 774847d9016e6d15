/*
 * Hands a universe, and the galleries kept by its media actions, to the shared EntityGallery for
 * one media type at a time. The universe is both the entity on show and the world it belongs to,
 * so its id goes in twice.
 */
import { MediaGallerySkeleton } from '@/frontend/components/library/gallery/media-gallery-skeleton'
import type { GalleryMediaType } from '@/frontend/components/media/tiles/gallery-files'
import { EntityGallery } from '@/frontend/components/worlds/entity-media/entity-gallery'
import type { Universe } from '@/frontend/lib/records/entity-records'
import type { UniverseMediaActions } from './use-universe-media-actions'

/** The pictures, clips or sounds of a universe, on its page. */
export function UniverseGallery({
  universe,
  isLoading,
  media: { galleries },
  mediaType,
}: {
  universe: Universe | undefined
  isLoading: boolean
  media: UniverseMediaActions
  mediaType: GalleryMediaType
}) {
  // Without a universe there is no id to give the gallery. While it loads a skeleton stands in;
  // once loading has ended, isLoading is false and nothing is rendered.
  if (!universe) return isLoading && <MediaGallerySkeleton mediaType={mediaType} />
  return (
    <EntityGallery
      entityType="universe"
      entityId={universe.id}
      universeId={universe.id}
      universeName={universe.name}
      entity={universe}
      mediaType={mediaType}
      galleries={galleries}
      // Its cover is a picture.
      showProfileOption={mediaType === 'image'}
      canExtractFrame={galleries.galleryVideos.length > 0}
    />
  )
}
