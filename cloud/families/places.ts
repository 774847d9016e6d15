import type { Family } from '../records/family'
import { depictedFields } from './entity-fields'
import { removeRelationshipsOf } from './relationships'

export const places: Family = {
  kind: 'place',
  path: '/universes/:universe/places',
  required: { name: 'A place needs a name.' },
  defaults: depictedFields,
  after: { remove: removeRelationshipsOf },
}
