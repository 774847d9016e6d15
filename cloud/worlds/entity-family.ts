import type { EntityMediaRecord, Universe } from '@/frontend/lib/records/entity-records'
import { describedFields } from '@/frontend/lib/records/read-entity'
import { checkMediaFields } from '../media/sent-media-fields'
import type { Fields } from '../records/store'
import type { Family } from '../requests/family'
import { leaveLastName } from './last-names'
import { removeRelationshipsOf } from './relationships'

/** What a universe and everything in it has from the start, so that readers find every field. */
export const entityFields: Partial<Universe> = {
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

/** An odd description would reach every page that shows its entity. */
export const describedExamples = Object.fromEntries(
  Object.entries(describedFields).map(([field, read]) => [field, read('')]),
)

interface EntityRules<Entity> {
  nameless: string
  defaults: Partial<Entity>
  examples?: Partial<Entity>
  /** What every entity of the kind keeps, whatever is sent. */
  fixed?: Partial<Entity>
}

/** A kind of entity that lies in a universe. */
export function entityFamily<Entity extends EntityMediaRecord & { name: string }>(
  kind: string,
  { nameless, defaults, examples, fixed }: EntityRules<Entity>,
): Family<Entity> {
  const accepted = (sent: Fields) => ({ ...checkMediaFields(withoutUniverse(sent)), ...fixed })
  return {
    kind,
    path: `/universes/:universe/${kind}s`,
    required: { name: nameless },
    defaults: { ...entityFields, ...defaults },
    examples: { ...(describedExamples as Partial<Entity>), ...examples },
    before: { create: accepted, change: accepted },
    after: {
      remove(entity, call) {
        removeRelationshipsOf(entity, call)
        leaveLastName(entity, call)
      },
    },
  }
}

/** Forms also send the universe that the address names. A copy of its name would soon be an old one. */
function withoutUniverse(sent: Fields): Fields {
  const { universeId: _id, universeName: _name, ...fields } = sent
  return fields
}
