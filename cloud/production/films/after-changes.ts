import type { StoredRecord } from '@/cloud/records/store'
import type { Step } from '../step-maker'

/** How the records were when a task was found to wait still. */
const lastSeen = new Map<string, string>()

/**
 * Whether a waiting task can go on. Each one is asked after every change of anybody, and a long film has hundreds of
 * Shots: they are only looked at once something below this record has changed.
 */
export function afterChanges(step: Step, { id }: StoredRecord, isReady: () => boolean): boolean {
  const { task, store } = step
  const row = store.database
    .sql(
      `WITH RECURSIVE below (id, version, updated_at) AS (
         SELECT id, version, updated_at FROM records WHERE id = ?
         UNION ALL
         SELECT records.id, records.version, records.updated_at FROM records JOIN below ON parent_id = below.id
       )
       SELECT count(*) || ' ' || total(version) || ' ' || max(updated_at) AS state FROM below`,
    )
    .get(id)
  const state = `${task.updated_at} ${row?.state as string}`
  if (lastSeen.get(task.id) === state) return false
  const isNowReady = isReady()
  if (isNowReady) lastSeen.delete(task.id)
  else lastSeen.set(task.id, state)
  return isNowReady
}
