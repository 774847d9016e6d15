/*
 * Covers how a PNG is told by its address, where an ending inside the query doesn't count, and how
 * far tiny pictures are enlarged.
 */
import { expect, test } from 'vitest'
import { isPngSource, pixelArtDisplaySize } from './picture-pixels'

test.each([
  ['/images/a.PNG?v=2', true],
  ['/images/a.png#x', true],
  ['data:image/PNG;base64,AA', true],
  ['data:image/png,AA', true],
  ['/images/a.png.jpg', false],
  ['/images/a?file=b.png', false],
  ['/images/a', false],
])('%s is a PNG: %s', (address, isPng) => {
  expect(isPngSource(address)).toBe(isPng)
})

// For 32 × 24 in a box of 256 the scale is min(10, 256 / 32) = 8. A side of 97 exceeds the limit
// of 96.
test.each([
  [
    [16, 16, 256, 10],
    [160, 160],
  ],
  [
    [32, 24, 256, 10],
    [256, 192],
  ],
  [
    [96, 48, 160, 6],
    [160, 80],
  ],
  [[97, 10, 256, 10], undefined],
  [[0, 10, 256, 10], undefined],
] as const)('%j is drawn as %j', ([width, height, box, maxScale], size) => {
  const drawn = pixelArtDisplaySize(width, height, box, maxScale)
  expect(drawn && [drawn.width, drawn.height]).toEqual(size)
})
