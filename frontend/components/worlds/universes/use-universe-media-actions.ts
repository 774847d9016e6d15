/*
 * Gives a universe's page its picture and gallery actions. The general gallery hook does the
 * groundwork; this one puts its own `galleryOf` over it and shares one cover setter between the
 * galleries and the picture actions. Changes pass through `orSay` together with the message for
 * their failure.
 */
import type { GalleryMediaType } from '@/frontend/components/media/tiles/gallery-files'
import {
  galleryFailures,
  type GalleryFailures,
  useEntityGalleries,
} from '@/frontend/components/worlds/entity-media/use-entity-galleries'
import {
  focalPointFailure,
  useEntityPictures,
} from '@/frontend/components/worlds/entity-media/use-entity-pictures'
import { text } from '@/frontend/lib/language/text'
import type { Universe } from '@/frontend/lib/records/entity-records'
import {
  useSetUniverseCover,
  useUpdateUniverseFocalPoint,
} from '@/frontend/lib/worlds/universes/use-universe-picture-mutations'

const coverFailure = text('Failed to set profile image')

/**
 * The spreads come first, so just the two image messages named here replace the general ones. The
 * delete messages used further down are still those of `galleryFailures`.
 */
const failures: GalleryFailures = {
  ...galleryFailures,
  image: {
    ...galleryFailures.image,
    add: text('Failed to process generated image'),
    setProfile: coverFailure,
  },
}

export type UniverseMediaActions = ReturnType<typeof useUniverseMediaActions>

/** All that the page of a universe does with its cover and its galleries. It lives as long as the page. */
export function useUniverseMediaActions(universeId: string, universe: Universe | undefined) {
  const target = { entityType: 'universe', entityId: universeId, universeId }
  const galleries = useEntityGalleries(target, universe, failures)
  const { orSay, removeMedia } = galleries
  const { mutateAsync: changeCover } = useSetUniverseCover()
  const { mutateAsync: changeFocalPoint } = useUpdateUniverseFocalPoint()
  const setCover = (imageUrl: string) =>
    orSay(coverFailure, changeCover({ universeId, imageUrl, isProfileImage: true }))
  const pictures = useEntityPictures({
    entity: universe,
    galleries,
    setProfile: setCover,
    setFocalPoint: (focalPoint) => orSay(focalPointFailure, changeFocalPoint({ universeId, focalPoint })),
  })

  const galleryOf = (kind: GalleryMediaType) => {
    const gallery = galleries.galleryOf(kind)
    // Sounds keep the general gallery unchanged, with its own way of deleting.
    if (kind === 'audio') return gallery
    return {
      ...gallery,
      // Pictures and clips may come from what lives in the universe: they leave its gallery, and stay there.
      onDelete: (url: string) => orSay(failures[kind].delete, removeMedia(kind, url)),
      keepsFiles: true,
      // Nothing waits for this promise, so the catch swallows a rejection that would otherwise go
      // unhandled.
      onSetProfile: (url: string) => void setCover(url).catch(() => undefined),
    }
  }
  return { galleries: { ...galleries, galleryOf }, pictures }
}
