import { expect, test } from 'vitest'
import type { Shot } from '../shots/shot'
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

test('only approved Frames are offered as starts, and only where a clip and its start are missing', () => {
  const shots = [
    shot('waiting'),
    shot('started', { start_image: '/start.png' }),
    shot('filmed', { has_clip: true }),
    shot('undecided'),
    shot('new'),
  ]
  const sequence = [
    ...['waiting', 'started', 'filmed'].map((id) => frame(id, 'approved')),
    frame('undecided', 'candidate'),
  ]
  expect(unusedFrames(shots, sequence)).toEqual([{ shotId: 'waiting', mediaAssetId: 'frame of waiting' }])
})
