/*
 * Checks where the handles of a tail lie for several shapes, and that dragging them stops at the
 * limits.
 */
import { expect, test } from 'vitest'
import type { BubbleSettings } from '@/frontend/lib/records/page'
import { movedPoint, movedTail, tailHandles } from './bubble-handles'

const parts = (settings: BubbleSettings) =>
  tailHandles(settings).map(({ part, x, y }) => [part, Math.round(x), Math.round(y)])

test('a tail is dragged by its parts, no further than it can reach', () => {
  // The bend lies halfway between base and tip, plus the default curve: (0.5 + 0.7) / 2 + 0.12 =
  // 0.72 across, and (0.82 + 1) / 2 = 0.91 down.
  expect(parts({ shape: 'speechBubble', tailStyle: 'curved', tailX: 0.5, tailTipX: 0.7 })).toEqual([
    ['base', 50, 81],
    ['bend', 72, 91],
    ['tip', 70, 100],
  ])
  expect(parts({ shape: 'thoughtBubble', tailStyle: 'pointed' })).toEqual([['tip', 79, 96]])
  expect([parts({ shape: 'speechBubble', tailStyle: 'none' }), parts({ shape: 'boxBubble' })]).toEqual([
    [],
    [],
  ])

  // Far outside: 900 becomes 9, is cut to 1.5, and for the base to 0.9.
  const far = { x: 900, y: -900 }
  expect(movedTail('base', far)).toEqual({ tailX: 0.9 })
  expect(movedTail('tip', far)).toEqual({ tailTipX: 1.5, tailTipY: -0.5 })
  expect(movedPoint([far, far], 1, far)[1]).toEqual({ x: 120, y: -20 })
})
