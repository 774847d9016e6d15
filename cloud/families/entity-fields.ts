import type { Fields } from '../records/store'

/** What a universe and everything in it has from the start, so that readers find every field. */
export const entityFields: Fields = {
  name: '',
  description: '',
  profile_image: '',
  profile_video: '',
  profile_audio: '',
  gallery_images: [],
  gallery_videos: [],
  gallery_audios: [],
  gallery_3d: [],
}

export const depictedFields: Fields = { ...entityFields, reference_image: '' }
