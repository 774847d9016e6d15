import { text } from '@/frontend/lib/language/text'
import type { AtlasJob, AtlasJobStatus, AtlasTask } from './set-job'

type Labels<Kind extends string> = Readonly<Partial<Record<Kind, string>>>

const atlasTaskLabels: Labels<AtlasTask> = {
  atlasTextToImage: text('Generate starting image'),
  images2PosedRGBD: text('Register references'),
  atlasGenerate: text('Generate camera views'),
  atlasChisel: text('Edit scene views'),
  posedImages2Splats: text('Reconstruct set'),
} satisfies Record<AtlasTask, string>

const atlasStatusLabels: Labels<AtlasJobStatus> = {
  queued: text('Queued'),
  running: text('Working'),
  completed: text('Ready'),
  failed: text('Failed'),
  needs_review: text('Needs review'),
} satisfies Record<AtlasJobStatus, string>

/** What became of the money that was set aside for a job. Until it has ended, that is held. */
const atlasMoneyLabels: Labels<AtlasJobStatus> = { completed: text('Spent'), failed: text('Returned') }

/** Of a reconstruction, how thorough it is. */
const qualityLabel = ({ task, quality }: Pick<AtlasJob, 'task' | 'quality'>) =>
  task === 'posedImages2Splats' ? (quality === 'draft' ? text('Draft') : text('Refined')) : undefined

/** Whether a job has built a set that is no longer there. */
export const isSetDeleted = ({
  task,
  status,
  output,
}: Pick<AtlasJob, 'task' | 'status' | 'output'>): boolean =>
  task === 'posedImages2Splats' && status === 'completed' && !output?.splat_url

/** What is written of a job in every list. A newer service may know further tasks, which are called as it calls them. */
export const jobWords = (job: Pick<AtlasJob, 'task' | 'quality' | 'status' | 'output'>) => ({
  task: atlasTaskLabels[job.task] ?? job.task,
  quality: qualityLabel(job),
  status: isSetDeleted(job) ? text('Deleted') : (atlasStatusLabels[job.status] ?? job.status),
  money: atlasMoneyLabels[job.status] ?? text('Held'),
})

export function atlasProgressText({ task, quality, status }: Pick<AtlasJob, 'task' | 'quality' | 'status'>) {
  if (status === 'queued') return text('Waiting to start')
  if (task === 'atlasChisel') return text('Rendering consistent camera views and depth')
  if (task !== 'posedImages2Splats') return text('Preparing scene views')
  return quality === 'draft' ? text('Building the preview') : text('Refining the 3D reconstruction')
}
