/*
 * Checks the geometry of crop frames, which are in percent of the picture, from placing, moving
 * and pulling them to the final pixels and typed ratios.
 */
import { expect, test } from 'vitest'
import {
  centredFrame,
  croppedPixels,
  moveFrame,
  parsePositiveNumber,
  resizeFrame,
  scaleFrame,
  widestFrame,
} from './crop-frame'

const wide = 1600 / 900
const middle = { x: 25, y: 25, width: 50, height: 50 }

// A square on 16:9 is 50 wide and 88.89 high, which leaves 5.56 above it. For 9:16 the widest is
// 31.64, so 50 doesn't fit and 90% of the widest is taken: 28.48.
test('a frame opens in the middle, and narrower where its shape leaves no room', () => {
  const square = centredFrame(50, { picture: wide, frame: 1 })
  expect([square.x, square.width, square.y]).toEqual([25, 50, expect.closeTo(5.56)])
  const portrait = { picture: wide, frame: 9 / 16 }
  expect(widestFrame(portrait)).toBeCloseTo(31.64)
  const { width, height } = centredFrame(50, portrait)
  expect([width, height]).toEqual([expect.closeTo(28.48), expect.closeTo(90)])
})

// The corner opposite the handle stays put: pulling 'tl' far inwards stops at the least size of 5,
// with the frame at 70 because its right edge remains at 75.
test.each([
  ['out to the right', 'br', 10, 0, undefined, [25, 25, 60, 50]],
  ['beyond an edge', 'tl', -90, -90, undefined, [0, 0, 75, 75]],
  ['past the other corner', 'tl', 90, 90, undefined, [70, 70, 5, 5]],
  ['in its shape', 'br', 10, 10, 1, [25, 25, 60, 60]],
  ['in its shape to the upper edge', 'tr', 90, -90, 1, [25, 0, 75, 75]],
  ['in its shape to nothing', 'bl', 90, -90, 1, [70, 25, 5, 5]],
] as const)('a corner can be pulled %s', (_name, handle, x, y, frame, expected) => {
  const next = resizeFrame(middle, handle, { x, y }, { picture: 1, frame })
  expect([next.x, next.y, next.width, next.height]).toEqual(expected)
})

// The free frame is four times as high as wide, so a width of 90 is cut to 25, where the height
// reaches 100.
test('a frame keeps inside the picture, and its shape and middle when it is scaled', () => {
  expect(moveFrame(middle, 80, -5)).toEqual({ ...middle, x: 50, y: 0 })
  const tall = { x: 40, y: 10, width: 20, height: 80 }
  expect(scaleFrame(tall, 10, { picture: 1 })).toEqual({ x: 45, y: 30, width: 10, height: 40 })
  expect(scaleFrame(tall, 90, { picture: 1 })).toEqual({ x: 37.5, y: 0, width: 25, height: 100 })
})

test('a crop is made of whole pixels of the picture', () => {
  const sliver = { x: 99.9, y: 0, width: 0.1, height: 100 }
  expect(croppedPixels(sliver, { width: 30, height: 7 })).toEqual({ left: 29, top: 0, width: 1, height: 7 })
})

test.each([
  ['', 1],
  ['abc', 1],
  ['0', 1],
  ['-2', 1],
  ['2.5', 2.5],
  ['2,39', 2.39],
  ['3px', 3],
])('"%s" counts as %s', (typed, number) => {
  expect(parsePositiveNumber(typed, 1)).toBe(number)
})
