/*
 * Checks that shots are sorted by position, and that a shot's panel and its clip come from the
 * same approved take.
 */
import { expect, test } from 'vitest'
import { summarizeAssemblyShots } from './assembly-summary'
import type { ShotMedia } from './shot'

const shot = (position: number, ...media: string[]) => ({
  position,
  media: media.map((taken): ShotMedia => {
    // "clip_candidate approved first" is read as role, status and asset id, and the whole text
    // serves as the take's own id.
    const [role, status, id = ''] = taken.split(' ') as [ShotMedia['role'], ShotMedia['status'], string?]
    return { id: taken, role, status, media_asset_id: id }
  }),
})

test('a Cut is assembled of the approved clips alone, in the order of their shots', () => {
  const shots = [
    shot(3, 'clip_candidate approved last'),
    shot(0, 'clip_candidate candidate other', 'clip_candidate approved first'),
    shot(1, 'clip_candidate candidate open'),
    shot(2, 'clip_candidate rejected bad', 'start_frame candidate still'),
    shot(4, 'illustration_candidate rejected bad'),
  ]
  // Position 2 shows its frame because its only clip was rejected.
  expect(summarizeAssemblyShots(shots)).toEqual({
    panels: ['approved', 'clip', 'frame', 'approved', 'empty'],
    clipIds: ['first', 'last'],
  })
})
