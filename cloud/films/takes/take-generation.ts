import type { Generator } from '@/cloud/making/generations/generator'
import { imageGeneration } from '@/cloud/making/image/image-generation'
import { videoGeneration } from '@/cloud/making/video/video-generation'
import { findAssetByUrl } from '@/cloud/media/stored-assets'
import type { Store } from '@/cloud/records/store'
import type { ShotMediaRole } from '@/frontend/lib/films/shots/shot'
import { composeShotRequest } from '../shots/shot-request'
import { recordOfTake, type TakeRecord } from './take-record'

/** A take that is made for a shot. */
export interface TakeTask<Task = unknown> {
  shotId: string
  role: ShotMediaRole
  /** Tells later how the take was made. */
  record: TakeRecord
  task: Task
}

/** Makes what is wanted of the shot that a request names, and attaches it there. */
function takeOf<Task>(role: ShotMediaRole, maker: Generator<Task>): Generator<TakeTask<Task>> {
  return {
    operation: maker.operation,
    jobKind: `${maker.operation}_for_shot`,

    async order(call) {
      const { record: shot, store } = call
      const request = composeShotRequest(shot, call.body, store)
      const universeId = shot.universeId
      const order = await maker.order({ ...call, body: { ...request.body, universeId } })
      const task = { shotId: shot.id, role, record: recordOfTake(request, role), task: order.task }
      return { ...order, task }
    },

    isWanted: ({ shotId }, store) => store.find('shot', shotId) !== undefined,

    async make({ shotId, task }, work) {
      const made = await maker.make(task, work)
      return {
        ...made,
        answer(urls) {
          attach(work.store, shotId, role, urls)
          return { url: urls[0] }
        },
      }
    },
  }
}

/** The shot may have been deleted while the work went on. Then the file stays in the library; archived ones get theirs. */
function attach(store: Store, shotId: string, role: ShotMediaRole, urls: readonly string[]): void {
  const shot = store.find(['shot', 'archivedShot'], shotId)
  if (!shot) return
  for (const url of urls) {
    const fields = {
      media_asset_id: findAssetByUrl(store, url)?.id,
      role,
      status: 'candidate',
      quality_review: null,
    }
    store.create('take', fields, { parent: shot })
  }
}

export const frameGeneration = takeOf('illustration_candidate', imageGeneration)
export const clipGeneration = takeOf('clip_candidate', videoGeneration)

/** The shots for which a clip is being made. */
export function shotsBeingFilmed({ database, userId }: Store): Set<string> {
  const rows = database
    .sql(
      `SELECT task ->> '$.task.shotId' AS shot FROM jobs WHERE ended_at IS NULL AND kind = ? AND user_id = ?`,
    )
    .all(clipGeneration.jobKind, userId)
  return new Set(rows.map(({ shot }) => shot as string))
}
