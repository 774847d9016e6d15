import type { Store, StoredRecord } from '@/cloud/records/store'
import { weave } from '@/frontend/lib/values/moved-items'
import { arrangeShots } from '../shots/stored-shots'

/** What an archived shot remembers, beside all that it is. */
interface Archived {
  removed_by: string
  /** The shots that stood before it. */
  followed: string[]
}

/** Takes a shot out of its sequence, with all that belongs to it. */
export function archiveShot(
  shot: StoredRecord,
  plan: StoredRecord,
  followed: readonly string[],
  store: Store,
): void {
  const archived: Archived = { removed_by: plan.id, followed: [...followed] }
  store.change(shot, { archived })
  setKind(shot, 'archivedShot', store)
}

export function shotsArchivedBy(plan: StoredRecord, store: Store): StoredRecord[] {
  return store
    .children('archivedShot', { id: plan.parentId ?? '' })
    .filter(({ fields }) => (fields.archived as Archived).removed_by === plan.id)
}

/** Puts a shot back behind the nearest of those that it followed. */
export function restoreShot(record: StoredRecord, storyboard: StoredRecord, store: Store): void {
  const { archived, ...fields } = record.fields
  store.replace(record, fields)
  const live = store.children('shot', storyboard)
  setKind(record, 'shot', store)
  const order = live.map(({ id }) => id)
  const followed = (archived as Archived).followed.filter((id) => order.includes(id))
  const wanted = weave(order, [...followed.slice(-1), record.id])
  arrangeShots(
    store,
    wanted.flatMap((id) => store.find('shot', id) ?? []),
  )
}

/** The record keeps its id and what lies below it, so its Takes come along. */
function setKind({ id }: StoredRecord, kind: string, { database, userId }: Store): void {
  database.sql('UPDATE records SET kind = ? WHERE id = ? AND user_id = ?').run(kind, id, userId)
}
