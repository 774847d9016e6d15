/*
 * Describes universes as records at the top of the address tree, with a required name and
 * otherwise empty fields.
 */
import type { Family } from '../records/family'

export const universes: Family = {
  kind: 'universe',
  path: '/universes',
  required: { name: 'A universe needs a name.' },
  defaults: {
    name: '',
    description: '',
    profile_image: '',
    gallery_images: [],
    gallery_videos: [],
    gallery_audios: [],
    gallery_3d: [],
  },
}
