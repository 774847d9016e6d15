import type { Shot } from '../shots/shot'
import { formerEnd } from '../takes/former-end'
import { sentPictures } from '../takes/sent-pictures'
import { unusedFrame } from '../takes/unused-frame'
import { type ClipBatchShot, MAX_BATCH_SHOTS } from './clip-batch'

/** The Shots that still need a clip and can get one. */
export function missingClips(shots: readonly ClipBatchShot[]): string[] {
  const missing = shots.filter(({ ready, has_clip }) => ready && !has_clip)
  return missing.slice(0, MAX_BATCH_SHOTS).map(({ shot_id }) => shot_id)
}

/** Approved Frames of Shots without a clip with which their clips don’t begin. */
export function unusedFrames(shots: readonly ClipBatchShot[], sequence: readonly Shot[]) {
  return shots.flatMap(({ shot_id, start_image, has_clip }) => {
    const { media = [] } = (!has_clip && sequence.find(({ id }) => id === shot_id)) || {}
    const startFrame = media.find(({ role, status }) => role === 'start_frame' && status === 'approved')
    const frame = unusedFrame(media, startFrame ? { startFrame } : { chainedFrame: start_image })
    return frame?.status === 'approved' ? [{ shotId: shot_id, mediaAssetId: frame.media_asset_id }] : []
  })
}

/** Whether the clip that a Shot lacks would end as was wanted of another start. */
export function hasFormerEnd(
  { shot_id, has_clip, model, end_image }: ClipBatchShot,
  sequence: readonly Shot[],
) {
  const shot = !has_clip && end_image ? sequence.find(({ id }) => id === shot_id) : undefined
  const sent = shot && sentPictures(shot, { mediaType: 'video', model: model ?? '' }, undefined)
  return sent !== undefined && formerEnd(shot?.media, sent) !== undefined
}

/** Whether a batch can be made of all that is selected. */
export function canReview(selected: readonly ClipBatchShot[]): boolean {
  return selected.length > 0 && selected.length <= MAX_BATCH_SHOTS && selected.every(({ ready }) => ready)
}

/** A Shot that can't be filmed any more can still be left out, and only then. */
export function canTick(shot: ClipBatchShot, selected: readonly ClipBatchShot[]): boolean {
  return selected.includes(shot) || (shot.ready && selected.length < MAX_BATCH_SHOTS)
}

export const totalSeconds = (clips: readonly { duration?: number }[]): number =>
  clips.reduce((total, { duration = 0 }) => total + duration, 0)
