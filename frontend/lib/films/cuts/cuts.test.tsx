// @vitest-environment jsdom
import { QueryClient } from '@tanstack/react-query'
import { waitFor } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { renderQueryHook } from '@/frontend/lib/cache/render-query-hook'
import { useAssembleCut } from './use-assemble-cut'
import { useCuts, useDeleteCut } from './use-cuts'
import { useDeleteFinalCut, useFinalCuts } from './use-final-cuts'

/**
 * The mocked session reads this at each call, so a test signs out by assigning it.
 */
let status: string
vi.mock('@/frontend/lib/session/desktop-session', () => ({ useDesktopSession: () => ({ status }) }))

let client: QueryClient
const service = vi.fn<typeof fetch>()
beforeEach(() => {
  status = 'authenticated'
  // A new client keeps cached lists from passing between tests. Without retries a failed query
  // shows its error at once instead of after several delayed attempts.
  client = new QueryClient({ defaultOptions: { queries: { retry: false } } })
  service.mockReset()
  vi.stubGlobal('fetch', service)
})

/**
 * The comma after Result keeps TSX from reading the type parameter as an element.
 */
const hook = <Result,>(use: () => Result, page = '/studio/universes/u/movies/p') =>
  renderQueryHook(client, use, page)

test('a list of Cuts that is no list is empty', async () => {
  // The answer is valid JSON but an object, which useCuts has to turn into an empty list.
  service.mockResolvedValue(Response.json({ cuts: 'none' }))
  const cuts = hook(() => useCuts('u', 'p'))
  await waitFor(() => expect(cuts.current.data).toEqual([]))
})

const remove = () =>
  hook(useDeleteFinalCut).current.mutateAsync({ universeId: 'u', projectId: 'p', finalCutId: 'f' })

test('a refused deletion brings the film back, and leaves no list where there was none', async () => {
  service.mockResolvedValue(new Response('no', { status: 500 }))
  await expect(remove()).rejects.toThrow('Failed to delete final cut')
  // Nothing was cached before the deletion, so undoing it must not leave an empty or partial list
  // behind.
  expect(client.getQueryData(['finalCuts', 'u', 'p'])).toBeUndefined()

  client.setQueryData(['finalCuts', 'u', 'p'], [{ id: 'f' }, { id: 'g' }])
  service.mockImplementation(async () => {
    // Looked at while the request is under way: the film has already left the list before the
    // service has answered.
    expect(client.getQueryData(['finalCuts', 'u', 'p'])).toEqual([{ id: 'g' }])
    return new Response('no', { status: 500 })
  })
  await expect(remove()).rejects.toThrow('Failed to delete final cut')
  // The film is back in its old place, not added at the end.
  expect(client.getQueryData(['finalCuts', 'u', 'p'])).toEqual([{ id: 'f' }, { id: 'g' }])
})

test('a failed list says what the service said; signed out, nothing is sent', async () => {
  service.mockResolvedValue(new Response('The film is gone.', { status: 404 }))
  const finalCuts = hook(() => useFinalCuts('u', 'p'))
  await waitFor(() =>
    expect(finalCuts.current.error?.message).toBe('Failed to fetch final cuts: 404 The film is gone.'),
  )
  // Forgets the list request above, so that the last check speaks of the deletion alone.
  service.mockReset()
  status = 'unauthenticated'
  const removal = hook(useDeleteCut).current.mutateAsync({ universeId: 'u', projectId: 'p', cutId: 'c' })
  await expect(removal).rejects.toThrow('Please sign in to delete a cut')
  expect(service).not.toHaveBeenCalled()
})

test('whoever assembles a Cut again because the answer was lost gets the one that was made', async () => {
  const keys: unknown[] = []
  service.mockImplementation(async (_address, init) => {
    keys.push(JSON.parse(init?.body as string).idempotency_key)
    // The first request fails as a lost connection does, after its key has been noted.
    if (keys.length === 1) throw new TypeError('Failed to fetch')
    return Response.json({ success: true, data: { id: 'c' } })
  })
  const clips = { universeId: 'u', projectId: 'p', name: 'Dawn', mediaUrls: ['/videos/a.mp4'] }
  // Each call renders the hook anew, so the key of the lost order has to outlive the hook that
  // first sent it.
  const assemble = () => hook(() => useAssembleCut('movie')).current.mutateAsync(clips)
  await expect(assemble()).rejects.toThrow()
  await assemble()
  await assemble()
  // The repeat carries the same key, by which the service can recognise the order. Once it has
  // been answered, the same clips make a new order with a new key.
  expect(keys[1]).toBe(keys[0])
  expect(keys[2]).not.toBe(keys[0])
})
