/*
 * Follows one Shot from its stored media to the list of Takes, the selected Take and what the
 * stage shows, and checks how failures are worded. The tests share a Shot with three Takes and two
 * boundary frames, and a generation that is still pending.
 */
import { expect, test } from 'vitest'
import { describeGenerationFailure } from '../takes/generation-failure'
import type { ResolvedMedia } from '../takes/media-asset-view'
import {
  defaultTakeId,
  findArrivedTakeId,
  resolveSelectedTakeId,
  stepTakeSelection,
  takeNumber,
} from '../takes/take-selection'
import type { ShotMedia } from './shot'
import { pendingTakeId, type ShotGenerationRecord } from './shot-generation-record'
import { buildShotTakes } from './shot-takes'
import { resolveStageContent } from './stage-content'

/**
 * The asset has the id of the medium unless another is given, which is how several media here
 * share one picture.
 */
const media = (
  id: string,
  role: ShotMedia['role'],
  display_order: number,
  status: ShotMedia['status'] = 'candidate',
  media_asset_id = id,
): ShotMedia => ({ id, role, display_order, status, media_asset_id })

const generation: ShotGenerationRecord = { operationId: 'o', mediaType: 'video', status: 'pending' }
const shot = {
  media: [
    media('new', 'clip_candidate', 3),
    media('frame', 'illustration_candidate', 1, 'approved', 'picture'),
    media('bad', 'clip_candidate', 2, 'rejected'),
    media('start', 'start_frame', 0, 'approved', 'picture'),
    media('end', 'end_frame', 0, 'approved', 'picture'),
  ],
}
/**
 * Nothing is resolved for the rejected clip.
 */
const resolved: ResolvedMedia = {
  picture: { url: '/p.png', type: 'image' },
  new: { url: '/n.mp4', type: 'video' },
}

test('the newest take comes first, after what is being made, and numbers stay', () => {
  const takes = buildShotTakes({ shot, resolved, generation, progress: 0 })
  // Sorted by `display_order`, the Takes are numbered 1 to 3 from the oldest, and the placeholder
  // gets 4. A rejected clip is listed as a candidate, while the start and end frames aren't Takes
  // at all.
  expect(takes.map(({ view }, index) => `${takeNumber(takes, index)} ${view.id} ${view.status}`)).toEqual([
    '4 pending:o pending',
    '3 new candidate',
    '2 bad candidate',
    '1 frame approved',
  ])
  // The approved start and end frames both use the asset of the Frame, hence "both"; clips and
  // placeholders get no boundary.
  expect(takes.map(({ view }) => view.boundary)).toEqual([undefined, undefined, undefined, 'both'])
  // A clip without a poster of its own shows the shot's frame.
  expect(takes[1]?.view.poster).toBe('/p.png')
})

test('the take that arrives follows the selected placeholder, and the arrow keys pass over one', () => {
  // The same media with and without the running generation, so the two lists differ only in the
  // placeholder.
  const [before, after] = [generation, undefined].map((one) =>
    buildShotTakes({ shot, resolved, generation: one }),
  ) as [ReturnType<typeof buildShotTakes>, ReturnType<typeof buildShotTakes>]
  const selectedId = pendingTakeId('o')
  const previousIds = ['bad', 'frame']
  expect(findArrivedTakeId({ takes: before, selectedId, previousIds })).toBeUndefined()
  // Of the Takes, only the new one isn't among the previous ids, so the selection moves to it once
  // the placeholder is gone.
  expect(findArrivedTakeId({ takes: after, selectedId, previousIds })).toBe('new')
  expect(findArrivedTakeId({ takes: after, selectedId: 'gone', previousIds })).toBeUndefined()
  expect(resolveSelectedTakeId({ takes: after, selectedId: 'gone', shot })).toBe('new')

  const views = before.map(({ view }) => view)
  // The placeholder stands right before the new Take, so a step back stays where it is. Stepping
  // off the placeholder works, unless nothing else is there.
  expect(stepTakeSelection(views, 'new', -1)).toBe('new')
  expect(stepTakeSelection(views, 'frame', 1)).toBe('frame')
  expect(stepTakeSelection(views, selectedId, 1)).toBe('new')
  expect(stepTakeSelection(views.slice(0, 1), selectedId, 1)).toBe(selectedId)
})

test('a shot that has only a start frame shows it, unless clips are asked for', () => {
  const onlyStart = { media: [media('start', 'start_frame', 0)] }
  const stage = { shot: onlyStart, takes: [], selectedId: defaultTakeId(onlyStart, []) }
  expect(resolveStageContent(stage)).toMatchObject({ kind: 'input', media: { id: 'start' } })
  expect(resolveStageContent({ ...stage, showInputFallback: false })).toEqual({ kind: 'empty' })
})

// The second text speaks of both a timeout and a 429, and the timeout is expected to win.
test.each([
  ['Insufficient balance', 'Not enough credit for this model'],
  ['The request timed out (429)', 'The model took too long'],
  ['rate limit', 'The model is busy right now'],
  ['its candidate Take is not attached yet', 'The result finished but did not reach this Shot'],
  ['Generation failed', 'The model could not finish this Take'],
])('the failure “%s” reads “%s”', (error, title) => {
  // The general failure text adds nothing to the title, so no detail is expected for it.
  const detail = error === 'Generation failed' ? undefined : error
  expect(describeGenerationFailure(` ${error} `)).toMatchObject({ title })
  expect(describeGenerationFailure(error).detail).toBe(detail)
})
