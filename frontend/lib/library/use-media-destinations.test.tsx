// @vitest-environment jsdom
import { QueryClient } from '@tanstack/react-query'
import { act } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { queryKeys } from '../cache/query-keys'
import { renderQueryHook } from '../cache/render-query-hook'
import { useMediaDestinations } from './use-media-destinations'

vi.mock('../session/desktop-session', () => ({ useDesktopSession: () => ({ status: 'authenticated' }) }))

/**
 * Keyed by what is left of an address without the universe's path and the query. Books, places,
 * items and the scenes of `tide` have no entry here, so they answer with 500.
 */
const answers: Record<string, unknown> = {
  '': { id: 'u', name: ' ' },
  '/movies': [
    { id: 'tide', name: 'Tide' },
    { id: 'dusk', name: 'Dusk' },
  ],
  '/characters': [{ id: 'mira', name: ' Mira ' }],
  '/movies/dusk/scenes': [{ id: 'end', title: '', name: '' }],
}

test('scenes that fail to load are missing here, and not taken for deleted elsewhere', async () => {
  // Failed lists are asked for again, seconds later.
  vi.useFakeTimers()
  vi.stubGlobal('fetch', async (address: string) => {
    const answer = answers[address.replace(/^\/api\/universes\/u|\?.*/g, '')]
    return answer ? Response.json(answer) : new Response('', { status: 500 })
  })
  const client = new QueryClient()
  const result = renderQueryHook(client, () => useMediaDestinations('u'))
  // By default TanStack Query retries three times, after 1, 2 and 4 seconds, so ten seconds
  // outlast the retries and the errors become final.
  await act(() => vi.advanceTimersByTimeAsync(10_000))

  expect(result.current.destinations.map(({ type, name, projectId }) => [type, name, projectId])).toEqual([
    ['universe', 'Universe', undefined],
    ['movie', 'Tide', undefined],
    ['movie', 'Dusk', undefined],
    ['character', 'Mira', undefined],
    ['scene', 'Untitled Scene', 'dusk'],
  ])
  // The cache must hold an error without data. An empty list would tell every other reader of this
  // key that the movie has no scenes.
  expect(client.getQueryState(queryKeys.scenes('u', 'tide'))).toMatchObject({
    data: undefined,
    status: 'error',
  })
  // This error comes from the books, places and items; failed scenes alone wouldn't show in
  // `query`.
  expect(result.current.query.error).not.toBeNull()
})
