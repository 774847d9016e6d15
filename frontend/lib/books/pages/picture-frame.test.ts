/*
 * Checks where a picture lies in its box for each fit, and how a picture's clip path follows its
 * panel. The frames compare exact numbers, while the clip paths are compared as text.
 */
import { expect, test } from 'vitest'
import type { LayerOf } from '@/frontend/lib/records/page'
import { breakoutClipPath } from './breakouts'
import { getImageFrame } from './picture-frame'

const wide = { naturalWidth: 1000, naturalHeight: 500, boxWidth: 400, boxHeight: 400 }
const middle = { x: 50, y: 50 }

// A picture of 1000 × 500 covers 400 × 400 at scale 0.8, so 800 wide, and x is (400 − 800) · 50 /
// 100 = −200. Without a natural width the box itself comes back, zoom ignored.
test.each([
  ['cover', 1, middle, wide, { x: -200, y: 0, width: 800, height: 400 }],
  ['contain', 1, middle, wide, { x: 0, y: 100, width: 400, height: 200 }],
  ['contain', 2, middle, wide, { x: -200, y: 0, width: 800, height: 400 }],
  ['stretch', 2, { x: 50, y: 100 }, wide, { x: -200, y: -400, width: 800, height: 800 }],
  ['cover', 3, middle, { ...wide, naturalWidth: 0 }, { x: 0, y: 0, width: 400, height: 400 }],
] as const)('a picture that is to %s its box, zoomed %i times', (fit, zoom, position, sizes, frame) => {
  expect(getImageFrame({ fit, zoom, position, ...sizes })).toEqual(frame)
})

test('a picture that steps out of its panel is cut at the panel’s frame, however both are turned', () => {
  const box = { x: 100, y: 100, width: 200, height: 100, rotation: 0, settings: {} }
  const panel = { ...box, type: 'placeholder' } as LayerOf<'placeholder'>
  const figure = { ...box, type: 'image', y: 50 } as LayerOf<'image'>
  expect(breakoutClipPath(figure, panel)).toBe('M 0 0 H 200 V 100 H 0 Z M 0 50 L 200 50 L 200 150 L 0 150 Z')
  // Turned alike in the same place, the panel starts at 0 0 in the figure's own axes.
  const turned = breakoutClipPath({ ...figure, y: 100, rotation: 90 }, { ...panel, rotation: 90 })
  expect(turned).toBe('M 0 0 H 200 V 100 H 0 Z M 0 0 L 200 0 L 200 100 L 0 100 Z')
})
