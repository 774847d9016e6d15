/*
 * Checks when an End Frame counts as former: when the start attached last before it is another
 * asset than the current start.
 */
import { expect, test } from 'vitest'
import type { ShotMedia, ShotMediaRole } from '../shots/shot'
import { formerEnd } from './former-end'

const start = (id: string) => ({ role: 'start_frame' as ShotMediaRole, media_asset_id: id }) as ShotMedia
const endFrame = { role: 'end_frame' as ShotMediaRole, media_asset_id: 'end' } as ShotMedia

test.each<[attached: string, ShotMedia[], isFormer: boolean]>([
  ['after its start', [start('a'), endFrame], false],
  ['before any start', [endFrame, start('a')], false],
  ['before another start', [start('a'), endFrame, start('b')], true],
  ['before its start came back', [start('a'), endFrame, start('b'), start('a')], false],
])('an End Frame that was attached %s', (_attached, media, isFormer) => {
  // The current start is the last one in the list. In the fourth case that is a again, the start
  // the End Frame followed, so it still belongs.
  const startFrame = media.findLast(({ role }) => role === 'start_frame')
  expect(formerEnd(media, { startFrame, endFrame })).toBe(isFormer ? endFrame : undefined)
})
