/*
 * Declares character records: they live under a universe, need a name and start with empty texts
 * and galleries.
 */
import type { Family } from '../records/family'

export const characters: Family = {
  kind: 'character',
  path: '/universes/:universe/characters',
  required: { name: 'A character needs a name.' },
  defaults: {
    name: '',
    description: '',
    profile_image: '',
    reference_image: '',
    gallery_images: [],
    gallery_videos: [],
    gallery_audios: [],
    gallery_3d: [],
  },
}
