/*
 * Checks both ends, and that a scale within 0.001 of a step counts as that step.
 */
import { expect, test } from 'vitest'
import { nextZoomStep } from './canvas-zoom'

test.each([
  [0.2655, 'in', 0.33],
  [0.33, 'in', 0.5],
  [0.3295, 'in', 0.5],
  [2, 'in', 2],
  [0.5, 'out', 0.33],
  [0.05, 'out', 0.05],
] as const)('from %d the next step %s is %d', (scale, direction, next) => {
  expect(nextZoomStep(scale, direction)).toBe(next)
})
