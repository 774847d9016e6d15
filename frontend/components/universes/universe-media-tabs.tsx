/*
 * Shows the gallery of a universe for one media type. The three exported tabs differ only in the
 * type they pass on to a shared component, which waits for the universe record before it renders
 * EntityGallery.
 */
import { EntityGallery } from '@/frontend/components/entity-media/entity-gallery'
import type { GalleryMediaType } from '@/frontend/components/media/gallery-files'
import { MediaGallerySkeleton } from '@/frontend/components/media-gallery/media-gallery-skeleton'
import type { Universe } from '@/frontend/lib/entities/entity-records'
import type { UniverseMediaActions } from './use-universe-media-actions'

interface UniverseMediaTabProps {
  universe: Universe | undefined
  isLoading: boolean
  media: UniverseMediaActions
}

export const UniverseImagesTab = (tab: UniverseMediaTabProps) => (
  <UniverseGallery {...tab} mediaType="image" />
)
export const UniverseVideosTab = (tab: UniverseMediaTabProps) => (
  <UniverseGallery {...tab} mediaType="video" />
)
export const UniverseAudiosTab = (tab: UniverseMediaTabProps) => (
  <UniverseGallery {...tab} mediaType="audio" />
)

/**
 * The universe is both the entity shown and the universe around it, hence the same id twice below.
 */
function UniverseGallery({
  universe,
  isLoading,
  media: { galleries },
  mediaType,
}: UniverseMediaTabProps & { mediaType: GalleryMediaType }) {
  // Without a record there is a skeleton while loading and nothing afterwards, as false renders
  // nothing.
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
