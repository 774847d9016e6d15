/*
 * Reads what one run has brought forth, in the shapes that clients get: its files and their
 * origins, what checks have said, and which panels or Shots are finished. Findings and evidence
 * share one filter over the tasks, so both speak of the same checks; the rest query their tables
 * directly.
 */
import type { Store, StoredRecord } from '@/cloud/records/store'
import type { ArtifactLineageLink, ProductionArtifact } from '@/frontend/lib/production/run-results'
import type { TaskReview } from '../step-maker'
import { tasksWhere } from '../stored-task'

/** Newest first. */
export function artifactsOf(run: StoredRecord, { database }: Store): ProductionArtifact[] {
  // Sorting by `serial` doesn't depend on `created_at`, which may be equal for results recorded
  // together.
  const rows = database
    .sql(`SELECT id, kind, url, preview_url, entity_type, entity_id, created_at FROM production_artifacts
       WHERE run_id = ? ORDER BY serial DESC`)
    .all(run.id) as (Omit<ProductionArtifact, 'metadata'> & { preview_url: string | null })[]
  // `preview_url` is a column in the table but a part of `metadata` for clients. A null or empty
  // address adds no key at all.
  return rows.map(({ url, preview_url, ...artifact }) => ({
    ...artifact,
    ...(url && { url }),
    ...(preview_url && { metadata: { preview_url } }),
  }))
}

/** Each result with its task, and with the jobs that made it. */
export const lineageOf = (run: StoredRecord, { database }: Store): ArtifactLineageLink[] =>
  database
    .sql(
      `SELECT id AS artifact_id, 'task' AS source_type, task_id AS source_id FROM production_artifacts WHERE run_id = @run
       -- Left to itself, the database compares every result with every job.
       UNION ALL SELECT made.id, 'job', job_id FROM production_artifacts AS made
       CROSS JOIN production_jobs AS job ON job.run_id = made.run_id AND job.task_id = made.task_id
       WHERE made.run_id = @run`,
    )
    .all({ run: run.id }) as unknown as ArtifactLineageLink[]

/**
 * Callers read `review` without testing for it, so each task that passes this filter must have
 * one.
 */
const checks = `run_id = ? AND kind IN ('qa', 'continuity') AND status = 'succeeded' ORDER BY serial`

/**
 * A finding gets its id from its task and its place in the list: the second one of task `t1`
 * becomes `t1-1`.
 */
export const findingsOf = (run: StoredRecord, store: Store) =>
  tasksWhere(checks, [run.id], store).flatMap(({ id, review }) =>
    ((review as TaskReview).findings ?? []).map((title, place) => ({
      id: `${id}-${place}`,
      task_id: id,
      title,
    })),
  )

/** What was looked at, also where nothing was found. */
export const evidenceOf = (run: StoredRecord, store: Store) =>
  tasksWhere(checks, [run.id], store).map(({ id, name, review, updated_at }) => ({
    id,
    title: name,
    summary: (review as TaskReview).summary,
    created_at: updated_at,
  }))

/** The panels and Shots that have got their picture or clip. */
export const readyPanelsOf = (run: StoredRecord, { database }: Store) =>
  database
    .sql(
      `SELECT id AS task_id, part_id AS sequence_id, target_type, target_id, input ->> '$.place' AS panel_index
       FROM production_tasks WHERE run_id = ? AND kind IN ('panel_art', 'clip_generation') AND status = 'succeeded'
       ORDER BY serial`,
    )
    .all(run.id)
