// @vitest-environment jsdom
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { renderHook } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { useEntityMediaAssets } from './use-media-assets'

// No filters are given here, so the list hides an archived asset even when no status was asked
// for.
test('an archived asset leaves the list, and is back in its place once restored', async () => {
  const assets = ['a', 'b', 'c'].map((id) => ({ id, canonical_url: `/images/${id}.png`, status: 'draft' }))
  // One answer serves both the page request and the tag request. It has no `next_cursor`, so
  // hiding an asset can't set off another fetch.
  vi.stubGlobal('fetch', async () => Response.json({ assets, tags: [] }))
  const client = new QueryClient()
  const { result } = renderHook(() => useEntityMediaAssets({ entityType: 'place', entityId: 'p' }), {
    wrapper: ({ children }) => <QueryClientProvider client={client}>{children}</QueryClientProvider>,
  })
  // Joined ids check the order as well as the members: a restored `b` must stand between its
  // neighbours, not at the end.
  const shown = () => result.current.assets.map(({ id }) => id).join('')
  await vi.waitFor(() => expect(shown()).toBe('abc'))
  result.current.patchAsset('b', { status: 'archived' })
  await vi.waitFor(() => expect(shown()).toBe('ac'))
  result.current.patchAsset('b', { status: 'approved' })
  await vi.waitFor(() => expect(shown()).toBe('abc'))
})

test('a list that was worked through goes on with the next page', async () => {
  const first = { assets: [{ id: 'a', canonical_url: '/images/a.png' }], next_cursor: 'more', tags: [] }
  const second = { assets: [{ id: 'b', canonical_url: '/images/b.png' }] }
  // Only an address with `cursor=` gets the second page, which names no further cursor and so ends
  // the paging.
  vi.stubGlobal('fetch', async (url: string) => Response.json(url.includes('cursor=') ? second : first))
  const client = new QueryClient()
  const { result } = renderHook(() => useEntityMediaAssets({ entityType: 'place', entityId: 'p' }), {
    wrapper: ({ children }) => <QueryClientProvider client={client}>{children}</QueryClientProvider>,
  })
  await vi.waitFor(() => expect(result.current.assets).toHaveLength(1))
  // This empties the visible list while a page is left. The test never calls `fetchNextPage`, so
  // `b` can only come from the hook's own effect.
  result.current.patchAsset('a', { status: 'archived' })
  await vi.waitFor(() => expect(result.current.assets).toMatchObject([{ id: 'b' }]))
})
