/*
 * Brings the reviewed crops of a sheet into their Shots. Processing checks the sheet, prices an
 * order for each waiting frame, then checks again and begins all jobs in one transaction. The job
 * ids are kept on the frames of the sheet, and the frame states are read anew from the stored
 * record for each step. A requote takes the job ids of failed frames away, so that the next
 * processing picks them up again. Approval works apart from this, on start frames that are already
 * inserted.
 */
import { requireCredits } from '@/cloud/jobs/credit-ledger'
import { beginGeneration } from '@/cloud/making/generations/run-generation'
import type { Call } from '@/cloud/requests/family'
import { text } from '@/frontend/lib/language/text'
import { sceneOfStoryboard } from '../shots/stored-shots'
import { approveFrame } from './frame-slots'
import { frameStates } from './frame-states'
import { insertReadyFrames } from './insert-frames'
import { sheetFrameGeneration } from './sheet-frame-generation'
import { sheetRefusal } from './sheet-refusal'
import { changeSheet, directionOf, requireSheet } from './stored-sheet'

/** Makes the reviewed frames larger, each like a single one, and gives them to their Shots. All begin, or none. */
export async function processSheet(call: Call): Promise<void> {
  const { record: storyboard, store, body } = call
  // Called twice, before the orders are made and again inside the transaction, because the sheet
  // can change while the orders are awaited.
  const waiting = () => {
    const record = requireSheet(storyboard, body.id, store)
    const { review_hash, directions } = record.sheet
    // The first half matters for a sheet that was never reviewed: without it, a missing hash in
    // the request would equal the missing hash of the sheet.
    if (!review_hash || body.review_hash !== review_hash) {
      throw sheetRefusal(text('The crops of this sheet changed. Review them again.'), 409)
    }
    // Only frames still to be inserted are compared with the direction saved for their Shot. One
    // that is already inserted or preserved does not block the rest, nor does one whose Shot is
    // gone.
    const states = frameStates(record, store)
    const isChanged = states.some(
      ({ status, shot }) =>
        shot && (status === 'cropped' || status === 'linked') && directionOf(shot) !== directions[shot.id],
    )
    if (isChanged) {
      throw sheetRefusal(
        'Shot direction or references changed since this sheet was generated. Generate a new version before inserting its frames',
        409,
      )
    }
    // Linked frames take part in the check above but get no job, since they show a picture that
    // another frame provides.
    return { record, frames: states.filter(({ status, ready }) => status === 'cropped' && !ready) }
  }
  // Orders are awaited here, before the transaction, whose steps run without a pause. If one is
  // refused, nothing has begun yet.
  const orders = await Promise.all(
    waiting().frames.map(async ({ frame }) => ({
      frameId: frame.id,
      order: await sheetFrameGeneration.order({ ...call, body: { id: body.id, frame_id: frame.id } }),
    })),
  )

  store.database.transaction(() => {
    // Meanwhile the same may have been asked for, or a slot may have been filled.
    const { record, frames } = waiting()
    // Of two equal requests, the later one finds its frames no longer waiting, so this list is
    // empty and its sum is 0.
    const begun = orders.filter(({ frameId }) => frames.some(({ frame }) => frame.id === frameId))
    // Checked for the whole sum before the first job, so that credits can't run out halfway
    // through the frames.
    requireCredits(
      store,
      begun.reduce((sum, { order }) => sum + order.price, 0),
    )
    const owner = {
      universeId: storyboard.universeId,
      projectId: call.within('movie').id,
      entityType: 'scene',
      entityId: sceneOfStoryboard(storyboard, store).id,
    }
    const jobs = new Map(
      begun.map(({ frameId, order }) => [
        frameId,
        beginGeneration(call, sheetFrameGeneration, order, owner).id,
      ]),
    )
    // Frames that got no job now keep the one they had.
    const changed = record.sheet.frames.map((frame) => ({
      ...frame,
      job_id: jobs.get(frame.id) ?? frame.job_id,
    }))
    const approves_frames = body.approve_frames === true
    // Runs even if no job was begun, so frames that are ready by now still reach their Shots.
    insertReadyFrames(changeSheet(record, { frames: changed, approves_frames }, store), store)
  })
}

/** Frames that failed wait again, at the price that holds now. */
export function requoteSheet({ record: storyboard, store, body }: Call): void {
  const record = requireSheet(storyboard, body.id, store)
  const failed = frameStates(record, store).filter(({ status }) => status === 'failed')
  const isFailed = (id: string) => failed.some(({ frame }) => frame.id === id)
  // Without its job id a frame no longer points to the failed job. Nothing is begun or charged
  // here; that takes another processing.
  const frames = record.sheet.frames.map((frame) =>
    isFailed(frame.id) ? { ...frame, job_id: undefined } : frame,
  )
  changeSheet(record, { frames }, store)
}

export function approveSheetFrames({ record: storyboard, store, body }: Call): void {
  const states = frameStates(requireSheet(storyboard, body.id, store), store)
  for (const { shot, frame, status, selected } of states) {
    if (shot && selected && status === 'inserted' && frame.role === 'start_frame') {
      approveFrame(store, shot, selected)
    }
  }
}
