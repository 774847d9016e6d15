import type { Family } from '../records/family'
import type { Fields } from '../records/store'
import { removeRelationshipsOf } from './relationships'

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

/** A kind of entity that lies in a universe. */
export function entityFamily(
  kind: string,
  { nameless, defaults }: { nameless: string; defaults: Fields },
): Family {
  return {
    kind,
    path: `/universes/:universe/${kind}s`,
    required: { name: nameless },
    defaults: { ...entityFields, ...defaults },
    before: { create: withoutUniverse },
    after: { remove: removeRelationshipsOf },
  }
}

/** Forms also send the universe that the address names. A copy of its name would soon be an old one. */
export function withoutUniverse(sent: Fields): Fields {
  const { universeId: _id, universeName: _name, ...fields } = sent
  return fields
}
