import type { AtlasJob } from './set-job'

/** The files of built sets are named after their jobs. */
export const jobIdFromSplatUrl = (address: string): string | undefined =>
  /\/splats\/atlas\/([\da-f-]+)\.spz(?:$|[?#])/i.exec(address)?.[1]

/** A job and those whose views it goes back to, the nearest first. Jobs of other clients may name each other. */
function lineOf(jobs: readonly AtlasJob[], jobId: string | undefined): AtlasJob[] {
  const line = new Set<AtlasJob>()
  let job = jobs.find(({ id }) => id === jobId)
  while (job && !line.has(job)) {
    line.add(job)
    const source = job.source_job_id
    job = jobs.find(({ id }) => id === source)
  }
  return [...line]
}

/** The stored layout from which a job was made, directly or by way of others. */
export const jobSceneRevision = (jobs: readonly AtlasJob[], jobId: string | undefined): string | undefined =>
  lineOf(jobs, jobId).find(({ scene_revision }) => scene_revision)?.scene_revision

/** Whether a set still shows the layout of its place. */
export type LayoutLink = 'unlinked' | 'changed' | 'current'

export function layoutLinkState(
  jobs: readonly AtlasJob[],
  jobId: string | undefined,
  currentRevision: string | undefined,
  hasUnsavedEdits: boolean,
): LayoutLink {
  const revision = jobSceneRevision(jobs, jobId)
  if (!revision || !currentRevision) return 'unlinked'
  return hasUnsavedEdits || revision !== currentRevision ? 'changed' : 'current'
}

const longestHistory = 32

/**
 * A job and its sources, up to the one that was made from a layout. Those that aren't listed are read one by one;
 * when that fails, so does the whole history.
 */
export async function jobSourceHistory(
  job: AtlasJob,
  jobs: readonly AtlasJob[],
  readJob: (id: string) => Promise<AtlasJob | undefined>,
): Promise<AtlasJob[]> {
  const history: AtlasJob[] = []
  let next: AtlasJob | undefined = job
  while (next && history.length < longestHistory && !history.some(({ id }) => id === next?.id)) {
    history.push(next)
    const source: string | undefined = next.scene_revision ? undefined : next.source_job_id
    next = source ? (jobs.find(({ id }) => id === source) ?? (await readJob(source))) : undefined
  }
  return history
}
