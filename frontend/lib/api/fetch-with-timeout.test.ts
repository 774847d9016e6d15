/*
 * Checks `fetchWithTimeout` from the address it builds to the error it throws: the form of
 * requests, the wording of refusals, the sharing of identical generations, the time limit and the
 * caller's own abort. The clock, the connection state and `fetch` are set anew before each test,
 * and single tests replace the answer where they need another.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { fetchWithTimeout } from './fetch-with-timeout'

const fetchMock = vi.fn<typeof fetch>()

beforeEach(() => {
  // A body can be read only once, so each call gets a new `Response`.
  fetchMock.mockReset().mockImplementation(async () => Response.json({ ok: true }))
  vi.stubGlobal('fetch', fetchMock)
  vi.stubGlobal('navigator', { onLine: true })
  // Reads carry the current time as `_t`; a fixed clock makes the expected addresses exact.
  vi.spyOn(Date, 'now').mockReturnValue(42)
})

function answering(status: number, body: unknown = '') {
  // A text goes out unquoted, so that the empty and the plain bodies below reach the code as
  // something other than JSON.
  const text = typeof body === 'string' ? body : JSON.stringify(body)
  fetchMock.mockImplementation(async () => new Response(text, { status }))
}

test.each([
  ['universes', '/api/universes?_t=42'],
  ['/universes', '/api/universes?_t=42'],
  ['api/universes', '/api/universes?_t=42'],
  ['/api/universes?a=b', '/api/universes?a=b&_t=42'],
  ['https://media.example/x', 'https://media.example/x?_t=42'],
])('%s is asked for at %s', async (address, target) => {
  // No method is named, so this is a read, and its body must be dropped: `fetch` rejects a GET
  // that has one.
  await fetchWithTimeout(address, { body: { ignored: true } })
  expect(fetchMock.mock.calls[0]?.[0]).toBe(target)
  expect(fetchMock.mock.calls[0]?.[1]?.body).toBeUndefined()
})

test('sends a record as JSON, and only the headers that a caller names', async () => {
  await fetchWithTimeout('/x', { method: 'POST', body: { a: 1 } })
  await fetchWithTimeout('/x', { method: 'PUT', body: 'text', headers: { Accept: 'a/b' } })
  // Only the record gets a JSON type; a text goes out with just the headers that its caller gave.
  expect(fetchMock.mock.calls.map(([, init]) => [init?.body, init?.headers])).toEqual([
    ['{"a":1}', { 'Content-Type': 'application/json' }],
    ['text', { Accept: 'a/b' }],
  ])
})

const refusal = 'This prompt or selected media could not be processed. Please modify it and try again.'
const image = '/api/ai/generate-image'
const video = '/api/ai/generate-video'

// The rows fix which wording wins. `details` goes before `message`, with the `errorId` added in
// brackets, while a 502 hides what the service said. For a generation, an empty 500 and a message
// about the backend both become the general refusal, but a specific sentence such as “Too many
// people” is kept.
test.each([
  ['/x', 401, {}, { message: 'Authentication error. Please log in again.' }],
  ['/x', 404, {}, { message: 'Resource not found: /x' }],
  ['/x', 429, {}, { message: 'Rate limit exceeded. Please try again in a few moments.' }],
  ['/x', 402, '', { message: 'Insufficient credits', status: 402, isInsufficientCredits: true }],
  ['/x', 402, { details: 'Buy more' }, { message: 'Buy more', isInsufficientCredits: true }],
  ['/x', 400, '', { message: 'HTTP error! status: 400', status: 400, details: {} }],
  ['/x', 400, ' plain ', { message: 'plain', status: 400 }],
  [
    '/x',
    400,
    { details: 'Too long', message: 'no', errorId: 'e1' },
    { message: 'Too long (e1)', status: 400 },
  ],
  [
    '/x',
    409,
    { message: 'Stale', version: 3 },
    { message: 'Stale', details: { message: 'Stale', version: 3 } },
  ],
  ['/x', 502, { message: 'x' }, { message: 'Server error. Please try again later.', status: 502 }],
  [image, 500, '', { message: refusal, status: 500 }],
  [image, 422, { message: 'BACKEND image generation failed: x' }, { message: refusal, status: 422 }],
  [image, 422, { message: 'Too many people' }, { message: 'Too many people', status: 422 }],
  [
    video,
    500,
    { error: ' No faces. ' },
    { message: 'No faces.', status: 500, details: { error: ' No faces. ' } },
  ],
])('%s answering %i %j', async (address, status, body, expected) => {
  answering(status, body)
  const error: unknown = await fetchWithTimeout(address, { method: 'POST' }).catch(
    (failure: unknown) => failure,
  )
  expect(error).toBeInstanceOf(Error)
  expect(error).toMatchObject(expected)
})

const generate = (prompt: string) => fetchWithTimeout(image, { method: 'POST', body: { prompt } })

test('an identical generation is sent once while the first is under way', async () => {
  // Three calls make two requests: the equal prompts share one, the other prompt needs its own.
  const [first, second] = await Promise.all([generate('a'), generate('a'), generate('b')])
  // Both callers get the very same object, so a change that one makes to it shows for the other.
  expect(first).toBe(second)
  expect(fetchMock).toHaveBeenCalledTimes(2)

  answering(500)
  await expect(generate('a')).rejects.toThrow(refusal)
  await expect(generate('a')).rejects.toThrow(refusal)
  // Two more on top of the first two: a failed generation is forgotten once it has settled, so
  // asking again really sends again.
  expect(fetchMock).toHaveBeenCalledTimes(4)
})

test('the time limit covers the answer’s body', async () => {
  // The answer begins at once, but its body only ends by an abort. The test would hang if the
  // limit stopped when the headers arrive.
  fetchMock.mockImplementation(async (_address, init) => {
    const neverEnding = new ReadableStream({
      start: (controller) =>
        init?.signal?.addEventListener('abort', () => controller.error(init.signal?.reason), { once: true }),
    })
    return new Response(neverEnding)
  })
  await expect(fetchWithTimeout('/slow', {}, 20)).rejects.toMatchObject({
    name: 'AbortError',
    message: 'Request timed out. The server is taking too long to respond.',
  })
})

test('a request given up by its caller is no failure', async () => {
  const request = new AbortController()
  fetchMock.mockImplementation(
    (_address, init) =>
      new Promise((_resolve, reject) => {
        init?.signal?.addEventListener('abort', () => reject(init.signal?.reason as Error), { once: true })
      }),
  )
  // The limit of ten minutes can't run out here, so the abort comes from the caller alone. `toBe`
  // then demands the caller's own reason, not a reworded error.
  const answer = fetchWithTimeout(image, { method: 'POST', body: {}, signal: request.signal }, 600_000)
  request.abort()
  await expect(answer).rejects.toBe(request.signal.reason)
})

test('words a failure without an answer', async () => {
  fetchMock.mockRejectedValue(new TypeError('Failed to fetch'))
  await expect(fetchWithTimeout('/x')).rejects.toMatchObject({
    name: 'TypeError',
    message: 'Network request failed. This could be due to a connection issue or CORS policy.',
  })
  // `fetch` still rejects with the same `TypeError`; the connection state alone changes the
  // wording.
  vi.stubGlobal('navigator', { onLine: false })
  await expect(fetchWithTimeout('/x')).rejects.toThrow('You appear to be offline.')
})
