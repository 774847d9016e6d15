import type { GalleryMediaType } from '@/frontend/components/media/tiles/gallery-files'
import { text } from '@/frontend/lib/language/text'

/** What the dialog that saves a medium elsewhere says of it, in English. */
export const saveTexts: Record<GalleryMediaType, Record<'where' | 'choose' | 'saved' | 'word', string>> = {
  image: {
    where: text('Choose where this image should live inside your universe.'),
    choose: text('Choose a destination on the left to save this image.'),
    saved: text('Image saved successfully to {0}!'),
    word: text('Image'),
  },
  video: {
    where: text('Choose where this video should live inside your universe.'),
    choose: text('Choose a destination on the left to save this video.'),
    saved: text('Video saved successfully to {0}!'),
    word: text('Video'),
  },
  audio: {
    where: text('Choose where this audio should live inside your universe.'),
    choose: text('Choose a destination on the left to save this audio.'),
    saved: text('Audio saved successfully to {0}!'),
    word: text('Audio'),
  },
}
