/*
 * Encodes a tiny stereo file and reads its sizes and samples back from the bytes.
 */
import { expect, test } from 'vitest'
import { encodeWav } from './encode-wav'

test('two channels lie side by side behind a header that tells their size', () => {
  const file = encodeWav([Float32Array.of(0, 1), Float32Array.of(-1, 2)], 44_100)
  const header = new DataView(file)
  // Two frames of 4 bytes make 8 bytes of sound, 52 - 8 = 44, and 44,100 * 4 = 176,400.
  expect([header.getUint32(4, true), header.getUint32(28, true), header.getUint32(40, true)]).toEqual([
    44, 176_400, 8,
  ])
  expect([...new Int16Array(file, 44)]).toEqual([0, -32_767, 32_767, 32_767])
})
