/*
 * Wraps the shared gallery for a movie and feeds it the finished films from which stills can be
 * taken. The films are requested with a flag that is true for pictures only.
 */
import { EntityGallery, type EntityGalleryProps } from '@/frontend/components/entity-media/entity-gallery'
import { useFinalCuts } from '@/frontend/lib/cuts/use-final-cuts'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

type MovieGalleryProps = Pick<
  EntityGalleryProps,
  'mediaType' | 'galleries' | 'entity' | 'universeId' | 'universeName'
>

/** The pictures, clips or sounds of a movie. Its stills come from its finished films. */
export function MovieGallery({ mediaType, entity, ...gallery }: MovieGalleryProps) {
  const copy = useStudioCopy()
  // An empty list still sets `canExtractFrame`, since only `undefined` counts as not there; until
  // then `videos` falls back to an empty list.
  const { data: finalCuts } = useFinalCuts(gallery.universeId, entity.id, mediaType === 'image', 'movie')
  return (
    <EntityGallery
      {...gallery}
      entityType="movie"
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
