import type { Shot, ShotMedia } from '@/frontend/lib/storyboards/shot'
import { usableMedia } from '@/frontend/lib/storyboards/representative-media'
import { sentPictures } from '@/frontend/lib/storyboards/sent-pictures'
import { unusedFrame } from '@/frontend/lib/storyboards/unused-frame'
import { batchesOf, storedBatch, takeOfItem } from '@/cloud/clip-batches/stored-batch'
import { furthestStoryboard } from '@/cloud/compositions/read-storyboards'
import { shotsBeingFilmed } from '@/cloud/generations/take-generation'
import { sentTexts } from '@/cloud/records/sent-values'
import type { Store, StoredRecord } from '@/cloud/records/store'
import { openPlansOf } from '@/cloud/sequence-plans/propose-plan'
import { continuityOf } from '@/cloud/storyboards/shot-continuity'
import { shownTake } from '@/cloud/storyboards/stored-shots'
import type { Step } from '../step-maker'
import { canceledShots } from './begun-takes'

/** What a scene needs next on its way to clips. The factory makes frames and clips; for all else it waits. */
export interface SceneWork {
  next: 'frames' | 'clips' | 'nothing' | SceneWait
  scene: StoredRecord
  storyboard?: StoredRecord
  /** Those that need it. */
  shots: StoredRecord[]
}

export type SceneWait =
  | 'WAITING_FOR_SEQUENCE_REVIEW'
  | 'WAITING_FOR_KEYFRAME_SHEETS'
  | 'WAITING_FOR_KEYFRAME_APPROVAL'
  | 'WAITING_FOR_CLIPS'

/** The scene of a task, or all that the run makes. */
export const scenesOf = ({ part, parts }: Step): StoredRecord[] => (part ? [part] : parts)

/** The storyboard that tells a scene, also while it is empty. */
export const sequenceOf = (scene: StoredRecord, store: Store): StoredRecord | undefined =>
  furthestStoryboard(scene, store).storyboard ?? store.children('storyboard', scene).at(-1)

export function workOnScene(scene: StoredRecord, step: Step): SceneWork {
  const { store, config } = step
  const storyboard = sequenceOf(scene, store)
  const all = storyboard ? store.children('shot', storyboard) : []
  const work = (next: SceneWork['next'], shots = all): SceneWork => ({ next, scene, storyboard, shots })
  if (!storyboard || all.length === 0 || openPlansOf(storyboard, store).length > 0) {
    return work('WAITING_FOR_SEQUENCE_REVIEW')
  }
  const canceled = canceledShots(step)
  const lacking = all.filter((shot) => lacksClip(shot, storyboard, step))
  const wanted = lacking.filter(({ id }) => !canceled.has(id))
  if (wanted.length === 0) return work('nothing', [])

  const withoutStart = wanted.filter((shot) => !hasStart(shot, store))
  if (config.frame_method === 'sheets') {
    const open = wanted.filter((shot) => !hasBothEnds(shot, store))
    if (open.length > 0) return work('WAITING_FOR_KEYFRAME_SHEETS', open)
  } else if (withoutStart.length > 0) {
    const undrawn = withoutStart.filter((shot) => !canceled.has(shot.id) && !hasFrame(shot, store))
    return undrawn.length > 0 ? work('frames', undrawn) : work('WAITING_FOR_KEYFRAME_APPROVAL', withoutStart)
  }
  const busy = shotsBeingFilmed(store)
  const free = wanted.filter(({ id }) => !busy.has(id))
  return free.length > 0 ? work('clips', free) : work('WAITING_FOR_CLIPS', wanted)
}

export const mediaOf = (shot: StoredRecord, store: Store) =>
  store.children('take', shot).map(shownTake) as unknown as ShotMedia[]

/** Asked to make its clips anew, a task makes one for each Shot, whatever is there. */
function lacksClip(shot: StoredRecord, storyboard: StoredRecord, { task, store }: Step): boolean {
  const now = sentTexts(task.output.batch_ids)
  const own = batchesOf(storyboard, store).filter(
    (batch) => storedBatch(batch).production_task_id === task.id,
  )
  if (own.every(({ id }) => now.includes(id))) {
    return usableMedia({ media: mediaOf(shot, store) }, 'clip_candidate').length === 0
  }
  return !own.some(
    (batch) =>
      now.includes(batch.id) &&
      storedBatch(batch).items.some((item) => item.shot_id === shot.id && takeOfItem(item, store)),
  )
}

/** The frame with which the next clip would begin once the approved one is taken for it. */
function hasStart(shot: StoredRecord, store: Store): boolean {
  const { startFrame, chainedFrame } = framesOf(shot, store)
  return Boolean(startFrame ?? chainedFrame ?? approvedFrame(shot, store))
}

function framesOf(shot: StoredRecord, store: Store) {
  const { continuity_mode } = shot.fields as unknown as Shot
  const media = mediaOf(shot, store)
  return sentPictures(
    { media, continuity_mode },
    { mediaType: 'video', model: '' },
    continuityOf(shot, store),
  )
}

/** An approved frame that no clip begins with yet. */
export const approvedFrame = (shot: StoredRecord, store: Store): ShotMedia | undefined =>
  unusedFrame(mediaOf(shot, store), framesOf(shot, store))

function hasBothEnds(shot: StoredRecord, store: Store): boolean {
  const { startFrame, endFrame } = framesOf(shot, store)
  return Boolean(startFrame && endFrame)
}

function hasFrame(shot: StoredRecord, store: Store): boolean {
  const media = mediaOf(shot, store)
  return (
    [...usableMedia({ media }, 'illustration_candidate'), ...usableMedia({ media }, 'start_frame')].length > 0
  )
}
