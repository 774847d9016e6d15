import { expect, test, vi } from 'vitest'
import { apiRequest } from './api-client'
import { exchange } from './exchange'
import { fetchWithTimeout } from './fetch-with-timeout'
import { changeRecord, findRecord, readIfAllowed, readRecord, saidIn } from './record-request'

const failure = saidIn(['error'], 'Failed')

test.each([
  ['fetchWithTimeout', () => fetchWithTimeout('/x')],
  ['apiRequest', () => apiRequest('/x')],
  ['readRecord', () => readRecord('/x', failure)],
  ['changeRecord', () => changeRecord('/x', { method: 'POST', failure })],
])('%s tells missing credits from other refusals', async (_name, ask) => {
  // 400 is the counterpart: the same body under another status must not count as missing credits.
  for (const status of [402, 400]) {
    vi.stubGlobal('fetch', async () => Response.json({ error: 'No.' }, { status }))
    await expect(ask()).rejects.toMatchObject({ status, isInsufficientCredits: status === 402 })
  }
})

test('what need not exist is null, and only a record that is missing hides no other failure', async () => {
  vi.stubGlobal('fetch', async () => new Response('', { status: 404 }))
  await expect(findRecord('/x', failure)).resolves.toBeNull()
  vi.stubGlobal('fetch', async () => new Response('', { status: 500 }))
  await expect(findRecord('/x', failure)).rejects.toThrow('Failed')
  // The 500 answer still applies here: `readIfAllowed` gives null where `findRecord` rejects.
  await expect(readIfAllowed('/x')).resolves.toBeNull()
})

test('names JSON for a record beside the headers of its caller, and leaves the type of a form to the web view', async () => {
  const service = vi.fn<typeof fetch>(async () => Response.json({}))
  vi.stubGlobal('fetch', service)
  await exchange('/x', { method: 'POST', body: { a: 1 }, headers: { 'Idempotency-Key': 'k' } })
  await exchange('/x', { method: 'POST', body: new FormData() })
  // `Headers` lists its names sorted and in lower case. The form's list must be empty, because a
  // type set by hand would lack the boundary that separates its parts.
  expect(service.mock.calls.map(([, init]) => [...new Headers(init?.headers)])).toEqual([
    [
      ['content-type', 'application/json'],
      ['idempotency-key', 'k'],
    ],
    [],
  ])
})
