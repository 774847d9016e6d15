/*
 * Plays out races between readings, saves and changes made straight in the cache. A stubbed
 * `fetch` decides when each answer arrives, and the hook must end up with the latest change
 * without falling back to an older one.
 */
import { QueryClient } from '@tanstack/react-query'
import { expect, test, vi } from 'vitest'
import { renderQueryHook } from '@/frontend/lib/cache/render-query-hook'
// @vitest-environment jsdom
import { wait } from '@/frontend/lib/values/wait'
import type { MediaAsset } from './media-asset'
import { saveMediaNotes } from './media-notes'
import { showChangedAsset } from './show-changed-asset'
import { useMediaAsset } from './use-media-asset'

test('a slow answer doesn’t take back what was changed while it was on its way', async () => {
  const stored = { id: 'gate', canonical_url: '/images/gate.png', favorite: false }
  const answers: (() => void)[] = []
  vi.stubGlobal('fetch', () => {
    // The body is written out when the request is made, so the first answer still says false after
    // `stored` changes.
    const answer = Response.json(stored)
    return new Promise((resolve) => answers.push(() => resolve(answer)))
  })
  const client = new QueryClient()
  client.setQueryData(['media-asset', 'gate'], { ...stored })
  const asset = renderQueryHook(client, () => useMediaAsset('gate'))
  await vi.waitFor(() => expect(answers).toHaveLength(1))

  stored.favorite = true
  showChangedAsset(client, { id: 'gate', favorite: true })
  answers[0]?.()
  // The overtaken reading has to be followed by a second one, which carries the new value.
  await vi.waitFor(() => expect(answers).toHaveLength(2))
  // Checked before the second answer is let go, so the stale first one can't have been shown.
  expect(asset.current.data?.favorite).toBe(true)
  answers[1]?.()
  await vi.waitFor(() => expect(asset.current.isFetching).toBe(false))
  expect(asset.current.data?.favorite).toBe(true)
})

test('a note that is written while an older one is being saved stays', async () => {
  const stored = { id: 'gate', canonical_url: '/images/gate.png', metadata: { notes: '' } }
  let endFirstSave: (() => void) | undefined
  // Serves saves and readings alike: a request with notes stores them once its wait is over, one
  // without only reads.
  vi.stubGlobal('fetch', async (_address: string, { body }: RequestInit = {}) => {
    const notes = body && (JSON.parse(body as string) as { notes: string }).notes
    if (notes === 'Lo') await new Promise<void>((resolve) => (endFirstSave = resolve))
    // The second save takes longer than a reading that sets out beside it.
    if (notes === 'Longer') await wait(50)
    if (notes) stored.metadata = { notes }
    return Response.json(stored)
  })
  const client = new QueryClient()
  client.setQueryData(['media-asset', 'gate'], { ...stored })
  const save = (notes: string) => {
    showChangedAsset(client, { id: 'gate', metadata: { notes } })
    return saveMediaNotes('gate', notes)
  }
  const first = save('Lo')
  const asset = renderQueryHook(client, () => useMediaAsset('gate'))
  const second = save('Longer')
  const seen = new Set<unknown>()
  // Listening starts after both notes were put in the cache, so a "Lo" seen from here on can only
  // be an old one coming back.
  client.getQueryCache().subscribe(({ query }) => seen.add((query.state.data as MediaAsset).metadata?.notes))
  // Released too early, the optional call would do nothing and the first save would never end.
  await vi.waitFor(() => expect(endFirstSave).toBeDefined())
  endFirstSave?.()
  await Promise.all([first, second])
  await vi.waitFor(() => expect(asset.current.isFetching).toBe(false))
  expect(asset.current.data?.metadata?.notes).toBe('Longer')
  expect([...seen]).not.toContain('Lo')
})
