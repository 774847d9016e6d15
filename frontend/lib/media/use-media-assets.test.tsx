// @vitest-environment jsdom
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { renderHook } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { useEntityMediaAssets } from './use-media-assets'

test('an archived asset leaves the list, and is back in its place once restored', async () => {
  const assets = ['a', 'b', 'c'].map((id) => ({ id, canonical_url: `/images/${id}.png`, status: 'draft' }))
  vi.stubGlobal('fetch', async () => Response.json({ assets, tags: [] }))
  const client = new QueryClient()
  const { result } = renderHook(() => useEntityMediaAssets({ entityType: 'place', entityId: 'p' }), {
    wrapper: ({ children }) => <QueryClientProvider client={client}>{children}</QueryClientProvider>,
  })
  const shown = () => result.current.assets.map(({ id }) => id).join('')
  await vi.waitFor(() => expect(shown()).toBe('abc'))
  result.current.patchAsset('b', { status: 'archived' })
  await vi.waitFor(() => expect(shown()).toBe('ac'))
  result.current.patchAsset('b', { status: 'approved' })
  await vi.waitFor(() => expect(shown()).toBe('abc'))
})
