import type { Store, StoredRecord } from '@/cloud/records/store'
import type { Call, RouteGroup } from '@/cloud/requests/family'
import type { ProductionProgress } from '@/frontend/lib/films/clip-batches/production-progress'
import { batchesOf, shownBatch, storedBatch, waitsForReview } from '../clip-batches/stored-batch'
import { frameStates } from '../keyframe-sheets/frame-states'
import { sheetsOf } from '../keyframe-sheets/stored-sheet'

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
    sheet_id: sheetToResume(storyboard, store, next !== undefined),
    batch_id: next?.id ?? '',
    ready_clips: next?.readyClips ?? 0,
    batch_running: next?.isRunning ?? false,
  }
}

/** A start that follows the end before it needs nothing of its own. */
const settled = new Set(['inserted', 'preserved', 'linked', 'deleted'])

/** The last sheet. Once clips were made, one whose frames have all reached their Shots leads nowhere. */
function sheetToResume(storyboard: StoredRecord, store: Store, hasClips: boolean): string {
  const sheet = sheetsOf(storyboard, store).at(-1)
  // A frame that was made did, though somebody may have taken it out again.
  const isDone =
    hasClips &&
    sheet &&
    frameStates(sheet, store).every(({ status, frame }) => settled.has(status) || frame.media_asset_id)
  return isDone ? '' : (sheet?.id ?? '')
}
