import { randomUUID } from 'node:crypto'
import { readLayoutRevision, type SceneLayoutRevision } from '@/frontend/lib/sets/building/layout-document'
import { Refusal } from '../records/refusal'
import { sentRecord } from '../records/sent-values'
import type { Fields, Store, StoredRecord } from '../records/store'
import { expectCurrentVersion } from '../requests/expected-version'

const kind = 'setLayout'

/** The one layout of a place or a scene. Each save is a revision with an id of its own, which jobs name. */
export function storedLayout(store: Store, owner: StoredRecord): Fields & { version: number } {
  const [record] = store.children(kind, owner)
  const { revision, document } = record?.fields ?? {}
  return record ? { id: revision, version: record.version, document } : { id: '', version: 0 }
}

export function storeLayout(store: Store, owner: StoredRecord, { version, document }: Fields): Fields {
  const current = storedLayout(store, owner)
  expectCurrentVersion({ sent: version, current: current.version, currentValues: current })
  const fields = { revision: randomUUID(), document: sentRecord(document) }
  if (!Array.isArray(fields.document.objects)) throw new Refusal(400, 'A layout is a list of objects.')
  const [record] = store.children(kind, owner)
  if (record) store.replace(record, fields)
  else store.create(kind, fields, { parent: owner })
  return storedLayout(store, owner)
}

/** As it can be drawn, whatever another client has left out. */
export const readStoredLayout = (store: Store, owner: StoredRecord): SceneLayoutRevision =>
  readLayoutRevision(storedLayout(store, owner))
