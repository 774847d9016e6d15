/*
 * Checks bubble outlines as plain numbers and path strings, without drawing anything. The tests
 * look at three stages: the geometry of the speech bubble, the contour points of the many-pointed
 * shapes, and the finished path. Several rows pass settings that are out of range or malformed, so
 * limits and fallbacks are checked as well.
 */
import { expect, test } from 'vitest'
import type { BubbleSettings } from '@/frontend/lib/records/page'
import { pathString } from '../pages/paths'
import { bubbleContourPoints } from './bubble-contours'
import { bubblePath } from './bubble-outline'
import { BUBBLE_SHAPES } from './bubble-shapes'
import { speechBubbleGeometry } from './speech-bubble'

test.each([
  ['boxBubble', 'M 5 6 L 95 6 L 95 85 L 5 85 Z'],
  ['diamondBubble', 'M 50 2 L 97 44 L 50 86 L 3 44 Z'],
])('a %s has the same outline whatever is set', (shape, path) => {
  const settings = { shape, tailStyle: 'curved', rayCount: 20, cornerRadius: 1 } as const
  expect(pathString(bubblePath(settings))).toBe(path)
})

test('the tail of a speech bubble hangs from its body', () => {
  const { radius, bodyBottom, tailBase, tip } = speechBubbleGeometry({})
  // The radius is 0.18 of the body's shorter side: 0.18 × 82 = 14.76.
  expect([radius, bodyBottom]).toEqual([14.76, 82])
  expect([tailBase.left, tailBase.right, tip]).toEqual([
    { x: 64, y: 82 },
    { x: 80, y: 82 },
    { x: 72, y: 100 },
  ])
  // Near a corner, its base follows the curve.
  const { left, right } = speechBubbleGeometry({ tailX: 0.02 }).tailBase
  // The base would reach from -6 to 10. Its left end is held at 0, where the corner starts a full
  // radius above the bottom.
  expect(left).toEqual({ x: 0, y: 82 - 14.76 })
  expect(right.y).toBeLessThan(82)
  expect(right.y).toBeGreaterThan(left.y)
})

test('the outline of every shape is closed and stays around its box', () => {
  for (const { id: shape } of BUBBLE_SHAPES) {
    const path = bubblePath({ shape, tailStyle: 'curved', variation: 1, variationSeed: 7 })
    expect(path[0]?.[0]).toBe('M')
    expect(path.at(-1)).toEqual(['Z'])
    for (const [, ...numbers] of path) {
      // Control points count too, so the coordinates have to lie between -20 and 120.
      for (const number of numbers) expect(Math.abs(number - 50), shape).toBeLessThan(70)
    }
  }
})

const corners = (count: number) => Array.from({ length: count }, () => ({ x: 130, y: -40 }))

// Five points, or a single one whose x is a string, make the cloud fall back to 16 points of its
// own.
test.each([
  ['tornBubble', { rayCount: 0 }, 28],
  ['jaggedBubble', { rayCount: 7.6 }, 16],
  ['wavyBubble', { bumpCount: 0 }, 24],
  ['cloudBubble', { contourPoints: corners(5) }, 16],
  ['cloudBubble', { contourPoints: corners(7) }, 7],
  ['cloudBubble', { contourPoints: [...corners(7), { x: '3', y: 1 }] }, 16],
])('%s with %j runs through %i points', (shape, settings, count) => {
  const points = bubbleContourPoints(shape, settings as BubbleSettings)
  expect(points).toHaveLength(count)
  if (count === 7) expect(points[0]).toEqual({ x: 120, y: -20 })
})
