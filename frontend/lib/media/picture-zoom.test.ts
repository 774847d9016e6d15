/*
 * Checks the zoom arithmetic on plain values: limits, pinching and wheel turns. Most rows start
 * from one shared view, which the functions copy and never change.
 */
import { expect, test } from 'vitest'
import { isMeantTurn, pinchedView, turnedWheel, withZoom } from './picture-zoom'

const moved = { zoom: 2, x: 30, y: -10 }

// Offsets grow with the zoom that is really reached: a pinch by 9 asks for 18, stops at 6, and so
// triples 30 and -10 to 90 and -30.
test.each([
  ['out of the smallest', withZoom({ zoom: 0.25, x: 0, y: 0 }, 0), { zoom: 0.25, x: 0, y: 0 }],
  ['beyond the largest', withZoom({ ...moved, zoom: 5.9 }, 6.15), { ...moved, zoom: 6 }],
  ['back to the whole', withZoom(moved, 1), { zoom: 1, x: 0, y: 0 }],
  ['with fingers apart', pinchedView(moved, 2), { zoom: 4, x: 60, y: -20 }],
  ['with fingers far apart', pinchedView(moved, 9), { zoom: 6, x: 90, y: -30 }],
  ['with fingers together', pinchedView(moved, 0.5), { zoom: 1, x: 0, y: 0 }],
])('zooming %s', (_how, view, expected) => {
  expect(view).toEqual(expected)
})

test.each([
  [{ deltaY: 5 }, false, 1.9925],
  [{ deltaY: 5, ctrlKey: true }, true, 1.9925],
  [{ deltaY: 100 }, true, 1.85],
  [{ deltaY: -100, metaKey: true }, true, 2.15],
])('a wheel turned by %j is meant: %j, and zooms to %j', (turn, isMeant, zoom) => {
  // The row's own keys come last and so override the two defaults.
  const event = { ctrlKey: false, metaKey: false, ...turn }
  // `turnedWheel` doesn't ask whether a turn is meant: 5 units still take 0.0075 off the zoom, so
  // callers have to check `isMeantTurn` themselves.
  expect([isMeantTurn(event), turnedWheel(moved, event).zoom]).toEqual([isMeant, zoom])
})
