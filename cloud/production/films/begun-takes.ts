import type { TakeTask } from '@/cloud/films/takes/take-generation'
import type { Job } from '@/cloud/jobs/job-kind'
import { findJob } from '@/cloud/jobs/job-table'
import type { GenerationTask } from '@/cloud/making/generations/generation-job'
import { findAssetByUrl } from '@/cloud/media/stored-assets'
import { Refusal } from '@/cloud/records/refusal'
import { sentNumber, sentText, sentTexts } from '@/cloud/records/sent-values'
import type { Fields } from '@/cloud/records/store'
import type { Step, StepResult } from '../step-maker'

const jobsIn = ({ task, store }: Step, name: 'begun' | 'newest'): Job[] =>
  sentTexts(task.output[name]).flatMap((id) => findJob(store, id) ?? [])

const shotOf = ({ task }: Job) => (task as GenerationTask<TakeTask>).task.shotId

/** What a task remembers of the frames and clips that it has begun. */
export const rememberBegun = ({ task }: Step, ids: readonly string[]): Fields => ({
  begun: [...sentTexts(task.output.begun), ...ids],
  newest: ids,
  newest_attempt: task.attempt_count,
})

/** What a task forgets once they are told. */
export const nothingBegun = { newest: undefined, newest_attempt: undefined }

/** Another attempt begins what is still missing. */
export function requireNoneFailed(step: Step): void {
  const { attempt_count, output } = step.task
  if (sentNumber(output.newest_attempt, 0) !== attempt_count) return
  const failed = jobsIn(step, 'newest').find(({ status }) => status === 'failed')
  if (failed) throw new Refusal(422, failed.failure ?? '')
}

/** What a person has stopped isn't begun again. */
export const canceledShots = (step: Step): Set<string> =>
  new Set(
    jobsIn(step, 'begun')
      .filter(({ status }) => status === 'canceled')
      .map(shotOf),
  )

/** The files that have come of the newest ones. */
export const madeTakes = (step: Step): NonNullable<StepResult['made']> =>
  jobsIn(step, 'newest').flatMap((job) => {
    const asset = findAssetByUrl(step.store, sentText(job.result?.url))
    if (!asset) return []
    const { type, thumbnail_url: thumbnail } = asset.summary
    return {
      kind: `generated_${type}`,
      url: asset.url,
      ...(type === 'video' && thumbnail && { metadata: { preview_url: thumbnail } }),
      entity_type: 'shot',
      entity_id: shotOf(job),
    }
  })
