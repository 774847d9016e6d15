import type { AtlasJob, AtlasJobOutput, AtlasTask } from '@/frontend/lib/sets/building/set-job'
import type { World } from '../artists/pictures/sets/photograph-world'
import { findJob } from '../jobs/job-table'
import { findAsset, findAssetByUrl } from '../media/stored-assets'
import type { Fields, Store, StoredRecord } from '../records/store'
import type { SetView } from './set-task'

/** What a place or a scene keeps of a job. How far it is, its job knows, which has the same id. */
export interface StoredSetJob extends Omit<
  AtlasJob,
  'id' | 'status' | 'message' | 'created_at' | 'updated_at'
> {
  task: AtlasTask
  /** Tells a repeated start from a new one. */
  idempotency_key: string
  /** From what each of its views was made, by storage keys. */
  views?: SetView[]
  world?: World
}

export const setJobKind = 'setJob'

export const fieldsOf = ({ fields }: StoredRecord) => fields as unknown as StoredSetJob

/** Newest first. */
export const setJobsOf = (store: Store, owner: StoredRecord): StoredRecord[] =>
  store.children(setJobKind, owner).reverse()

export function shownSetJob(store: Store, record: StoredRecord): Fields {
  const { idempotency_key: _key, views: _views, world: _world, ...shown } = fieldsOf(record)
  // The sample's were made before anybody had it.
  const { status, failure } = findJob(store, record.id) ?? { status: 'completed' }
  const isUnderWay = status === 'queued' || status === 'running'
  return {
    ...shown,
    output: shown.output && withoutDeleted(store, shown.output),
    id: record.id,
    status: status === 'canceled' ? 'failed' : status,
    message: failure,
    created_at: record.createdAt,
    // When its state was last looked at.
    updated_at: isUnderWay ? new Date().toISOString() : record.updatedAt,
  }
}

/** Views keep their places, by which other jobs name them. */
const withoutDeleted = (store: Store, { splat_url: set, views }: AtlasJobOutput): AtlasJobOutput => ({
  splat_url: set && findAssetByUrl(store, set) ? set : undefined,
  views: views?.map((view) => (findAsset(store, view.media_id) ? view : { ...view, url: '' })),
})
