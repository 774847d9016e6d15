/*
 * Checks formatBytes at its edges: missing and negative sizes, steps between units, dropped zeros
 * and sizes beyond terabytes.
 */
import { expect, test } from 'vitest'
import { formatBytes } from './format-bytes'

test.each([
  [undefined, '0 B'],
  [-5, '0 B'],
  [1023, '1023 B'],
  [1024, '1 KB'],
  [1536, '1.50 KB'],
  [10_752, '10.5 KB'],
  [150 * 1024 + 300, '150 KB'],
  [1_073_636_966, '1024 MB'],
  [1024 ** 5, '1024 TB'],
])('%s bytes read %s', (bytes, size) => {
  expect(formatBytes(bytes)).toBe(size)
})
