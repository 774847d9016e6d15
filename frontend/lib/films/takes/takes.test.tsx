// @vitest-environment jsdom
import { QueryClient } from '@tanstack/react-query'
import { beforeEach, expect, test, vi } from 'vitest'
import { renderQueryHook } from '@/frontend/lib/cache/render-query-hook'
import { directShotKeys } from '../shots/direct-shot-keys'
import { directShotFetch } from '../shots/direct-shot-request'
import type { Shot, ShotMedia, ShotMediaRole, Storyboard } from '../shots/shot'
import { useAgentOperation } from '../shots/use-shot-generation'
import { useAttachShotMedia, useRemoveShotMedia, useSelectTake } from './use-takes'

// The hooks run as for a signed-in person, without a real session.
vi.mock('@/frontend/lib/session/desktop-session', () => ({
  useDesktopSession: () => ({ status: 'authenticated' }),
}))

/**
 * The ids in this address and in the key below must agree, or the hooks would edit another cache
 * entry than the one the tests read.
 */
const address = { universeId: 'u', projectId: 'm', storyboardId: 'b', shotId: 's' }
const key = directShotKeys.storyboard('u', 'm', 'b')
/**
 * The asset id defaults to the take's own id; a test passes one when several takes must show the
 * same picture.
 */
const take = (id: string, role: ShotMediaRole, status: ShotMedia['status'], asset = id): ShotMedia => ({
  id,
  role,
  status,
  media_asset_id: asset,
})

let client: QueryClient
const service = vi.fn<typeof fetch>()
/**
 * Wraps data in the envelope of a successful answer, from which directShotFetch takes the data.
 */
const answer = (data: unknown) => Response.json({ success: true, data, message: '' })

beforeEach(() => {
  client = new QueryClient({ defaultOptions: { queries: { retry: false } } })
  // Resetting also drops one-time answers that a test queued and did not use, so they can't reach
  // the next test.
  service.mockReset()
  vi.stubGlobal('fetch', service)
})

const hook = <Result,>(use: () => Result) => renderQueryHook(client, use).current

const shot = (id: string, media: ShotMedia[]): Shot => ({ id, scene_id: 'x', semantic_version: 1, media })
/**
 * Shots 's' and 't' start with the same takes. Only 's' is addressed, so 't' shows whether an edit
 * spills over.
 */
const showTakes = (media: ShotMedia[]) =>
  client.setQueryData<Storyboard>(key, { id: 'b', name: '', shots: [shot('s', media), shot('t', media)] })
const shownTakes = () => {
  const [changed, other] = client.getQueryData<Storyboard>(key)?.shots ?? []
  return { changed: changed?.media?.map(({ id, status }) => `${id} ${status}`), others: other?.media?.length }
}

test('an approved clip takes the place of the one before, and of no rejected one', async () => {
  showTakes([
    take('old', 'clip_candidate', 'approved'),
    take('bad', 'clip_candidate', 'rejected'),
    take('frame', 'illustration_candidate', 'approved'),
  ])
  service.mockResolvedValueOnce(answer(take('new', 'clip_candidate', 'approved')))
  const clip = { ...address, mediaAssetId: 'new', role: 'clip_candidate', approve: true } as const
  await hook(useAttachShotMedia).mutateAsync(clip)
  expect(shownTakes()).toEqual({
    changed: ['old candidate', 'bad rejected', 'frame approved', 'new approved'],
    others: 3,
  })

  // The answer names only a role and an id. Every other take of that role becomes a candidate, so
  // 'bad' loses its rejection here, while attaching left it rejected.
  service.mockResolvedValueOnce(answer({ role: 'clip_candidate', shot_media_id: 'old' }))
  await hook(useSelectTake).mutateAsync({ ...address, shotMediaId: 'old' })
  expect(shownTakes().changed).toEqual(['old approved', 'bad candidate', 'frame approved', 'new candidate'])
})

test('a removed frame is no start or end frame any longer', async () => {
  showTakes([
    take('frame', 'illustration_candidate', 'approved', 'picture'),
    take('start', 'start_frame', 'approved', 'picture'),
    take('end', 'end_frame', 'approved', 'other'),
    take('board', 'production_board', 'candidate', 'picture'),
  ])
  // The answer carries no data, so the cache edit has to work from the id that was sent.
  service.mockResolvedValueOnce(answer(null))
  await hook(useRemoveShotMedia).mutateAsync({ ...address, shotMediaId: 'frame' })
  // 'start' goes because it shows the same asset as the removed frame. 'end' shows another asset,
  // and 'board' shares the picture but is no start or end frame.
  expect(shownTakes().changed).toEqual(['end approved', 'board candidate'])
})

// For 404 and 409 the sentence is fixed, whatever the body holds, even one that is no JSON. A 200
// is still refused unless it reports success, and the service's own message is used when it isn't
// empty.
test.each([
  [404, '{"success":false}', 'That item is no longer available here. Refresh and try again.'],
  [409, 'gone', 'This Shot changed elsewhere. Refresh to see the latest before continuing.'],
  [200, '{"success":false,"message":""}', 'Something went wrong. Nothing was changed.'],
  [200, '{"data":{}}', 'Something went wrong. Nothing was changed.'],
  [422, '{"success":false,"message":"Choose a picture."}', 'Choose a picture.'],
])('status %i with %s reads “%s”', async (status, body, sentence) => {
  service.mockResolvedValue(new Response(body, { status }))
  await expect(directShotFetch('/api/x')).rejects.toThrow(sentence)
})

test('a take that the person’s credits don’t cover is told from other refusals', async () => {
  service.mockResolvedValue(Response.json({ success: false, message: 'Add credits.' }, { status: 402 }))
  await expect(directShotFetch('/api/x')).rejects.toMatchObject({
    message: 'Add credits.',
    isInsufficientCredits: true,
  })
})

test('an operation is asked for every 2 s until it has ended', async () => {
  vi.useFakeTimers()
  try {
    // Exactly three answers are queued, the last of them an end state, so the call count shows
    // whether asking stops there.
    for (const status of ['queued', 'running', 'succeeded']) service.mockResolvedValueOnce(answer({ status }))
    renderQueryHook(client, () => useAgentOperation('o'))
    // At 1.9 s only the first request has gone out. The 20 s after it would leave room for about
    // ten more, yet two follow.
    await vi.advanceTimersByTimeAsync(1900)
    expect(service).toHaveBeenCalledTimes(1)
    await vi.advanceTimersByTimeAsync(20_000)
    expect(service).toHaveBeenCalledTimes(3)
  } finally {
    // Runs even when an expectation fails, so fake timers don't stay on for later tests.
    vi.useRealTimers()
  }
})
