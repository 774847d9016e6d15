import type { Job } from '@/cloud/jobs/job-kind'
import { findJob } from '@/cloud/jobs/job-table'
import type { Store } from '@/cloud/records/store'
import type { ExportTask } from './export-job'

const theirs = "FROM jobs WHERE kind = 'cut_export' AND user_id = ?"

export type ExportOfCut = Job & { task: ExportTask }

/** The export that an earlier request with the same key began. */
export const findRepeatedExport = (store: Store, cutId: string, requestKey: string) =>
  findExport(store, "AND task ->> '$.cut.id' = ? AND task ->> '$.requestKey' = ?", cutId, requestKey)

export const findExportOfCut = (store: Store, cutId: string, id: string) =>
  findExport(store, "AND task ->> '$.cut.id' = ? AND id = ?", cutId, id)

export const findExportUnderWay = (store: Store, cutId: string) =>
  findExport(store, "AND ended_at IS NULL AND task ->> '$.cut.id' = ?", cutId)

function findExport(store: Store, where: string, ...values: string[]): ExportOfCut | undefined {
  const row = store.database
    .sql(`SELECT id ${theirs} ${where} ORDER BY serial DESC LIMIT 1`)
    .get(store.userId, ...values)
  return row && (findJob(store, row.id as string) as ExportOfCut | undefined)
}

/** What this month's exports have taken of the allowance. Those that failed took nothing. */
export function usedAllowance({ database, userId }: Store, now = new Date()): number {
  const month = new Date(Date.UTC(now.getUTCFullYear(), now.getUTCMonth())).toISOString()
  const row = database
    .sql(
      `SELECT sum(task ->> '$.allowanceSeconds') AS seconds ${theirs}
       AND created_at >= ? AND status NOT IN ('failed', 'canceled')`,
    )
    .get(userId, month)
  return (row?.seconds as number | null) ?? 0
}

/** The exports of everybody that come before one, the first of them perhaps under way. */
export function exportsBefore({ database }: Store, id: string): { id: string; duration: number }[] {
  return database
    .sql(
      `SELECT id, task ->> '$.duration' AS duration FROM jobs
       WHERE ended_at IS NULL AND kind = 'cut_export' AND serial < (SELECT serial FROM jobs WHERE id = ?)
       ORDER BY serial`,
    )
    .all(id) as { id: string; duration: number }[]
}
