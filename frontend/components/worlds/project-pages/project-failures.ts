/*
 * Builds the failure messages for the media of a project by laying its own wording over
 * `galleryFailures`. What isn't replaced keeps the shared text, so the spreads must come first.
 */
import {
  galleryFailures,
  type GalleryFailures,
} from '@/frontend/components/worlds/entity-media/use-entity-galleries'
import { text } from '@/frontend/lib/language/text'
import type { Shelf } from '@/frontend/lib/records/shelves'

/**
 * Adding a clip or a sound is worded by shelf. The `Record` makes a shelf without these texts a
 * type error.
 */
const added: Record<Shelf, Record<'video' | 'audio', string>> = {
  movie: { video: text('Failed to update movie videos'), audio: text('Failed to update movie audio') },
  book: { video: text('Failed to update book videos'), audio: text('Failed to update book audio') },
}

/** What the page of a movie or a book says when something fails in its media, in English. */
export const projectFailures = (shelf: Shelf): GalleryFailures => ({
  image: {
    ...galleryFailures.image,
    add: text('Failed to process generated image'),
    setProfile: text('Failed to set profile image'),
  },
  video: {
    ...galleryFailures.video,
    add: added[shelf].video,
    setProfile: text('Failed to set profile video'),
  },
  audio: { ...galleryFailures.audio, add: added[shelf].audio },
})
