/*
 * Reads batches back and tells how they stand. A stored batch holds what was reviewed and a few
 * marks; shownBatch joins it with the jobs of its items and works out status, money and progress
 * at each reading. A completed job alone doesn't make a clip ready: takeOfItem must still find its
 * take in the shot, by way of the media asset. The last two functions build on this to tell
 * whether a clip still waits for somebody's judgement.
 */
import type { Job } from '@/cloud/jobs/job-kind'
import { findJob } from '@/cloud/jobs/job-table'
import { findAssetByUrl } from '@/cloud/media/stored-assets'
import { Refusal } from '@/cloud/records/refusal'
import type { Store, StoredRecord } from '@/cloud/records/store'
import type {
  ClipBatchEntry,
  ClipBatchItem,
  ClipBatchOptions,
} from '@/frontend/lib/films/clip-batches/clip-batch'
import { text } from '@/frontend/lib/language/text'
import { siblingsOf } from '../shots/stored-shots'
import { flaggedSentence, isFlagged } from '../takes/take-approval'

/** A batch as it was reviewed. What became of its clips is told by the jobs that have their ids. */
export interface StoredBatch {
  options: BatchOptions
  items: StoredItem[]
  /** Missing while it is a draft. */
  started_at?: string
  /**
   * Remembers that canceling was asked for. How each clip stands is still told by its job.
   */
  cancel_queued?: boolean
  /** The work of a production that has begun it. */
  production_task_id?: string
}

export interface BatchOptions extends ClipBatchOptions {
  /** What is wanted of all clips, beside what their Shots say. */
  direction?: string
}

/**
 * Lacks the four fields that progressOf works out, so that no outdated progress can be stored.
 */
export type StoredItem = Omit<ClipBatchItem, 'status' | 'approved' | 'result_url' | 'error'> & {
  /** Changes with all that the clip is made from. */
  request_hash: string
}

export const batchRefusal = (sentence: string, status = 422) =>
  new Refusal(status, sentence, { error_code: 'clip_batch_validation' })

/**
 * A cast without a check, so the shape rests on what storeBatch and beginBatch write.
 */
export const storedBatch = ({ fields }: StoredRecord) => fields as unknown as StoredBatch

/** Newest first. */
export const batchesOf = (storyboard: StoredRecord, store: Store): StoredRecord[] =>
  store.children('clipBatch', storyboard).toReversed()

/**
 * An id that is no string, one that isn't found and one from another storyboard all get the same
 * 404.
 */
export function requireBatch(storyboard: StoredRecord, id: unknown, store: Store): StoredRecord {
  const batch = typeof id === 'string' ? store.find('clipBatch', id) : undefined
  if (batch?.parentId === storyboard.id) return batch
  throw batchRefusal(text('This batch is no longer available here. Review generation again.'), 404)
}

/**
 * Takes held, spent and returned money from the jobs. With three jobs priced at 1, one running,
 * one completed at a cost of 0.75 and one canceled, 1 is held, 0.75 is spent and 0.25 + 1 = 1.25
 * is returned, which adds up to 3. An item without a job adds nothing, so a draft shows three
 * zeros beside its highest cost.
 */
export function shownBatch(record: StoredRecord, store: Store): ClipBatchEntry {
  const { items, started_at, cancel_queued = false } = storedBatch(record)
  // Keeps a place for an item without a job, because the items below look up their job by place.
  const jobs = items.map(({ id }) => findJob(store, id))
  const sum = (amountOf: (job: Job) => number) =>
    jobs.reduce((total, job) => total + (job ? amountOf(job) : 0), 0)
  return {
    batch: {
      id: record.id,
      status: started_at ? statusOf(jobs) : 'draft',
      created_at: record.createdAt,
      max_cost_usd: items.reduce((total, item) => total + item.max_cost_usd, 0),
      ...(started_at && { credit_reservation: record.id }),
      held_usd: sum((job) => (isUnderWay(job) ? job.price : 0)),
      spent_usd: sum(costOf),
      returned_usd: sum((job) => (isUnderWay(job) ? 0 : job.price - costOf(job))),
      cancel_queued,
    },
    items: items.map(({ request_hash: _hash, ...item }, place) => ({
      ...item,
      ...progressOf(item, jobs[place], store),
    })),
  }
}

const isUnderWay = (job: Job | undefined) => job?.status === 'queued' || job?.status === 'running'

/**
 * One job under way keeps the batch running. After that it is canceled only if all its jobs were:
 * one completed and two canceled clips make a completed batch.
 */
function statusOf(jobs: readonly (Job | undefined)[]) {
  if (jobs.some(isUnderWay)) return 'running'
  return jobs.every((job) => job?.status === 'canceled') ? 'canceled' : 'completed'
}

/**
 * Prefers the cost reported with the result, even a cost of 0, and falls back to the price when
 * there is none.
 */
const costOf = ({ status, result, price }: Job) =>
  status === 'completed' ? ((result?.usage as { cost?: number } | undefined)?.cost ?? price) : 0

/** The take that an item has become. */
export function takeOfItem({ id, shot_id }: Pick<StoredItem, 'id' | 'shot_id'>, store: Store) {
  // Goes from the item to its job, from the job's address to the asset, and from the asset to the
  // take. Where a link is missing, the answer is undefined.
  const url = findJob(store, id)?.result?.url
  const asset = typeof url === 'string' ? findAssetByUrl(store, url) : undefined
  // Without an asset there must be nothing to search, or a take without a media_asset_id would
  // match the missing id.
  const takes = asset ? store.children('take', { id: shot_id }) : []
  return takes.find(({ fields }) => fields.media_asset_id === asset?.id && fields.role === 'clip_candidate')
}

type Progress = Pick<ClipBatchItem, 'status' | 'approved' | 'result_url' | 'error'>

function progressOf(
  item: StoredItem | Omit<StoredItem, 'request_hash'>,
  job: Job | undefined,
  store: Store,
): Progress {
  const waiting = { approved: false, result_url: '' }
  // An item of a draft has no job yet and is shown as queued.
  if (!job) return { ...waiting, status: 'queued' }
  if (job.status !== 'completed') return { ...waiting, status: job.status, error: job.failure }

  const take = takeOfItem(item, store)
  const address = job.result?.url as string
  if (!take) {
    // The asset may outlast its take, so the address is given only while an asset is found for it.
    const isStored = findAssetByUrl(store, address) !== undefined
    const error = text('This Clip was removed from its Shot.')
    return { status: 'blocked', approved: false, result_url: isStored ? address : '', error }
  }
  if (isFlagged(take))
    return { status: 'blocked', approved: false, result_url: address, error: flaggedSentence }
  return { status: 'ready', approved: take.fields.status === 'approved', result_url: address }
}

/** Whether nobody has judged the clip yet, nor chosen a newer one in its place. */
export function waitsForReview(item: ClipBatchItem, store: Store): boolean {
  // The take is looked up last, so that the store isn't asked about clips that are out of the
  // question.
  const take = item.status === 'ready' && !item.approved && takeOfItem(item, store)
  return take ? !take.fields.quality_review && !isReplaced(take, store) : false
}

/** Whether somebody has approved a newer clip of the same shot. */
export const isReplaced = (take: StoredRecord, store: Store): boolean =>
  siblingsOf(take, store).some(
    ({ fields, position }) =>
      fields.role === 'clip_candidate' && fields.status === 'approved' && position > take.position,
  )
