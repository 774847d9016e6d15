/*
 * Checks the scale that fits a page into a viewport, including its limits and sizes without room.
 */
import { expect, test } from 'vitest'
import { fitPageToViewport } from './fit-page-to-viewport'

// 0.35733 is 536 / 1500, the height of 600 less 64; the width would allow 0.736.
test.each([
  ['the tighter side decides', [1000, 1500], [800, 600], {}, 0.35733],
  ['a small page keeps its size', [100, 100], [2000, 2000], {}, 1],
  ['a viewport without room', [1000, 1000], [40, 40], {}, 0.05],
  ['the largest scale holds', [100, 100], [2000, 2000], { minScale: 2, maxScale: 1.5 }, 1.5],
  ['an empty page', [0, 0], [100, 100], { maxScale: 50 }, 36],
])('%s', (_rule, [pageWidth = 0, pageHeight = 0], [viewportWidth = 0, viewportHeight = 0], limits, scale) => {
  const sizes = { pageWidth, pageHeight, viewportWidth, viewportHeight }
  expect(fitPageToViewport({ ...sizes, ...limits })).toBeCloseTo(scale, 5)
})
