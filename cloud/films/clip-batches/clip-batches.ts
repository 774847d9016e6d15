/*
 * Serves the requests by which the clips of several shots are looked over, priced, begun, canceled
 * and approved as one batch. Preview stores a draft with the price and request hash of each clip;
 * start orders the same clips again and begins them if both still match. The progress of a clip
 * isn't kept in the batch: it comes from the job that has the item's id, so answers are built anew
 * by shownBatch. Preview and start await their orders first and write afterwards, inside a
 * transaction.
 */
import { findJob } from '@/cloud/jobs/job-table'
import { sentRecord, sentText, sentTexts } from '@/cloud/records/sent-values'
import type { Fields } from '@/cloud/records/store'
import type { Call, RouteGroup } from '@/cloud/requests/family'
import type {
  ClipBatchEntry,
  ClipBatchInspection,
  ClipBatchOptions,
} from '@/frontend/lib/films/clip-batches/clip-batch'
import { text } from '@/frontend/lib/language/text'
import { approveTake } from '../takes/take-approval'
import { batchShots } from './batch-shot'
import { beginBatch, orderBatch, storeBatch } from './order-batch'
import { batchesOf, batchRefusal, requireBatch, shownBatch, storedBatch, takeOfItem } from './stored-batch'

const path = '/universes/:universe/movies/:movie/storyboards/:storyboard/clip-batches'

/** The clips of many shots, begun together. Each is made as the shot's own next clip would be. */
export const clipBatches: RouteGroup = {
  routes: [
    { method: 'POST', path: `${path}/inspect`, answer: 'envelope', run: inspect },
    { method: 'POST', path: `${path}/preview`, answer: 'envelope', runAsync: preview },
    { method: 'POST', path: `${path}/start`, answer: 'envelope', runAsync: start },
    { method: 'POST', path: `${path}/cancel-queued`, answer: 'envelope', run: cancelQueued },
    { method: 'POST', path: `${path}/approve`, answer: 'envelope', run: approve },
  ],
}

function inspect({ store, record: storyboard, body }: Call): ClipBatchInspection {
  return {
    shots: batchShots(storyboard, sentOptions(body), store).map(({ shown }) => shown),
    batches: batchesOf(storyboard, store).map((batch) => shownBatch(batch, store)),
  }
}

const formats = ['9:16', '16:9', '1:1']

/**
 * Leaves out what it can't use instead of refusing it: an empty resolution, a format outside the
 * list, a sound setting that is no boolean. Sound is checked by type and not by truth, so {
 * aspect_ratio: '4:3', generate_audio: false } still gives { generate_audio: false }.
 */
function sentOptions({ model, settings }: Fields): ClipBatchOptions {
  const { resolution, aspect_ratio, generate_audio } = sentRecord(settings)
  return {
    model: sentText(model),
    settings: {
      ...(sentText(resolution) && { resolution: sentText(resolution) }),
      ...(formats.includes(aspect_ratio as string) && { aspect_ratio: aspect_ratio as string }),
      ...(typeof generate_audio === 'boolean' && { generate_audio }),
    },
  }
}

/** Stores what would be made and what it may cost. Nothing begins. */
async function preview(call: Call): Promise<ClipBatchEntry> {
  const { store, record: storyboard, body } = call
  const batch = await orderBatch(call, sentTexts(body.shot_ids), sentOptions(body))
  // Removing older drafts and creating the new one belong together, so they share a transaction,
  // which starts when the awaiting is over.
  return store.database.transaction(() => shownBatch(storeBatch(storyboard, batch, store), store))
}

/** Begins all clips of a batch, or none. Asked again, it tells what the first start has begun. */
async function start(call: Call): Promise<ClipBatchEntry> {
  const { store, record: storyboard, body } = call
  // Looks the batch up again at each call, since its record may change while the order is awaited.
  const read = () => requireBatch(storyboard, body.id, store)
  const { started_at, items, options } = storedBatch(read())
  if (started_at) return shownBatch(read(), store)

  const ids = items.map((item) => item.shot_id)
  // Orders with the stored options and not with what this request sends, so that like is compared
  // with like.
  const now = await orderBatch(call, ids, options)
  // Compares by place, as both lists follow the sequence. A clip reviewed at 0.40 that would now
  // cost 0.50 stops the whole batch, and so does an item that has no counterpart.
  const isAsReviewed = items.every(
    ({ max_cost_usd, request_hash }, place) =>
      now.items[place]?.max_cost_usd === max_cost_usd && now.items[place].request_hash === request_hash,
  )
  if (!isAsReviewed) {
    throw batchRefusal(
      text('Shots of this batch have changed since you reviewed it. Review generation again.'),
    )
  }
  return store.database.transaction(() => {
    // Another start may have come first while the pictures were read.
    if (storedBatch(read()).started_at) return shownBatch(read(), store)
    return shownBatch(beginBatch(call, read(), now), store)
  })
}

function cancelQueued({ store, jobs, record, body }: Call): ClipBatchEntry {
  const batch = requireBatch(record, body.id, store)
  // Jobs that already run go on, and finished ones keep their result.
  for (const { id } of storedBatch(batch).items) {
    if (findJob(store, id)?.status === 'queued') jobs.cancel(store, id)
  }
  return shownBatch(store.change(batch, { cancel_queued: true }), store)
}

function approve({ store, record, body }: Call): ClipBatchEntry {
  const batch = requireBatch(record, body.id, store)
  const { items } = storedBatch(batch)
  for (const id of sentTexts(body.item_ids)) {
    const item = items.find((one) => one.id === id)
    const take = item && takeOfItem(item, store)
    // An id that isn't in this batch ends here too, just like an item whose take is gone.
    if (!take) throw batchRefusal(text('A selected Clip is no longer a Take of its Shot.'))
    approveTake(store, take)
  }
  return shownBatch(batch, store)
}
