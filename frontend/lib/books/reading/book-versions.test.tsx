// @vitest-environment jsdom
import { QueryClient } from '@tanstack/react-query'
import { waitFor } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { renderQueryHook } from '@/frontend/lib/cache/render-query-hook'
import { useBookVersion, useBookVersions, useDeleteBookVersion } from './use-book-versions'

// Both version queries run only while the session gate reports `isSignedIn`; left disabled, they
// would never give the first `waitFor` its data.
vi.mock('@/frontend/lib/session/desktop-session', () => ({
  useDesktopSession: () => ({ status: 'authenticated' }),
}))

test('a deleted version leaves the list at once and is never asked for again', async () => {
  let isDeleted = false
  const asked: string[] = []
  vi.stubGlobal('fetch', async (address: string, { method }: RequestInit) => {
    const path = address.replace(/\?.*/, '')
    asked.push(`${method} ${path}`)
    if (method === 'DELETE') {
      // The first deletion is refused. The hook edits the cache only in `onSuccess`, so the list
      // must still hold two versions afterwards.
      if (!isDeleted) return new Response('no', { status: 500 })
      return new Response(null, { status: 204 })
    }
    // `chapters` has to be an array, since `useBookVersion` maps over it. The list keeps naming
    // `v` even after the deletion, so `[{ id: 'w' }]` below can come only from the edited cache,
    // not from a refetch.
    return Response.json(path.endsWith('/versions') ? [{ id: 'v' }, { id: 'w' }] : { id: 'v', chapters: [] })
  })
  const client = new QueryClient()
  const list = renderQueryHook(client, () => useBookVersions('u', 'b'))
  const version = renderQueryHook(client, () => useBookVersion('u', 'b', 'v'))
  await waitFor(() => expect([list.current.data?.length, version.current.data?.id]).toEqual([2, 'v']))
  const remove = renderQueryHook(client, () => useDeleteBookVersion('u', 'b'))

  await expect(remove.current.mutateAsync('v')).rejects.toThrow(
    'Could not delete this version. Please try again.',
  )
  expect(list.current.data).toHaveLength(2)

  isDeleted = true
  // Forgets the first reads and the refused deletion, so that the last check counts only what the
  // successful one sends.
  asked.length = 0
  await remove.current.mutateAsync('v')
  expect(client.getQueryData(['book-versions', 'u', 'b'])).toEqual([{ id: 'w' }])
  await waitFor(() => expect(asked).toHaveLength(2))
  expect(asked).toEqual([
    'DELETE /api/universes/u/books/b/versions/v',
    'GET /api/universes/u/books/b/versions',
  ])
})
