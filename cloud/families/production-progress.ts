/*
 * Sums up where the production of a sequence stands: its last keyframe sheet, and the started
 * batch that needs attention, with the number of clips waiting for review. Batches that are still
 * drafts are left out, so a mere preview does not show up here.
 */
import type { ProductionProgress } from '@/frontend/lib/storyboards/clip-batches/production-progress'
import { batchesOf, shownBatch, storedBatch, waitsForReview } from '../clip-batches/stored-batch'
import type { Call, RouteGroup } from '../records/family'

/** What is to be done next for a sequence. */
export const productionProgress: RouteGroup = {
  routes: [
    {
      method: 'GET',
      path: '/universes/:universe/movies/:movie/storyboards/:storyboard/production-progress',
      answer: 'envelope',
      run: readProgress,
    },
  ],
}

function readProgress({ store, record: storyboard }: Call): ProductionProgress {
  const batches = batchesOf(storyboard, store)
    .filter((batch) => storedBatch(batch).started_at)
    .map((record) => {
      const { batch, items } = shownBatch(record, store)
      const ready = items.filter((item) => waitsForReview(item, store))
      return { id: batch.id, isRunning: batch.status === 'running', readyClips: ready.length }
    })
  // Long sequences take several batches: an earlier one may still wait for somebody.
  const next = batches.find(({ isRunning, readyClips }) => isRunning || readyClips > 0) ?? batches[0]
  return {
    sheet_id: store.children('keyframeSheet', storyboard).at(-1)?.id ?? '',
    batch_id: next?.id ?? '',
    ready_clips: next?.readyClips ?? 0,
    batch_running: next?.isRunning ?? false,
  }
}
