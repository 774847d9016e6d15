import { shotsInNote } from '@/cloud/artists/directing/shots-in-note'
import { batchesOf, storedBatch, takeOfItem } from '@/cloud/films/clip-batches/stored-batch'
import { furthestStoryboard } from '@/cloud/films/compositions/read-storyboards'
import { openPlansOf } from '@/cloud/films/sequence-plans/propose-plan'
import { tellingOfShot } from '@/cloud/films/sequence-plans/shot-telling'
import { continuityOf } from '@/cloud/films/shots/shot-continuity'
import { shownTake } from '@/cloud/films/shots/stored-shots'
import { shotsBeingFilmed } from '@/cloud/films/takes/take-generation'
import { sentText, sentTexts } from '@/cloud/records/sent-values'
import type { Store, StoredRecord } from '@/cloud/records/store'
import type { Shot, ShotMedia } from '@/frontend/lib/films/shots/shot'
import { hasFrame, usableMedia } from '@/frontend/lib/films/takes/representative-media'
import { type SentPictures, sentPictures } from '@/frontend/lib/films/takes/sent-pictures'
import type { TakeMediaType } from '@/frontend/lib/films/takes/take-kinds'
import { unusedFrame } from '@/frontend/lib/films/takes/unused-frame'
import type { Step } from '../step-maker'
import { canceledShots } from './begun-takes'
import { findObstacle, tellObstacles } from './obstacles'

/** What a scene needs next on its way to clips. The factory makes frames and clips; for all else it waits. */
export interface SceneWork {
  next: 'frames' | 'clips' | 'nothing' | SceneWait
  scene: StoredRecord
  storyboard?: StoredRecord
  /** Those that need it. */
  shots: StoredRecord[]
  /** What people have to change, where the state doesn't say all. */
  reason?: string
}

type SceneWait =
  | 'WAITING_FOR_SEQUENCE_REVIEW'
  | 'WAITING_FOR_SHOT_CHANGES'
  | 'WAITING_FOR_KEYFRAME_SHEETS'
  | 'WAITING_FOR_KEYFRAME_APPROVAL'
  /** People have begun its clips themselves. Nobody needs to do anything. */
  | ''

/** The storyboard that tells a scene, also while it is empty. */
export function sequenceOf(scene: StoredRecord, store: Store): StoredRecord | undefined {
  const all = store.children('storyboard', scene)
  // Most scenes have one, and comparing them reads all that was made for their Shots.
  return (all.length > 1 && furthestStoryboard(scene, store).storyboard) || all.at(-1)
}

interface ReadScene extends Pick<SceneWork, 'scene' | 'storyboard'> {
  all: StoredRecord[]
  /** Those that still need a clip. */
  open: ReadShot[]
  /** Of these, those that lack an approved frame to begin with, and those that need one drawn. */
  startless: ReadShot[]
  undrawn: ReadShot[]
  /** Nobody has described or drawn any Shot yet. */
  isUntold: boolean
}

export function readScene(scene: StoredRecord, step: Step): ReadScene {
  const { store, config } = step
  const storyboard = sequenceOf(scene, store)
  if (!storyboard) return { scene, all: [], open: [], startless: [], undrawn: [], isUntold: true }
  const all = store.children('shot', storyboard)
  const canceled = canceledShots(step)
  const lacksClip = clipsWanted(storyboard, step)
  const open = all
    .map((shot) => readShot(shot, store))
    .filter((read) => lacksClip(read) && !canceled.has(read.shot.id))
  const startless = open.filter(({ sent, approved }) => !(sent.startFrame ?? sent.chainedFrame ?? approved))
  const undrawn = config.frame_method === 'sheets' ? [] : startless.filter(isUndrawn)
  const isUntold = open.length === all.length && open.every((read) => isSilent(read.shot) && isUndrawn(read))
  return { scene, storyboard, all, open, startless, undrawn, isUntold }
}

