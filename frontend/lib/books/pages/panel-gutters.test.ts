/*
 * Checks which gutters are found between panels, how those on one line are merged, and how far a
 * gutter can be pulled. A gutter is compared as its key and length, so 'vertical-320.0-0.0 300'
 * reads as axis, position, start and length.
 */
import { expect, test } from 'vitest'
import { createLayer } from './create-layer'
import { findPanelGutters, resizeAcrossGutter } from './panel-gutters'

const panel = (x: number, y: number, width = 300, height = 300) =>
  createLayer('placeholder', 0, { x, y, width, height }, {})

// The pairs lie on both sides of the limits: a gap of 140 counts and 141 does not, an overlap of 1
// counts and 2 does not.
test.each([
  [[panel(0, 0), panel(340, 0)], ['vertical-320.0-0.0 300']],
  [[panel(0, 0), panel(440, 0)], ['vertical-370.0-0.0 300']],
  [[panel(0, 0), panel(441, 0)], []],
  [[panel(0, 0), panel(299, 0)], ['vertical-299.5-0.0 300']],
  [[panel(0, 0), panel(298, 0)], []],
  [[panel(0, 0), { ...panel(340, 0), parentId: 'group' }], []],
  // A grid has one gutter for each line between its panels.
  [
    [0, 340].flatMap((y) => [0, 340, 680].map((x) => panel(x, y))),
    ['vertical-320.0-0.0 640', 'vertical-660.0-0.0 640', 'horizontal-320.0-0.0 980'],
  ],
  // Gutters of two rows are one while they nearly meet.
  [
    [panel(0, 0), panel(340, 0), panel(0, 440, 305), panel(345, 440)],
    ['vertical-320.0-0.0 740', 'horizontal-370.0-0.0 640'],
  ],
  [
    [panel(0, 0), panel(340, 0), panel(0, 460, 307), panel(347, 460)],
    ['vertical-320.0-0.0 300', 'vertical-327.0-460.0 300'],
  ],
])('finds the gutters of page %#', (panels, gutters) => {
  expect(findPanelGutters(panels).map(({ key, length }) => `${key} ${length}`)).toEqual(gutters)
})

// A pull of 500 stops at 260, because the second panel keeps 40 of its 300 pixels.
test.each([
  [50, 350, 390, 250],
  [-50, 250, 290, 350],
  [500, 560, 600, 40],
  [-500, 40, 80, 560],
])('pulled by %i, a gutter leaves room for both panels', (delta, width, x, rest) => {
  const [before, after] = resizeAcrossGutter([panel(0, 0)], [panel(340, 0)], 'vertical', delta)
  expect([before?.width, after?.x, after?.width]).toEqual([width, x, rest])
})
