import {
  galleryFailures,
  type GalleryFailures,
} from '@/frontend/components/worlds/entity-media/use-entity-galleries'
import { text } from '@/frontend/lib/language/text'

/** What a scene's page says when something fails in its media, in English. */
export const sceneFailures: GalleryFailures = {
  image: {
    ...galleryFailures.image,
    upload: text('Failed to upload image. Please try again.'),
    delete: text('Failed to delete image. Please try again.'),
  },
  video: { ...galleryFailures.video, add: text('Failed to update scene videos') },
  audio: { ...galleryFailures.audio, add: text('Failed to update scene audio') },
}
