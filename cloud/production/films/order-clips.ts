import { batchShots } from '@/cloud/films/clip-batches/batch-shot'
import { beginBatch, orderBatch, storeBatch } from '@/cloud/films/clip-batches/order-batch'
import type { BatchOptions } from '@/cloud/films/clip-batches/stored-batch'
import { withdrawApproval } from '@/cloud/films/takes/take-approval'
import type { Store, StoredRecord } from '@/cloud/records/store'
import { MAX_BATCH_SHOTS } from '@/frontend/lib/films/clip-batches/clip-batch'
import type { Step, StepWork } from '../step-maker'
import { readShot, type SceneWork } from './scene-work'

/** Has the clips of a scene made in batches, as people would. What it gives begins them, and returns the batches. */
export async function orderClips(
  { shots, storyboard }: SceneWork,
  step: Step,
  work: StepWork,
): Promise<() => StoredRecord[]> {
  const { store, task } = step
  if (!storyboard) return () => []
  // What is ordered depends on the frames. Done anew, this changes nothing.
  store.database.transaction(() => {
    for (const shot of shots) beginWithApprovedFrame(shot, store)
  })
  const errand = work.errand(storyboard)
  const options = optionsFor(storyboard, shots, step)
  const batches = await Promise.all(
    Array.from({ length: Math.ceil(shots.length / MAX_BATCH_SHOTS) }, (_, place) => {
      const some = shots.slice(place * MAX_BATCH_SHOTS, (place + 1) * MAX_BATCH_SHOTS)
      return orderBatch(
        errand,
        some.map(({ id }) => id),
        options,
      )
    }),
  )
  return () =>
    batches.map((ordered) => {
      const batch = storeBatch(storyboard, ordered, store)
      return store.change(beginBatch(errand, batch, ordered), { production_task_id: task.id })
    })
}

function beginWithApprovedFrame(shot: StoredRecord, store: Store): void {
  const frame = readShot(shot, store).approved
  if (!frame) return
  const role = 'start_frame'
  withdrawApproval(store, store.children('take', shot), role)
  const fields = { media_asset_id: frame.media_asset_id, role, status: 'approved', quality_review: null }
  store.create('take', fields, { parent: shot })
}

/** Fine clips, where they are wanted and the models of all Shots offer them. */
function optionsFor(
  storyboard: StoredRecord,
  shots: readonly StoredRecord[],
  { config, task, store }: Step,
): BatchOptions {
  const usual: BatchOptions = {
    model: '',
    settings: { aspect_ratio: clipFormat(config.aspect_ratio) },
    ...(task.note && { direction: task.note }),
  }
  if (config.generation_strategy !== 'quality') return usual
  const fine = { ...usual, settings: { ...usual.settings, resolution: '1080p' } }
  const wanted = new Set(shots.map(({ id }) => id))
  const isOffered = batchShots(storyboard, fine, store).every(
    ({ record, shown }) => shown.ready || !wanted.has(record.id),
  )
  return isOffered ? fine : usual
}

/** Wide films are cut out of clips in 16:9. */
const clipFormat = (aspectRatio: string) => (['9:16', '1:1'].includes(aspectRatio) ? aspectRatio : '16:9')
