/*
 * Gathers the icons and wording with which an input asks for a picture, a video or a sound, in one
 * record keyed by the kind of medium. The record is typed over MediumKind, so a kind added there
 * won't compile until it has an entry here with each field filled. The labels go through text()
 * while the module loads, outside any component; the example addresses stay plain strings.
 */
import {
  AudioLines,
  Film,
  Image as ImageIcon,
  Images,
  ListMusic,
  ListVideo,
  type LucideIcon,
} from 'lucide-react'
import { text } from '@/frontend/lib/language/text'
import type { MediumKind } from '@/frontend/lib/making/pick-targets/pick-target'

interface MediaKind {
  icon: LucideIcon
  browseIcon: LucideIcon
  browse: string
  upload: string
  uploading: string
  enter: string
  remove: string
  /**
   * Differs from the image button's label only in its capitals: the test finds the button as
   * "Enter image URL" and the text box as "Enter Image URL", so the case has to stay.
   */
  entryTitle: string
  example: string
  failure: string
}

/** How each kind of media is asked for. */
export const mediaKinds: Record<MediumKind, MediaKind> = {
  image: {
    icon: ImageIcon,
    browseIcon: Images,
    browse: text('Browse images'),
    upload: text('Upload image'),
    uploading: text('Uploading image…'),
    enter: text('Enter image URL'),
    remove: text('Remove image'),
    entryTitle: text('Enter Image URL'),
    example: 'https://example.com/picture.jpg',
    failure: text('Could not load that image URL.'),
  },
  video: {
    icon: Film,
    browseIcon: ListVideo,
    browse: text('Browse videos'),
    upload: text('Upload video'),
    uploading: text('Uploading video…'),
    enter: text('Enter video URL'),
    remove: text('Remove video'),
    entryTitle: text('Enter Video URL'),
    example: 'https://example.com/clip.mp4',
    failure: text('Could not load that video URL.'),
  },
  audio: {
    icon: AudioLines,
    browseIcon: ListMusic,
    browse: text('Browse audio files'),
    upload: text('Upload audio'),
    uploading: text('Uploading audio…'),
    enter: text('Enter audio URL'),
    remove: text('Remove audio'),
    entryTitle: text('Enter Audio URL'),
    example: 'https://example.com/sound.mp3',
    failure: text('Could not load that audio URL.'),
  },
}
