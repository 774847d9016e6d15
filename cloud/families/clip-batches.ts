/*
 * Lets the clips of several shots be reviewed first and then begun together. `preview` stores a
 * batch with a price and a request hash for each shot; `start` orders the same shots again and
 * goes ahead only if both still match. Each item's id is passed on to its generation, and by that
 * id `cancelQueued` later finds the jobs that still wait. `approve` picks takes among the batch's
 * items.
 */
import { randomUUID } from 'node:crypto'
import { text } from '@/frontend/lib/language/text'
import {
  type ClipBatchEntry,
  type ClipBatchInspection,
  type ClipBatchOptions,
  MAX_BATCH_SHOTS,
} from '@/frontend/lib/storyboards/clip-batches/clip-batch'
import { type BatchShot, batchShots } from '../clip-batches/batch-shot'
import {
  batchesOf,
  batchRefusal,
  requireBatch,
  shownBatch,
  storedBatch,
  type StoredItem,
  takeOfItem,
} from '../clip-batches/stored-batch'
import { requireCredits } from '../credits/credit-ledger'
import { beginGeneration } from '../generations/run-generation'
import { clipGeneration } from '../generations/take-generation'
import { findJob } from '../jobs/job-table'
import type { Call, RouteGroup } from '../records/family'
import { sentRecord, sentText, sentTexts } from '../records/sent-values'
import type { Fields } from '../records/store'
import { sceneOfStoryboard } from '../storyboards/stored-shots'
import { approveTake } from '../storyboards/take-approval'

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
 * Leaves out settings that can't be used instead of refusing them: an `aspect_ratio` of '4:3' is
 * dropped, and so is a `generate_audio` of 'yes'. A `generate_audio` of false is kept, because its
 * type is tested and not its truth.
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
  const options = sentOptions(body)
  // A set, so that a shot sent twice counts once and gets one item. `requireShots` compares counts
  // and relies on this.
  const ids = new Set(sentTexts(body.shot_ids))
  if (ids.size === 0 || ids.size > MAX_BATCH_SHOTS) {
    throw batchRefusal(text('Choose between 1 and 24 Shots.'))
  }
  const shots = requireShots(call, [...ids], options)
  const orders = await Promise.all(shots.map((shot) => orderClip(call, shot)))
  // `orders` has the same order as `shots`, so `place` pairs the two. The shorter side names the
  // resolution: 1280 by 720 is kept as 720p.
  const items = shots.map((shot, place): StoredItem => {
    const { shown } = shot
    const { price = 0, prompt, task, model = '' } = orders[place] ?? {}
    const { width = 0, height = 0, sound } = task?.task.clip ?? {}
    return {
      id: randomUUID(),
      shot_id: shown.shot_id,
      label: shown.label,
      model,
      duration: shown.duration ?? 0,
      max_cost_usd: price,
      start_image: shown.start_image,
      end_image: shown.end_image,
      generation_inputs: {
        settings: {
          resolution: `${Math.min(width, height)}p`,
          aspect_ratio: shown.format,
          generate_audio: sound,
        },
        prompt,
      },
      request_hash: task?.record.request_hash ?? '',
    }
  })
  // Removing the old review and storing the new one belong together, so that a failure doesn't
  // lose the old one without a replacement.
  return store.database.transaction(() => {
    // Only the latest review can still be started.
    for (const batch of batchesOf(storyboard, store)) if (!storedBatch(batch).started_at) store.remove(batch)
    return shownBatch(store.create('clipBatch', { options, items }, { parent: storyboard }), store)
  })
}

/** In the order of the sequence, whatever order they were chosen in. */
function requireShots(
  { store, record }: Call,
  ids: readonly string[],
  options: ClipBatchOptions,
): BatchShot[] {
  // Filtering the storyboard's own list gives the order of the sequence. An id that isn't in it
  // just goes missing, which the count reveals: three ids with two shots found are refused.
  const shots = batchShots(record, options, store).filter((shot) => ids.includes(shot.record.id))
  if (shots.length < ids.length) {
    throw batchRefusal(text('A selected Shot is no longer part of this sequence. Review generation again.'))
  }
  // One shot that isn't ready holds back the whole batch, and the first such shot gives the
  // reason.
  const reason = shots.find(({ shown }) => !shown.ready)?.shown.reason
  if (reason) throw batchRefusal(reason)
  return shots
}

/**
 * Puts the shot and its request in place of the call's own record and body, so that the order is
 * made as if that shot had been asked for.
 */
const orderClip = (call: Call, { record, request }: BatchShot) =>
  clipGeneration.order({ ...call, record, body: request })

/** Begins all clips of a batch, or none. Asked again, it tells what the first start has begun. */
async function start(call: Call): Promise<ClipBatchEntry> {
  const { store, record: storyboard, body } = call
  // Reads the batch anew at each use, since it may change while the orders are awaited.
  const read = () => requireBatch(storyboard, body.id, store)
  const { started_at, items, options } = storedBatch(read())
  if (started_at) return shownBatch(read(), store)

  const ids = items.map((item) => item.shot_id)
  const orders = await Promise.all(requireShots(call, ids, options).map((shot) => orderClip(call, shot)))
  // Items were stored in the order of the sequence and the orders come in it too, so they are
  // compared by place. A price that went from 0.40 to 0.50 stops the start even if the request is
  // the same.
  const isAsReviewed = items.every(({ max_cost_usd, request_hash }, place) => {
    const { price, task } = orders[place] ?? {}
    return price === max_cost_usd && task?.record.request_hash === request_hash
  })
  if (!isAsReviewed) {
    throw batchRefusal(
      text('Shots of this batch have changed since you reviewed it. Review generation again.'),
    )
  }
  return store.database.transaction(() => {
    // Another start may have come first while the pictures were read.
    if (storedBatch(read()).started_at) return shownBatch(read(), store)
    // The shots may have changed during the wait too, so they are looked up again before anything
    // is spent.
    requireShots(call, ids, options)
    // The sum is required before the first clip begins: three clips at 0.40 need 1.20, and credits
    // for only two of them begin none.
    requireCredits(
      store,
      orders.reduce((total, { price }) => total + price, 0),
    )
    const owner = {
      universeId: call.within('universe').id,
      projectId: call.within('movie').id,
      entityType: 'scene',
      entityId: sceneOfStoryboard(storyboard, store).id,
    }
    for (const [place, order] of orders.entries()) {
      beginGeneration(call, clipGeneration, order, owner, items[place]?.id)
    }
    return shownBatch(store.change(read(), { started_at: new Date().toISOString() }), store)
  })
}

function cancelQueued({ store, jobs, record, body }: Call): ClipBatchEntry {
  const batch = requireBatch(record, body.id, store)
  for (const { id } of storedBatch(batch).items) {
    // Jobs that already run or have ended are left alone.
    if (findJob(store, id)?.status === 'queued') jobs.cancel(store, id)
  }
  return shownBatch(store.change(batch, { cancel_queued: true }), store)
}

function approve({ store, record, body }: Call): ClipBatchEntry {
  const batch = requireBatch(record, body.id, store)
  const { items } = storedBatch(batch)
  for (const id of sentTexts(body.item_ids)) {
    const item = items.find((one) => one.id === id)
    // An id that belongs to no item of this batch is refused in the same way as an item without a
    // take.
    const take = item && takeOfItem(item, store)
    if (!take) throw batchRefusal(text('A selected Clip is no longer a Take of its Shot.'))
    approveTake(store, take)
  }
  return shownBatch(batch, store)
}
