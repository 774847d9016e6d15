/*
 * Checks what stands for a shot or a sequence: the medium picked for a shot, the counts and length
 * of a sequence, the addresses of a video or picture, and the way back from a sequence's page. The
 * media are built from short strings that serve both as ids and as role and status.
 */
import { expect, test } from 'vitest'
import type { ShotMedia } from '../shots/shot'
import { resolveMediaAssetView } from '../takes/media-asset-view'
import { representativeShotMedia } from '../takes/representative-media'
import { summarizeSequenceShots } from './sequence-summary'
import { storyboardSequencePath } from './storyboard-routes'

const media = (id: string): ShotMedia => {
  // A trailing space, as in 'clip_candidate candidate ', only adds an empty third part that is
  // dropped here. So two media can share role and status and still differ in id.
  const [role, status] = id.split(' ') as [ShotMedia['role'], ShotMedia['status']]
  return { id, media_asset_id: id, role, status }
}

/**
 * URL needs a host to read a bare path; the one given here plays no part in the result.
 */
const back = (address: string) => new URL(address, 'https://x').searchParams.get('backTo')

test.each([
  ['a clip before an approved frame', ['clip_candidate candidate', 'illustration_candidate approved'], 0],
  ['the approved clip, though newer ones came', ['clip_candidate approved', 'clip_candidate candidate'], 0],
  ['the newest clip while none is approved', ['clip_candidate candidate', 'clip_candidate candidate '], 1],
  ['no rejected clip', ['clip_candidate rejected', 'start_frame candidate'], 1],
  ['nothing of other roles', ['end_frame approved', 'production_board approved'], undefined],
])('a shot is stood for by %s', (_rule, ids, expected) => {
  const all = ids.map(media)
  // toBe compares identity, so the very object from the list must come back, not an equal copy.
  expect(representativeShotMedia({ media: all })).toBe(expected === undefined ? undefined : all[expected])
})

test('a sequence tells how many of its shots have a clip, a frame or nothing, and how long it lasts', () => {
  // Lengths of zero and missing lengths count as three seconds: 4.5 + 3 + 3 = 10.5. The rejected
  // clip leaves the second shot with its frame only, and an end frame alone leaves the third with
  // neither.
  expect(
    summarizeSequenceShots([
      { duration: 4.5, media: [media('clip_candidate candidate')] },
      { duration: 0, media: [media('clip_candidate rejected'), media('start_frame approved')] },
      { media: [media('end_frame approved')] },
    ]),
  ).toEqual({ shotCount: 3, totalDuration: 10.5, generated: 1, framed: 1, draft: 1, missing: 1 })
})

test('a video without a file keeps its poster and counts as unavailable; a picture falls back to its small copy', () => {
  const thumbnail_url = '/images/small.webp'
  const poster = `/api${thumbnail_url}`
  expect(resolveMediaAssetView({ type: 'video', thumbnail_url })).toEqual({
    url: '',
    type: 'video',
    poster,
    unavailable: true,
  })
  expect(resolveMediaAssetView({ type: 'image', thumbnail_url })).toMatchObject({ url: poster })
  expect(resolveMediaAssetView({ type: 'image' })).toBeUndefined()
  const variants = [{ kind: 'original', url: '/videos/a.mp4', duration: 4, width: 1280, height: 720 }]
  // The height isn't compared here, as toMatchObject passes over what it isn't told about.
  expect(resolveMediaAssetView({ type: 'video', variants })).toMatchObject({
    url: '/api/videos/a.mp4',
    duration: 4,
    width: 1280,
  })
})

test('a sequence leads back to its scene’s storyboards, or to another page of the Studio', () => {
  const scene = { id: 'u', projectId: 'm', sceneId: 's' }
  const path = '/studio/universes/u/movies/m/scenes/s/storyboards/q'
  expect(back(storyboardSequencePath(scene, 'q'))).toBe(
    '/studio/universes/u/movies/m/scenes/s?tab=storyboard',
  )
  // A way back that leaves the Studio is dropped altogether: the path has no `backTo`, not even
  // the default one.
  expect(storyboardSequencePath(scene, 'q', 'https://elsewhere')).toBe(path)
})
