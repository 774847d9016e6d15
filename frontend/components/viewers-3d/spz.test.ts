/*
 * Checks that normalizeSpzBytes gives gzip data for plain and packed splats alike, and rejects
 * other bytes with a fitting reason.
 */
import { gunzipSync, gzipSync } from 'node:zlib'
import { expect, test } from 'vitest'
import { normalizeSpzBytes } from './spz'

const plain = new Uint8Array([0x4e, 0x47, 0x53, 0x50, 2, 0, 0, 0])
const packed = new Uint8Array(gzipSync(plain))

// The second check uses toBe, which asks for the very same array: packed input has to pass through
// uncopied.
test('splats are read packed, however they are stored', async () => {
  expect(new Uint8Array(gunzipSync(await normalizeSpzBytes(plain)))).toEqual(plain)
  expect(await normalizeSpzBytes(packed)).toBe(packed)
})

// Cutting nine bytes removes the eight-byte gzip trailer and the last byte of compressed data.
test.each([
  [packed.slice(0, -9), 'Invalid gzip SPZ data'],
  [new Uint8Array(gzipSync('a letter')), 'Gzip payload is not a valid SPZ file'],
  [new Uint8Array([0x4e, 0x47, 0x53]), 'Unrecognized splat file format'],
])('what is no splat says so', async (bytes, reason) => {
  await expect(normalizeSpzBytes(bytes)).rejects.toThrow(reason)
})
