/*
 * Checks when unusedFrame reports a Frame that the next Clip would leave out. The table varies the
 * start of the Clip against one fixed pair, an older candidate and an approved Frame; the last
 * test covers the time before any approval.
 */
import { expect, test } from 'vitest'
import type { ShotMedia } from '../shots/shot'
import { unusedFrame } from './unused-frame'

const frame = (id: string, status: string) =>
  ({ id, media_asset_id: id, role: 'illustration_candidate', status }) as ShotMedia
const media = [frame('old', 'candidate'), frame('new', 'approved')]
const start = (id: string) => ({ startFrame: { media_asset_id: id } as ShotMedia })

test.each<[begins: string, Parameters<typeof unusedFrame>[1], isUnused: boolean]>([
  ['with nothing', {}, true],
  ['with the Frame approved before', start('old'), true],
  ['with the approved Frame', start('new'), false],
  ['with a picture from elsewhere', start('other'), false],
  ['where the Shot before ends', { chainedFrame: '/images/end.png' }, false],
])('a Clip that begins %s', (_begins, sent, isUnused) => {
  expect(unusedFrame(media, sent)?.id).toBe(isUnused ? 'new' : undefined)
})

test('before a Frame is approved, the newest one is missed in a Clip that begins with nothing', () => {
  // The order stands for age: the search runs from the end, passes over the rejected 'bad' and
  // stops at 'new'.
  const undecided = [frame('old', 'candidate'), frame('new', 'candidate'), frame('bad', 'rejected')]
  expect(unusedFrame(undecided, {})?.id).toBe('new')
  expect(unusedFrame(undecided, start('other'))).toBeUndefined()
})
