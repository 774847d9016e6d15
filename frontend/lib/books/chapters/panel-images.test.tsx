// @vitest-environment jsdom
import { QueryClient } from '@tanstack/react-query'
import { beforeEach, expect, test, vi } from 'vitest'
import { queryKeys } from '@/frontend/lib/cache/query-keys'
import { renderQueryHook } from '@/frontend/lib/cache/render-query-hook'
import type { Chapter } from './chapter'
import { movePanelImages, shiftedPanels, withPanelImage } from './panel-images'
import {
  followPanel,
  useMovePanelImages,
  useRemoveChapterPanelImage,
  useSetChapterPanelImage,
} from './use-panel-images'

// The pictures start at 0, 1 and 3; panel 2 has none. With two panels added at 1, the picture at 0
// stays, 1 goes to 3 and 3 to 5.
test.each([
  ['a deleted panel', { place: 1, removed: 1 }, { 0: 'A', 2: 'D' }],
  ['a deleted panel without a picture', { place: 2, removed: 1 }, { 0: 'A', 1: 'B', 2: 'D' }],
  ['two new panels in between', { place: 1, added: 2 }, { 0: 'A', 3: 'B', 5: 'D' }],
])('pictures stay beside their panels after %s', (_case, shift, left) => {
  expect(movePanelImages({ 0: 'A', 1: 'B', 3: 'D' }, shiftedPanels(shift))).toEqual(left)
})

test('an address is kept without the blanks around it, and a blank one takes the picture away', () => {
  expect(withPanelImage({ 0: 'A' }, 2, ' /b.png ')).toEqual({ 0: 'A', 2: '/b.png' })
  expect(withPanelImage({ 0: 'A', 2: 'B' }, 2, ' ')).toEqual({ 0: 'A' })
})

const address = { universeId: 'u', projectId: 'b', chapterId: 'one' }
let client: QueryClient
/**
 * What the pretended service holds. Each request replaces it as a whole with the pictures in its
 * body.
 */
let stored: Record<string, string>
let losesNextAnswer = false
beforeEach(() => {
  stored = { 0: 'A', 1: 'B', 2: 'C' }
  // Mutations run whatever the browser says of the connection, and a repeated one doesn't wait.
  client = new QueryClient({ defaultOptions: { mutations: { networkMode: 'always', retryDelay: 0 } } })
  client.setQueryData(queryKeys.chapter('u', 'b', 'one'), { id: 'one', panel_images: stored })
  vi.stubGlobal(
    'fetch',
    vi.fn<typeof fetch>(async (_path, { body } = {}) => {
      stored = JSON.parse(body as string).panel_images
      if (!losesNextAnswer) return Response.json({ id: 'one', panel_images: stored })
      // The change has been stored by now and is put into the cache as well, as if it had been
      // read again; only the answer fails, and only once.
      losesNextAnswer = false
      client.setQueryData<Partial<Chapter>>(queryKeys.chapter('u', 'b', 'one'), { panel_images: stored })
      throw new TypeError('Failed to fetch')
    }),
  )
})

test('a picture that is finished late follows its panel, and changes wait for each other', async () => {
  const set = renderQueryHook(client, useSetChapterPanelImage).current
  const remove = renderQueryHook(client, useRemoveChapterPanelImage).current
  const move = renderQueryHook(client, useMovePanelImages).current
  const [first, last] = [followPanel('one', 0), followPanel('one', 2)]
  // All three start before any is awaited. One after the other they give 0: A, 1: B2, 2: C, then
  // 0: B2, 1: C, then 0: B2, 2: C. The followed panel 0 is removed, while panel 2 goes to 1 and
  // back to 2.
  const changes = [
    set.mutateAsync({ ...address, panelIndex: 1, imageUrl: 'B2' }),
    remove.mutateAsync({ ...address, removedIndex: 0 }),
    move.mutateAsync({ ...address, move: shiftedPanels({ place: 1, added: 1 }) }),
  ]
  await Promise.all(changes)
  expect([stored, first(), last()]).toEqual([{ 0: 'B2', 2: 'C' }, undefined, 2])
})

test('pictures move up once, also when the answer to that is lost', async () => {
  losesNextAnswer = true
  const remove = renderQueryHook(client, useRemoveChapterPanelImage).current
  await remove.mutateAsync({ ...address, removedIndex: 0 })
  // Had the repeated request moved the pictures once more, only C would be left, at 0.
  expect(stored).toEqual({ 0: 'B', 1: 'C' })
})

test('pictures that somebody else has moved meanwhile go on from there', async () => {
  // The refusal brings the newer record along. The move has to start from its two pictures; from
  // the cached three it would end with A at 1, B at 2 and C at 3.
  const theirs = { id: 'one', updated_at: 'later', panel_images: { 0: 'B', 1: 'C' } }
  const refusal = () => Response.json({ record: theirs }, { status: 409 })
  vi.mocked(fetch).mockImplementationOnce(async () => refusal())
  await renderQueryHook(client, useMovePanelImages).current.mutateAsync({
    ...address,
    move: shiftedPanels({ place: 0, added: 1 }),
  })
  expect(stored).toEqual({ 1: 'B', 2: 'C' })
  // The second request names the version it builds on, which is the `updated_at` of the refused
  // answer's record.
  expect(vi.mocked(fetch).mock.lastCall?.[0]).toContain('seen=later')
})