export function workOnScene(scene: StoredRecord, step: Step): SceneWork {
  const { store, config } = step
  const { storyboard, all, open, startless, undrawn } = readScene(scene, step)
  const work = (next: SceneWork['next'], shots: readonly ReadShot[], reason?: string): SceneWork => ({
    next,
    scene,
    storyboard,
    shots: shots.map(({ shot }) => shot),
    reason,
  })
  if (!storyboard || all.length === 0 || openPlansOf(storyboard, store).length > 0) {
    return { next: 'WAITING_FOR_SEQUENCE_REVIEW', scene, storyboard, shots: all }
  }
  if (open.length === 0) return work('nothing', [])
  const silent = undrawn.filter(({ shot }) => isSilent(shot))
  if (silent.length > 0) return work('WAITING_FOR_SEQUENCE_REVIEW', silent)

  // One Shot that can't be filmed would hold up the clips of all others once their frames are paid.
  const obstacles = open.flatMap((read) => {
    const targets: TakeMediaType[] = undrawn.includes(read) ? ['video', 'image'] : ['video']
    const told = findObstacle(read.shot, all.indexOf(read.shot), targets, step)
    return told ? { read, told } : []
  })
  if (obstacles.length > 0) {
    const unready = obstacles.map(({ read }) => read)
    return work('WAITING_FOR_SHOT_CHANGES', unready, tellObstacles(obstacles.map(({ told }) => told)))
  }
  if (config.frame_method === 'sheets') {
    const halves = open.filter(({ sent }) => !sent.startFrame || !sent.endFrame)
    if (halves.length > 0) return work('WAITING_FOR_KEYFRAME_SHEETS', halves)
  } else {
    if (undrawn.length > 0) return work('frames', undrawn)
    if (startless.length > 0) return work('WAITING_FOR_KEYFRAME_APPROVAL', startless)
  }
  const busy = shotsBeingFilmed(store)
  const free = open.filter(({ shot }) => !busy.has(shot.id))
  return free.length > 0 ? work('clips', free) : work('', open)
}

/** Nothing can be drawn of a Shot that nobody has described. A sequence begins with one. */
export const isSilent = ({ fields }: StoredRecord): boolean => !sentText(fields.notes).trim()

interface ReadShot {
  shot: StoredRecord
  media: ShotMedia[]
  /** What its next clip would begin and end with. */
  sent: SentPictures
  /** An approved frame that no clip begins with yet. */
  approved?: ShotMedia
}

export function readShot(shot: StoredRecord, store: Store): ReadShot {
  const media = store.children('take', shot).map(shownTake) as unknown as ShotMedia[]
  const { continuity_mode } = shot.fields as unknown as Shot
  const before = continuity_mode === 'chain_from_previous' ? continuityOf(shot, store) : undefined
  const sent = sentPictures({ media, continuity_mode }, { mediaType: 'video', model: '' }, before)
  const unused = unusedFrame(media, sent)
  return { shot, media, sent, approved: unused?.status === 'approved' ? unused : undefined }
}

const isUndrawn = (read: ReadShot) => !hasFrame(read)

const isUnfilmed = ({ media }: ReadShot) => usableMedia({ media }, 'clip_candidate').length === 0

/** The batches that a task has begun for a storyboard, the newest first. */
export const ownBatches = (storyboard: StoredRecord, { task, store }: Step): StoredRecord[] =>
  batchesOf(storyboard, store).filter((batch) => storedBatch(batch).production_task_id === task.id)

/**
 * Asked to make its clips anew, a task makes one for each Shot, whoever has made the present ones. Where the person names some of the
 * Shots, the others keep theirs: each clip costs money.
 */
function clipsWanted(storyboard: StoredRecord, step: Step): (read: ReadShot) => boolean {
  const { task, store } = step
  const now = sentTexts(task.output.batch_ids)
  const own = ownBatches(storyboard, step)
  const [newest, former] = [
    own.filter(({ id }) => now.includes(id)),
    own.filter(({ id }) => !now.includes(id)),
  ]
  if (former.length === 0 && !task.output.is_sent_back) return isUnfilmed
  const items = newest.flatMap((batch) => storedBatch(batch).items)
  const filmed = new Set(items.filter((item) => takeOfItem(item, store)).map((item) => item.shot_id))
  const shots = store.children('shot', storyboard).map(({ id, fields }) => ({
    ...tellingOfShot({ fields }),
    proposal_shot_id: id,
  }))
  const meant = shotsInNote(task.note, shots)
  return (read) => !filmed.has(read.shot.id) && (meant.includes(read.shot.id) || isUnfilmed(read))
}
