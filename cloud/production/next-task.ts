import type { Store, StoredRecord } from '../records/store'
import { type StoredTask, taskFromRow, tasksWhere } from './stored-task'

/** The scenes and chapters of a project on which any run works. */
export function partsAtWork(projectId: string, { database, userId }: Store): Set<string> {
  const rows = database
    .sql(
      `SELECT part_id FROM production_tasks JOIN records AS run ON run.id = run_id
       WHERE production_tasks.user_id = ? AND status = 'running' AND part_id IS NOT NULL AND run.parent_id = ?`,
    )
    .all(userId, projectId)
  return new Set(rows.map(({ part_id }) => part_id as string))
}

/** The next task of a step that comes into nobody's way. */
export function nextTask(
  { id, parentId }: StoredRecord,
  step: string,
  busy: ReadonlySet<string>,
  { database }: Store,
): StoredTask | undefined {
  const project = parentId ?? ''
  // Who works on all of a project at once needs it for itself.
  const taken = busy.size > 0 ? [...busy, project] : []
  const row = database
    .sql(
      `SELECT * FROM production_tasks
       WHERE run_id = ? AND step = ? AND status = 'pending' AND is_waiting = 0 AND approval IS NULL
         AND (part_id IS NULL OR (? AND part_id NOT IN (SELECT value FROM json_each(?))))
       ORDER BY serial LIMIT 1`,
    )
    .get(id, step, Number(!busy.has(project)), JSON.stringify(taken))
  return row && taskFromRow(row)
}

/** The first of a role’s workers who has nothing to do. */
export function freeAgent({ role, run_id }: StoredTask, store: Store): string {
  const busy = new Set(
    tasksWhere(`run_id = ? AND status = 'running'`, [run_id], store).map(({ agent_id }) => agent_id),
  )
  let number = 1
  while (busy.has(`${role}-${number}`)) number++
  return `${role}-${number}`
}
