import type { Family } from '../records/family'
import { depictedFields } from './entity-fields'
import { removeRelationshipsOf } from './relationships'

export const items: Family = {
  kind: 'item',
  path: '/universes/:universe/items',
  required: { name: 'An item needs a name.' },
  defaults: depictedFields,
  after: { remove: removeRelationshipsOf },
}
