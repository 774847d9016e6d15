/*
 * Checks how `apiRequest` turns answers into results and errors, with `fetch` replaced by a mock.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { ApiError, apiRequest } from './api-client'

const fetchMock = vi.fn<typeof fetch>()

beforeEach(() => vi.stubGlobal('fetch', fetchMock.mockReset()))

test('a failure tells what the service said', async () => {
  fetchMock.mockResolvedValueOnce(Response.json({ error: 'Taken', at: 1 }, { status: 409 }))
  const error: unknown = await apiRequest('/collections/c').catch((failure: unknown) => failure)
  expect(error).toBeInstanceOf(ApiError)
  // The match is partial: `details` holds the whole parsed body, so `error` is in there beside
  // `at`.
  expect(error).toMatchObject({
    message: 'Taken',
    status: 409,
    endpoint: '/collections/c',
    details: { at: 1 },
  })

  // HTML is no JSON record, so the fallback sentence becomes the message.
  fetchMock.mockResolvedValueOnce(new Response('<html>', { status: 500 }))
  await expect(apiRequest('/collections/c')).rejects.toMatchObject({
    message: 'An error occurred while fetching data',
    details: {},
  })
})

test('an answer without content resolves to nothing', async () => {
  fetchMock.mockResolvedValueOnce(new Response(null, { status: 204 }))
  await expect(apiRequest('/collections/c', { method: 'DELETE' })).resolves.toBeUndefined()
})
