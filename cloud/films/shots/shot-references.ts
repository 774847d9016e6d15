import { portraitsOf } from '@/cloud/media/portraits'
import type { Store, StoredRecord } from '@/cloud/records/store'
import type { ShotReference } from '@/frontend/lib/films/shots/shot'
import { isRecord } from '@/frontend/lib/values/json-record'

type StoredReference = Pick<ShotReference, 'entity_type' | 'entity_id'>

const kinds = ['character', 'place', 'item']

/**
 * What is stored of the entities that a shot shows; the rest belongs to the entities. A scene still offers
 * those that were deleted: they are left out.
 */
export function storedReferences(
  sent: readonly unknown[],
  owner: Pick<StoredRecord, 'universeId'>,
  store: Store,
): StoredReference[] {
  return sent.flatMap((reference) => {
    const { entity_type: type, entity_id: id } = isRecord(reference) ? reference : {}
    const entity = findShownEntity(type, id, owner, store)
    return entity ? [{ entity_type: entity.kind, entity_id: entity.id }] : []
  })
}

/** An entity of the same universe that a shot can show. */
export function findShownEntity(
  type: unknown,
  id: unknown,
  { universeId }: Pick<StoredRecord, 'universeId'>,
  store: Store,
): StoredRecord | undefined {
  const entity = typeof id === 'string' ? store.find(kinds, id) : undefined
  return entity?.kind === type && entity?.universeId === universeId ? entity : undefined
}

/** The entities as they are now. */
export function shownReferences(references: readonly StoredReference[], store: Store): ShotReference[] {
  return references.flatMap(({ entity_type, entity_id }) => {
    const entity = store.find(entity_type, entity_id)
    if (!entity) return []
    const { name = '' } = entity.fields as { name?: string }
    return [{ entity_type, entity_id, entity: { id: entity_id, name, ...portraitsOf(entity) } }]
  })
}
