/*
 * Adapts `EntityGallery` to a movie or a book: it derives the entity's type and id, offers a
 * profile choice except for sounds, and supplies the final cuts as videos to take stills from.
 */
import {
  EntityGallery,
  type EntityGalleryProps,
} from '@/frontend/components/worlds/entity-media/entity-gallery'
import { useFinalCuts } from '@/frontend/lib/films/cuts/use-final-cuts'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { Shelf } from '@/frontend/lib/records/shelves'

interface ProjectGalleryProps extends Pick<
  EntityGalleryProps,
  'mediaType' | 'galleries' | 'entity' | 'universeId' | 'universeName'
> {
  shelf: Shelf
}

/** The pictures, clips or sounds of a project. Its stills come from its finished films. */
export function ProjectGallery({ shelf, mediaType, entity, ...gallery }: ProjectGalleryProps) {
  const copy = useStudioCopy()
  // `finalCuts` stays undefined until there is a result, and frames can't be extracted until then.
  // An empty list does count as a result and enables it with no videos to pick.
  const { data: finalCuts } = useFinalCuts(gallery.universeId, entity.id, mediaType === 'image', shelf)
  return (
    <EntityGallery
      {...gallery}
      entityType={shelf}
      entityId={entity.id}
      entity={entity}
      mediaType={mediaType}
      showProfileOption={mediaType !== 'audio'}
      canExtractFrame={finalCuts !== undefined}
      stillsFrom={{
        title: copy('Select Final Cut for Frame Extraction'),
        videos: (finalCuts ?? []).map(({ id, name, file_url: url }) => ({ id, name, url })),
      }}
    />
  )
}
