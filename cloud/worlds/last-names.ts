/*
 * Brings the name of one record up to date in the scenes and chapters of its universe whose
 * context refers to it by id.
 */
import { normalizeContext } from '@/frontend/lib/records/scene'
import type { StoredRecord } from '../records/store'
import type { Call } from '../requests/family'

/** Scenes and chapters go on naming whoever was deleted, as they were last called. */
export function leaveLastName({ id, universeId, fields: { name } }: StoredRecord, { store }: Call): void {
  const universe = { id: universeId ?? '' }
  for (const text of ['scene', 'chapter'].flatMap((kind) => store.inUniverse(kind, universe))) {
    const lists = Object.entries(normalizeContext(text.fields.context))
    // Texts that already use the last name are skipped, so they aren't written again for nothing.
    const isOutdated = lists.some(([, list]) => list.some((named) => named.id === id && named.name !== name))
    if (!isOutdated) continue
    const context = lists.map(([kind, list]) => [
      kind,
      list.map((named) => (named.id === id ? { id, name } : named)),
    ])
    // The whole context is written back, so the lists without a match must be carried along too.
    store.change(text, { context: Object.fromEntries(context) })
  }
}
