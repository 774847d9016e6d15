/*
 * Checks for which Shots unusedFrames offers an approved Frame, with a Shot for each way to
 * qualify or to drop out.
 */
import { expect, test } from 'vitest'
import type { Shot, ShotMedia } from '../shots/shot'
import { unusedFrames } from './batch-selection'
import type { ClipBatchShot } from './clip-batch'

const frame = (id: string, status: string) =>
  ({ id, media: [{ role: 'illustration_candidate', status, media_asset_id: `frame of ${id}` }] }) as Shot
const shot = (shot_id: string, known: Partial<ClipBatchShot> = {}): ClipBatchShot => ({
  shot_id,
  label: '',
  ready: false,
  has_clip: false,
  ...known,
})

test('approved Frames are offered as starts where a clip is missing and would begin without them', () => {
  // None is ready, which plays no part here. "filmed" drops out for its clip, "undecided" because
  // its Frame is only a candidate, and "new" because the sequence doesn't have it.
  const shots = [
    shot('waiting'),
    shot('chained', { start_image: '/end-of-the-last.png' }),
    shot('redrawn', { start_image: '/former.png' }),
    shot('filmed', { has_clip: true }),
    shot('undecided'),
    shot('new'),
  ]
  // With an approved start_frame, the Frame is held against that and not against start_image. This
  // sets "redrawn" apart from "chained".
  const former = { role: 'start_frame', status: 'approved', media_asset_id: 'former' } as ShotMedia
  const redrawn = frame('redrawn', 'approved')
  redrawn.media?.push(former, { ...former, role: 'illustration_candidate', status: 'candidate' })
  const sequence = [
    redrawn,
    ...['waiting', 'chained', 'filmed'].map((id) => frame(id, 'approved')),
    frame('undecided', 'candidate'),
  ]
  // The order is that of `shots`, though the sequence begins with "redrawn".
  expect(unusedFrames(shots, sequence)).toEqual([
    { shotId: 'waiting', mediaAssetId: 'frame of waiting' },
    { shotId: 'redrawn', mediaAssetId: 'frame of redrawn' },
  ])
})
