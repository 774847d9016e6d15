import type { Store, StoredRecord } from '../records/store'
import { writtenByPeople } from '../writing/scripts'

/** What counts once a version is approved: the version, or what people have written of its script since. */
export function scriptToApprove(version: StoredRecord, store: Store): StoredRecord {
  const owner = store.find(['scene', 'chapter'], version.parentId ?? '')
  const own = owner && writtenByPeople(owner, store)
  if (!own || own.id === owner.id) return version
  const writtenAt = own.kind === 'scriptDraft' ? own.updatedAt : own.createdAt
  return writtenAt > version.createdAt ? own : version
}
