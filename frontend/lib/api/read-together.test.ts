/*
 * Checks, with a stubbed `fetch`, that reads begun together travel as one batch, and that a failed
 * read gives undefined.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { readTogether } from './read-together'

afterEach(() => vi.unstubAllGlobals())

test('what is asked for at once is one request, and what fails in it is left to ask for directly', async () => {
  const fetch = vi.fn(async (_address: string, { body }: { body: string }) =>
    Response.json(
      (JSON.parse(body) as { id: string }[]).map(({ id }) =>
        id === 'gone' ? { id, status: 404, error: 'Gone.' } : { id, status: 200, body: { name: id } },
      ),
    ),
  )
  vi.stubGlobal('fetch', fetch)
  expect(await Promise.all(['a', 'gone', 'b'].map(readTogether))).toEqual([
    { name: 'a' },
    undefined,
    { name: 'b' },
  ])
  expect(fetch).toHaveBeenCalledTimes(1)
  // A single path makes `send` give an empty record before it posts a batch, so the count stays at
  // 1.
  expect(await readTogether('alone')).toBeUndefined()
  expect(fetch).toHaveBeenCalledTimes(1)
})
