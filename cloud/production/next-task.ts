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

/**
 * The first task of these steps that waits for work of another run, which nobody lets go on. Such work may come back, so
 * it keeps its scene or chapter.
 */
export function findHeldUpTask(
  { id, parentId }: StoredRecord,
  steps: readonly string[],
  { database }: Store,
): StoredTask | undefined {
  const row = database
    .sql(
      `SELECT task.* FROM production_tasks AS task, production_tasks AS other JOIN records AS run ON run.id = other.run_id
       WHERE task.run_id = @id AND task.step IN (SELECT value FROM json_each(@steps))
         AND task.status = 'pending' AND task.is_waiting = 0 AND task.approval IS NULL
         AND other.status = 'running' AND other.run_id <> @id AND run.parent_id = @project
         AND (other.part_id = task.part_id OR task.part_id = @project OR other.part_id = @project AND task.part_id <> '')
         AND run.data ->> 'status' IN ('paused', 'needs_review')
         AND NOT EXISTS (
           SELECT 1 FROM production_jobs JOIN jobs ON jobs.id = job_id
           WHERE run_id = other.run_id AND task_id = other.id AND ended_at IS NULL
             AND (jobs.status = 'running' OR job_id NOT IN (SELECT job_id FROM paused_jobs))
         )
       ORDER BY task.serial LIMIT 1`,
    )
    .get({ id, steps: JSON.stringify(steps), project: parentId ?? '' })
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
