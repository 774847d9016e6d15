/*
 * Turns chosen shots into a batch that can be reviewed and later begun. orderBatch asks for the
 * order of each clip and derives from it the items that a person reads. storeBatch keeps options
 * and items but not the orders, so these have to be made again before a start. beginBatch then
 * pairs fresh orders with the stored items by place, which is why both must come from the same
 * shots in the same sequence.
 */
import { randomUUID } from 'node:crypto'
import { requireCredits } from '@/cloud/jobs/credit-ledger'
import type { Order } from '@/cloud/making/generations/generator'
import { beginGeneration } from '@/cloud/making/generations/run-generation'
import type { VideoTask } from '@/cloud/making/video/video-generation'
import type { Store, StoredRecord } from '@/cloud/records/store'
import type { Errand } from '@/cloud/requests/family'
import { MAX_BATCH_SHOTS } from '@/frontend/lib/films/clip-batches/clip-batch'
import { text } from '@/frontend/lib/language/text'
import { sceneOfStoryboard } from '../shots/stored-shots'
import { clipGeneration, type TakeTask } from '../takes/take-generation'
import { type BatchShot, batchShots } from './batch-shot'
import { batchesOf, type BatchOptions, batchRefusal, storedBatch, type StoredItem } from './stored-batch'

/** Clips as they would be made now. */
export interface OrderedBatch {
  options: BatchOptions
  /**
   * The place in this list ties an item to its order: the item at place 2 describes the order at
   * place 2.
   */
  items: StoredItem[]
  orders: Order<TakeTask<VideoTask>>[]
}

/** Finds out what the clips of these shots would be made of and cost. Nothing is stored. */
export async function orderBatch(
  errand: Errand,
  shotIds: readonly string[],
  options: BatchOptions,
): Promise<OrderedBatch> {
  // A shot chosen twice counts once: ['a', 'b', 'a'] leaves two ids.
  const ids = new Set(shotIds)
  if (ids.size === 0 || ids.size > MAX_BATCH_SHOTS) {
    throw batchRefusal(text('Choose between 1 and 24 Shots.'))
  }
  const shots = requireShots(errand, [...ids], options)
  // Puts the shot's record and request in place of the errand's own. If one order fails, the whole
  // batch fails.
  const orders = await Promise.all(
    shots.map(({ record, request }) => clipGeneration.order({ ...errand, record, body: request })),
  )
  const items = shots.flatMap(({ shown }, place): StoredItem[] => {
    const order = orders[place]
    if (!order) return []
    const { price, prompt, task, model } = order
    // The resolution below is named after the shorter side, so 1280 by 720 and 720 by 1280 both
    // give 720p.
    const { width = 0, height = 0, sound } = task.task.clip ?? {}
    return [
      {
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
        request_hash: task.record.request_hash ?? '',
      },
    ]
  })
  return { options, items, orders }
}

/** In the order of the sequence, whatever order they were chosen in. */
function requireShots(
  { store, record }: Pick<Errand, 'store' | 'record'>,
  ids: readonly string[],
  options: BatchOptions,
): BatchShot[] {
  const shots = batchShots(record, options, store).filter((shot) => ids.includes(shot.record.id))
  // Fewer shots than ids means that one wasn't found. This needs ids without duplicates:
  // orderBatch removes them, and stored items come from there.
  if (shots.length < ids.length) {
    throw batchRefusal(text('A selected Shot is no longer part of this sequence. Review generation again.'))
  }
  const reason = shots.find(({ shown }) => !shown.ready)?.shown.reason
  if (reason) throw batchRefusal(reason)
  return shots
}

/** Keeps a batch for review. Only the latest one can still be started. */
export function storeBatch(
  storyboard: StoredRecord,
  { options, items }: OrderedBatch,
  store: Store,
): StoredRecord {
  // Batches that have begun must stay, as their items lead to the jobs.
  for (const batch of batchesOf(storyboard, store)) if (!storedBatch(batch).started_at) store.remove(batch)
  return store.create('clipBatch', { options, items }, { parent: storyboard })
}

/** Begins all clips of a stored batch, or none, as they were ordered. Runs in a transaction. */
export function beginBatch(
  errand: Errand,
  batch: StoredRecord,
  { options, orders }: OrderedBatch,
): StoredRecord {
  const { store, record: storyboard } = errand
  const { items } = storedBatch(batch)
  // Asked again for its refusals alone, because shots may have changed while the orders were
  // awaited.
  requireShots(
    errand,
    items.map((item) => item.shot_id),
    options,
  )
  // Weighs the sum before the first clip begins: three clips at 0.5 are asked for as 1.5.
  requireCredits(
    store,
    orders.reduce((total, { price }) => total + price, 0),
  )
  const owner = {
    universeId: errand.within('universe').id,
    projectId: errand.within('movie').id,
    entityType: 'scene',
    entityId: sceneOfStoryboard(storyboard, store).id,
  }
  // Each generation gets the id of the stored item, not the new one that orderBatch drew for the
  // second order. By that id findJob later leads from an item to its job.
  for (const [place, order] of orders.entries()) {
    beginGeneration(errand, clipGeneration, order, owner, items[place]?.id)
  }
  // This mark ends the draft: a further start only shows the batch, and storeBatch no longer
  // removes it.
  return store.change(batch, { started_at: new Date().toISOString() })
}
