import { toProxy3DMediaUrl } from '@/frontend/lib/media/media-urls'
import type { AtlasJob, AtlasJobView } from './set-job'

/** Which job somebody looks at, and which of its views they have chosen. */
export interface SetSelection {
  jobId?: string
  /** All of them, until somebody chooses. */
  frames?: readonly number[]
}

/** Files are stored under addresses of several forms. */
export const isSameSplat = (one: string | undefined, other: string | undefined): boolean =>
  Boolean(one && other) && toProxy3DMediaUrl(one ?? '') === toProxy3DMediaUrl(other ?? '')

/** Without a choice, it is the newest job, or the one that built the set with which somebody began. */
export const shownJob = (
  jobs: readonly AtlasJob[],
  { jobId }: SetSelection,
  initialSplat?: string,
): AtlasJob | undefined =>
  jobs.find(({ id }) => id === jobId) ??
  (initialSplat ? jobs.find(({ output }) => isSameSplat(output?.splat_url, initialSplat)) : jobs[0])

/** The numbers of a job's chosen views, the lowest first. */
export function chosenFrames(job: AtlasJob | undefined, { jobId, frames }: SetSelection): number[] {
  // Of a view whose picture is missing, nothing can be made.
  const usable = (job?.output?.views ?? []).flatMap(({ url }, frame) => (url ? frame : []))
  return frames && job?.id === jobId ? usable.filter((frame) => frames.includes(frame)) : usable
}

export const viewsAt = (job: AtlasJob | undefined, frames: readonly number[]): AtlasJobView[] =>
  frames.flatMap((frame) => job?.output?.views?.[frame] ?? [])
