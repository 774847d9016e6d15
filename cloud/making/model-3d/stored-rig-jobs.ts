/*
 * Lists one user's character rigging runs for a model and turns a stored run into the status that
 * a client follows. The database gives only ids, and `findJob` loads each run. `shownRigJob` then
 * joins the run, its result and the share done into one answer, with `stageOf` naming the stage
 * while the run is still open.
 */
import type { Job } from '@/cloud/jobs/job-kind'
import { findJob } from '@/cloud/jobs/job-table'
import { findAsset } from '@/cloud/media/stored-assets'
import type { Store } from '@/cloud/records/store'
import type { RigJob } from '@/frontend/lib/media/rig-job'
import type { RigResult, RigTask } from './rig-job'

type StoredRigJob = Job & { task: RigTask }

/** The runs of a model, the newest first. */
export function rigJobsOf(store: Store, modelId: string): StoredRigJob[] {
  // An id whose job is no longer found becomes an empty array, which flattens away instead of
  // leaving a gap.
  return store.database
    .sql(
      `SELECT id FROM jobs WHERE kind = 'character_rigging' AND user_id = ? AND task ->> '$.modelId' = ?
       ORDER BY serial DESC`,
    )
    .all(store.userId, modelId)
    .flatMap(({ id }) => (findJob(store, id as string) as StoredRigJob | undefined) ?? [])
}

/** How a run stands, for whoever follows it; `share` tells how far it is, from 0 to 1. */
export function shownRigJob(store: Store, job: StoredRigJob, share: number): RigJob {
  const { id, task, price, failure } = job
  const { mediaId, anatomy, problem }: RigResult = job.result ?? {}
  const common = { id, version: task.version }
  // A completed run without a `mediaId` falls through to the next case, where it is shown as
  // unsupported with the result's `problem`.
  if (job.status === 'completed' && mediaId) {
    return {
      ...common,
      status: 'complete',
      progress: 100,
      rig_type: anatomy,
      actual_usd: price,
      actual_provider_credits: task.providerCredits,
      // It may have been deleted since.
      result_url: findAsset(store, mediaId)?.url,
    }
  }
  if (job.status === 'completed') {
    return { ...common, status: 'unsupported', progress: 100, error: problem }
  }
  if (job.status === 'failed' || job.status === 'canceled') {
    return { ...common, status: 'failed', progress: 100, error: failure }
  }
  return { ...common, status: stageOf(job.status, share), progress: Math.round(share * 100) }
}

/**
 * The two waiting statuses win over the share. Bounds belong to the later stage: 0.3 is already
 * `check_running`, 0.8 is `persisting`.
 */
function stageOf(status: string, share: number): string {
  if (status === 'needs_review') return 'manual_review'
  if (status === 'queued') return 'pending_import'
  if (share < 0.3) return 'import_running'
  if (share < 0.5) return 'check_running'
  return share < 0.8 ? 'rig_running' : 'persisting'
}
