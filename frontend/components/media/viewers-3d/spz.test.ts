/*
 * Checks how splat files are recognized, packed and fetched again after damage, with tiny made-up
 * files and a stubbed fetch.
 */
import { gunzipSync, gzipSync } from 'node:zlib'
import { expect, test, vi } from 'vitest'
import { fetchSplatBytes, normalizeSpzBytes } from './spz'

/**
 * Only the first four bytes are checked, so this header passes for a whole file.
 */
const plain = new Uint8Array([0x4e, 0x47, 0x53, 0x50, 2, 0, 0, 0])
const packed = new Uint8Array(gzipSync(plain))

test('splats are read packed, however they are stored', async () => {
  expect(new Uint8Array(gunzipSync(await normalizeSpzBytes(plain)))).toEqual(plain)
  // The very same array comes back: packed files are checked, but not packed again.
  expect(await normalizeSpzBytes(packed)).toBe(packed)
})

// One is cut short, one unpacks to something else, and one is a byte too short for the mark.
test.each([
  [packed.slice(0, -9), 'Invalid gzip SPZ data'],
  [new Uint8Array(gzipSync('a letter')), 'Gzip payload is not a valid SPZ file'],
  [new Uint8Array([0x4e, 0x47, 0x53]), 'Unrecognized splat file format'],
])('what is no splat says so', async (bytes, reason) => {
  await expect(normalizeSpzBytes(bytes)).rejects.toThrow(reason)
})

test('a file that came damaged is asked for by another route', async () => {
  const asked: string[] = []
  vi.stubGlobal('fetch', (address: string) => {
    asked.push(address)
    // The first two answers are damaged, one for each address.
    return Promise.resolve(new Response(new Uint8Array(asked.length < 3 ? [1, 2, 3] : packed)))
  })
  const { signal } = new AbortController()
  const read = (url: string) => fetchSplatBytes(url, signal)
  await expect(read('/api/splats/row.spz?v=2')).rejects.toThrow()
  await expect(read('https://media.example/row.spz')).rejects.toThrow()
  await read('/api/splats/row.spz?v=2')
  await read('https://media.example/row.spz')
  expect(asked.slice(2)).toEqual([
    '/api/splats/row.spz?v=2&__tembrel_spz_retry=1',
    'https://media.example/row.spz',
  ])
})
