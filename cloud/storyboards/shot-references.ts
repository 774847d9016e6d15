import { isRecord } from '@/frontend/lib/api/json-record'
import type { ShotReference } from '@/frontend/lib/storyboards/shot'
import type { Fields, Store, StoredRecord } from '../records/store'
import { Refusal } from '../refusal'

const kinds = ['character', 'place', 'item']

/** What is stored of the entities that a shot shows. The rest belongs to the entities. */
export function sentReferences(sent: unknown, shot: StoredRecord, store: Store): ShotReference[] {
  if (!Array.isArray(sent)) throw new Refusal(400, 'Send the list of references.')
  return sent.map((reference: unknown) => {
    const { entity_type: type, entity_id: id, entity } = isRecord(reference) ? reference : {}
    return sentEntity(type, id ?? (isRecord(entity) ? entity.id : undefined), shot, store)
  })
}

/** An entity of the shot's own universe. */
export function sentEntity(
  type: unknown,
  id: unknown,
  shot: StoredRecord,
  store: Store,
): { entity_type: string; entity_id: string } {
  const entity = typeof id === 'string' ? store.find(kinds, id) : undefined
  if (entity?.kind !== type || entity?.universeId !== shot.universeId) {
    throw new Refusal(422, 'Choose characters, places and items of this universe.')
  }
  return { entity_type: entity.kind, entity_id: entity.id }
}

/** The entities as they are now. One that was deleted is no reference any longer. */
export function shownReferences(references: readonly ShotReference[], store: Store): Fields[] {
  return references.flatMap(({ entity_type, entity_id }) => {
    const entity = store.find(entity_type, entity_id)
    if (!entity) return []
    const { name, reference_image, profile_image } = entity.fields
    return [{ entity_type, entity_id, entity: { id: entity_id, name, reference_image, profile_image } }]
  })
}
