import { findEntity } from '../media/entity-media'
import { Refusal } from '../records/refusal'
import type { Fields, Store, StoredRecord } from '../records/store'

/** The place or the scene whose sets a request is about. */
export function setOwner(store: Store, scope: Fields): StoredRecord {
  const { entity_type: type, entity_id: id, universe_id: universe } = scope
  if (type !== 'place' && type !== 'scene') throw new Refusal(400, 'Sets belong to places and scenes.')
  return findEntity(store, type, id, universe)
}
