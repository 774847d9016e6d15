import type { Database } from '../records/database'
import type { Fields, Store } from '../records/store'
import type { Job } from './job-kind'

export function addJob({ database, userId }: Store, job: Pick<Job, 'id' | 'kind' | 'task' | 'price'>): void {
  database
    .sql('INSERT INTO jobs (id, user_id, kind, task, price, created_at) VALUES (?, ?, ?, ?, ?, ?)')
    .run(job.id, userId, job.kind, JSON.stringify(job.task), job.price, new Date().toISOString())
}

export function findJob({ database, userId }: Store, id: string): Job | undefined {
  const row = database.sql('SELECT * FROM jobs WHERE id = ? AND user_id = ?').get(id, userId)
  return row && jobFromRow(row)
}

export const isJobOfSomebody = (database: Database, id: string): boolean =>
  database.sql('SELECT 1 FROM jobs WHERE id = ?').get(id) !== undefined

/** Only what hasn't ended is indexed, and only who says so uses the index. */
const unfinished = 'ended_at IS NULL'

export function unfinishedJobs({ database, userId }: Store): string[] {
  const rows = database.sql(`SELECT id FROM jobs WHERE ${unfinished} AND user_id = ?`).all(userId)
  return rows.map(({ id }) => id as string)
}

/** Takes the next jobs of a kind off the queue, but for those that are paused. */
export function takeWaitingJobs(
  database: Database,
  kind: string,
  most: number,
): { job: Job; userId: string }[] {
  return database.transaction(() => {
    const rows = database
      .sql(
        `SELECT * FROM jobs WHERE ${unfinished} AND kind = ? AND status = 'queued'
           AND NOT EXISTS (SELECT 1 FROM paused_jobs WHERE job_id = jobs.id) ORDER BY serial LIMIT ?`,
      )
      .all(kind, Math.max(0, most))
    for (const { serial } of rows) {
      database.sql(`UPDATE jobs SET status = 'running' WHERE serial = ?`).run(serial)
    }
    return rows.map((row) => ({ job: jobFromRow(row), userId: row.user_id as string }))
  })
}

/** Whatever counts as running begins anew, but for what really runs. */
export function queueInterruptedJobs(database: Database, running: readonly string[] = []): void {
  database
    .sql(
      `UPDATE jobs SET status = 'queued'
       WHERE ${unfinished} AND status = 'running' AND id NOT IN (SELECT value FROM json_each(?))`,
    )
    .run(JSON.stringify(running))
}

/** An ordinary end of the service leaves nothing running. Whatever runs thrice into a crash may be its cause. */
export function holdCrashedJobs(database: Database, kinds: readonly string[], reason: string): void {
  database.transaction(() => {
    database.sql(`UPDATE jobs SET crashes = crashes + 1 WHERE ${unfinished} AND status = 'running'`).run()
    database
      .sql(
        `UPDATE jobs SET status = 'needs_review', failure = ?, result = '{"can_recheck":true}'
         WHERE ${unfinished} AND status = 'running' AND crashes >= 3 AND kind IN (SELECT value FROM json_each(?))`,
      )
      .run(reason, JSON.stringify(kinds))
  })
}

/** What it knows already of its work, it keeps. */
export function queueHeldJob({ database, userId }: Store, id: string): void {
  database
    .sql(
      `UPDATE jobs SET status = 'queued', failure = NULL, crashes = 0 WHERE id = ? AND user_id = ? AND status = 'needs_review'`,
    )
    .run(id, userId)
}

/** Says whether the job hadn't ended yet: only one end counts. */
export function endJob(
  { database, userId }: Store,
  id: string,
  status: 'completed' | 'failed' | 'canceled',
  failure?: string,
): boolean {
  const ended = database
    .sql(
      `UPDATE jobs SET status = ?, failure = ?, ended_at = ? WHERE id = ? AND user_id = ? AND ${unfinished}`,
    )
    .run(status, failure ?? null, new Date().toISOString(), id, userId)
  return ended.changes === 1
}

export function storeResult(database: Database, id: string, result: Fields): void {
  database.sql('UPDATE jobs SET result = ? WHERE id = ?').run(JSON.stringify(result), id)
}

function jobFromRow(row: Fields): Job {
  return {
    id: row.id as string,
    kind: row.kind as string,
    status: row.status as Job['status'],
    task: JSON.parse(row.task as string),
    price: row.price as number,
    ...(row.result !== null && { result: JSON.parse(row.result as string) as Fields }),
    ...(row.failure !== null && { failure: row.failure as string }),
  }
}
